/*
 * Joins a menu item's press handling with the state pictures in looks_. Calls of selected,
 * unselected and setEnabled choose the state to show, while the methods for pictures, scale and
 * opacity go through the states' pictures whether visible or not, so a later change of state keeps
 * the new look. A timed fade waits out its delay, then repeats a step that sets the opacity until
 * the target is reached.
 */
#include "CMenuItemCombineButton.h"

#include <algorithm>

#include "engine/Sprite.h"

using namespace engine;

CMenuItemCombineButton* CMenuItemCombineButton::create(const std::string& normal, const std::string& selected,
                                                       const std::string& disabled, Callback callback) {
    return make<CMenuItemCombineButton>(normal, selected, disabled, std::move(callback));
}

bool CMenuItemCombineButton::init(const std::string& normal, const std::string& selected,
                                  const std::string& disabled, Callback callback) {
    if (!MenuItem::init(std::move(callback))) return false;
    // The normal picture gives the button its size, in which overlays are centred later. With the
    // anchor at (0, 0) the state pictures share their lower left corner.
    setContentSize(looks_.setPicture(*this, ButtonLooks::Normal, normal, {0, 0})->contentSize());
    // Slightly flatter, so a press can be seen even when both names are the same picture.
    looks_.setPicture(*this, ButtonLooks::Pressed, selected, {0, 0})->setScale(1, 0.97f);
    if (!disabled.empty()) looks_.setPicture(*this, ButtonLooks::Disabled, disabled, {0, 0});
    return true;
}

void CMenuItemCombineButton::addStatusImg(const std::string& normal, const std::string& selected,
                                          const std::string& disabled, Point place) {
    addOverlay(ButtonLooks::Normal, normal, place);
    addOverlay(ButtonLooks::Pressed, selected, place);
    // Without a disabled picture the disabled overlay is left out, whatever its name. So init must
    // have had that picture.
    if (looks_.picture(ButtonLooks::Disabled)) addOverlay(ButtonLooks::Disabled, disabled, place);
}

void CMenuItemCombineButton::addOverlay(ButtonLooks::State state, const std::string& picture, Point place) {
    if (picture.empty()) return;
    auto* overlay = Sprite::create(picture);
    overlay->setAnchor({0, 0});
    if (state == ButtonLooks::Pressed) overlay->setScale(1, 0.95f);
    // A button of 200 by 80 and an overlay of 120 by 30 give (40, 27) for the normal state and
    // (40, 25) for the others.
    if (place == Point{}) {
        const Size own = contentSize(), size = overlay->contentSize();
        const float lift = state == ButtonLooks::Normal ? 2 : 0;
        place = {(own.width - size.width) / 2, (own.height - size.height) / 2 + lift};
    }
    overlay->setPosition(place);
    looks_.addOverlay(*this, state, overlay);
}

void CMenuItemCombineButton::OnChangeImg(const std::string& normal, const std::string& selected,
                                         const std::string& disabled) {
    const std::string* names[] = {&normal, &selected, &disabled};
    for (int state = 0; state < ButtonLooks::States; ++state) {
        // The cast gives null for a state that has no picture, so this changes existing pictures
        // and never adds one.
        auto* picture = dynamic_cast<Sprite*>(looks_.picture(static_cast<ButtonLooks::State>(state)));
        if (picture && !names[state]->empty()) picture->setPicture(*names[state]);
    }
}

void CMenuItemCombineButton::OnChangeOpacity(float opacity) {
    // Remembered because the next fade starts from here.
    pictureOpacity_ = opacity;
    for (int state = 0; state < ButtonLooks::States; ++state) {
        if (Node* picture = looks_.picture(static_cast<ButtonLooks::State>(state)))
            picture->setOpacity(opacity);
    }
}

void CMenuItemCombineButton::SetOpacityInDuration(float target, float duration, float delay) {
    // Also keeps startFade from dividing by zero.
    if (duration <= 0) return;
    scheduleOnce("fade starts", delay, [this, target, duration] { startFade(target, duration); });
}

void CMenuItemCombineButton::startFade(float target, float duration) {
    // The start value is taken when the delay is over, so changes made during the wait count. From
    // 255 to 55 in 2 seconds, the step at 0.5 seconds has a share of 0.25 and sets 205.
    schedule("fade", 0,
             [this, target, duration, from = pictureOpacity_, elapsed = 0.0f](float seconds) mutable {
                 elapsed += seconds;
                 // Capped at 1, so a late step lands on the target instead of passing it.
                 const float share = std::min(1.0f, elapsed / duration);
                 OnChangeOpacity(from + (target - from) * share);
                 if (share >= 1) unschedule("fade");
             });
}

void CMenuItemCombineButton::setMyScaleX(float scale) {
    for (const auto state : {ButtonLooks::Normal, ButtonLooks::Pressed, ButtonLooks::Disabled}) {
        // Keeps the height, and with it the flatter look of the pressed picture.
        if (Node* picture = looks_.picture(state)) picture->setScale(scale, picture->scaleY());
    }
}

void CMenuItemCombineButton::setMyScaleY(float scale) {
    for (const auto state : {ButtonLooks::Normal, ButtonLooks::Pressed, ButtonLooks::Disabled}) {
        // Replaces the height of each picture, including the 0.97 that init gave the pressed one.
        if (Node* picture = looks_.picture(state)) picture->setScale(picture->scaleX(), scale);
    }
}

void CMenuItemCombineButton::setEnabled(bool enabled) {
    // Enabling a button that is enabled already must not turn its pressed look back to normal in
    // the middle of a touch.
    if (enabled == isEnabled()) return;
    MenuItem::setEnabled(enabled);
    looks_.show(enabled ? ButtonLooks::Normal : ButtonLooks::Disabled);
}

void CMenuItemCombineButton::selected() {
    if (!isEnabled()) return;
    MenuItem::selected();
    looks_.show(ButtonLooks::Pressed);
}

void CMenuItemCombineButton::unselected() {
    // If the button was disabled while pressed, this call must not bring the normal picture back.
    if (!isEnabled()) return;
    MenuItem::unselected();
    looks_.show(ButtonLooks::Normal);
}
