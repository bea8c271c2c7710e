#pragma once

#include "engine/Geometry.h"

// The colours of texts in the house style; art/README.md tells it whole.
namespace palette {

// On dark grounds.
inline constexpr engine::Color cream{255, 244, 214};  // the main text
inline constexpr engine::Color pale{207, 227, 216};   // what matters less
inline constexpr engine::Color muted{205, 185, 138};  // what isn't chosen
inline constexpr engine::Color gold{255, 230, 163};   // headings and amounts
inline constexpr engine::Color yellow{255, 216, 0};   // what is to stand out

// On cream and gold.
inline constexpr engine::Color ink{58, 36, 23};
inline constexpr engine::Color paleInk{122, 92, 64};  // what matters less

}  // namespace palette
