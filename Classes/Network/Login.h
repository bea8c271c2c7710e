#pragma once

#include <string>

namespace GameServer {
class LoginResponse;
}
struct GamePlaceItemInfo;

// How the player logs in on the game server, whichever screen asks for it. The
// answer comes as NOTIFICATION_GAMESERVER_LOGIN_RESPONSE, and a good login is
// remembered whichever screen shows by then.
namespace login {

void withAccount(const std::string& account, const std::string& password);

// Registers the account, and logs in with it.
void asNewAccount(const std::string& account, const std::string& password);

// The phone itself is the account. Connects first if need be.
void asGuest();

// As whoever was logged in last, after the connection was lost.
void again();

bool isUnderWay();  // one at a time

// Keeps the login that has just succeeded for the next start, the password
// encrypted. Its answer sees to that; no screen has to.
void remember(const GameServer::LoginResponse& answer);

// What another app of the maker is started with: its place, and the login of this moment.
// `orStandIn` lets the account of the settings stand in for a player without a login.
std::string forAnotherApp(const GamePlaceItemInfo& app, bool orStandIn);

}  // namespace login
