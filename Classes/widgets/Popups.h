#pragma once

#include <cstdint>
#include <functional>
#include <string_view>

#include "ModalLayer.h"

// Pop-ups that belong to another part of the program than the screen that opens
// them, such as the shop over a table. Who builds one provides it here under its
// class name.
namespace popups {

using Create = std::function<ModalLayer*(std::int64_t argument)>;
void provide(std::string_view name, Create create);
bool exists(std::string_view name);

// A new pop-up, ready to be added; null when nobody provides it yet: the player
// then reads "coming soon" and stays where he is. ModalLayer::gone tells when it
// has left. The argument is the pop-up's own, such as the tab to open.
ModalLayer* create(std::string_view name, std::int64_t argument = 0);

}  // namespace popups
