#pragma once

#include <optional>
#include <string>
#include <string_view>

// What players type for each other: on its way out, and on its way in.

// The longest line that may be sent: in bytes, and so in a box's characters too.
inline constexpr int longestLine = 64;

// Whether a text is free of forbidden words. If not, a tip tells the player.
bool checkWords(std::string_view text);

// The text as it may be sent, cut between characters; nothing, and the tip, for
// one with a forbidden word.
std::optional<std::string> lineToSend(std::string_view typed);

// Another player's name or line, fit to be shown: on one line, and ending in dots
// after so many bytes.
std::string oneLine(std::string_view text, std::size_t most = 300);
