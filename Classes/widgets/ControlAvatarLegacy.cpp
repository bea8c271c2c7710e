// What an avatar can wear beyond what the tables and profiles of this game show.

#include <algorithm>

#include "ControlAvatar.h"
#include "Format.h"
#include "Layout.h"
#include "NotificationNames.h"
#include "Palette.h"
#include "SuserFullInfo.h"
#include "Utility.h"
#include "addFitted.h"
#include "engine/Action.h"
#include "engine/Notifications.h"

using namespace engine;

namespace {

// Each stands once among an avatar's children.
enum Tag { winner = 100, loser, allIn, challenge, couponIcon, couponText, badges, counter };

// Places are counted from the portrait's centre.
constexpr Point markAt{0, -34};
constexpr int markZ = 10, allInZ = 20;
constexpr float winnerSeconds = 4, markSeconds = 2;

constexpr VornText scoreWords{"", palette::gold, "Arial Bold", 22, {100, 28}, {18, -68}};
constexpr Point scoreIconAt{-50, -70};
constexpr VornImage coupon{"img_DidodaPurchase_DidodaIcon.png", {-44, -96}, 0.5f};
constexpr VornText couponAmount{"", palette::cream, "Arial Bold", 19, {100, 26}, {20, -96}};

constexpr Point badgesAt[] = {{64, 39}, {64, 13}, {64, -13}, {64, -39}};
constexpr Size badgeSize{26, 26};
constexpr int badgeZ = 5;
constexpr std::string_view compactFrame = "img_Player_MyAvatar_BK.png";
constexpr float compactName = 60, wideName = 66;  // how high it stands

// The money counter, and what stands on its ground.
enum CounterTag { coin = 10000, counterName, digits };
constexpr Point counterAt{0, -84};
constexpr VornImage coinOnCounter{"mj_img_avatar_money.png", {20, 18}};
constexpr std::size_t fullSizeDigits = 6;

constexpr float ticksInSecond = 10;
constexpr float half = 50, late = 75, whole = 100;  // per cent of the time

// Green, over yellow, to red.
Color ringColor(int ticks) {
    // The colour follows the ticks passed, not the share of time. Red climbs by 3.4 a tick while
    // green stays full: tick 50 gives 170, 255, and tick 75 gives full yellow. Then green falls,
    // to 170 at tick 100 and to 0 at tick 150. The clamp keeps both channels within a byte.
    const int way = ticks * 34 / 10;
    const auto channel = [](int value) { return static_cast<std::uint8_t>(std::clamp(value, 0, 255)); };
    return {channel(way), channel(2 * 255 - way), 0};
}

void put(Node& parent, Node* part, int z, int tag) {
    // Whatever has the tag is removed first, so that a tag stands for one child and a repeated
    // call replaces instead of piling up.
    parent.removeChildByTag(tag);
    parent.addChild(part, z, tag);
}

void showMark(Node& avatar, Tag tag, std::string_view picture, float seconds, int z = markZ) {
    auto* mark = makeImage({picture, markAt});
    put(avatar, mark, z, tag);
    // The mark carries its own timer, so showing the same tag again starts the time afresh.
    mark->runAction(sequence({delay(seconds), removeSelf()}));
}

}  // namespace

void ControlAvatar::setScoreStr(const std::string& text) {
    auto* label = addFitted(*this, scoreWords, Align::Left);
    label->setText(text);
    if (scoreText_) scoreText_->removeFromParent();
    // This has to be set before ShowScore(), which hides the digits because of it. setScore()
    // later removes the text and places the icon anew.
    scoreText_ = label;
    chipsIcon_->setPosition(scoreIconAt);
    ShowScore(true);
}

// ---- Marks ------------------------------------------------------------------

void ControlAvatar::AddWinsp(bool isMe, bool atThreeCards) {
    // Won and lost exclude each other, though they have separate tags, so each removes the other's
    // mark.
    removeChildByTag(loser);
    const char* picture = isMe ? "img_GamePlay_WinnerIndicator_my.png" : "img_GamePlay_WinnerIndicator.png";
    if (atThreeCards) picture = "YingSanZhang/img_GamePlay_WinnerIndicator.png";
    showMark(*this, winner, picture, winnerSeconds);
}

void ControlAvatar::AddLosersp() {
    removeChildByTag(winner);
    showMark(*this, loser, "YingSanZhang/img_GamePlay_LoserIndicator.png", markSeconds);
}

void ControlAvatar::AddGZYZsp() {
    showMark(*this, allIn, "YingSanZhang/img_GamePlay_Guzhuyizhi.png", markSeconds, allInZ);
}

void ControlAvatar::AddPKsp() {
    // This mark has no timer: it stays until RemovePKsp(). The flag set with it sends touches to
    // the challenge callback.
    put(*this, makeImage({"YingSanZhang/img_GamePlay_PK.png", markAt}), markZ, challenge);
    isChallenged_ = true;
}

void ControlAvatar::RemovePKsp() {
    removeChildByTag(challenge);
    isChallenged_ = false;
}

void ControlAvatar::AddCoupon(std::int64_t amount) {
    // Icon and text are two children with tags of their own, so a former pair is cleared before
    // another is added.
    DeleteCoupon();
    addChild(makeImage(coupon), markZ, couponIcon);
    // The tag must be set before UpdateCoupon(), which finds the label by it and does nothing
    // without one.
    addFitted(*this, couponAmount, Align::Left)->setTag(couponText);
    UpdateCoupon(amount);
}

void ControlAvatar::UpdateCoupon(std::int64_t amount) {
    if (auto* label = childAs<FittedLabel>(couponText)) label->setText(Utility::GetSimpleNum(amount, true));
}

void ControlAvatar::DeleteCoupon() {
    removeChildByTag(couponIcon);
    removeChildByTag(couponText);
}

// ---- The ring ---------------------------------------------------------------

void ControlAvatar::setProgressTimer(ProgressBar* ring) {
    // The timer works on ring_ without testing it, so it is stopped before the ring is exchanged.
    unschedule("ring");
    if (ring_) ring_->removeFromParent();
    ring_ = ring;
    addChild(ring, 3);
}

void ControlAvatar::setProgressValue(float percent) {
    if (ring_) ring_->setPercentage(percent);
}

void ControlAvatar::ShowTiming(int seconds, float percent) {
    if (ring_) ring_->setVisible(true);
    // RunProcess() leaves the visibility alone, and a hidden ring posts no notification at half.
    RunProcess(seconds, percent);
}

void ControlAvatar::RunProcess(int seconds, float percent) {
    unschedule("ring");
    if (!ring_) return;
    ring_->setColor(ringColor(0));
    ring_->setPercentage(whole);
    // At least one second, so that the division below is not by zero.
    const float allTicks = static_cast<float>(std::max(seconds, 1)) * ticksInSecond;
    const auto goneAfter = [=](int ticks) {
        // The seconds are those of a full ring and percent is what is left of it. With 10 seconds
        // and 80 per cent there are 100 ticks and 20 per cent is gone at the start. Half is
        // reached at tick 30 and the end at tick 80, after 8 seconds.
        return whole - percent + whole * static_cast<float>(ticks) / allTicks;
    };
    // The count of ticks lives in the callback, so each run starts from 0.
    schedule("ring", 1 / ticksInSecond, [this, goneAfter, ticks = 0](float) mutable {
        const float before = goneAfter(ticks), gone = goneAfter(++ticks);
        // Only the tick that crosses the half satisfies both comparisons. A run that starts with
        // 50 per cent or less has crossed it already and posts only at the end, which is posted
        // for a hidden ring too.
        const bool passesHalf = before < half && gone >= half && ring_->isVisible(), isOver = gone >= whole;
        ring_->setColor(gone >= late ? Color{255, 0, 0} : ringColor(ticks));
        ring_->setPercentage(whole - gone);
        // Stopping comes before the post, so that a listener that starts the ring again keeps its
        // new run.
        if (isOver) unschedule("ring");
        if (isOver || passesHalf) post(NOTIFICATION_TIMING_TIMEOUT);
    });
}

// ---- Badges -----------------------------------------------------------------

std::string vipBadgeName(int level) {
    constexpr const char* metals[] = {"Silver", "Gold", "Platinum", "Diamond"};
    // Levels count from 1: level 1 gives "icon_avatar_vip_Silver.png" and level 4 the diamond one,
    // while 0 or 5 gives an empty name.
    return level >= 1 && level <= std::ssize(metals) ? format("icon_avatar_vip_%s.png", metals[level - 1])
                                                     : "";
}

void ControlAvatar::AddIdentitysp(int vipLevel, const std::vector<SFlagInfo>& flags, bool compact) {
    std::vector<std::string> pictures, paths;
    // An empty name is left out, as it would use up one of the four places.
    if (const auto vip = vipBadgeName(vipLevel); !vip.empty()) pictures.push_back(vip);
    for (const SFlagInfo& flag : flags) paths.push_back(flag.m_strFlagImg);
    AddIdentitysp(pictures, paths, compact);
}

void ControlAvatar::AddIdentitysp(const std::vector<std::string>& pictures,
                                  const std::vector<std::string>& paths, bool compact) {
    frame_->setPicture(compact ? compactFrame : firstFrame_);
    // The compact frame may differ in size, and the touch area has to follow the frame that is
    // shown.
    setContentSize(frame_->contentSize());
    name_->setPosition({0, compact ? compactName : wideName});

    auto* column = Node::create();
    // The places set the limit. With one picture and five paths, the picture comes first, then
    // paths 0 to 2, and the last two are dropped.
    for (std::size_t i = 0; i < std::min(pictures.size() + paths.size(), std::size(badgesAt)); ++i) {
        const bool isOwn = i < pictures.size();
        // A badge from the server starts with a common picture from the program.
        auto* badge = RemotePicture::create(isOwn ? pictures[i] : "icon_avatar_vip_common.png", badgeSize);
        if (!isOwn) SetIdentityspWithUrl(*badge, paths[i - pictures.size()]);
        badge->setPosition(badgesAt[i]);
        column->addChild(badge);
    }
    // All badges hang on one node, so the former set goes in one step.
    put(*this, column, badgeZ, badges);
}

void ControlAvatar::SetIdentityspWithUrl(RemotePicture& badge, const std::string& path) {
    badge.showServerPicture(path, PictureAddress::Adornment);
}

// ---- The money counter ------------------------------------------------------

void ControlAvatar::createNewAvatarBg(const std::string& picture, Point place) {
    auto* ground = makeImage({picture, place});
    put(*ground, makeImage(coinOnCounter), 0, coin);
    // Coin, name and digits are children of the ground, so a new ground drops the old name and
    // number with the old one.
    put(*this, ground, markZ, counter);
}

void ControlAvatar::setOtherAvartar() {
    if (Node* ground = getChildByTag(counter)) ground->setPosition(counterAt);
}

void ControlAvatar::setNewUserName(const std::string& name) {
    Node* ground = getChildByTag(counter);
    if (!ground) return;
    const Size size = ground->contentSize();
    auto* label = FittedLabel::create(name, 19, {size.width, size.height / 2});
    label->setPosition({size.width / 2, size.height * 0.72f});
    put(*ground, label, 0, counterName);
}

void ControlAvatar::setNewUserScore(std::int64_t chips) {
    const Node* ground = getChildByTag(counter);
    const Point afterCoin = coinOnCounter.position;
    // The number is centred between the coin's middle and the right edge: on a ground 120 wide
    // that is (20 + 120) / 2 = 70, at the coin's height of 18.
    if (ground) DrawNum(chips, {(afterCoin.x + ground->contentSize().width) / 2, afterCoin.y});
}

void ControlAvatar::DrawNum(std::int64_t chips, Point middle) {
    Node* ground = getChildByTag(counter);
    if (!ground) return;
    // A negative amount shows as 0. That leaves only digits in the text, as the choice of pictures
    // below requires.
    const std::string text = std::to_string(std::max<std::int64_t>(chips, 0));
    // Taking the larger value first keeps the unsigned difference from wrapping for short numbers.
    const auto beyond = static_cast<float>(std::max(text.size(), fullSizeDigits) - fullSizeDigits);
    // Up to six digits keep full size and a step of 11. Eight are two beyond, which gives scale
    // 0.8 and step 8.4. From eleven on the scale stays at 0.5 with step 4.5.
    const float scale = std::max(1 - 0.1f * beyond, 0.5f), step = 13 * scale - 2;
    auto* row = Node::create();
    // The first digit stands half the row to the left of the middle: three digits at step 11 start
    // 11 before it.
    Point place = middle - Point{step * static_cast<float>(text.size() - 1) / 2, 0};
    for (const char digit : text) {
        row->addChild(makeImage({format("mj_avatar_money_%d.png", digit - '0'), place, scale}));
        place.x += step;
    }
    put(*ground, row, 0, digits);
}

void ControlAvatar::RemoveChildExpectTag(const std::vector<int>& kept) {
    Node* ground = getChildByTag(counter);
    if (!ground) return;
    // Only these three tags are looked at. A list with 10000 alone keeps the coin and removes name
    // and digits; the ground itself stays.
    for (const int tag : {coin, counterName, digits}) {
        if (std::ranges::count(kept, tag) == 0) ground->removeChildByTag(tag);
    }
}

// This lifts the frame from height 2 to 10, over the portrait, ring, chips, name and badges, but
// below the all-in mark at 20.
void ControlAvatar::SetTrackSpriteOrder() { frame_->setZ(markZ); }
