#pragma once

#include <map>
#include <string>
#include <string_view>
#include <vector>

#include "Cards.h"

// Hands as text: "XxAA2T93" holds both jokers (X is the big one), two aces, a
// two, a ten, a nine and a three. Suits are given from spades downwards.
constexpr std::string_view faces = "?A23456789TJQKxX";

using Bytes = std::vector<signed char>;

inline Bytes cards(std::string_view text) {
    std::map<char, int> seen;
    Bytes result;
    for (char c : text) {
        if (c == ' ') continue;
        const auto face = static_cast<int>(faces.find(c));
        const int suit = face > 13 ? 4 : 3 - seen[c]++;
        result.push_back(static_cast<signed char>(suit << 4 | face));
    }
    return result;
}

inline std::string text(const signed char* cards, int count) {
    std::string result;
    for (int i = 0; i < count; ++i) result += faces[rules::face(cards[i])];
    return result;
}

inline signed char size(const Bytes& cards) { return static_cast<signed char>(cards.size()); }
