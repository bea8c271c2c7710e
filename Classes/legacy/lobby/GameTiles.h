#pragma once

#include <string>

#include "CGameListManager.h"

// What the tiles of a list of games look like. Both lobbies show venues instead.

// Fills in the pictures of an entry; a game without pictures gets only its mark.
void getGameListItemInfo(const SGameListItemInfo& entry, SGameListItemUIInfo& look);
// The same mark in words; empty for a game that is neither locked nor hot.
std::string getGameCardStatus(int status);

// Makes an entry the quick start into the game that was played last.
void setQuickStartGameType(SGameListItemInfo& entry);
