#pragma once

#include <string_view>

#include "FittedLabel.h"

// Heads a pop-up: a ribbon across the middle of its panel's upper edge. Gives the title on it.
FittedLabel* addRibbon(engine::Node& parent, std::string_view titleKey, engine::Point upperEdge);
