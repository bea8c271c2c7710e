#pragma once

#include <limits>

// What lies over what at a table, from the cloth up. The player's own hand lies on
// the cloth, at 0. Of two at the same height the later one lies over the other.
namespace heights {

inline constexpr int portraits = 10, firework = 10;
inline constexpr int rewards = 25;
inline constexpr int opponentsCards = 30;
inline constexpr int purchase = 114;

// The classic game keeps its own lower than the other two.
struct Hand {
    int controls, result, task;
};
inline constexpr Hand classicHand{114, 115, 255}, robbingHand{1000, 1001, 1001};

inline constexpr int phrases = 1000, bubbles = 1001;  // of the chat
inline constexpr int kickOut = 1002, waitingPage = 1002;
inline constexpr int offer = 9999;
inline constexpr int topmost = 0x7ffffff5;  // the bar at the foot, effects, most pop-ups
inline constexpr int leaveQuestion = std::numeric_limits<int>::max();

}  // namespace heights
