#pragma once

#include <functional>

#include "engine/Node.h"

// The title bar of a table at which nobody plays yet: only the way back works.
void addHallTitleBar(engine::Node* screen, const std::function<void()>& back, int z = 0);
