#pragma once

#include <string_view>

#include "engine/Menu.h"

// A button whose caption the program writes itself, on a picture without words.
engine::PictureItem* makeCaptionButton(std::string_view picture, std::string_view caption,
                                       engine::MenuItem::Callback callback);
