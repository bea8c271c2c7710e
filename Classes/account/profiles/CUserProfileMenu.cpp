/*
 * Keeps a small list of buttons sorted by order and moves them to fixed places after each change.
 * Orders 16, 32 and 80 take the first three places; without 32, the last one moves up to second.
 */
#include "CUserProfileMenu.h"

#include <algorithm>
#include <array>

using namespace engine;

namespace {

constexpr std::array<Point, 6> places{
    {{210, 250}, {320, 250}, {430, 250}, {210, 158}, {320, 158}, {430, 158}}};

}  // namespace

void CUserProfileMenu::setNodePos(Node* node, int order) {
    if (!node || findNods(node) || items_.size() == places.size()) return;
    items_.push_back({node, order});
    sortMenuItem();
}

void CUserProfileMenu::removeNode(const Node* node) {
    std::erase_if(items_, [node](const SMenuItem& item) { return item.node == node; });
    sortMenuItem();
}

bool CUserProfileMenu::findNods(const Node* node) const {
    return std::ranges::any_of(items_, [node](const SMenuItem& item) { return item.node == node; });
}

void CUserProfileMenu::sortMenuItem() {
    // Not a stable sort: buttons of equal order may swap places.
    std::ranges::sort(items_, {}, &SMenuItem::order);
    for (std::size_t i = 0; i < items_.size(); ++i) items_[i].node->setPosition(places.at(i));
}
