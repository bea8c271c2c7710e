/*
 * Keeps at most one notice on the scene, through a weak pointer that showTip(), destoryTip() and
 * current() share. showTip() takes the former tip away first; init() then settles whether the new
 * one blocks touches, fades or ends by a timer. Touches are registered only in onEnter(), from
 * what init() left in blocks_.
 */
#include "TipLayer.h"

#include <algorithm>

#include "ModalLayer.h"
#include "engine/Action.h"
#include "engine/Director.h"
#include "engine/Label.h"
#include "engine/Sprite.h"
#include "onWindowTurn.h"

using namespace engine;

namespace {

constexpr int aboveAllScreens = 0x7FFFFFFE;  // only the drop-down banner lies higher
constexpr int fadingSeconds = 3;
constexpr float longestLine = 500;
constexpr Size margin{40, 24};  // around the text

Weak<TipLayer> shown;

}  // namespace

void TipLayer::showTip(const std::string& text, int seconds, bool blockTouches, bool fade, bool noTimeout) {
    destoryTip();
    auto* tip = make<TipLayer>(text, noTimeout ? 0 : seconds, blockTouches, fade);
    shown = tip;
    if (Node* scene = Director::shared().scene()) scene->addChild(tip, aboveAllScreens);
}

void TipLayer::destoryTip() {
    if (TipLayer* tip = shown) tip->removeFromParent();
    shown = nullptr;
}

// The weak pointer can still find a tip that has left the scene while something else holds it, so
// the parent is asked as well.
TipLayer* TipLayer::current() { return shown && shown->parent() ? shown.get() : nullptr; }

bool TipLayer::init(const std::string& text, int seconds, bool blockTouches, bool fade) {
    if (!Layer::init()) return false;
    // Fading wins over blocking: showNotice() passes true for both, and its tip lets touches
    // through.
    blocks_ = blockTouches && !fade;
    // Without text there is neither a picture nor a timer, yet the layer can still block touches
    // until destoryTip().
    if (text.empty()) return true;

    // With fade, 2 seconds become a fading tip of 3 s, while 5 seconds give one that stays clear
    // for 5 s.
    const bool fades = fade && seconds <= fadingSeconds;
    showText(text, fades);
    onWindowTurn(*this, [this](Size window) {
        // The parts keep the places from showText(), so the whole layer shifts by the distance
        // between the centres: a layer of 960 by 640 in a window of 640 by 960 moves to (-160,
        // 160).
        setPosition(Rect{{}, window}.center() - Rect{{}, contentSize()}.center());
    });
    if (const int life = fades ? fadingSeconds : seconds; life > 0) {
        scheduleOnce("timeout", static_cast<float>(life), [] { destoryTip(); });
    }
    return true;
}

void TipLayer::showText(const std::string& text, bool fades) {
    const Size window = Director::shared().windowSize();
    const Point center{window.width / 2, window.height / 2};

    auto* label = Label::create(text, "Arial", 28);
    if (label->contentSize().width > longestLine) label->setBox({longestLine, 0});
    auto* ground =
        NineSlice::create("img_RoundCornerBackground.png", pictureSize("img_RoundCornerBackground.png"));
    // Measured after the line break above: a label of 300 by 30 needs 380 by 78. The ground never
    // gets smaller than its picture.
    const Size room{label->contentSize().width + 2 * margin.width,
                    label->contentSize().height + 2 * margin.height};
    ground->setContentSize({std::max(ground->contentSize().width, room.width),
                            std::max(ground->contentSize().height, room.height)});

    for (Node* part : {static_cast<Node*>(ground), static_cast<Node*>(label)}) {
        part->setPosition(center);
        addChild(part);
        // Delay and fade add up to fadingSeconds, so change them together. Each part gets its own
        // action, since one action object runs on one node at a time.
        if (fades) part->runAction(sequence({delay(1.5f), fadeOut(1.5f)}));
    }
}

void TipLayer::onEnter() {
    if (blocks_) registerTouch(this, ModalLayer::firstOfAll, true);
    Layer::onEnter();
}
