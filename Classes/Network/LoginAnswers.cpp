#include "Answers.h"
#include "CLanguageManager.h"
#include "NetworkClient.h"
#include "NetworkMsgSender.h"
#include "ServerAnswers.h"

using namespace answers;

namespace {

void takeGameServer(const PB::ClientLoginServerResponseGameServer& answer) {
    store().answers->m_LoginServerResponse = answer;
    const bool isThereOne = answer.gameserverips_size() > 0 && answer.gameserverports_size() > 0;
    if (isThereOne && answer.gametypes_size() > 0) store().m_nGameServerType = answer.gametypes(0);
    NetworkClient::sharedNetworkClient().useGameServer(
        isThereOne ? answer.gameserverips(0) : "",
        isThereOne ? static_cast<int>(answer.gameserverports(0)) : 0);
}

void gameServerIsUp() {
    store().m_bGameServerConnected = true;
    post(NOTIFICATION_GAMESERVER_CONNECTED_STATE_CHANGE);
}

void gameServerIsDown() {
    store().m_bGameServerConnected = false;
    store().m_bLoggedIn = false;
    store().UpdateMyTableUserInfo(true);
    const bool isWanted = std::exchange(store().m_bLogoutRequested, false);
    post(isWanted ? NOTIFICATION_LOGOUT_SUCESS : NOTIFICATION_GAMESERVER_CONNECTED_STATE_CHANGE);
}

PB::EnumLanguageType language() {
    const std::string name = CLanguageManager::sharedCLanguageManager().getCurrentLanguage();
    return name == "english" ? PB::enumLanguageTypeEnglish
           : name == "zhtw"  ? PB::enumLanguageTypeTraditionalChinese
                             : PB::enumLanguageTypeChinese;
}

// All that the lobby shows about the player and his day.
void askForNews() {
    const std::uint64_t id = me().m_uUserID;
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

void takeLogin(const GameServer::LoginResponse& answer) {
    if (answer.result() == 0) {
        store().answers->m_LoginResponse = answer;
        store().answers->m_LoginResponse.clear_baggageinfo();  // has the password of the safe box
        store().InitMyUserInfo(answer);
        store().m_bLoggedIn = true;
        store().m_SignIn.isFirstLoginToday = answer.isfirstlogintoday() == 1;
        store().m_nRankRewardCount = answer.rankrewardavailablecount();
        askForNews();
        if (answer.offline2online()) sender().SendOffline2OnlineRequest();
    }
    post(NOTIFICATION_GAMESERVER_LOGIN_RESPONSE, NetworkMsgData(answer));
}

}  // namespace

void addLoginAnswers(NetworkMsgReceiver& receiver) {
    receiver.handle<PB::ClientLoginServerResponseGameServer>(answerTo(command::GET_GAME_SERVER),
                                                             takeGameServer);
    receiver.handle(command::GAME_SERVER_UP, gameServerIsUp);
    receiver.handle(command::GAME_SERVER_DOWN, gameServerIsDown);
    receiver.handle<GameServer::LoginResponse>(answerTo(command::LOGIN), takeLogin);
    // Somebody else logged in with this account.
    receiver.handle(command::KICKED_BY_OTHER_LOGIN, [] { post(NOTIFICATION_KICKDUPLICATEUSER); });
}
