/*
 * Shows the profile of one player and what can be done with him. init builds the page with empty
 * facts; set_uid then names the player, starts observing and asks the server for his record and
 * his property. The answers arrive separately: one fills the facts and decides which buttons are
 * enabled, the other shows the property and ends the waiting notice. record_ holds the latest
 * known data and also serves the chip gift, the kick-out and the chooser.
 */
#include "UserProfileLayer.h"

#include "CDataManager.h"
#include "CLanguageManager.h"
#include "FriendsManager.h"
#include "GameType.h"
#include "LargePanel.h"
#include "NetworkMsgSender.h"
#include "NotificationNames.h"
#include "PlayerFacts.h"
#include "TipLayer.h"
#include "askForFriendship.h"
#include "engine/Notifications.h"
#include "showTable.h"

using namespace engine;

namespace {

constexpr VornText title{"User Profile", white, "Arial Bold", 28, {300, 44}, {532, 587}};
constexpr VornImage portraitFrame{"img_Friends_AvatarBackground.png", {210, 440}};
constexpr const char* noPortrait = "img_Friends_Avatar.png";
constexpr VornText idText{"", white, "Arial", 25, {156, 38}, {224, 336}};
constexpr Point experienceAt{390, 336};
constexpr VornImage separator{"img_MyProfile_CutLine.png", {508, 298}};

// The first line of facts; the others follow below it.
constexpr VornText caption{"", white, "Arial", 25, {80, 38}, {326, 494}};
// Captions are aligned to the right and end at 366, values begin at 367, so each pair reads as one
// line.
constexpr VornText value{"", white, "Arial", 25, {134, 38}, {434, 494}};
constexpr float lineHeight = 37;

// Tiles are measured for a panel of half the size.
constexpr VornControl propStrip{{196, 168}, {715, 305}, 2};

// Only the sequence of these numbers counts, not their distance: the first three buttons fill the
// upper row, and the kick-out button would open the lower one.
enum Order { giftOrder = 16, chipsOrder = 32, friendOrder = 48, kickOutOrder = 80 };
constexpr float buttonScale = 0.82f;
constexpr int longestWait = 10;  // seconds

// Nothing is given away in the middle of a classic game.
bool isAtTable() { return isTableShown() && store().m_nGameType == GAME_DOUDIZHU; }

}  // namespace

UserProfileLayer* UserProfileLayer::create() { return make<UserProfileLayer>(); }

bool UserProfileLayer::init() {
    if (!StagedPopup::init(largePanel::room)) return false;
    closeOutsideOf(largePanel::touchArea);
    for (const VornImage& picture : {largePanel::ground, largePanel::titleBar, separator}) addImage(picture);
    addText(title);
    addButton(largePanel::closeButton, [this] { closeLayer(); });
    addFacts();
    addActions();
    addChild(chipGift_ = ChipGift::create());
    return true;
}

void UserProfileLayer::addFacts() {
    portrait_ = RemotePicture::create(noPortrait);
    portrait_->setPosition(portraitFrame.position + Point{0, 2});
    // The portrait goes in before its frame, so that the frame lies over its edge.
    stage().addChild(portrait_);
    addImage(portraitFrame);
    id_ = addText(idText);

    // The lambda keeps its own offset and lowers it by 37 with each call, so the order of the
    // calls below is the order on the page: heights 494, 457, 420 and 383.
    auto addLine = [this, down = Point()](const char* name) mutable {
        addText(shifted(caption, down), Align::Right)->setText(localized(name));
        FittedLabel* fact = addText(shifted(value, down), Align::Left);
        down.y -= lineHeight;
        return fact;
    };
    nickname_ = addLine("Nickname: ");
    chips_ = addLine("Chip: ");
    winRate_ = addLine("WinRate: ");
    level_ = addLine("Level: ");
    chips_->setText("-");
    experience_ = addExperienceBar(stage(), experienceAt);
}

void UserProfileLayer::addActions() {
    gift_ = addAction("bn_UserProfile_SendGift", giftOrder,
                      [] { TipLayer::showNotice(localized("coming soon")); });
    // User and nickname are read when the button is pressed, so it doesn't matter that both are
    // still unset here.
    sendChips_ = addAction("bn_Friends_SendChips", chipsOrder,
                           [this] { chipGift_->offer(user_, record_.m_strNickName); });
    addFriend_ = addAction("bn_Friends_AddFriend", friendOrder, [this] { askForFriendship(user_); });
    kickOut_ = addAction("bn_UserProfile_KickOut", kickOutOrder, [this] { onKickOut(); });
    // Out of the row from the start, so the button takes none of the places.
    HideKickOut();
    gift_->setEnabled(!isAtTable());
    sendChips_->setEnabled(!isAtTable());
}

MenuItem* UserProfileLayer::addAction(const std::string& picture, int order, std::function<void()> pressed) {
    // Created without a position, because the row gives each button its place, and does so again
    // when another comes or goes.
    auto* button =
        addButton({picture + "_s01.png", "", picture + "_s03.png", {}, buttonScale}, std::move(pressed));
    row_.setNodePos(button, order);
    return button;
}

// ---- Loading the player ----------------------------------------------------

void UserProfileLayer::set_uid(std::uint64_t user) {
    user_ = user;
    props_ = PropertyStrip::create(propStrip.size.width, user);
    place(props_, propStrip);
    stage().addChild(props_);

    // Answers about the player himself come under other names.
    const bool isMe = user == myId();
    // Observers are set before the requests go out, so that no answer can come too early for them.
    observe(this, isMe ? NOTIFICATION_UPDATE_MYINFO : NOTIFICATION_QUERYUSERINFO_RESPONSE,
            [this](const Payload&) { onFriendDetailInfoResponse(); });
    observe(this, isMe ? NOTIFICATION_MYPROPERTY_RESPONSE : NOTIFICATION_USERPROPERTY_RESPONSE,
            [this](const Payload&) { onUserPropertyResponse(); });

    sender().QueryUseInfo(user);
    requestUserProperty();
    // Waits at most ten seconds. The property answer takes the notice away; the answer with the
    // facts leaves it.
    TipLayer::showWait(localized("loading"), longestWait);
}

void UserProfileLayer::setInitUserInfo(const SuserFullInfo& record) {
    // Gives the buttons a name and a record to work with before the server answers; the labels
    // aren't written here.
    record_ = record;
    // The strip exists only after set_uid, so this may be called before it.
    if (props_) props_->showAnswer();
}

void UserProfileLayer::onFriendDetailInfoResponse() {
    const bool isMe = user_ == myId();
    if (isMe) {
        record_ = store().m_MyUserInfo;
    } else if (!store().GetUserFullInfo(user_, record_)) {
        // The store has no record of this player, so labels and buttons stay as they are.
        return;
    }
    if (record_.m_strAvatar.empty()) portrait_->showFile(noPortrait);
    portrait_->load(record_.m_strAvatar, PictureAddress::Portrait);

    const PlayerFacts facts(record_);
    id_->setText(localized("ID: %llu", user_));
    nickname_->setText(record_.m_strNickName);
    chips_->setText(chipsText(record_.m_llScore));
    winRate_->setText(facts.winRate);
    level_->setText(facts.level);
    experience_->setPercentage(facts.levelProgress);

    const bool isFriend = friends().isFriend(user_);
    gift_->setEnabled(!isAtTable());
    // Chips go only to friends, and not at a classic table. Before the first answer the button
    // depends on the table alone.
    sendChips_->setEnabled(!isAtTable() && isFriend);
    // Neither a friend nor the player himself can be invited.
    addFriend_->setEnabled(!isFriend && !isMe);
}

void UserProfileLayer::onUserPropertyResponse() {
    TipLayer::destoryTip();
    props_->showAnswer();
}

// ---- Actions ---------------------------------------------------------------

void UserProfileLayer::HideKickOut() {
    kickOut_->setVisible(false);
    // Hiding alone would keep its place occupied; removing it lets the buttons after it move up.
    row_.removeNode(kickOut_);
}

void UserProfileLayer::onKickOut() {
    // The record goes out with the notification before the page closes, so whoever handles it
    // needs nothing from the page.
    post(NOTIFICATION_KICKUSEROUT_REQUEST, record_);
    closeLayer();
}

// Only asks for the mall to be opened; nobody is removed from the table here.
void UserProfileLayer::onKickOutVIP() { post(NOTIFICATION_OPEN_MALL); }

void UserProfileLayer::onSendStuff() {
    auto* chooser = chooser_.show(SendStuffLayer::create(), this);
    // The chooser learns its target after it has been shown, first the user and then the nickname.
    chooser->setStuffTypeAndTarget(StuffType::property, user_);
    chooser->setTargetNickname(record_.m_strNickName);
}

void UserProfileLayer::closeLayer() {
    if (delegate) delegate->onUserProfileLayerDidClose();
    // Comes last, since removal may release the page; nothing after it may use a member.
    removeFromParent();
}
