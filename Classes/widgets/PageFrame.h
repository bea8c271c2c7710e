#pragma once

#include <functional>
#include <string_view>

#include "engine/Label.h"
#include "engine/Layer.h"

// What every page behind the lobby has: its ground, a bar with its title, and
// the button that leads back. The rest is for the page itself.
inline constexpr float pageBottom = 24, pageTop = 1034;

void addPageFrame(engine::Layer& page, engine::Node* title, std::string_view backButton,
                  std::function<void()> back);

// The same for a page that takes the window as it finds it, upright or across.
void addWindowFrame(engine::Layer& page, engine::Node* title, std::string_view backButton,
                    std::function<void()> back);

// What stands in the middle of an empty list: the greeter, and a few words below her.
engine::Label* makeEmptyNote(std::string_view textKey, engine::Point middle);

// The upright one in two steps, for a page that stands on the lobby's own ground.
void addHallGround(engine::Node& page);
void addTitleBar(engine::Layer& page, engine::Node* title, std::string_view backButton,
                 std::function<void()> back);
