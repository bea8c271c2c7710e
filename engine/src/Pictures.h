#pragma once

#include <string_view>

#include "engine/Texture.h"

namespace engine {

// The one texture of a picture file; null when there is none or it is broken.
Ref<Texture> findPicture(std::string_view name);

}  // namespace engine
