/*
 * Handles the steps of getting online: the address of the game server, the connection's rise and
 * fall, and the answer to the login. The address goes on to NetworkClient, whose GAME_SERVER_UP
 * comes back through the receiver's queue. An accepted login then fills the data store and asks
 * for the lobby's news. The handlers share m_bButtonWaits, which stays set while the player has to
 * wait for the next step.
 */
#include "Answers.h"
#include "CLanguageManager.h"
#include "Login.h"
#include "NetworkClient.h"
#include "NetworkMsgSender.h"
#include "RoomTables.h"
#include "ServerAnswers.h"

using namespace answers;

namespace {

void takeGameServer(const PB::ClientLoginServerResponseGameServer& answer) {
    store().answers->m_LoginServerResponse = answer;
    // Only the first host and port are used, and both must be there. Otherwise the empty host
    // makes useGameServer() end a running attempt, which queues GAME_SERVER_DOWN.
    const bool isThereOne = answer.gameserverips_size() > 0 && answer.gameserverports_size() > 0;
    if (isThereOne && answer.gametypes_size() > 0) store().m_nGameServerType = answer.gametypes(0);
    NetworkClient::sharedNetworkClient().useGameServer(
        isThereOne ? answer.gameserverips(0) : "",
        isThereOne ? static_cast<int>(answer.gameserverports(0)) : 0);
}

// Also comes when connect() is called on a connection that is already open, so it has to bear
// being run again. A login under way keeps the button waiting until takeLogin().
void gameServerIsUp() {
    store().m_bGameServerConnected = true;
    post(NOTIFICATION_GAMESERVER_CONNECTED_STATE_CHANGE);
    if (!login::isUnderWay()) store().m_bButtonWaits = false;
}

// NetworkClient::disconnect() tells this news even when no connection was open, so there need not
// have been a GAME_SERVER_UP before.
void gameServerIsDown() {
    store().m_bGameServerConnected = false;
    store().m_bLoggedIn = false;
    // Read and reset in one step, so that one request for a logout accounts for one closed
    // connection.
    const bool isWanted = std::exchange(store().m_bLogoutRequested, false);
    if (isWanted || store().m_bOfflineMode) questions().giveUp();
    store().UpdateMyTableUserInfo(true);
    // While another connection is under way this was the one before, and his button waits on.
    const bool waitsOn =
        NetworkClient::sharedNetworkClient().isConnecting() && std::exchange(store().m_bButtonWaits, false);
    post(isWanted ? NOTIFICATION_LOGOUT_SUCESS : NOTIFICATION_GAMESERVER_CONNECTED_STATE_CHANGE);
    questions().clear();  // after the change, which may show a tip of its own
    // While connecting, the exchange above took the flag down for the post and the clearing; it is
    // put back only now.
    store().m_bButtonWaits = waitsOn;
}

PB::EnumLanguageType language() {
    const std::string name = CLanguageManager::sharedCLanguageManager().getCurrentLanguage();
    // An unknown name counts as Chinese too.
    return name == "english" ? PB::enumLanguageTypeEnglish
           : name == "zhtw"  ? PB::enumLanguageTypeTraditionalChinese
                             : PB::enumLanguageTypeChinese;
}

// All that the lobby shows about the player and his day.
void askForNews() {
    const std::uint64_t id = myId();
    sender().GetAddFriendRequestList(id);
    sender().GetOfflineMsg(id, 0);
    store().cleanSystemNoticeMsg();
    sender().QuerySystemNotice(language());
    store().cleanActivityMsg();
    sender().QueryActivity(language());
    sender().QueryMissionRequest(id);
    sender().GetSignInMapInfo(id);
    sender().GetWheel();
}

void takeGames(const GameServer::LoginResponse& answer) {
    auto& games = store().answers->m_vecGameInfo;
    games.clear();
    for (const auto& game : answer.gameinfo()) games.push_back({game.gametype(), game.gametypestatus()});
    for (const auto& game : answer.newgameinfo()) games.push_back({game.gametype(), game.gametypestatus()});

    auto& rooms = store().m_mapTournamentRoom;
    rooms.clear();
    for (const auto& room : answer.tournamentroomstatus()) {
        // The key is the number of rooms so far: the first gets 0, the second 1, in the server's
        // order.
        rooms.emplace(static_cast<int>(rooms.size()),
                      DUVTournamentGameRoomInfo{.m_nGameType = room.gametype(),
                                                .m_nTournamentGameType = room.tournamentgametype(),
                                                .m_nRoomID = room.tournamentroomid(),
                                                .m_nPlayerCount = room.currentplayercount(),
                                                .m_bRegistered = room.inthistournamentroom()});
    }
}

void takePlayer(const GameServer::LoginResponse& answer) {
    store().InitMyUserInfo(answer);
    if (!answer.has_baggageinfo()) return;
    me().takeBackpack(answer.baggageinfo());
    me().m_nSpeakerCount = answer.baggageinfo().speakercount();
}

void takeLogin(const GameServer::LoginResponse& answer, const Question* question) {
    if (answer.result() == 0) {
        if (question) login::remember(answer);
        store().answers->m_LoginResponse = answer;
        store().answers->m_LoginResponse.clear_baggageinfo();  // has the password of the safe box
        // Must be settled before takePlayer() brings in the new player. With id 7 known, an answer
        // for 9 is another player and one for 7 is not; with 0 nobody was known yet.
        const bool isAnother = myId() != 0 && !isMe(answer.basicuserinfo().userid());
        if (isAnother) {
            store().forgetPlayer();
            questions().giveUp();
        }
        // Takes the full answer and not the stored copy, which has lost its baggage.
        takePlayer(answer);
        takeGames(answer);
        store().m_bLoggedIn = true;
        store().m_SignIn.isFirstLoginToday = answer.isfirstlogintoday() == 1;
        RoomTables::shared().take(answer);
        store().m_nRankRewardCount = answer.rankrewardavailablecount();
        // Uses myId(), so it comes after takePlayer().
        askForNews();
        if (isAnother) post(NOTIFICATION_ACCOUNT_CHANGED);
        answer.offline2online() ? sender().SendOffline2OnlineRequest() : questions().sendUnsent();
    }
    // If the line has gone with a good login, he is told so next.
    if (answer.result() != 0 || sender().GetStatus()) store().m_bButtonWaits = false;
    // Posted for a refused login too; after a good one the store is already filled when observers
    // read it.
    post(NOTIFICATION_GAMESERVER_LOGIN_RESPONSE, NetworkMsgData(answer));
}

}  // namespace

void addLoginAnswers(NetworkMsgReceiver& receiver) {
    receiver.handle<PB::ClientLoginServerResponseGameServer>(answerTo(command::GET_GAME_SERVER),
                                                             takeGameServer);
    // Up and down are queued by NetworkClient itself and have no body, hence the handle() without
    // a message type.
    receiver.handle(command::GAME_SERVER_UP, gameServerIsUp);
    receiver.handle(command::GAME_SERVER_DOWN, gameServerIsDown);
    receiver.handle<GameServer::LoginResponse>(answerTo(command::LOGIN), takeLogin);
    // Somebody else logged in with this account.
    receiver.handle(command::KICKED_BY_OTHER_LOGIN, [] { post(NOTIFICATION_KICKDUPLICATEUSER); });
}
