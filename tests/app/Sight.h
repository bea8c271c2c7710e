#pragma once

#include <string>
#include <vector>

#include "engine/Node.h"

// What lies before the player at one moment: the screen, the pop-ups over it, and
// what he can reach on the topmost of them.
struct Sight {
    static Sight now();

    std::vector<engine::Node*> layers;    // the screen first
    std::vector<engine::Node*> controls;  // buttons, boxes, sliders, rows
    std::vector<engine::Node*> pictures;  // and texts: some of them take taps too

    // The class of the topmost layer, such as "CBackpack".
    std::string top() const;
    bool isBareLobby() const;
};

std::string classOf(const engine::Node& node);
