/*
 * Shows one player's portrait, figures, possessions, badges and gift, with extra controls when he
 * is the one logged in. init() lays out the frame and captions, and setInitUserInfo() must follow
 * it to store the user and add the portrait and the values. A new nickname goes out when editing
 * ends, and a picked portrait comes back through a callback. Logout passes from its button through
 * a question to the delegate, after the page has closed.
 */
#include "MyProfileLayer.h"

#include <array>

#include "CDataManager.h"
#include "CLanguageManager.h"
#include "CaptionButton.h"
#include "LargePanel.h"
#include "NetworkMsgSender.h"
#include "NotificationNames.h"
#include "OwnProfile.h"
#include "Palette.h"
#include "PlayerFacts.h"
#include "ServerAnswers.h"
#include "TypedLine.h"
#include "engine/Notifications.h"
#include "engine/Services.h"

using namespace engine;

namespace {

constexpr VornText title{"Present center", palette::yellow, "Arial Bold", 28, {300, 44}, {532, 587}};
constexpr VornImage pictures[] = {largePanel::ground,
                                  largePanel::titleBar,
                                  {"img_MyProfile.png", {350, 226}},
                                  {"img_MyProfile.png", {714, 226}}};
constexpr Point avatarAt{250, 440};
constexpr VornButton changeAvatarButton{"bn_Profile_changeAvatar_s01.png", "", "", {250, 305}};

// Where the values begin; each has its caption to its left.
constexpr Point idAt{460, 510}, accountAt{460, 462}, nicknameAt{460, 414}, levelAt{460, 366};
constexpr Point winRateAt{460, 318}, playedAt{630, 318}, winsAt{460, 270}, lossesAt{630, 270};
constexpr struct {
    const char* text;
    Point value;
} captions[] = {{"ID: ", idAt},       {"Account: ", accountAt}, {"Nickname: ", nicknameAt},
                {"Level: ", levelAt}, {"WinRate: ", winRateAt}, {"PlayCount: ", playedAt},
                {"victory", winsAt},  {"Lose", lossesAt}};
constexpr float fontSize = 24, lineHeight = 38, captionWidth = 90, wide = 250, narrow = 80;
constexpr Point experienceAt{590, 366};

constexpr VornImage nicknameFrame{"img_MyProfile_Nickname.png", {576, 414}};
constexpr VornEdit nicknameBox{white, "", "img_Empty10X10.png", {230, 42}, {576, 414}};
constexpr int nicknameBoxLength = 64;

constexpr VornControl giftFrame{{90, 90}, {825, 480}};
constexpr VornText giftCaption{"Present", white, "Arial", fontSize, {158, lineHeight}, {825, 410}};
constexpr VornText accountState{"", palette::muted, "Arial", 20, {178, 32}, {825, 335}};
constexpr Point accountButtonAt{825, 282};

// Two rows of signs, each sign with a text to its right.
constexpr Point firstPossession{185, 175}, firstBadge{178, 100}, textFromSign{26, 0};
constexpr float possessionStep = 185, badgeStep = 108;
constexpr int mostBadges = 7;
constexpr Size badgeSize{44, 44};

std::string GetMyAccount() { return Settings::shared().getString(UD_KEY_STR_ACCOUNT); }

// Whole days, rounded down: 200000 seconds give 2 and 3600 give 0, while a zero or negative count
// gives 1.
std::int64_t vipDays(std::int64_t secondsLeft) {
    constexpr int day = 24 * 60 * 60;
    return secondsLeft > 0 ? secondsLeft / day : 1;
}

}  // namespace

MyProfileLayer* MyProfileLayer::create() { return make<MyProfileLayer>(); }

bool MyProfileLayer::init() {
    if (!StagedPopup::init(largePanel::room, 0)) return false;
    closeOutsideOf(largePanel::touchArea);
    for (const VornImage& picture : pictures) addImage(picture);
    addText(title);
    addText(giftCaption);
    addButton(largePanel::closeButton, [this] { closeLayer(); });
    for (const auto& [text, value] : captions) {
        // Places are centres. For a value that begins at 460 the caption's centre is 411, so its
        // 90 units span 366 to 456 and leave a gap of 4.
        const Point place = value - Point{captionWidth / 2 + 4, 0};
        addText({text, palette::pale, "Arial", fontSize, {captionWidth, lineHeight}, place}, Align::Right);
    }
    nickname_ = addEdit(nicknameBox, nicknameBoxLength);
    // addOwnControls() adds the nickname's frame later at the same place, and without the greater
    // height it would cover the box.
    nickname_->setZ(1);
    nickname_->setDelegate(this);
    ownProfile::useUploadedPortraits(this);
    ownProfile::tellRefusals(this);
    return true;
}

void MyProfileLayer::onEnter() {
    StagedPopup::onEnter();
    sender().QueryUseInfo(myId());
}

// ---- Filling ---------------------------------------------------------------

void MyProfileLayer::setInitUserInfo(const SuserFullInfo& user) {
    // addOwnControls(), addFigures(), showinformation() and AddIdentitysp() read user_, so it has
    // to be set before they run.
    user_ = user;
    avatar_ =
        ControlAvatar::create("img_MyProfile_MyAvatar.png", "img_MyProfile_AvatarBackground.png", nullptr);
    avatar_->setAvatarWithUrl(user.m_strAvatar, user.m_nGender, user.m_nAvatarIndex);
    avatar_->setPosition(avatarAt);
    stage().addChild(avatar_);

    const bool isMe = user.m_uUserID == myId();
    // The player's own account name comes from the settings, another player's from the e-mail in
    // his record.
    addValue(accountAt, isMe ? GetMyAccount() : user.m_strUserEmail, wide);
    nickname_->setVisible(isMe);
    // The player himself gets the edit box, which is filled in addOwnControls(); for anyone else
    // the box is hidden and plain text stands in its place.
    isMe ? addOwnControls() : addValue(nicknameAt, user.m_strNickName, wide);
    addFigures();
    showinformation(isMe);
    addServerPicture(user.m_strGift, giftFrame);
    AddIdentitysp();
}

void MyProfileLayer::addValue(Point left, const std::string& text, float width) {
    // The text is placed by its centre, so half the width is added: a value of width 250 that
    // begins at 460 has its centre at 585.
    addText({"", white, "Arial", fontSize, {width, lineHeight}, left + Point{width / 2, 0}}, Align::Left)
        ->setText(text);
}

void MyProfileLayer::addFigures() {
    const PlayerFacts facts(user_);
    addValue(idAt, std::to_string(user_.m_uUserID), wide);
    addValue(levelAt, facts.level, narrow);
    addExperienceBar(stage(), experienceAt)->setPercentage(facts.levelProgress);

    // On this page a draw counts as a hand, but not against the rate.
    const std::int64_t wins = user_.m_nWinCount, decided = wins + user_.m_nLostCount;
    // With 30 wins, 10 losses and 20 draws the rate is 30 * 100 / 40 = 75% and the play count 60.
    // The division rounds down, and without a decided hand the rate is 0 instead of a division by
    // zero.
    addValue(winRateAt, format("%d%%", decided > 0 ? wins * 100 / decided : 0), narrow);
    addValue(playedAt, std::to_string(decided + user_.m_nDrawCount), narrow);
    addValue(winsAt, std::to_string(wins), narrow);
    addValue(lossesAt, std::to_string(user_.m_nLostCount), narrow);
}

void MyProfileLayer::addOwnControls() {
    addButton(changeAvatarButton, [this] { onChangeMyAvatar(); });
    addImage(nicknameFrame);
    nickname_->setText(user_.m_strNickName);

    // Only an e-mail address counts as a registered account here.
    const std::size_t at = GetMyAccount().find('@');
    // An '@' in first place has no name before it, so such an account counts as unregistered, and
    // so does an empty one.
    const bool isRegistered = at != std::string::npos && at > 0;
    addText(accountState)->setText(localized(isRegistered ? "alreadyRegis" : "MyNotRegister"));
    auto* button = isRegistered
                       ? makeCaptionButton("bn_Confirmation_Cancel_s01.png", localized("logout"),
                                           [this](auto*) { onLogout(); })
                       : makeCaptionButton("bn_Confirmation_Cancel_s03.png", localized("rightRegister"),
                                           [this](auto*) { onRegister(); });
    // Without a registered account the button stays visible but disabled.
    button->setEnabled(isRegistered);
    button->setPosition(accountButtonAt);
    menu().add(button);
}

void MyProfileLayer::showinformation(bool isMe) {
    Point place = firstPossession;
    // A zero count is skipped without moving on, so the row has no gaps: signs stand at 185, 370,
    // 555 and so on, and a missing one hands its place to the next. A given text is shown instead
    // of the bare number.
    const auto add = [&](const char* icon, std::int64_t count, const std::string& text = "") {
        if (count == 0) return;
        addImage({icon, place});
        // The width of 130 ends the text at 341 when the sign stands at 185, short of the next
        // sign at 370.
        addValue(place + textFromSign, text.empty() ? std::to_string(count) : text, possessionStep - 55);
        place.x += possessionStep;
    };
    add("img_DidodaPurchase_JindouIcon.png", user_.m_llScore, Utility::GetSimpleNum(user_.m_llScore, true));
    if (!isMe) add("img_DidodaPurchase_DidodaIcon.png", user_.m_nCoupon);
    add("img_MyProfile_xiaolaba.png", user_.m_nSpeakerCount);
    add("img_MyProfile_KickCard.png", CDataManager::getKickCardCount(user_));
}

void MyProfileLayer::AddIdentitysp() {
    int badges = 0;
    // Each call uses up a place, writes the days beside it and returns where the badge goes, so it
    // must be called exactly once per badge. The third badge comes at 178 + 2 * 108 = 394.
    const auto nextBadge = [&](std::int64_t days) {
        const Point place = firstBadge + Point{badgeStep * static_cast<float>(badges++), 0};
        addValue(place + textFromSign, format("%d%s", days, localized("days")), badgeStep - 50);
        return place;
    };
    // An empty name means that the level has no badge; the flags then start at the first place.
    if (const std::string badge = vipBadgeName(user_.m_nVipLevel); !badge.empty()) {
        addImage({badge, nextBadge(vipDays(user_.m_llVipLeftSeconds))});
    }
    for (const SFlagInfo& flag : user_.m_vecFlagInfo) {
        // The VIP badge counts towards the seven, so at most six flags follow it. The seventh
        // place is at 178 + 6 * 108 = 826.
        if (badges == mostBadges) break;
        addServerPicture(flag.m_strFlagImg, {badgeSize, nextBadge(flag.m_nFlagEffectiveDay)});
    }
}

void MyProfileLayer::addServerPicture(const std::string& path, const VornControl& frame) {
    auto* picture = RemotePicture::create("icon_Flag_info_common.png", frame.size);
    picture->setPosition(frame.position);
    picture->showServerPicture(path, PictureAddress::Adornment);
    stage().addChild(picture);
}

// ---- What the player does --------------------------------------------------

void MyProfileLayer::onChangeMyAvatar() {
    // The callback is registered before CreateAavatar() is called, so that a picked file finds its
    // receiver.
    ownProfile::awaitPickedPortrait(
        this, [this](const std::string& file) { avatar_->setAvatarWithFullPath(file); });
    CHttpAvatar::ShareHttpAvatar().CreateAavatar();
}

void MyProfileLayer::editBoxEditingDidEnd(EditBox*) {
    const std::string& typed = nickname_->text();
    // A nickname that fails the check stays in the box but is neither kept nor sent. One that
    // passes is set locally without waiting for the server's answer.
    if (!checkWords(typed)) return;
    ownProfile::setNickname(typed);
    sender().ModifyUserInfo(myId(), {{GameServer::enumUserInfoFieldNameNickname, typed}});
}

void MyProfileLayer::onLogout() {
    question_.show(ConfirmationLayer::create(CFTL_OK_CANCEL, localized("Logout, Are you sure?"), this), this);
}

void MyProfileLayer::onConfirmationLayerDidOK(void*) {
    const Ref<Node> owner(parent());  // one that closes with its page must still hear of the logout
    // This reports the close to the delegate, and MyInformationLayer answers by removing itself
    // together with this page. Only then does the logout follow.
    closeLayer();
    if (delegate) delegate->onMyProfileLayerDidLogout();
}

void MyProfileLayer::onRegister() {
    sender().DisconnectRoomSocket();
    post(NOTIFICATION_GOTO_REGISTER);
}

void MyProfileLayer::onClickBindPhoneNo() { phone_.show(BindPhoneNoLayer::create(), this)->delegate = this; }

void MyProfileLayer::onBindPhoneNoLayerDidOK(const std::string& number) {
    // An empty number is dropped and never reaches the server.
    if (!number.empty()) sender().SetMobileNumber(number);
}

void MyProfileLayer::onKickOut() { post(NOTIFICATION_KICKUSEROUT_REQUEST, user_); }

void MyProfileLayer::closeLayer() {
    if (delegate) delegate->onMyProfileLayerDidClose();
    removeFromParent();
}
