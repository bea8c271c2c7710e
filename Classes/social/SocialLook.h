#pragma once

#include <string_view>

#include "addFitted.h"

// The colours and small parts that friends, messages and the loudspeaker share.
namespace look {

inline constexpr engine::Color chips{255, 216, 0};
inline constexpr float dim = 128;  // of the screen behind

}  // namespace look

// The small gold button that sends a line or says yes. The caption is a text key.
engine::PictureItem* makeGoldButton(std::string_view caption, engine::MenuItem::Callback callback);

// Adds a picture that is stretched over an area.
engine::NineSlice* addGround(engine::Node& parent, std::string_view picture, engine::Rect area);
