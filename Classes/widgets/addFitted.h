#pragma once

#include "FittedLabel.h"
#include "Layout.h"

// Adds a label for a text of any length, which stays within the record's box.
FittedLabel* addFitted(engine::Node& parent, const VornText& record,
                       engine::Align align = engine::Align::Center);
// The same with a text that is ready to be read, in place of the record's key.
FittedLabel* addFitted(engine::Node& parent, const VornText& record, std::string_view text,
                       engine::Align align = engine::Align::Center);
