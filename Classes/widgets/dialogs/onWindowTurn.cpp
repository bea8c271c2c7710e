/*
 * Ties a callback to a node and hands it the window size as read when the turn is announced.
 */
#include "onWindowTurn.h"

#include <utility>

#include "engine/Director.h"
#include "engine/Notifications.h"

using namespace engine;

void onWindowTurn(Node& node, std::function<void(Size)> turned) {
    observe(&node, Director::windowTurned,
            [turned = std::move(turned)](const Payload&) { turned(Director::shared().windowSize()); });
}
