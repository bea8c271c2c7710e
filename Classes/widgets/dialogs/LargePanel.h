#pragma once

#include "Layout.h"
#include "engine/Node.h"

// The large panel of the profile pages, and of props, gifts and tools. It stands in
// the space of the older pop-ups, and the room that it takes of it fills the window.
namespace largePanel {

inline constexpr engine::Size space{1064, 680};
inline constexpr engine::Point middle{532, 305};
inline constexpr engine::Rect room{{92, 0}, {880, 680}};  // with its close button, in the middle

inline constexpr VornImage ground{"personalcenter/img_PopupWindows1_Background.png", middle};
inline constexpr VornImage titleBar{"personalcenter/img_PopupWindows1_Titlebar1.png", {532, 585}};
inline constexpr VornButton closeButton{"bn_PopupWindows_Close_s01.png", "", "", {938, 617}};
// From the panel's foot to the top of its title bar.
inline constexpr VornControl touchArea{{811, 590}, {532, 325}};

// Adds that space to a layer as large as the window.
engine::Node* addSpace(engine::Node& layer);

// Adds a node with its origin in the middle of the panel. Tiles are measured for
// a panel of half the size, so it shows them twice as large.
engine::Node* addShelf(engine::Node& layer);

}  // namespace largePanel
