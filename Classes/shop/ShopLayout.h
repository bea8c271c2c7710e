#pragma once

#include "CLanguageManager.h"
#include "addFitted.h"

// The colours of texts on the shop's dark grounds.
namespace shopColor {
inline constexpr engine::Color plain{255, 244, 214}, quiet{207, 227, 216}, amount{255, 230, 163};
}
