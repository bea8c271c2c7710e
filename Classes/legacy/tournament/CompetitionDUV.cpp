/*
 * Runs the hall of the tournaments: a list of rooms, with a page for signing up and one for
 * waiting above it. A room chosen in the list, or the opening that InitCompetitionDUVInfo() is
 * given, leads to a page; requests go out from the pages, and their answers come back as
 * notifications that move the player on. signUp_ and waiting_ double as the state of the hall,
 * since whether they hold a page decides what the back key does and whether another may open.
 */
#include "CompetitionDUV.h"

#include "GameType.h"
#include "NetworkMsgSender.h"
#include "NotificationNames.h"
#include "addHallTitleBar.h"
#include "engine/Notifications.h"

using namespace engine;
using tournament::Room;

namespace {

constexpr int abovePages = 1;

// Hands on only payloads that hold tournament news; others under the same name are dropped, so
// handlers needn't check.
void onNews(Node* hall, std::string_view name, auto handler) {
    observe(hall, name, [handler](const Payload& payload) {
        if (const auto* message = payload.as<tournament::News>()) handler(*message);
    });
}

}  // namespace

CompetitionDUV* CompetitionDUV::create() { return make<CompetitionDUV>(); }

bool CompetitionDUV::init() {
    if (!Layer::init()) return false;
    setKeypadEnabled(true);
    addChild(list_ = CompetitionList::create([this](const Room& room) { OnShowCompetitionSignUp(room); }));
    addHallTitleBar(this, [this] { keyBackClicked(); }, abovePages);
    observeRooms();
    observeSignUp();
    observe(this, NOTIFICATION_GAMESERVER_CONNECTED_STATE_CHANGE, tournament::OnNotificationDisconnect);
    return true;
}

// With a mode other than these two the player just sees the list.
void CompetitionDUV::InitCompetitionDUVInfo(const CompetitionOpening& opening) {
    if (opening.mode == CompetitionOpening::SignUp) OnShowCompetitionSignUp(opening.room);
    if (opening.mode == CompetitionOpening::Waiting) OnShowCompetitionWaitingStart(opening.room);
}

// ---- Pages -----------------------------------------------------------------

void CompetitionDUV::OnShowCompetitionSignUp(const std::optional<Room>& room) {
    // An unknown room and a closed one get the same tip and no page. With a sign-up page already
    // open, a further call changes nothing.
    if (!room || room->m_nClosed) return tournament::showTip("duvCPTTips_UpdateRoomInfoError", 2);
    if (signUp_) return;
    // The handler runs when the player signs up, long after this call, so it holds its own copy of
    // the room instead of the caller's reference.
    signUp_.show(CompetitionSignUp::create(*room, [this, chosen = *room] { OnSendSignUpRequest(chosen); }),
                 this);
}

void CompetitionDUV::OnShowCompetitionWaitingStart(const std::optional<Room>& room) {
    // Comes before the check on purpose: signing up is over even when the room can't be found, and
    // the player is then back at the list.
    signUp_.close();
    if (!room || waiting_) return;
    waiting_.show(CompetitionWaitingStart::create(*room, [this] { OnSendExitTournamentRequest(); }), this);
}

// Goes back by one step, with the waiting page first. That page is asked to handle the exit
// instead of being closed here, because the player is still signed up until the server agrees.
void CompetitionDUV::keyBackClicked() {
    if (waiting_) return waiting_->OnExitTournament();
    if (signUp_) return signUp_.close();
    OnBackToMainMenu();
}

void CompetitionDUV::OnBackToMainMenu() {
    sender().LeaveGame(store().m_nGameType);
    post(NOTIFICATION_GOTO_MAINMENU);
}

// ---- What it is told -------------------------------------------------------

void CompetitionDUV::observeRooms() {
    observe(this, NOTIFICATION_TOURNAMENT_ROOMLIST, [this](const Payload&) { list_->UpdateRoomList(); });
    onNews(this, NOTIFICATION_TOURNAMENT_UPDATECONFIG, [this](const auto& news) {
        if (news.result != 0) return tournament::showTip("duvCPTTips_UpdateRoomInfoError", 2);
        list_->UpdateRoomList();
    });
    observe(this, NOTIFICATION_GAMESERVER_ACTIONBLOCKED_ISGAMING,
            [](const Payload&) { tournament::showTip("actionblockedisGaming", 3); });
}

void CompetitionDUV::observeSignUp() {
    onNews(this, NOTIFICATION_TOURNAMENT_APPLYTOURNAMENT, [this](const auto& answer) {
        // A refusal leaves the sign-up page open, so the player can try again or go back.
        if (answer.result != 0) return tournament::showRefusal(answer.result, 3);
        OnShowCompetitionWaitingStart(tournament::findRoom(answer.room));
    });
    onNews(this, NOTIFICATION_TOURNAMENT_EXITTOURNAMENT, [this](const auto& answer) {
        // Only a result of 0 takes the waiting page away; after any other the player goes on
        // waiting.
        if (answer.result == 0) waiting_.close();
    });
    observe(this, NOTIFICATION_TOURNAMENT_APPLYUSERCOUNTCHANGED, [this](const Payload&) {
        if (waiting_) waiting_->UpdateWaitingPersonNum();
    });
    onNews(this, NOTIFICATION_TOURNAMENT_START, [](const auto& start) {
        const auto& game = store().m_CurrentTournament;
        // A start counts only for the tournament the player is in: without one, or for another
        // room, nothing happens. After that the game type picks the table to go to, and a type
        // other than these two goes nowhere.
        if (!game || !tournament::isAbout(*game, start.room)) return;
        if (start.room.gameType == GAME_TOURNAMENT_ZAVARU) post(NOTIFICATION_GOTO_GAMEPLAY_ZAVARUDOUDIZHU);
        if (start.room.gameType == GAME_TOURNAMENT_DOUDIZHU) post(NOTIFICATION_GOTO_GAMEPLAY_DOUDIZHU);
    });
}
