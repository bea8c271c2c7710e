/*
 * Makes a switch of two pictures, of which one is visible at a time, and a thumb that slides over
 * them. A touch is a tap until it moves sideways beyond tapReach: a tap flips the state, while
 * after a drag the side where the thumb was left decides. Both end in setOn, which moves the parts
 * but tells nobody; only ccTouchEnded calls flipped.
 */
#include <algorithm>
#include <cmath>

#include "engine/Action.h"
#include "engine/Controls.h"

namespace engine {
namespace {

constexpr float slideSeconds = 0.15f;
constexpr float tapReach = 10;

}  // namespace

Switch* Switch::create(std::string_view on, std::string_view off, std::string_view thumb) {
    return make<Switch>(on, off, thumb);
}

bool Switch::init(std::string_view on, std::string_view off, std::string_view thumb) {
    if (!Layer::init()) return false;
    onPicture_ = Sprite::create(on);
    offPicture_ = Sprite::create(off);
    thumb_ = Sprite::create(thumb);
    // The "on" picture alone gives the size of the switch, and so the area that takes touches.
    const Size size = onPicture_->contentSize();
    setContentSize(size);
    setAnchorUsed(true);
    setAnchor({0.5f, 0.5f});
    for (Node* part : {onPicture_.get(), offPicture_.get(), thumb_.get()}) {
        part->setPosition({size.width / 2, size.height / 2});
        addChild(part);
    }
    // Comes last, since it needs the thumb and the content size to place the thumb.
    setOn(false);
    return true;
}

Point Switch::thumbPlace(bool on) const {
    // The thumb stops with its edge at the edge of the switch: 40 wide on a switch of 100, its
    // middle goes from 20 to 80.
    const float half = thumb_->contentSize().width / 2;
    return {on ? contentSize().width - half : half, contentSize().height / 2};
}

void Switch::setOn(bool on, bool animated) {
    on_ = on;
    onPicture_->setVisible(on);
    offPicture_->setVisible(!on);
    // A slide still under way would carry the thumb off again.
    thumb_->stopAllActions();
    if (animated) {
        thumb_->runAction(easeOut(moveTo(slideSeconds, thumbPlace(on))));
    } else {
        thumb_->setPosition(thumbPlace(on));
    }
}

void Switch::setTouchPriority(int priority) {
    priority_ = priority;
    // Outside the running scene the number is only kept; onEnter registers with it.
    if (isRunning()) registerTouch(this, priority, true);
}

void Switch::onEnter() {
    registerTouch(this, priority_, true);
    Layer::onEnter();
}

bool Switch::ccTouchBegan(const Touch& touch) {
    dragged_ = false;
    return isShownAt(touch.location) && Rect{{}, contentSize()}.contains(toNode(touch.location));
}

void Switch::ccTouchMoved(const Touch& touch) {
    // Once a drag, always a drag: coming back to the start doesn't make it a tap again.
    dragged_ = dragged_ || std::fabs(touch.location.x - touch.start.x) > tapReach;
    if (!dragged_) return;
    thumb_->stopAllActions();
    // The thumb must not be wider than the switch, or the lower bound would exceed the upper.
    const float x = std::clamp(toNode(touch.location).x, thumbPlace(false).x, thumbPlace(true).x);
    thumb_->setPosition({x, contentSize().height / 2});
}

void Switch::ccTouchEnded(const Touch&) {
    const bool on = dragged_ ? thumb_->position().x > contentSize().width / 2 : !on_;
    const bool isFlipped = on != on_;
    setOn(on, true);
    // A copy, so that the handler may replace flipped or drop the switch while it runs; no member
    // is used afterwards.
    const auto tell = flipped;
    if (isFlipped && tell) tell(on);
}

}  // namespace engine
