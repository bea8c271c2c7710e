#pragma once

#include <string>

// Counts what players use. The host keeps the counts.
namespace Statistical {

// Events are named by the screens, such as "gamebtnmallclick".
void AddUpACountevent(const std::string& name);

}  // namespace Statistical
