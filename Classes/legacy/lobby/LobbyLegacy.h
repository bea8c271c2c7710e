#pragma once

#include "CGameListManager.h"
#include "LobbyActions.h"

// What both lobbies can do besides.
namespace lobbyLegacy {

// Pages and lists that the phone shows.
void onAbout();
void onShowCommandWall();
void onShowLoveGameMoreGame();

// Opens the page that a shortcut of the phone has asked for through the settings, once.
void onRecieveNewChooseKeyCutMessage(LobbyActions& actions);
// Starts the offline game from a tile of the classic game.
void gotoPlayLoacGame(const SGameListItemInfo& tile);
// Only connects.
void onShowFreeChips();
void onShowXiaomiHint(engine::Node& lobby);
// Leads to the hall.
void onGameServerGetTableListResponse();
// No fewer than no tasks wait for their reward.
void setTaskSigh();

// A light that breathes and two stars that blink, to draw the eye to the vouchers.
void PlayExchangeAnimation(engine::Node& lobby, engine::Point at);
// A twinkle that comes and goes, and a slow turn for any node.
void ShowRayAction(engine::Node& lobby, engine::Point at);
void RayReatpeaverAction(engine::Node& node);

// The rooms of the present game over a lobby that lies across, and the way back from there.
void InitMainMenuNoHall(engine::Node& lobby);
void onHallBack();

}  // namespace lobbyLegacy
