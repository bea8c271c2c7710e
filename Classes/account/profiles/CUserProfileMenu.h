#pragma once

#include <vector>

#include "engine/Node.h"

// Puts the buttons of a profile on its six places, by their order and without gaps.
class CUserProfileMenu {
public:
    // A null node, one that is held already, and a seventh are ignored.
    void setNodePos(engine::Node* node, int order);
    void removeNode(const engine::Node* node);
    bool findNods(const engine::Node* node) const;
    void cleanMenuItem() { items_.clear(); }

private:
    struct SMenuItem {
        engine::Ref<engine::Node> node;
        int order = 0;
    };
    void sortMenuItem();

    std::vector<SMenuItem> items_;
};
