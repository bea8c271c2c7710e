/*
 * Lets the store supply venues when the lobby finds none on entering.
 */
#include "CMainMenuDUV.h"

#include "CDataManager.h"

CMainMenuDUV* CMainMenuDUV::create() { return engine::make<CMainMenuDUV>(); }

void CMainMenuDUV::fillGameListManager() { store().getGameVenueInfo(); }
