#pragma once

#include "engine/Node.h"

// The large panel on which props, gifts and tools are shown. It stands in the
// space of the older pop-ups, which is fitted to the window.
namespace stuffPanel {

inline constexpr engine::Size space{1064, 680};
inline constexpr engine::Point middle{532, 305};

// Adds that space to a layer as large as the window.
engine::Node* addSpace(engine::Node& layer);

// Adds a node with its origin in the middle of the panel. Tiles are measured for
// a panel of half the size, so it shows them twice as large.
engine::Node* addShelf(engine::Node& layer);

}  // namespace stuffPanel
