/*
 * Builds the panel over a finished hand, counts down, and carries out the way on. init() fixes
 * whether the player is short of chips and which room he can still pay for, so ShowTiming() must
 * come after it. The buttons and elapesTime() end in the same two methods: GoonGamePlayer() asks
 * for another table or a seat, or offers chips, and closeGamePlayer() leaves.
 */
#include "DouDiZhuGameEndSummaryLayer.h"

#include <algorithm>

#include "Amount.h"
#include "AudioManager.h"
#include "CDataManager.h"
#include "CMenuItemCombineButton.h"
#include "GameType.h"
#include "Layout.h"
#include "NetworkMsgSender.h"
#include "PoChanToBuyLayer.h"
#include "ServerAnswers.h"
#include "TableHeights.h"
#include "TableSeats.h"
#include "TableSounds.h"
#include "engine/Action.h"

using namespace engine;

namespace {

constexpr int hurriedSeconds = 3;  // in tournaments, and without chips

// The scores fly here from their players, by screen seat.
constexpr Point scores[] = {{778, 293}, {568, 293}, {358, 293}};
constexpr float widestScore = 155;  // larger ones are written smaller

constexpr VornImage line{"GameEnd/img_GameEnd_line.png", {568, 250}};
constexpr VornImage tally{"GameEnd/img_DUVGameEnd_result1.png", {568, 217}};
constexpr VornImage raisesTally{"GameEnd/img_DUVGameEnd_result2.png", {568, 175}};
// Columns shared by both rows: rockets, springs and bombs in the upper one, robbing, showing and
// doubling in the lower.
constexpr float countsAt[] = {398, 608, 818};
constexpr Point quitAt{433, 98}, continueAt{703, 98}, countDownAt{568, 98};

// First index: the player was the landlord. Second: he won.
constexpr std::string_view banners[2][2] = {
    {"GameEnd/img_DUVGameEnd_farmerFail.png", "GameEnd/img_DUVGameEnd_farmerWin.png"},
    {"GameEnd/img_DUVGameEnd_LandlordFail.png", "GameEnd/img_DUVGameEnd_LandlordWin.png"}};

// The base score of the best room that the player can still pay for; -1 for none.
std::int64_t bestRoomLeft() {
    const auto rooms = store().answers->m_mapDUVEnterGameResponse.find(store().m_nGameType);
    if (rooms == store().answers->m_mapDUVEnterGameResponse.end()) return -1;
    const auto& list = rooms->second.supportedbasescores();
    // Searched from the back, so the last room that fits is taken. The comparison is strict: with
    // 5000 chips and minimums of 1000, 5000 and 20000 the first room is the answer.
    for (auto room = list.rbegin(); room != list.rend(); ++room) {
        if (room->minscoreplay() < store().m_MyUserInfo.m_llScore) return room->basescore();
    }
    return -1;
}

}  // namespace

DouDiZhuGameEndSummaryLayer* DouDiZhuGameEndSummaryLayer::create(const HandResult& result) {
    return make<DouDiZhuGameEndSummaryLayer>(result);
}

bool DouDiZhuGameEndSummaryLayer::init(const HandResult& result) {
    if (!ModalLayer::init(usualPriority, usualDim)) return false;
    setContentSize(wideSize);
    AudioManager::sharedAudioManager().stopBackgroundMusic();
    shortOfChips_ = store().m_MyUserInfo.m_llScore < store().m_llMinScorePlay;
    bestRoom_ = bestRoomLeft();

    // Equal flags mean a win for either side: a farmer (false) whose landlord lost (false) has
    // won, and gets banners[0][1].
    const bool iWon = result.iAmLandlord == result.landlordWon;
    addChild(makeImage({banners[result.iAmLandlord][iWon], {568, 304}}));
    addChild(makeImage(line));
    buttons_ = Menu::create();
    addChild(buttons_);
    addChild(makeImage(tally));
    // Games that go on by themselves get no buttons; there only the count-down moves things on.
    if (!goesOnByItself(store().m_nGameType)) {
        addButton("GameEnd/bn_DUVGameEnd_Quit_s01.png", quitAt,
                  &DouDiZhuGameEndSummaryLayer::closeGamePlayer);
        addButton("GameEnd/bn_DUVGameEnd_GoOn_s01.png", continueAt,
                  &DouDiZhuGameEndSummaryLayer::GoonGamePlayer);
    }
    showResult(result);
    playSound(iWon ? "doudizhuvoice/iwin.mp3" : "doudizhuvoice/ilose.mp3");
    return true;
}

void DouDiZhuGameEndSummaryLayer::addButton(std::string_view picture, Point place,
                                            void (DouDiZhuGameEndSummaryLayer::*tapped)()) {
    const std::string name(picture);
    auto* button =
        CMenuItemCombineButton::create(name, name, name, [this, tapped](auto*) { (this->*tapped)(); });
    button->setPosition(place);
    buttons_->add(button);
}

void DouDiZhuGameEndSummaryLayer::showResult(const HandResult& result) {
    // The index is a screen seat, so there must be no more scores than places to fly to.
    for (std::size_t seat = 0; seat < result.scores.size(); ++seat) {
        showScore(result.scores[seat], TableSeats::portraitsAt[seat], scores[seat]);
    }
    // A count of rockets or springs other than 0 or 1 leaves its place in the row empty; bombs are
    // written whatever their number.
    if (result.rockets == 0 || result.rockets == 1)
        showCount(result.rockets, {countsAt[0], tally.position.y});
    if (result.springs == 0 || result.springs == 1)
        showCount(result.springs, {countsAt[1], tally.position.y});
    showCount(result.bombs, {countsAt[2], tally.position.y});
    if (!result.raises) return;
    addChild(makeImage(raisesTally));
    showCount(result.raises->robbing, {countsAt[0], raisesTally.position.y});
    showCount(result.raises->showing, {countsAt[1], raisesTally.position.y});
    showCount(result.raises->doubling, {countsAt[2], raisesTally.position.y});
}

void DouDiZhuGameEndSummaryLayer::showScore(std::int64_t score, Point from, Point to) {
    auto* number = CImgNum::create();
    number->SetNum(score, score < 0 ? ENumImgCorlor::Green : ENumImgCorlor::Gold, "", NumCentered, NumSigned);
    // The width is known only after SetNum(). A number 310 wide is halved to fit 155; one of 100
    // keeps its size, as the scale never exceeds 1.
    number->setScale(std::min(1.0f, widestScore / number->GetAllImgWidth()));
    number->setPosition(from);
    number->runAction(easeOut(moveTo(0.5f, to)));
    addChild(number);
}

void DouDiZhuGameEndSummaryLayer::showCount(int count, Point place) {
    auto* number = CImgNum::create(count, ENumImgCorlor::ThinYellow);
    number->setPosition(place);
    addChild(number);
}

// ---- Going on, or not -------------------------------------------------------

void DouDiZhuGameEndSummaryLayer::ShowTiming(int seconds) {
    // countDown_ stays null offline, which is why GoonGamePlayer() tests it.
    if (store().m_bOfflineMode) return;
    const bool silent = goesOnByItself(store().m_nGameType);
    // The given seconds count only for a player with enough chips in a game that waits for him.
    // Negative ones become 0, and the first tick then ends the wait.
    secondsLeft_ = silent || shortOfChips_ ? hurriedSeconds : std::max(seconds, 0);
    if (!countDown_) {
        countDown_ = CImgNum::create();
        countDown_->setPosition(countDownAt);
        addChild(countDown_);
    }
    // Where the game goes on by itself the number is hidden, but the count still runs.
    countDown_->setVisible(!silent);
    countDown_->SetNum(secondsLeft_, ENumImgCorlor::WeakBlue);
    // A second call starts the count anew and uses the same number again.
    unschedule("elapesTime");
    schedule("elapesTime", 1, [this](float) { elapesTime(); });
}

void DouDiZhuGameEndSummaryLayer::elapesTime() {
    // From 3 the number goes to 2 and 1; the third tick decides.
    if (--secondsLeft_ > 0) return countDown_->SetNum(secondsLeft_, ENumImgCorlor::WeakBlue);
    // Who is short of chips gets the same as from the continue button; anybody else leaves the
    // table.
    shortOfChips_ ? GoonGamePlayer() : closeGamePlayer();
}

void DouDiZhuGameEndSummaryLayer::GoonGamePlayer() {
    playTableMusic();
    if (store().m_bOfflineMode) {
        close();
        if (delegate) delegate->onDouDiZhuGameEndSummaryLayerDidOK();
        return;
    }
    // The answer may take a while; nothing else is decided meanwhile.
    unschedule("elapesTime");
    if (countDown_) countDown_->cleanNumImg();
    if (!shortOfChips_) return sender().ChangeTable();
    // Nothing is sold in a tournament, and a second tap must not open a second offer.
    if (isTournament(store().m_nGameType) || offer_) return;
    // He has bought enough meanwhile, but may have lost his seat.
    std::int64_t lacking = store().m_llMinScorePlay;
    // The chips are read afresh here, unlike shortOfChips_: a minimum of 1000 and 400 chips leave
    // 600 to buy.
    decrease(lacking, store().m_MyUserInfo.m_llScore);
    if (lacking <= 0)
        return sender().QuickStart(store().m_nGameType, static_cast<std::uint64_t>(store().m_llBaseScore));
    offer_.show(PoChanToBuyLayer::create(bestRoom_, store().m_nGameType, lacking), this, heights::offer);
    // Set only if an offer is really open; closeGamePlayer() takes it back.
    store().m_bIgnoreLeaveAnswers = bool(offer_);
}

void DouDiZhuGameEndSummaryLayer::closeGamePlayer() {
    store().m_bIgnoreLeaveAnswers = false;
    close();
    if (delegate && !isTournament(store().m_nGameType)) delegate->onDouDiZhuGameEndSummaryLayerDidCancel();
}
