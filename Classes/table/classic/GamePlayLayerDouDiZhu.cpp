/*
 * Runs the table of the classic game by tying its server messages to the steps of HandFlow and
 * adding the bidding and the tournament scores. The message of the deal leaves the first bidder in
 * first_; dealt() then opens the bidding, each bid names the next bidder, and the start message
 * brings the landlord and the first turn. bids_ is handed to HandFlow as its controls and also
 * kept here, so both work on the same object. A player who comes back enters at either stage
 * through OnOff2OnlineGameScene.
 */
#include "GamePlayLayerDouDiZhu.h"

#include <algorithm>

#include "CCardOtherUserLayer.h"
#include "CCardSelectLayer.h"
#include "CDataManager.h"
#include "GamePlayUIComponLayerDUV.h"
#include "GameType.h"
#include "HandEvents.h"
#include "NetworkMsgReceiver.h"
#include "NetworkMsgSender.h"
#include "NotificationNames.h"
#include "Palette.h"
#include "ServerAnswers.h"
#include "TournamentStage.h"

using namespace engine;

namespace {

constexpr float afterBidding = 1.2f;  // the last bid has to be seen
constexpr int highestBid = 3;
constexpr Point pointsAt{0, -68};  // from the portrait

// Pairs the messages of a hand with their notifications for observeHand. The bidding has its own
// listeners in observeBidding.
struct ClassicGame {
    Event<DouDiZhu::DouDiZhuServerPrepare> prepare{NOTIFICATION_GAMESERVER_DOUDIZHU_PREPARE};
    Event<DouDiZhu::DouDiZhuServerPlayCard> playCard{NOTIFICATION_GAMESERVER_DOUDIZHU_PLAYCARD};
    Event<DouDiZhu::DouDiZhuServerPassCard> passCard{NOTIFICATION_GAMESERVER_DOUDIZHU_PASSCARD};
    Event<DouDiZhu::DouDiZhuServerTrusteeship> trusteeship{NOTIFICATION_GAMESERVER_DOUDIZHU_TRUSTEESHIP};
    Event<DouDiZhu::DouDiZhuServerTimesChanged> timesChanged{NOTIFICATION_GAMESERVER_GAMETIMES_CHANGE};
    Event<DouDiZhu::DouDiZhuServerGameStop> gameStop{NOTIFICATION_GAMESERVER_DOUDIZHU_GAMESTOP};
    Event<GameServer::UserGetATaskNotify> task{NOTIFICATION_GAMESERVER_DOUDIZHU_GETATASKNOTIFY};
};

constexpr HandFlow::Queue queue{&NetworkMsgReceiver::HandleDUVGameMsg, &NetworkMsgReceiver::ClearDUVMsgPool};

const DouDiZhu::DouDiZhuTableInfo& tableRules() { return store().answers->m_DouDiZhuTableInfo; }

}  // namespace

GamePlayLayerDouDiZhu* GamePlayLayerDouDiZhu::create() { return make<GamePlayLayerDouDiZhu>(); }

bool GamePlayLayerDouDiZhu::init() {
    // Made before HandFlow::init, which takes it as the controls of the table.
    bids_ = GamePlayUIComponLayerDUV::create();
    if (!HandFlow::init(CCardOtherUserLayer::create(), CCardSelectLayer::create(), bids_, queue,
                        heights::classicHand))
        return false;
    if (!store().m_bOfflineMode) ShowReady(listOf(tableRules().seatprepared()));
    observeHand(this, ClassicGame());
    observeBidding();
    observeTournament();
    observe(this, NOTIFICATION_GAMEMESSAGE_LOCK, [this](const Payload&) { LockMsg(true); });
    observe(this, NOTIFICATION_GAMEMESSAGE_UNLOCK, [this](const Payload&) { LockMsg(false); });
    return true;
}

// A pass in play uses the same sign as the bids, so it replaces what the seat showed before.
void GamePlayLayerDouDiZhu::markPass(int screenSeat) {
    bids_->ShowHogLandtimes(screenSeat, GamePlayUIComponLayerDUV::passed);
}
int GamePlayLayerDouDiZhu::secondsToPrepare() const { return tableRules().preparetimeout(); }

void GamePlayLayerDouDiZhu::requestAutoPlay(int seat, bool start) { sender().IsTrusteeship(seat, start); }
void GamePlayLayerDouDiZhu::requestNextHand(int seat) { sender().Prepare(seat); }

// ---- Bidding ------------------------------------------------------------------

void GamePlayLayerDouDiZhu::observeBidding() {
    listen<DouDiZhu::DouDiZhuServerSendCard>(
        this, NOTIFICATION_GAMESERVER_DOUDIZHU_SENDCARD, [this](const auto& deal) {
            // Stored before OnSendCard, since dealt() takes the first bidder from here and gets no
            // message of its own.
            first_ = {deal.currentuser(), deal.mintimes(), deal.maxtimes()};
            bids_->SetBeiShu(1);  // offline the table stays, with the multiplier of the hand before
            OnSendCard(cardsOf(deal.cards()));
            actions().playDUVSendCard();
        });
    listen<DouDiZhu::DouDiZhuServerLandScore>(this, NOTIFICATION_GAMESERVER_DOUDIZHU_LANDSCORE,
                                              [this](const auto& bid) { OnLandScore(bid); });
    listen<DouDiZhu::DouDiZhuServerGameStart>(
        this, NOTIFICATION_GAMESERVER_DOUDIZHU_GAMESTART, [this](const auto& start) {
            bids_->ShowAllLandScoreBtn(false);
            bids_->SetBeiShu(1);
            OnLandlordFound(start.dizhuseatid(), cardsOf(start.dizhucard()));
            OnGameStart({start.currentuser(), start.lefttime()});
        });
    listen<DouDiZhu::DouDiZhuOffline2OnlineGameScene>(
        this, NOTIFICATION_GAMESERVER_DOUDIZHU_OFF2ONLINE_GAMESCENE,
        [this](const auto& scene) { OnOff2OnlineGameScene(scene); });
}

void GamePlayLayerDouDiZhu::dealt() { askForBid(first_, tableRules().landscoretimeout()); }
void GamePlayLayerDouDiZhu::handStops() { bids_->ShowAllLandScoreBtn(false); }

void GamePlayLayerDouDiZhu::askForBid(const Bidding& bidding, int seconds) {
    // showClock also tells whether the turn is the player's own; at any other turn the buttons are
    // hidden.
    const bool isMine = showClock({bidding.seat, seconds});
    bids_->ShowAllLandScoreBtn(isMine);
    if (!isMine) return;
    using enum GamePlayUIComponLayerDUV::BidButton;
    bids_->SetLandScoreBtnEnable(NoBid, true);
    // With least 2 and most 3 the one-point button is disabled and the other two work; declining
    // stays open in any case.
    for (const auto& [button, points] : {std::pair{OnePoint, 1}, {TwoPoints, 2}, {ThreePoints, 3}}) {
        bids_->SetLandScoreBtnEnable(button, points >= bidding.least && points <= bidding.most);
    }
}

void GamePlayLayerDouDiZhu::OnLandScore(const DouDiZhu::DouDiZhuServerLandScore& bid) {
    // A bid can arrive while the cards are still being dealt, so the deal is brought to its end
    // first.
    completeDeal();
    bids_->ShowHogLandtimes(GetUISeatFromLogic(bid.seatid()), bid.times());
    // Declining must not wipe out the points bid so far: after the bids 1, 0, 2 the score reads 1,
    // 1, 2.
    if (bid.times() > 0) bids_->SetDiFen(bid.times());
    PlayGameSoundLandScore(bid.times());
    askForBid({bid.currentuser(), bid.mintimes(), bid.maxtimes()}, tableRules().landscoretimeout());
    // A negative seat means that nobody bids next.
    if (bid.currentuser() < 0) SetLockTime(afterBidding);
}

// ---- Back in a running hand -----------------------------------------------------

void GamePlayLayerDouDiZhu::OnOff2OnlineGameScene(const DouDiZhu::DouDiZhuOffline2OnlineGameScene& scene) {
    const Restored hand = restoredHand(scene);
    restore(hand);
    if (scene.currentlandedscore() > 0) bids_->SetDiFen(scene.currentlandedscore());

    if (scene.currentuseraction() == DouDiZhu::enumActionLandScore) {
        // Only the bid just before the present turn is shown again. Both bounds are checked
        // because the scene need not hold a score for that seat.
        const int last = TableSeats::before(scene.currentuser());
        if (last >= 0 && last < scene.landedscore_size())
            bids_->ShowHogLandtimes(GetUISeatFromLogic(last), scene.landedscore(last));
        int highest = 0;
        for (const int points : scene.landedscore()) highest = std::max(highest, points);
        // The next bid has to top the highest: 0 leaves 1 to 3, and 1 leaves 2 to 3. After a 3 the
        // least would be 4, above the most, so only declining is left.
        askForBid({scene.currentuser(), std::min(highest, highestBid) + 1, highestBid}, scene.lefttime());
    } else if (scene.currentuseraction() == DouDiZhu::enumActionPlayCard) {
        resumePlay(hand, {scene.currentuser(), scene.lefttime()}, tableRules().speed());
    }
}

// ---- Tournaments ----------------------------------------------------------------

void GamePlayLayerDouDiZhu::observeTournament() {
    // This is set up at every table of the classic game; firstChangeRank itself returns when there
    // is no tournament.
    addChild(TournamentStage::create());
    observe(this, NOTIFICATION_TOURNAMENT_CLOSEENDSUMMAYRLAYER,
            [this](const Payload&) { CloseEndSummaryLayer(); });
    observe(this, NOTIFICATION_TOURNAMENT_FIRSTCHANGERANK, [this](const Payload&) { firstChangeRank(); });
    observe(this, NOTIFICATION_TOURNAMENT_PLACEINGCHANGEDRANK, [this](const Payload&) { firstChangeRank(); });
    observe(this, NOTIFICATION_TOURNAMENT_SHOWDESCRIBEOFROOM,
            [this](const Payload&) { bids_->ShowRoom(store().m_CurrentTournamentGame.m_strRoomText); });
}

void GamePlayLayerDouDiZhu::ChangeAvatarScore(int screenSeat, std::int64_t chips) {
    // In a tournament the chips passed in are not used; the points come from the user's data.
    if (store().m_nGameType == GAME_TOURNAMENT_DOUDIZHU) return UpdateCPTPlayerScore(screenSeat);
    HandFlow::ChangeAvatarScore(screenSeat, chips);
}

// A tournament counts points in place of chips, and shows them also during a hand.
void GamePlayLayerDouDiZhu::UpdateCPTPlayerScore(int screenSeat) {
    const ControlAvatar* player = avatar(screenSeat);
    if (!player) return;
    auto& points = points_[screenSeat];
    // The label is made at the first score and belongs to this layer, so its place is taken from
    // the portrait just once. Later calls change the text alone.
    if (!points) {
        points = Label::create("", "Arial Bold", 22);
        points->setColor(palette::gold);
        points->setPosition(player->position() + pointsAt);
        addChild(points);
    }
    points->setText(std::to_string(userAt(screenSeat).m_llTakeInScore));
}

void GamePlayLayerDouDiZhu::firstChangeRank() {
    if (!store().m_CurrentTournament) return;
    const auto& ranking = store().m_CurrentTournament->m_vecRanking;
    const auto own = std::ranges::find(ranking, myId());
    // Places count from 1, and a player missing from the list gets the last one: among 8, index 2
    // gives 3 and a missing player 8.
    const auto place = own == ranking.end() ? ranking.size() : own - ranking.begin() + 1;
    bids_->ShowRank(static_cast<int>(place), static_cast<int>(ranking.size()));
}
