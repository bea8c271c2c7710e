#pragma once

enum class AccountRequest { registration = 1, change = 2 };

// Has the lobby log out, and ask for an account in place of its next login.
void logOutFor(AccountRequest request);
