#include "LobbyLogin.h"

#include "CLanguageManager.h"
#include "Login.h"
#include "NetworkMsgData.h"
#include "NetworkMsgSender.h"
#include "NotificationNames.h"
#include "ServerAnswers.h"
#include "TipLayer.h"
#include "engine/Services.h"
#include "needServer.h"

using namespace engine;

namespace {

constexpr int mostTries = 3;
constexpr int changeOfAccount = 2;  // what the next login opens
constexpr int updateOffered = 2;

}  // namespace

LobbyLogin* LobbyLogin::create(LobbyActions& actions) { return make<LobbyLogin>(actions); }

bool LobbyLogin::init(LobbyActions& actions) {
    actions_ = &actions;
    triesLeft_ = mostTries;
    observe(this, NOTIFICATION_GAMESERVER_CONNECTED_STATE_CHANGE,
            [this](const Payload&) { onServerConnectedStateChange(); });
    listen<GameServer::LoginResponse>(this, NOTIFICATION_GAMESERVER_LOGIN_RESPONSE,
                                      [this](const auto& answer) { dealGameServerLoginResponse(answer); });
    observe(this, NOTIFICATION_LOGIN_NEWRLOGIN, [this](const Payload&) { onShowNewLogin(); });
    observe(this, NOTIFICATION_REGISTER_NEWREGISTER, [this](const Payload&) { onShowNewRegister(); });
    observe(this, NOTIFICATION_LOGIN_NEWLOGOUT, [this](const Payload&) { onLogOut(); });
    // The lobby begins again, connects and logs in.
    observe(this, NOTIFICATION_LOGOUT_SUCESS, [](const Payload&) { post(NOTIFICATION_GOTO_MAINMENU); });
    return true;
}

// ---- Logging in ------------------------------------------------------------

void LobbyLogin::onServerConnectedStateChange() {
    TipLayer::destoryTip();
    if (!store().IsNetWorkStatusOk()) return showNetworkError();
    if (store().m_bServerConneted_v()) return newLogin();
    if (store().m_bButtonWaits)
        TipLayer::showNotice(localized("Can't connect game server, please check network"));
}

void LobbyLogin::newLogin() {
    if (store().m_bLoggedIn || store().m_bLoginUnanswered) return;
    if (store().m_nAccountSwitchMode > 0) {
        store().m_nAccountSwitchMode = -1;
        return onShowNewLogin();
    }
    const auto& accounts = store().m_Accounts.list;
    if (accounts.empty()) return login::asGuest();
    if (accounts.front().m_strPassword.empty()) return onShowNewLogin();
    login::withAccount(accounts.front().m_strAccount, accounts.front().m_strPassword);
}

void LobbyLogin::dealGameServerLoginResponse(const GameServer::LoginResponse& answer) {
    TipLayer::destoryTip();
    answer.result() == 0 ? finishLogin(answer) : refuse(answer);
}

void LobbyLogin::finishLogin(const GameServer::LoginResponse& answer) {
    triesLeft_ = mostTries;
    post(NOTIFICATION_UPDATE_MYINFO);
    sender().QueryUseInfo(store().m_MyUserInfo.m_uUserID);
    if (answer.offline2online()) return;  // back to an unfinished hand first
    const EGTEnterGameType wish = store().getEGTtype();
    store().setEGTtype(EGTEnterGameType::none);
    actions_->run(wish);
}

void LobbyLogin::refuse(const GameServer::LoginResponse& answer) {
    const int result = answer.result();
    enum { unknownAccount = 1, wrongPassword = 2, wrongPasswordToo = 4, tooManyAccounts = 9, silent = 10 };
    const bool isKnown = result == unknownAccount || result == wrongPassword || result == wrongPasswordToo ||
                         (result >= 6 && result <= silent);
    if (result == silent || (!isKnown && answer.update() == updateOffered)) return;
    if (!isKnown && --triesLeft_ > 0) return newLogin();
    triesLeft_ = mostTries;
    onShowNewLogin();
    if (result == unknownAccount) TipLayer::showNotice(localized("Account inexists"));
    if (result == wrongPassword || result == wrongPasswordToo) {
        TipLayer::showNotice(localized("LoginResultWrongPassword"));
    }
    if (result == tooManyAccounts) TipLayer::showNotice(localized("RegBlockedByCount"));
}

// ---- Accounts --------------------------------------------------------------

void LobbyLogin::onShowNewLogin() {
    needServer(EGTEnterGameType::none, "shownewloginclick", [this] { actions_->open("loginlistlayerJV"); });
}

void LobbyLogin::onShowNewRegister() {
    if (store().m_bLoggedIn) onLogOut();
    needServer(EGTEnterGameType::none, "shownewregisterclick", [this] { actions_->open("RegisterLayerJV"); });
}

void LobbyLogin::onLogOut() {
    Settings::shared().setBool(UD_KEY_BOOL_BACTIVE, false);
    Settings::shared().flush();
    store().m_bLoggedIn = false;
    needServer(EGTEnterGameType::none, "", [] {
        store().m_bLogoutRequested = true;
        sender().DisconnectRoomSocket();
    });
}

void LobbyLogin::onChangeAccountQD() {
    store().m_nAccountSwitchMode = changeOfAccount;
    post(NOTIFICATION_LOGIN_NEWLOGOUT);
}
