/*
 * Runs a table's screen apart from its cards. init works out the seats, builds the pictures and
 * parts and then listens for events, whose handlers read the current figures from store() and
 * redraw from them. Logical seat numbers go through seats_ to become screen seats before an avatar
 * is touched. The usual way to the hall has steps: onGotoHall asks to leave the table, the answer
 * to that sends EnterGame, and the next answer calls BackToHall, or sets isHallWaiting_ while the
 * offer of chips is still open.
 */
#include "GamePlayLayer.h"

#include <algorithm>

#include "AudioManager.h"
#include "CDataManager.h"
#include "CLanguageManager.h"
#include "CLocalGameManager.h"
#include "ConfirmationLayer.h"
#include "GameType.h"
#include "GamesSettingsLayer.h"
#include "Layout.h"
#include "NetworkClient.h"
#include "NetworkMsgData.h"
#include "NetworkMsgSender.h"
#include "NotificationNames.h"
#include "OthersInformationLayer.h"
#include "ServerAnswers.h"
#include "SideButtons.h"
#include "TableControls.h"
#include "TipLayer.h"
#include "engine/Services.h"
#include "popchipsdlg.h"
#include "showTable.h"

using namespace engine;

namespace {

constexpr VornImage ground{"img_GamePlay_Background.jpg", {568, 320}};
constexpr VornImage titleBar{"doudizhu/img_GameplayDUV_Titlebar.png", {568, 601}};
constexpr VornImage tournamentTitleBar{"bisai/img_GameplayDUV_Titlebar_bs.png", {568, 601}};
constexpr Point barAt{0, -3};

// By screen seat.
constexpr Point profilesAt[] = {{844, 487}, {288, 279}, {288, 487}};
// Stands in for the player's own portrait when his index is -1.
constexpr int usualPortrait = 3;

// The quick way to chips, while the shop has something for it.
constexpr VornButton purchase{"bn_GamePlay_PurchaseDirect_s01.png", "", "", {968, 352}};

// Handed to the confirmation as user data and compared when it comes back, so that an OK to
// another question doesn't lead out of the table.
constexpr int leaveQuestion = 3;
constexpr float secondsToLeave = 1.5f;  // after the connection is lost

}  // namespace

bool GamePlayLayer::init() {
    if (!Layer::init()) return false;
    ignoreFirstTouches();
    store().m_bVoiceOn = Settings::shared().getBool(UD_KEY_BOOL_SOUND, true);
    seats_ = TableSeats(store().m_MyUserInfo.m_nSeatID);
    // Comes before the listeners are set, because their handlers use bar_ and avatars_ without
    // testing them for null.
    build();
    observeSeats();
    observeChips();
    observeWaysOut();
    setKeypadEnabled(true);
    return true;
}

void GamePlayLayer::build() {
    addChild(makeImage(ground));
    addChild(makeImage(isTournament(store().m_nGameType) ? tournamentTitleBar : titleBar));

    bar_ = InformationBarLayer::create(store().m_bOfflineMode ? InformationBarLayer::Form::Single
                                                              : InformationBarLayer::Form::Online);
    bar_->setPosition(barAt);
    addChild(bar_, heights::topmost);
    // bar_ has to exist by now, as updateMyInfo writes straight into it.
    updateMyInfo();

    for (int seat = 0; seat < TableSeats::count; ++seat) {
        // Made once for its screen seat and hidden until UserEnterTable shows it. The tap carries
        // the screen seat, not a user, so it stays right when the table turns and somebody else is
        // shown here.
        avatars_[seat] = ControlAvatar::create1(
            "img_Player_MyAvatar.png", "doudizhu/img_Player_MyAvatarBackground.png",
            "doudizhu/img_Player_MyAvatarBackgroundx_1.png", [this, seat](auto*) { onAvatarClick(seat); });
        avatars_[seat]->setPosition(TableSeats::portraitsAt[seat]);
        avatars_[seat]->setVisible(false);
        addChild(avatars_[seat], heights::portraits);
    }

    // Asked once, while the table is built; a product that turns up later brings no button to this
    // table.
    if (!store().m_bOfflineMode && popchipsdlg::hasProduct()) {
        addChild(Menu::create({makeButton(purchase, [](auto*) { popchipsdlg::displaypopchipsdlg(); })}),
                 heights::purchase);
    }

    if (store().m_nGameType == GAME_TOURNAMENT_LAIZI) addChild(SideButtons::create(this));

    actions_ = CGameActionController::create();
    addChild(actions_, heights::topmost);
    addChild(kickOuts_ = KickOuts::create(this));
    addChild(chat_ = TableChat::create(this));
    addChild(news_ = TableNews::create(this));
}

// The next screen is made in the same moment: nothing of this table may go on.
void GamePlayLayer::removed() {
    AudioManager::sharedAudioManager().stopBackgroundMusic();
    CLocalGameManager::SharedLocalGameManager().StopGame();
    store().endOfflinePlay();
    // The waiting events of the hand belong to the derived class, so it has to drop them itself.
    dropEvents();
    Layer::removed();
}

// ---- Who sits where ---------------------------------------------------------

void GamePlayLayer::observeSeats() {
    observe(this, NOTIFICATION_GAMESERVER_ENTERSEAT_RESPONSE, [this](const Payload&) {
        // The whole table turns so that the player's own seat is at the bottom.
        seats_ = TableSeats(store().m_MyUserInfo.m_nSeatID);
        // seats_ must be new before this call, since the redraw asks it where each player goes.
        RevoAllUser();
    });
    // Only the seat is taken from the event; name, portrait and chips come from the record in
    // store(), which must be up to date by then.
    const auto othersEnter = [this](const auto& entered) {
        // Whoever sat here before may have left with a lost connection.
        if (ControlAvatar* one = avatar(GetUISeatFromLogic(entered.seatid()))) one->ShowOffLinesp(false);
        UserEnterTable(store().GetMyTableUserInfoBySeatID(entered.seatid()));
    };
    // Somebody leaving another table must not hide the avatar that has the same seat number here.
    const auto othersLeave = [this](const auto& left) {
        if (left.tableid() == store().m_MyUserInfo.m_nTableID) UserExitTable(left.seatid());
    };
    // After a refused request the player still has his seat, so the avatar is hidden on success
    // only.
    const auto iLeave = [this](const auto& left) {
        if (left.result() == GameServer::enumResultSuccess) UserExitTable(left.seatid());
    };
    listen<GameServer::GameServerEnterSeatBC>(this, NOTIFICATION_GAMESERVER_ENTERSEAT_BC, othersEnter);
    listen<GameServer::GameServerLeaveSeatBC>(this, NOTIFICATION_GAMESERVER_LEAVESEAT_BC, othersLeave);
    listen<GameServer::GameServerLeaveSeatResponse>(this, NOTIFICATION_GAMESERVER_LEAVESEAT_RESPONSE, iLeave);

    // Players whose connection was lost keep their seats.
    const auto mark = [this](std::uint64_t user, bool offline) {
        // For a user who isn't seated avatar gives null, and nothing is marked.
        if (ControlAvatar* one = avatar(getUIposFromUserID(user))) one->ShowOffLinesp(offline);
    };
    listen<GameServer::ClientGameServerUserOfflineNotify>(
        this, NOTIFICATION_GAMESERVER_USEROFFLINE, [mark](const auto& lost) { mark(lost.userid(), true); });
    // This event brings the user's id as a bare number, not inside a server message.
    observe(this, NOTIFICATION_GAMESERVER_DOUDIZHU_OFF2ONLINE_OTHERUSER,
            [mark](const Payload& payload) { mark(static_cast<std::uint64_t>(payload.number()), false); });
}

// Goes in two steps: store() finds the user's logical seat, then seats_ turns it into a screen
// seat. The result isn't kept, so it is right only until the table turns.
int GamePlayLayer::getUIposFromUserID(std::uint64_t user) {
    return GetUISeatFromLogic(store().GetMyTableSeatIdByUserId(user));
}

// The check comes before the index, so the -1 of a player who isn't seated gives null and not a
// read outside the array. Callers have to test the result.
ControlAvatar* GamePlayLayer::avatar(int screenSeat) const {
    return TableSeats::isSeat(screenSeat) ? avatars_[screenSeat].get() : nullptr;
}

// The way back, from screen seat to logical seat. onAvatarClick takes an m_uUserID of 0 in the
// record for a free seat.
SuserFullInfo GamePlayLayer::userAt(int screenSeat) const {
    return store().GetMyTableUserInfoBySeatID(seats_.GetLogicSeatFromUISeat(screenSeat));
}

void GamePlayLayer::updateTableInfo() {
    // UserEnterTable is virtual, so an override of it runs for all players here too, not just for
    // newcomers.
    for (const auto& [seat, user] : store().m_mapMyTableUserInfo) UserEnterTable(user);
}

void GamePlayLayer::RevoAllUser() {
    // All are hidden first, because updateTableInfo touches just the seats that somebody holds; a
    // seat that has become free would go on showing its old player.
    for (const auto& one : avatars_) one->setVisible(false);
    updateTableInfo();
}

// Fills one seat's avatar and shows it; a second call for the same player brings it up to date.
// The player's own portrait comes from m_MyUserInfo, not from the record passed in: an index of -1
// there becomes portrait 3, while another player's -1 is passed on as it is.
void GamePlayLayer::UserEnterTable(const SuserFullInfo& user) {
    const int seat = GetUISeatFromLogic(user.m_nSeatID);
    ControlAvatar* one = avatar(seat);
    if (!one) return;
    const bool isMe = user.m_uUserID == myId();
    const int portrait = isMe ? store().m_MyUserInfo.m_nAvatarIndex : user.m_nAvatarIndex;
    one->setVisible(true);
    one->setGrey(false);
    one->setAvatarWithUrl(user.m_strAvatar, user.m_nGender,
                          isMe && portrait == -1 ? usualPortrait : portrait);
    one->setBackground(user.m_nWealthFrameLevel, user.m_nKingFrameLevel);
    one->setNickName(user.m_strNickName);
    ChangeAvatarScore(seat, user.m_llScore);
}

// Takes the logical seat. The avatar is only hidden and kept for the next player.
void GamePlayLayer::UserExitTable(int seat) {
    if (ControlAvatar* one = avatar(GetUISeatFromLogic(seat))) one->setVisible(false);
}

void GamePlayLayer::onAvatarClick(int screenSeat) {
    if (store().m_bOfflineMode) return;
    const SuserFullInfo user = userAt(screenSeat);
    if (user.m_uUserID == 0) return;
    auto* profile = OthersInformationLayer::create();
    profile->setPosition(profilesAt[screenSeat]);
    profile->setInitUserInfo(user);
    profile_.show(profile, this, heights::topmost);
}

// ---- Chips ------------------------------------------------------------------

void GamePlayLayer::observeChips() {
    // Whichever of these comes, the figures are read anew from store(), so the payload isn't
    // needed.
    for (const auto name :
         {NOTIFICATION_UPDATE_MYINFO, NOTIFICATION_GAMESERVER_ADDUSERCOUPON_RESPONSE,
          NOTIFICATION_SINGLEGAMES_TRANSMIT_VALUE, NOTIFICATION_GAMESSTOP_CHIPS_CONPON_VALUE}) {
        observe(this, name, [this](const Payload&) { updateMyInfo(); });
    }
    // The chips of both the receiver and the giver have changed.
    const auto chipsGiven = [this](const auto& present) {
        UpdateUserScore(present.useridto());
        UpdateUserScore(present.useridfrom());
    };
    listen<GameServer::GameServerPresentScoreResponse>(this, NOTIFICATION_PRESENT_SCORE, chipsGiven);
    observe(this, NOTIFICATION_GAMESERVER_TELLME_PLAYER_CHIPSDEFICIENCY,
            [this](const Payload&) { onShowQuickBuyLayer(); });
}

void GamePlayLayer::onShowQuickBuyLayer() {
    updateMyInfo();  // nobody tells any more how the hand ended
    // Asks for the table's minimum, or for anyChips when the minimum is lower than that.
    auto* offer = QuickToBuyLayer::create(std::max(anyChips, store().m_llMinScorePlay), QTBL_END_GAME);
    // Lets the closing of the offer reach OnQuickToBuyLayerDidClose, which may still have to lead
    // to the hall.
    offer->delegate = this;
    quickBuy_.show(offer, this, heights::offer);
}

void GamePlayLayer::updateMyInfo() {
    const OfflineResults& results = store().m_OfflineResults;
    bar_->set2Value(store().m_MyUserInfo.m_llScore, store().m_MyUserInfo.m_nCoupon);
    bar_->set3Value(results.score, results.wins, results.losses);
}

void GamePlayLayer::ChangeAvatarScore(int screenSeat, std::int64_t chips) {
    if (ControlAvatar* one = avatar(screenSeat)) one->setScore(chips);
}

void GamePlayLayer::UpdateUserScore(std::uint64_t user) {
    SuserFullInfo record;
    // A user unknown to store() changes nothing. One who is known but not seated gives no avatar,
    // so his chips aren't shown either.
    if (store().GetUserFullInfo(user, record)) ChangeAvatarScore(getUIposFromUserID(user), record.m_llScore);
}

void GamePlayLayer::UpdateAllAvatarScore() {
    const bool tournament = isTournament(store().m_nGameType);
    for (const auto& [seat, user] : store().m_mapMyTableUserInfo) {
        // Tournaments show m_llTakeInScore here, other games m_llScore.
        ChangeAvatarScore(GetUISeatFromLogic(seat), tournament ? user.m_llTakeInScore : user.m_llScore);
    }
}

void GamePlayLayer::ShowAvatarScore(bool shown) {
    for (const auto& one : avatars_) one->ShowScore(shown);
}

void GamePlayLayer::setAllUserIsPlaying(bool playing) {
    // The reference matters: the flag has to be written into the records in store(), not into
    // copies of them.
    for (auto& [seat, user] : store().m_mapMyTableUserInfo) user.m_bPlaying = playing;
}

// ---- Ways out ---------------------------------------------------------------

void GamePlayLayer::observeWaysOut() {
    observe(this, NOTIFICATION_GAMESERVER_CHANGETABLE_RESPONSE, [](const Payload&) {
        TipLayer::destoryTip();
        showTable(store().m_nGameType);
    });
    // The room that he wanted to go on in has closed, or isn't for him any more; the hall has others.
    for (const auto name :
         {NOTIFICATION_GAMESERVER_QUICKSTART_FAIL_SCORETOOHIGH,
          NOTIFICATION_GAMESERVER_QUICKSTART_FAIL_SCORETOOLOW, NOTIFICATION_GAMESERVER_QUICKSTART_FAIL_GAMING,
          NOTIFICATION_GAMESERVER_QUICKSTART_FAIL_OTHER}) {
        observe(this, name, [this](const Payload&) { onGotoHall(); });
    }
    // Both open the shop at the chips, and closing it leads on to the hall through
    // onMallLayerJVDidClose.
    for (const auto name : {NOTIFICATION_OPEN_MALL, NOTIFICATION_GAMESERVER_CHANGETABLE_FAIL}) {
        observe(this, name, [this](const Payload&) { openMall(Chips); });
    }
    // The second step to the hall, after LeaveTable. It goes no further while getQuickToBuy is
    // set.
    observe(this, NOTIFICATION_GAMESERVER_LEAVETABLE_RESPONSE, [](const Payload&) {
        if (!store().getQuickToBuy()) sender().EnterGame(store().m_nGameType);
    });
    observe(this, NOTIFICATION_GAMESERVER_ENTERGAME_RESPONSE, [this](const Payload&) {
        // While the offer of chips is open, the change of screen is put off, or it would take the
        // offer away before he has answered. OnQuickToBuyLayerDidClose then makes up for it.
        isHallWaiting_ = bool(quickBuy_);
        if (!isHallWaiting_) BackToHall();
    });
    observe(this, NOTIFICATION_GAMESERVER_CONNECTED_STATE_CHANGE,
            [this](const Payload&) { onServerConnectedStateChange(); });
    observe(this, NOTIFICATION_KICKDUPLICATEUSER, [](const Payload&) {
        TipLayer::destoryTip();
        post(NOTIFICATION_GOTO_MAINMENU);
    });
}

void GamePlayLayer::onGotoHall() {
    if (isTournament(store().m_nGameType)) return;
    NetworkClient::sharedNetworkClient().setInHand(false);  // a new connection would lead him back
    const SuserFullInfo& me = store().m_MyUserInfo;
    // Only a request: the screen changes later, when the answers to this and to EnterGame have
    // come.
    sender().LeaveTable(me.m_uUserID, me.m_nTableID);
}

// Changes the screen without telling the server anything, so giving up the seat is up to the
// caller. For GAME_TOURNAMENT_LAIZI it does nothing and he stays at the table.
void GamePlayLayer::BackToHall() {
    const int game = store().m_nGameType;
    if (game == GAME_TOURNAMENT_LAIZI) return;
    if (game == GAME_DOUDIZHU || game == GAME_ZAVARU) store().m_bBackToHall = true;
    post(NOTIFICATION_GOTO_HALL);
}

// His seat must not play on with his chips.
void GamePlayLayer::onMallLayerJVDidClose() {
    // The request to leave goes out first; the hall then opens without waiting for the answer.
    onGotoHall();
    BackToHall();
}

void GamePlayLayer::OnQuickToBuyLayerDidClose() {
    // If he closes the offer before the server has answered, the flag is still false and the
    // answer itself leads to the hall.
    if (isHallWaiting_) BackToHall();
}

void GamePlayLayer::onGotoMainMenu() {
    if (!goesOnByItself(store().m_nGameType)) BackToMainMenu();
}

// Gives up the table and then the game, and opens the main menu without waiting for either answer.
void GamePlayLayer::BackToMainMenu() {
    sender().LeaveTable(myId(), store().m_MyUserInfo.m_nTableID);
    sender().LeaveGame(store().m_nGameType);
    post(NOTIFICATION_GOTO_MAINMENU);
}

void GamePlayLayer::onGotoLogin() { post(NOTIFICATION_GOTO_LOGIN); }

void GamePlayLayer::keyBackClicked() {
    controls().closeLeaveQuestion();  // these two would take all taps
    kickOuts_->closeOffer();
    ask(ConfirmationLayer::create(CFTL_LEAVE_STAY, localized("Return to mainmenu, Are you sure?"), this,
                                  leaveQuestion));
}

void GamePlayLayer::onConfirmationLayerDidOK(void* userData) {
    // The pointer holds no address, just the number that was given along with the question.
    if (reinterpret_cast<std::intptr_t>(userData) != leaveQuestion) return;
    store().m_bOfflineFromLogin ? onGotoLogin() : onGotoMainMenu();
}

void GamePlayLayer::onServerConnectedStateChange() {
    // Offline play doesn't depend on the connection, and a change to connected needs no way out.
    if (store().m_bOfflineMode || store().m_bServerConneted_v()) return;
    TipLayer::showWait(localized("disconnect,out game"), 2);
    // The delay leaves him 1.5 seconds with the notice before the table goes away.
    scheduleOnce("Time2OutGame", secondsToLeave, [] { post(NOTIFICATION_GOTO_MAINMENU); });
}

void GamePlayLayer::openMall(MallTab tab) {
    auto* mall = MallLayerJV::create(tab == Tools ? MALL_TAB_TOOLS : MALL_TAB_CHIPS);
    // Makes the closing of the shop come back to onMallLayerJVDidClose, and so lead out of the
    // table.
    mall->delegate = this;
    mall_.show(mall, this, heights::topmost);
}

void GamePlayLayer::onShowChat() { chat_->showPhrases(); }

void GamePlayLayer::onShowSettings() { settings_.show(GamesSettingsLayer::create(), this, heights::topmost); }
