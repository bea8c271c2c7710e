#pragma once

#include <algorithm>
#include <iterator>
#include <vector>

#include "engine/Director.h"
#include "engine/Node.h"

// For what has no caption to be found by: the nodes of a class below one, in the
// order in which they are drawn.
template <class Kind>
std::vector<Kind*> allOf(const engine::Node& root = *engine::Director::shared().scene()) {
    std::vector<Kind*> all;
    for (const auto& child : root.children()) {
        if (auto* one = dynamic_cast<Kind*>(child.get())) all.push_back(one);
        std::ranges::copy(allOf<Kind>(*child), std::back_inserter(all));
    }
    return all;
}

// Without the hidden ones.
template <class Kind>
std::vector<Kind*> allShown(const engine::Node& root = *engine::Director::shared().scene()) {
    std::vector<Kind*> all = allOf<Kind>(root);
    std::erase_if(all, [](const Kind* one) { return !one->isShown(); });
    return all;
}

// The first one, or null.
template <class Kind>
Kind* findNode(const engine::Node& root = *engine::Director::shared().scene()) {
    const std::vector<Kind*> all = allOf<Kind>(root);
    return all.empty() ? nullptr : all.front();
}
