/*
 * Slides a strip and its toggle button between two places. Each tap switches the toggle, and
 * onShowSide then moves both parts to the places that belong to its new state.
 */
#include "MJsideLayer.h"

#include "Layout.h"
#include "engine/Action.h"

using namespace engine;

namespace {

constexpr struct {
    Point button, strip;
} closedAt{{30, 320}, {-60, 320}}, openAt{{150, 320}, {60, 320}};
constexpr float seconds = 0.1f;

}  // namespace

MJsideLayer* MJsideLayer::create() { return make<MJsideLayer>(); }

bool MJsideLayer::init() {
    if (!Layer::init()) return false;
    button_ = ToggleItem::create(
        {makeButton({"img_sidelayer_open.png"}, nullptr), makeButton({"img_sidelayer_close.png"}, nullptr)},
        [this](auto*) { onShowSide(); });
    button_->setPosition(closedAt.button);
    addChild(Menu::create({button_}));
    addChild(strip_ = makeImage({"img_sidelayer_sidesprite.png", closedAt.strip}));
    return true;
}

void MJsideLayer::onShowSide() {
    // Index 0 is the "open" picture, shown while the strip is in. Button and strip both travel 120
    // to the side in the same time, so they keep their distance.
    const auto& goal = button_->selectedIndex() == 0 ? closedAt : openAt;
    button_->runAction(moveTo(seconds, goal.button));
    strip_->runAction(moveTo(seconds, goal.strip));
}
