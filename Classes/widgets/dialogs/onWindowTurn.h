#pragma once

#include <functional>

#include "engine/Node.h"

// For what lies on the scene itself and so outlives a change of screen: the next
// one may lie the other way. Tells the window's new size after every turn.
void onWindowTurn(engine::Node& node, std::function<void(engine::Size window)> turned);
