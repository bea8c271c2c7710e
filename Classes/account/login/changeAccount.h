#pragma once

// Has the lobby log out, and ask for an account in place of its next login.
void changeAccount();
