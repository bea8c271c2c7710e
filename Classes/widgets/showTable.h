#pragma once

// Changes to the table screen of a game, as the server numbers it (see
// GameType.h). Games that are not ours change nothing.
void showTable(int gameType);

// The table screens derive from this, so that others can ask whether one is shown.
class TableScreen {};
bool isTableShown();
