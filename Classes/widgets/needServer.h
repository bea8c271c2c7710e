#pragma once

#include <functional>
#include <string_view>

#include "CDataManager.h"

// Whether the game server takes requests: a connection alone is not enough.
bool isLoggedInOnServer();

// What a button that needs the game server does: runs its action when the
// player is logged in; otherwise tells him, remembers the wish for after the next
// login and connects. The event counts uses of the action; it may be empty.
void needServer(EGTEnterGameType wish, std::string_view event, const std::function<void()>& action);

// The same for buttons that look at the network first, and say so when there
// is none.
void needNetworkAndServer(EGTEnterGameType wish, std::string_view event, const std::function<void()>& action);

// For the ways to a login and out of it, which need only the connection.
void needConnection(std::string_view event, const std::function<void()>& action);

// Tells the player that there is no network.
void showNetworkError();
// Tells him that the server can't be reached, or doesn't answer.
void showNoConnection();
