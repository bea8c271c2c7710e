#pragma once

#include <functional>

// Sends a login and blocks the screen with the tip of this key until somebody
// hears the answer and takes the tip away. When no answer comes, the player is
// told so and has his screen back. Without a connection nothing is sent: it
// connects, and the player presses his button again.
void logInAndWait(const char* tip, const std::function<void()>& send);

// For a screen that waits so: tells the player what became of the connection.
void tellConnectionState();

// The result of a login from a phone that has registered too many accounts.
inline constexpr int tooManyAccounts = 9;
