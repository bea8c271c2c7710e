#pragma once

// Changes to the table screen of a game, as the server numbers it (see
// GameType.h). Games that are not ours change nothing.
void showTable(int gameType);
