#pragma once

#include <string>
#include <string_view>

#include "CDataManager.h"
#include "RemotePicture.h"

// From the lobby into a game.

// What venues and places are, as the web service numbers them.
inline constexpr int ownGamesVenue = 0, offlineVenue = 3;
inline constexpr int offlineGame = 102;                  // the table plays it as the classic game
inline constexpr int slotsGame = 65, rouletteGame = 81;  // have screens of their own

// Starts what a place offers: a hand against the computer, the rooms of an
// online game, or another app of the maker, which the phone gets if need be.
void startGamePlace(int venueType, const GamePlaceItemInfo& place);

// The same for a place in the row of hot games, which doesn't know its venue.
void startHotGame(const GamePlaceItemInfo& place);

// Counts that the place was chosen; the suffix tells one way to it from another.
void countGamePlace(const GamePlaceItemInfo& place, std::string_view suffix = "");

// The game with rooms that he entered last, else the classic one.
int latestGameType();

// The game that the player chose before he was logged in.
void startWishedGame(EGTEnterGameType wish);

// Their pictures: the program's own one of that name, else the one from the net.
RemotePicture* makePicture(const GameVenueInfo& venue);
RemotePicture* makePicture(const GamePlaceItemInfo& place);
