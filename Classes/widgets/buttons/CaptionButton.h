#pragma once

#include <string_view>

#include "Layout.h"
#include "engine/Menu.h"

// A button whose caption the program writes itself, on a picture without words.
engine::PictureItem* makeCaptionButton(std::string_view picture, std::string_view caption,
                                       engine::MenuItem::Callback callback);
// The same in its place. Here the caption is a text key.
engine::PictureItem* makeCaptionButton(const VornImage& record, std::string_view captionKey,
                                       engine::MenuItem::Callback callback);

// A tab at the head of a page. Its first state is the open one.
engine::ToggleItem* makeTab(std::string_view caption, engine::MenuItem::Callback callback);
