/*
 * Leads from a server connection to a login and on to the page the player wanted. A connection
 * starts newLogin, which takes the stored account, a guest login or a form; the answer goes to
 * finishLogin, which runs the remembered wish, or to refuse, which tries again or shows the
 * account form. The wish and the requested form live in the store, because they must last from one
 * connection to the next, and they are cleared once used or given up. A logout closes the room
 * socket, and its success notification starts the lobby anew.
 */
#include "LobbyLogin.h"

#include "CDoraMsgBox.h"
#include "CLanguageManager.h"
#include "LobbyHeights.h"
#include "Login.h"
#include "LoginWait.h"
#include "NetworkMsgData.h"
#include "NetworkMsgSender.h"
#include "NotificationNames.h"
#include "OwnProfile.h"
#include "ServerAnswers.h"
#include "TipLayer.h"
#include "changeAccount.h"
#include "engine/Services.h"
#include "needServer.h"

using namespace engine;

namespace {

constexpr int mostTries = 3;
constexpr int updateOffered = 2;

}  // namespace

LobbyLogin* LobbyLogin::create(LobbyActions& actions) { return make<LobbyLogin>(actions); }

bool LobbyLogin::init(LobbyActions& actions) {
    actions_ = &actions;
    // From now on a logout in the settings page calls onSettingsLayerWillLogout of this object.
    actions.settingsDelegate = this;
    triesLeft_ = mostTries;
    observe(this, NOTIFICATION_GAMESERVER_CONNECTED_STATE_CHANGE,
            [this](const Payload&) { onServerConnectedStateChange(); });
    listen<GameServer::LoginResponse>(this, NOTIFICATION_GAMESERVER_LOGIN_RESPONSE,
                                      [this](const auto& answer) { dealGameServerLoginResponse(answer); });
    observe(this, NOTIFICATION_LOGIN_NEWRLOGIN, [this](const Payload&) { onShowNewLogin(); });
    observe(this, NOTIFICATION_REGISTER_NEWREGISTER, [this](const Payload&) { onShowNewRegister(); });
    observe(this, NOTIFICATION_LOGIN_NEWLOGOUT, [this](const Payload&) { onLogOut(); });
    // The lobby begins again, connects and logs in.
    observe(this, NOTIFICATION_LOGOUT_SUCESS, [](const Payload&) {
        // The old player's data goes first, so that the new lobby doesn't start out with it.
        store().forgetPlayer();
        post(NOTIFICATION_GOTO_MAINMENU);
    });
    // The personal centre sends the nickname as it closes.
    ownProfile::tellRefusals(this);
    return true;
}

// ---- Logging in ------------------------------------------------------------

void LobbyLogin::onServerConnectedStateChange() {
    const bool hasNetwork = store().IsNetWorkStatusOk();
    if (hasNetwork && store().m_bServerConneted_v()) {
        TipLayer::destoryTip();
        return newLogin();
    }
    // With a network but no server, the player is told only if he waits for something: a button he
    // has pressed or an open form. Otherwise the change passes in silence. A missing network is
    // always reported.
    if (hasNetwork && !store().m_bButtonWaits && !isFormOpen()) return;
    hasNetwork ? showNoConnection() : showNetworkError();
    // What he pressed doesn't open by itself when a connection comes at last.
    if (!isFormOpen()) store().setEGTtype(EGTEnterGameType::none);
    // The next button is to open its own page.
    if (store().m_eAccountRequest == AccountRequest::registration) {
        store().m_eAccountRequest = AccountRequest::none;
    }
}

void LobbyLogin::newLogin() {
    // A connection can come while a login is done or under way, or while the player is typing in a
    // form. A second login would disturb each of these.
    if (store().m_bLoggedIn || login::isUnderWay() || isFormOpen()) return;
    // Reads and clears the request in one step, so it decides this login only and the next
    // connection logs in as usual.
    const AccountRequest request = std::exchange(store().m_eAccountRequest, AccountRequest::none);
    if (request == AccountRequest::change) return onShowNewLogin();
    if (request == AccountRequest::registration) return onShowNewRegister();
    const auto& accounts = store().m_Accounts.list;
    // The first account in the list is the one that is used. With no account the player comes in
    // as a guest; an account without a password can't log in unasked, so the form opens.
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
    sender().QueryUseInfo(myId());
    if (answer.offline2online()) return;  // back to an unfinished hand first
    // Taken out of the store before it runs, so the same page doesn't open again after the next
    // login. With an unfinished hand the method has already returned, and the wish stays stored.
    const EGTEnterGameType wish = store().getEGTtype();
    store().setEGTtype(EGTEnterGameType::none);
    if (isLoggedInOnServer()) actions_->run(wish);  // the connection may have gone again
}

void LobbyLogin::refuse(const GameServer::LoginResponse& answer) {
    if (registration_) return;  // it tells the player itself
    const int result = answer.result();
    enum { unknownAccount = 1, wrongPassword = 2, wrongPasswordToo = 4, silent = 10 };
    // The known results are 1, 2, 4 and 6 to 10. Others, such as 3, 5 or 11, say nothing about the
    // account, so the same login may be worth another try.
    const bool isKnown = result == unknownAccount || result == wrongPassword || result == wrongPasswordToo ||
                         (result >= 6 && result <= silent);
    // Neither a retry nor a form follows here, and the wish is dropped. Result 3 with an update
    // offered stops at this point; result 2 with the same offer goes on to the form.
    if (result == silent || (!isKnown && answer.update() == updateOffered))
        return store().setEGTtype(EGTEnterGameType::none);
    // Counting down from 3, the first and second unknown refusal leave 2 and 1 and log in again;
    // the third leaves 0 and goes on to the form. While the form is open there is no retry, as
    // newLogin would return at once.
    if (!isKnown && !accountForm_ && --triesLeft_ > 0) return newLogin();
    // The player takes over now, so his next login gets the full number of tries again.
    triesLeft_ = mostTries;
    if (!accountForm_) {
        // If the line has gone, the form waits for the next one, which would lead to the same login.
        if (!store().m_bServerConneted_v()) store().m_eAccountRequest = AccountRequest::change;
        onShowNewLogin();
    } else {  // it keeps what the player has typed
        TipLayer::showNotice(localized("Failed to sign in, please check username and password"));
    }
    if (result == unknownAccount) TipLayer::showNotice(localized("Account inexists"));
    if (result == wrongPassword || result == wrongPasswordToo) {
        TipLayer::showNotice(localized("LoginResultWrongPassword"));
    }
    if (result == tooManyAccounts) TipLayer::showNotice(localized("RegBlockedByCount"));
}

// ---- Accounts --------------------------------------------------------------

void LobbyLogin::onShowNewLogin() {
    // The form comes from the actions, so each lobby can show its own kind, and it hangs on the
    // parent, since this node draws nothing itself.
    needConnection("shownewloginclick",
                   [this] { accountForm_.show(actions_->makeAccountForm(), parent(), aboveVenues); });
}

void LobbyLogin::onShowNewRegister() {
    // Noted before the logout, because that ends this connection: newLogin finds the request on a
    // later one and opens the registration.
    store().m_eAccountRequest = AccountRequest::registration;
    if (store().m_bLoggedIn) return onLogOut();
    needConnection("shownewregisterclick", [this] {
        // The form is about to open, so the request is done with. Left standing, it would bring
        // the registration up again at a later connection.
        store().m_eAccountRequest = AccountRequest::none;
        registration_.show(actions_->makeRegistration(), parent(), aboveVenues)->delegate = this;
    });
    // Without a network no connection comes that it could open on.
    if (!registration_ && !store().m_bButtonWaits) store().m_eAccountRequest = AccountRequest::none;
}

void LobbyLogin::onRegisterLayerDidClose(bool left) {
    if (!left) return;
    store().setEGTtype(EGTEnterGameType::none);  // he has closed it without a login
    sender().ConnectDispatch();                  // which leads to the login that he had before
}

void LobbyLogin::onLogOut() {
    Settings::shared().setBool(UD_KEY_BOOL_BACTIVE, false);
    Settings::shared().flush();
    store().m_bLoggedIn = false;
    needConnection("", [] {
        // Set before the socket is closed, so the mark is already there when the disconnection is
        // dealt with.
        store().m_bLogoutRequested = true;
        sender().DisconnectRoomSocket();
    });
}

void LobbyLogin::onChangeAccountQD() { changeAccount(); }

void LobbyLogin::onPaySucceed() {
    constexpr int much = 50;  // yuan
    const bool isGuest = Settings::shared().getString(UD_KEY_STR_LOGINTYPE) == "guest";
    // Both conditions count: a guest with a total of 50 is reminded, one with 49 is not, and a
    // registered player never is.
    if (isGuest && store().m_MyUserInfo.m_nTotalBuy >= much) onShowRemindRegistered();
}

void LobbyLogin::onShowRemindRegistered() {
    constexpr int aboveAllPopups = 2000;
    auto* box = CDoraMsgBox::create(
        MSGBOX_OK_CANCEL, localized("Reminder to register"),
        localized("Dear customer, in order to ensure the safety of your account, please register."));
    box->setOKCallBack([this](auto*) { onRemindRegisteredOK(); });
    box->setTouchOutToClose(true);
    parent()->addChild(box, aboveAllPopups);
}

void LobbyLogin::onRemindRegisteredOK() {
    onLogOut();
    post(NOTIFICATION_GOTO_REGISTER);
}
