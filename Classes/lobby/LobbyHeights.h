#pragma once

// How high a lobby's pop-ups lie over it.
inline constexpr int aboveVenues = 200;   // its pages and dialogs
inline constexpr int aboveChooser = 201;  // a download, which begins in the chooser of a venue
