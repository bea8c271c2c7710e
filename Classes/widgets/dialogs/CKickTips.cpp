#include "CKickTips.h"

#include "CLanguageManager.h"
#include "CaptionButton.h"
#include "ControlAvatar.h"
#include "FittedLabel.h"
#include "Palette.h"
#include "RemotePicture.h"
#include "Utility.h"

using namespace engine;

namespace {

// Places from the middle of the panel.
constexpr Size portraitSize{88, 88};
constexpr Point portraitAt{-176, 118}, nameAt{-176, 54};

Weak<CKickTips> shown;

}  // namespace

CKickTips* CKickTips::create(const SuserFullInfo& kicker) {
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

    auto* portrait = RemotePicture::create(portraitName(kicker.m_nAvatarIndex), portraitSize);
    portrait->setPosition(portraitAt);
    portrait->load(kicker.m_strAvatar);
    addChild(portrait);

    const auto addText = [this](FittedLabel* label, Point place, Color color) {
        label->setPosition(place);
        label->setColor(color);
        addChild(label);
    };
    const std::string& name = kicker.m_strNickName;
    addText(FittedLabel::create(Utility::shortCutString(name, 0, 10), 20, {128, 28}), nameAt, palette::pale);
    addText(
        FittedLabel::create(localized("%s kick you to out of the game", name), 28, {312, 112}, Align::Left),
        {56, 102}, palette::cream);
    const std::string news[] = {
        localized("when you become VIP, no player can kick you out of the game"),
        localized(
            "when you become VIP, system will reward you some cards to kick other player out of the game."),
    };
    float y = -10;
    for (const auto& line : news) {
        addText(FittedLabel::create(line, 20, {440, 30}, Align::Left, "Arial"), {0, y}, palette::pale);
        y -= 36;
    }

    addButton("bn_Confirmation_Cancel_s01.png", "OK", {-112, -130}, &CKickTips::ok_);
    addButton("bn_Confirmation_OK_s01.png", "Acquire VIP", {112, -130}, &CKickTips::vip_);
    return true;
}

void CKickTips::addButton(const char* picture, const char* caption, Point place,
                          Callback CKickTips::*callback) {
    auto* menu = Menu::create({makeCaptionButton(picture, localized(caption), [this, callback](auto*) {
        if (this->*callback) (this->*callback)();
        close();
    })});
    menu->setPosition(place);
    addChild(menu);
}
