#pragma once

#include <string_view>

// Posted when the server has told the month: its days, its boxes and the player's cards.
inline constexpr std::string_view NOTIFICATION_SIGIN_CALENDAR = "NOTIFICATION_SIGIN_CALENDAR";

// Posted when the server refuses to sign a day, or to open a box. Nothing was booked.
inline constexpr std::string_view NOTIFICATION_SIGIN_REFUSED = "NOTIFICATION_SIGIN_REFUSED";
inline constexpr std::string_view NOTIFICATION_SIGIN_REWARD_REFUSED = "NOTIFICATION_SIGIN_REWARD_REFUSED";
