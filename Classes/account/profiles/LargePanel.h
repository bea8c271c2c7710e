#pragma once

#include "Layout.h"
#include "StuffPanel.h"

// The panel of the profile pages, which is the one that props and tools are shown on.
namespace largePanel {

inline constexpr engine::Rect room{{}, stuffPanel::space};
inline constexpr VornImage ground{"personalcenter/img_PopupWindows1_Background.png", stuffPanel::middle};
inline constexpr VornImage titleBar{"personalcenter/img_PopupWindows1_Titlebar1.png", {532, 585}};
inline constexpr VornButton closeButton{"bn_PopupWindows_Close_s01.png", "", "", {938, 617}};
// From the panel's foot to the top of its title bar.
inline constexpr VornControl touchArea{{811, 590}, {532, 325}};

// Adds an empty bar of experience.
engine::ProgressBar* addExperienceBar(engine::Node& stage, engine::Point place);

}  // namespace largePanel
