#pragma once

#include "AccountForm.h"

// The account form on a cream panel of its own, as both lobbies open it; they
// write in different colours.
AccountForm::Layout accountDialogLayout(engine::Color ink);
