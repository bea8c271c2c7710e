/*
 * Builds a modal notice from a background, the kicker's portrait, localized texts and two buttons.
 * Opening one first closes the notice still on show, which a weak handle in this file remembers.
 * The buttons are given a pointer to the callback member and not its value, so a callback set
 * after create() is still found when the button is pressed.
 */
#include "CKickTips.h"

#include "CLanguageManager.h"
#include "RemotePicture.h"
#include "engine/Label.h"
#include "engine/Menu.h"

using namespace engine;

namespace {
Weak<CKickTips> shown;
}

CKickTips* CKickTips::create(const SuserFullInfo& kicker) {
    // The old notice has to go before the handle is overwritten below, since nothing here could
    // reach it afterwards.
    if (shown) shown->close();
    auto* notice = make<CKickTips>(kicker);
    shown = notice;
    return notice;
}

bool CKickTips::init(const SuserFullInfo& kicker) {
    if (!ModalLayer::init()) return false;
    auto* panel = Sprite::create("img_PopupWindows2_Background.png");
    addChild(panel);
    setPanel(panel);
    setClosesOutside(true);

    auto* portrait = RemotePicture::create("img_Player_MyAvatar.png", {72, 72});
    portrait->setPosition({-178, 62});
    portrait->load(kicker.m_strAvatar);
    addChild(portrait);
    addText(kicker.m_strNickName, 18, {-178, 12}, {140, 24}, Align::Center);
    addText(localized("%s kick you to out of the game", kicker.m_strNickName), 24, {52, 62}, {320, 90},
            Align::Left);
    addText(localized("when you become VIP, no player can kick you out of the game"), 18, {0, -18}, {460, 28},
            Align::Left);
    addText(
        localized(
            "when you become VIP, system will reward you some cards to kick other player out of the game."),
        18, {0, -44}, {460, 28}, Align::Left);

    addButton("bn_Confirmation_Cancel", "OK", {-120, -104}, &CKickTips::ok_);
    addButton("bn_Confirmation_OK", "Acquire VIP", {120, -104}, &CKickTips::vip_);
    return true;
}

void CKickTips::addText(const std::string& text, float size, Point place, Size box, Align align) {
    auto* label = Label::create(text, "Arial", size, box, align, VAlign::Center);
    label->setPosition(place);
    addChild(label);
}

void CKickTips::addButton(const std::string& picture, const std::string& caption, Point place,
                          Callback CKickTips::*callback) {
    auto* button = PictureItem::create(picture + "_s01.png", picture + "_s01.png", picture + "_s03.png",
                                       [this, callback](auto*) {
                                           // ok_ or vip_ is looked up at the press and runs while
                                           // the notice is still open. With none set the button
                                           // just closes the notice.
                                           if (this->*callback) (this->*callback)();
                                           close();
                                       });
    auto* label = Label::create(localized(caption), "Arial", 26);
    const Size size = button->contentSize();
    // Places inside a button count from its corner, so half the size is its middle.
    label->setPosition({size.width / 2, size.height / 2 + 2});
    button->addChild(label);
    auto* menu = Menu::create({button});
    menu->setPosition(place);
    addChild(menu);
}
