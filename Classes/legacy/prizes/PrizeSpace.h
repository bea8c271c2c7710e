#pragma once

#include "Layout.h"
#include "ModalLayer.h"

// The touch priority of what covers the prize shop, whose rows bring their buttons
// only when the list arrives.
inline constexpr int beforeThePrizeShop = ModalLayer::beforeMenus;

// The screens of the prizes lie across. Adds the node that holds all of one, in
// their own measures and fitted to the window.
inline engine::Node* addPrizeSpace(engine::Node& screen) {
    auto* space = engine::Node::create();
    fitIntoWindow(space, wideSize);
    screen.addChild(space);
    return space;
}
