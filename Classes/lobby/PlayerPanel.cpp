/*
 * Builds the player's panel at the top of the lobby and fills it from his record in the data
 * store. init() creates all parts first and then calls updateMyInfoUI(), which writes to them. The
 * panel observes nothing by itself: its owner calls updateMyInfoUI() after a change,
 * ResetPlayerInfo() after a logout and showFirstExchange() for the bubble.
 */
#include "PlayerPanel.h"

#include "Amount.h"
#include "CDataManager.h"
#include "CLanguageManager.h"
#include "Layout.h"
#include "Palette.h"
#include "PlayerFacts.h"
#include "PortraitStrip.h"
#include "Utility.h"
#include "addFitted.h"
#include "engine/Action.h"

using namespace engine;

namespace {

constexpr Point bubbleAt{383, 1001};

constexpr VornImage icons[] = {
    {"img_DidodaPurchase_JindouIcon.png", {164, 927}},
    {"img_DidodaPurchase_DidodaIcon.png", {388, 927}},
};

constexpr VornText nameLine{"", palette::cream, "Arial Bold", 26, {180, 34}, {234, 995}};
constexpr VornText levelLine{"", palette::gold, "Arial Bold", 20, {54, 26}, {171, 961}};
constexpr VornText chipsLine{"", palette::gold, "Arial Bold", 24, {150, 32}, {265, 927}};
constexpr VornText vouchersLine{"", palette::gold, "Arial Bold", 24, {190, 32}, {511, 927}};

// The portrait that he has saved in the personal centre, else the usual one of his gender.
std::string faceOf(const SuserFullInfo& player) {
    constexpr int first = PortraitStrip::firstIndex;
    const int index = player.m_nAvatarIndex;
    // The upper end is excluded: if firstIndex were 1 and portraits 12, indexes 1 to 12 would
    // pass, while 0 and 13 would get the picture by gender.
    if (index >= first && index < first + PortraitStrip::portraits) return portraitName(index);
    // Any gender value but 1 gets the female picture.
    return player.m_nGender == 1 ? "img_Hall_MyAvatar_Male.png" : "img_Hall_MyAvatar_Female.png";
}

}  // namespace

PlayerPanel* PlayerPanel::create(std::function<void()> tapped) {
    return make<PlayerPanel>(std::move(tapped));
}

bool PlayerPanel::init(std::function<void()> tapped) {
    // The picture named here is replaced by updateMyInfoUI() at the end of init(). The callback is
    // called without a test, so it must not be empty: an empty std::function throws.
    avatar_ = ControlAvatar::create1("img_Hall_MyAvatar_Female.png", "common/img_mainmenu_erji_normal.png",
                                     "", [tapped = std::move(tapped)](auto*) { tapped(); });
    avatar_->setPosition({74, 958});
    addChild(avatar_);

    auto* line = makeImage({"img_MainMenu_MyAvatar_line.png", {144, 975}});
    line->setAnchor({0, 0});
    addChild(line);
    for (const VornImage& icon : icons) addChild(makeImage(icon));
    experience_ = ProgressBar::create("img_MainMenu_LevelBar.png");
    experience_->setPosition({260, 961});
    addChild(experience_);

    name_ = addFitted(*this, nameLine, Align::Left);
    level_ = addFitted(*this, levelLine, Align::Left);
    chips_ = addFitted(*this, chipsLine, Align::Left);
    vouchers_ = addFitted(*this, vouchersLine, Align::Left);
    addFirstExchange();
    // Has to stay last, because it writes to the avatar, the labels and the bar made above.
    updateMyInfoUI();
    return true;
}

void PlayerPanel::addFirstExchange() {
    firstExchange_ = makeImage({"img_MainMenu_FirstExchange.png", bubbleAt});
    // Moves from y 1001 to 1016 and back in 2.4 seconds. Each round ends where the next begins, so
    // the bubble doesn't jump.
    firstExchange_->runAction(
        repeatForever(sequence({moveTo(1.2f, bubbleAt + Point{0, 15}), moveTo(1.2f, bubbleAt)})));
    addChild(firstExchange_);
}

void PlayerPanel::updateMyInfoUI() {
    const SuserFullInfo& me = store().m_MyUserInfo;
    const PlayerFacts facts(me);
    name_->setText(me.m_strNickName.empty() ? localized("default nickname") : me.m_strNickName);
    level_->setText("Lv." + facts.level);
    experience_->setPercentage(facts.levelProgress);
    // A copy, so that the award still on offer is left out of the number shown while the score in
    // the store stays whole. With a score of 5000 and 1000 on offer, 4000 is shown.
    std::int64_t chips = me.m_llScore;
    decrease(chips, store().m_llAwardOnOffer);
    chips_->setText(Utility::GetSimpleNum(chips, true));
    vouchers_->setText(Utility::GetSimpleNum(me.m_nCoupon));
    // Set first, so that there is a face even when the record names no picture of his own.
    avatar_->setAvatarWithFullPath(faceOf(me));
    if (!me.m_strAvatar.empty()) avatar_->loadPortrait(me.m_strAvatar);
}

// Changes only what is shown. The record in the store is untouched, and the next updateMyInfoUI()
// shows it again.
void PlayerPanel::ResetPlayerInfo() {
    name_->setText("");
    level_->setText("0");
    chips_->setText("0");
    experience_->setPercentage(0);
    avatar_->setAvatarWithUrl("", 0, -1);
}
