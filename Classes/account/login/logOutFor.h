#pragma once

#include "CDataManager.h"

// Has the lobby log out, and open this in place of its next login.
void logOutFor(AccountRequest request);
