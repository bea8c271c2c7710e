/*
 * Keeps a picture and a list of overlays for each state as children of one button, and makes those
 * of the present state visible. Newcomers take their visibility from state_, so they can be added
 * before or after a call of show.
 */
#include "ButtonLooks.h"

#include "engine/Sprite.h"

using namespace engine;

Node* ButtonLooks::setPicture(Node& button, State state, std::string_view picture, Point anchor) {
    auto* sprite = Sprite::create(picture);
    sprite->setAnchor(anchor);
    sprite->setVisible(state == state_);
    button.addChild(sprite);
    pictures_[state] = sprite;
    return sprite;
}

void ButtonLooks::addOverlay(Node& button, State state, Node* overlay) {
    overlay->setVisible(state == state_);
    button.addChild(overlay);
    overlays_[state].push_back(overlay);
}

void ButtonLooks::removeOverlays() {
    for (auto& overlays : overlays_) {
        // Off the button first, then out of the list; the state pictures stay.
        for (auto& overlay : overlays) overlay->removeFromParent();
        overlays.clear();
    }
}

void ButtonLooks::show(State state) {
    state_ = state;
    for (int each = 0; each < States; ++each) {
        // A state may have no picture, as when a button was given no disabled one.
        if (pictures_[each]) pictures_[each]->setVisible(each == state);
        for (auto& overlay : overlays_[each]) overlay->setVisible(each == state);
    }
}
