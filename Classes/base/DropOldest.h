#pragma once

#include <cstddef>
#include <vector>

// Makes room for one more in a list that the server feeds: when it holds more
// than "most", the oldest ones go. True if some went.
template <class Item>
bool dropOldest(std::vector<Item>& list, std::size_t most, std::ptrdiff_t dropped) {
    if (list.size() <= most) return false;
    list.erase(list.begin(), list.begin() + dropped);
    return true;
}
