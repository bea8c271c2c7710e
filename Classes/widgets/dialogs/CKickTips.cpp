#include "CKickTips.h"

#include "CLanguageManager.h"
#include "CaptionButton.h"
#include "ControlAvatar.h"
#include "Palette.h"
#include "RemotePicture.h"
#include "Utility.h"
#include "addFitted.h"

using namespace engine;

namespace {

// Places from the middle of the panel, which is as large whichever way the window lies.
constexpr Rect room{{-320, -320}, {640, 640}};
constexpr Size portraitSize{88, 88};
constexpr Point portraitAt{-176, 118};
constexpr VornText kickerName{"", palette::pale, "Arial Bold", 20, {128, 28}, {-176, 54}};
constexpr VornText kick{
    "%s kick you to out of the game", palette::cream, "Arial Bold", 28, {312, 112}, {56, 102}};
constexpr VornText advice[] = {
    {"when you become VIP, no player can kick you out of the game",
     palette::pale,
     "Arial",
     20,
     {440, 30},
     {0, -10}},
    {"when you become VIP, system will reward you some cards to kick other player out of the game.",
     palette::pale,
     "Arial",
     20,
     {440, 30},
     {0, -46}},
};

Weak<CKickTips> shown;

}  // namespace

CKickTips* CKickTips::create(const SuserFullInfo& kicker) {
    if (shown) shown->close();
    auto* notice = make<CKickTips>(kicker);
    shown = notice;
    return notice;
}

bool CKickTips::init(const SuserFullInfo& kicker) {
    if (!StagedPopup::init(room, 0)) return false;
    setPanel(addImage({"img_PopupWindows2_Background.png", {}}));
    setClosesOutside(true);

    auto* portrait = RemotePicture::create(portraitName(kicker.m_nAvatarIndex), portraitSize);
    portrait->setPosition(portraitAt);
    portrait->load(kicker.m_strAvatar);
    stage().addChild(portrait);

    const std::string& name = kicker.m_strNickName;
    addFitted(stage(), kickerName, Utility::shortCutString(name, 0, 10));
    addFitted(stage(), kick, localized(kick.text, name), Align::Left);
    for (const VornText& line : advice) addText(line, Align::Left);

    addButton("bn_Confirmation_Cancel_s01.png", "OK", {-112, -130}, &CKickTips::ok_);
    vipButton_ = addButton("bn_Confirmation_OK_s01.png", "Acquire VIP", {112, -130}, &CKickTips::vip_);
    return true;
}

MenuItem* CKickTips::addButton(const char* picture, const char* caption, Point place,
                               Callback CKickTips::* callback) {
    auto* button = makeCaptionButton(picture, localized(caption), [this, callback](auto*) {
        if (this->*callback) (this->*callback)();
        close();
    });
    button->setPosition(place);
    menu().add(button);
    return button;
}
