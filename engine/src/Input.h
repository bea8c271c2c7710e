#pragma once

#include "engine/Geometry.h"
#include "engine/Node.h"

// What the player does, on its way to those who asked for it.
namespace engine::input {

void touchBegan(Point place);
void touchMoved(Point place);
void touchEnded(Point place);
void touchCancelled();
void pinched(Point middle, float growth);
void backKey();

// Ends the touches and the key of a node that was removed.
void endTouches(const Node& node);
void endKey(const Node& node);

}  // namespace engine::input
