#pragma once

#include <string_view>

#include "addFitted.h"

// The small gold button that sends a line or says yes. The caption is a text key.
engine::PictureItem* makeGoldButton(std::string_view caption, engine::MenuItem::Callback callback);
