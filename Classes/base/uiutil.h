#pragma once

#include <array>
#include <cstdint>
#include <string>
#include <string_view>

#include "Format.h"
#include "engine/Menu.h"
#include "engine/Sprite.h"

// Small helpers of all screens.
namespace uiutil {

// Turns the phone, or the window: upright for the lobby, across for the halls
// and tables.
void set_H();
void set_HA();

// A button of one picture, which shrinks a little and darkens while pressed.
engine::PictureItem* create_menuitem(std::string_view picture, engine::MenuItem::Callback callback);

// A button that changes between two pictures, and begins with the first.
engine::ToggleItem* create_checkbox(std::string_view on, std::string_view off,
                                    engine::MenuItem::Callback callback);

// Plain shapes in one colour. The corners are the lower left, lower right, upper
// left and upper right one.
engine::Sprite* spriteWithColor(engine::Color color, float opacity, engine::Size size);
engine::Sprite* spriteRoundWithColor(engine::Color color, float opacity, engine::Size size,
                                     std::array<float, 4> radii);
engine::Sprite* spriteCircleWithColor(engine::Color color, float opacity, float radius);

// Lays a red veil over a node, which shows how large it is.
void setback(engine::Node* node, std::uint8_t red);

// Digits in groups of three: "1,234,567".
std::string getdotstr(std::string_view digits);

// Tells what went wrong, also to the log file beside the settings, with the time.
void appendToLog(std::string_view line);
template <class... Values>
void log2(std::string_view text, const Values&... values) {
    appendToLog(format(text, values...));
}

}  // namespace uiutil
