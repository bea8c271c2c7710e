/*
 * Sends logins to the game server and keeps what is needed to repeat them. Each of the three ways
 * in ends in send(), which puts the account, the password and the kind of login into the data
 * store; again(), remember() and forAnotherApp() read them from there. Once the server accepts,
 * remember() copies them into the settings.
 */
#include "Login.h"

#include <cstdlib>

#include "CDataManager.h"
#include "CLanguageManager.h"
#include "Commands.h"
#include "DeviceBridge.h"
#include "FastHash.h"
#include "Format.h"
#include "Hooks.h"
#include "NetworkMsgSender.h"
#include "Questions.h"
#include "Secrets.h"
#include "ServerAnswers.h"
#include "SettingsKeys.h"
#include "engine/Services.h"

namespace {

// The same on every start, so that a guest finds his chips again.
std::string guestPassword(const std::string& account) {
    // Base 0 lets the seed be written in more than one way: "16" and "0x10" give the same number.
    // Without the setting it is 0.
    const std::string seed = engine::Settings::shared().getString(GUEST_SEED, "0");
    return std::to_string(fasthash64(account, std::strtoull(seed.c_str(), nullptr, 0)));
}

enum class As { guest, account, newAccount };

// While an answer is awaited nothing is sent or stored, so the stored login stays the one that the
// answer belongs to. A guest goes out as registerNewUser too; only m_bRegisteredLogin tells him
// from a new account.
void send(As who, const std::string& account, const std::string& password) {
    if (login::isUnderWay()) return;
    store().m_bRegisteredLogin = who != As::guest;
    store().m_strLoginAccount = account;
    store().m_strLoginPassword = password;
    sender().LoginGameServer(who == As::account ? "registeredUser" : "registerNewUser", account, password,
                             DeviceBridge::sharedDevice().myDeviceVersion());
}

}  // namespace

bool login::isUnderWay() { return questions().isAwaited(command::answerTo(command::LOGIN)); }

void login::withAccount(const std::string& account, const std::string& password) {
    send(As::account, account, password);
}

void login::asNewAccount(const std::string& account, const std::string& password) {
    send(As::newAccount, account, password);
}

void login::asGuest() {
    // Without a connection this call only starts one and returns; no login goes out from it.
    if (!store().m_bServerConneted_v()) {
        hooks().showTip(localized("connecting ..."));
        return sender().ConnectDispatch();
    }
    const std::string account = DeviceBridge::sharedDevice().getPhoneNoAndProvider();
    send(As::guest, account, guestPassword(account));
}

void login::again() {
    if (store().m_bLoggedIn || isUnderWay()) return;
    // Copies, since send() assigns to these same store fields. A guest needs them filled too,
    // though asGuest() works his out anew.
    const std::string account = store().m_strLoginAccount, password = store().m_strLoginPassword;
    if (account.empty() || password.empty()) return hooks().showTip(localized("Please Login Again"));
    store().m_bRegisteredLogin ? withAccount(account, password) : asGuest();
}

void login::remember(const GameServer::LoginResponse& answer) {
    const std::string &account = store().m_strLoginAccount, &password = store().m_strLoginPassword;
    auto& settings = engine::Settings::shared();
    // A guest who takes an account can choose himself again: nobody else knows his password.
    if (store().m_bRegisteredLogin && settings.getString(UD_KEY_STR_LOGINTYPE) == "guest") {
        // The settings still name the previous login here; further down they are overwritten, so
        // this has to come first.
        const std::string guest = settings.getString(UD_KEY_STR_ACCOUNT);
        store().changeaccountinfo(guest, guestPassword(guest));
    }
    settings.setBool(UD_KEY_BOOL_BACTIVE, true);
    settings.setString(UD_KEY_STR_LOGINTYPE, store().m_bRegisteredLogin ? "registeredUser" : "guest");
    settings.setString(UD_KEY_STR_ACCOUNT, account);
    secrets::save(UD_KEY_STR_PASSWORD, password, account);
    if (answer.has_basicuserinfo()) {
        // A double holds whole numbers exactly up to 2^53.
        settings.setDouble(UD_KEY_STR_UNIID, static_cast<double>(answer.basicuserinfo().userid()));
    }
    if (store().m_bRegisteredLogin) {
        store().changeaccountinfo(account, password);
        store().setaccountinfotoxml();
    }
    settings.flush();
}

std::string login::forAnotherApp(const GamePlaceItemInfo& app, bool orStandIn) {
    std::string account = store().m_strLoginAccount, password = store().m_strLoginPassword;
    // If either is missing both are replaced, so that name and password come from the same place.
    if (orStandIn && (account.empty() || password.empty())) {
        const auto& settings = engine::Settings::shared();
        account = settings.getString(LAUNCH_ACCOUNT);
        password = secrets::unlock(settings.getString(LAUNCH_PASSWORD), account);
    }
    // A "|" in a name would move the password to another field, so such a player logs in there by hand.
    if ((account + password).find('|') != std::string::npos) account = password = "";
    // For example p|7|m|ann|pw|1.0|1, or p|7|m|||1.0|1 without a login: the empty fields keep the
    // later ones in their places.
    return format("%s|%d|%s|%s|%s|%s|%d", app.m_strPackage, app.m_nGameID, app.m_strMd5, account, password,
                  app.m_strVersion, store().m_nConfirmChoice);
}
