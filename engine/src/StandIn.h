#pragma once

#include <string>
#include <string_view>

#include "engine/Texture.h"

// What shows in place of a picture that is missing or broken.
namespace engine {

// The size from the list beside the pictures: name, width and height in design
// units, parted by tabs.
Size standInSize(std::string_view picture);

// A plain plate with the picture's name on it.
Surface drawStandIn(const std::string& picture, Size size);

}  // namespace engine
