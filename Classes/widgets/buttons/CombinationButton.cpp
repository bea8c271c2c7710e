/*
 * A layer that acts as a button by handling its touches itself. It registers on entering; a touch
 * that begins inside is claimed, moving switches between the pressed and the normal look, and
 * letting go inside runs the callback. The pictures are anchored at their middle, so the layer's
 * origin is the button's centre, and touches and covers are measured from there. The flag lookSet_
 * lets setEnabled tell ccTouchEnded that the look has been decided.
 */
#include "CombinationButton.h"

#include <cmath>

#include "AudioManager.h"
#include "engine/Menu.h"
#include "engine/Sprite.h"

using namespace engine;

CombinationButton* CombinationButton::create(const std::string& normal, const std::string& selected,
                                             const std::string& disabled, Callback callback) {
    return make<CombinationButton>(normal, selected, disabled, std::move(callback));
}

bool CombinationButton::init(const std::string& normal, const std::string& selected,
                             const std::string& disabled, Callback callback) {
    if (!Layer::init()) return false;
    callback_ = std::move(callback);
    // This size is also the touch area that isTouchIn tests.
    setContentSize(looks_.setPicture(*this, ButtonLooks::Normal, normal, {0.5f, 0.5f})->contentSize());
    looks_.setPicture(*this, ButtonLooks::Pressed, selected, {0.5f, 0.5f})->setScale(1, 0.95f);
    if (!disabled.empty()) looks_.setPicture(*this, ButtonLooks::Disabled, disabled, {0.5f, 0.5f});
    return true;
}

void CombinationButton::addCoverImg(const std::string& normal, const std::string& selected,
                                    const std::string& disabled, Point place) {
    addCover(ButtonLooks::Normal, normal, place);
    addCover(ButtonLooks::Pressed, selected, place);
    if (looks_.picture(ButtonLooks::Disabled)) addCover(ButtonLooks::Disabled, disabled, place);
}

void CombinationButton::addCover(ButtonLooks::State state, const std::string& picture, Point place) {
    if (picture.empty()) return;
    auto* cover = Sprite::create(picture);
    cover->setPosition(place);
    if (state == ButtonLooks::Pressed) cover->setScale(1, 0.95f);
    looks_.addOverlay(*this, state, cover);
}

void CombinationButton::setEnabled(bool enabled) {
    enabled_ = enabled;
    // Tells ccTouchEnded, when this is called from within the callback, to leave the look alone.
    lookSet_ = true;
    looks_.show(enabled ? ButtonLooks::Normal : ButtonLooks::Disabled);
}

void CombinationButton::onEnter() {
    registerTouch(this, Menu::usualPriority, true);
    Layer::onEnter();
}

bool CombinationButton::isTouchIn(Point world) const {
    // Counted from the centre: a button of 100 by 40 takes x from -50 to 50 and y from -20 to 20,
    // edges included.
    const Point place = toNode(world);
    return std::abs(place.x) <= contentSize().width / 2 && std::abs(place.y) <= contentSize().height / 2;
}

bool CombinationButton::ccTouchBegan(const Touch& touch) {
    if (!isShown() || !isTouchIn(touch.location)) return false;
    // A disabled button claims the touch as well, but makes no sound and keeps its look.
    if (enabled_) {
        AudioManager::sharedAudioManager().playEffect("Audio_Button_Click.mp3", false, true);
        looks_.show(ButtonLooks::Pressed);
    }
    return true;
}

void CombinationButton::ccTouchMoved(const Touch& touch) {
    // Asked again, because the button may have been disabled since the touch began, and its
    // disabled look must then stay.
    if (enabled_) looks_.show(isTouchIn(touch.location) ? ButtonLooks::Pressed : ButtonLooks::Normal);
}

void CombinationButton::ccTouchEnded(const Touch& touch) {
    if (!enabled_) return;
    // Cleared just before the callback, so a setEnabled from earlier in the touch doesn't count.
    lookSet_ = false;
    if (isTouchIn(touch.location) && callback_) callback_(this);
    // A callback that disables the button has already shown the disabled picture, which Normal
    // would cover.
    if (!lookSet_) looks_.show(ButtonLooks::Normal);
}
