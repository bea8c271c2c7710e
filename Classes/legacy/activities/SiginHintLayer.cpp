/*
 * Draws a small bubble and claims the touches that begin inside its area.
 */
#include "SiginHintLayer.h"

#include "Layout.h"
#include "engine/Menu.h"
#include "engine/Sprite.h"

using namespace engine;

namespace {
constexpr Rect area{{0, 0}, {85, 58}};
}

SiginHintLayer* SiginHintLayer::create() { return make<SiginHintLayer>(); }

bool SiginHintLayer::init() {
    if (!Layer::init()) return false;
    addGround(*this, "img_InformLayer_ItemBackground.png", area);
    return true;
}

void SiginHintLayer::onEnter() {
    registerTouch(this, Menu::usualPriority, true);
    Layer::onEnter();
}

// The touch is converted to the layer's own coordinates first, so the test holds wherever the
// layer is placed.
bool SiginHintLayer::ccTouchBegan(const Touch& touch) { return area.contains(toNode(touch.location)); }
