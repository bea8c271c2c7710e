#include "CMainMenuDUV.h"

#include "GameType.h"
#include "ServerAnswers.h"
#include "showTable.h"

CMainMenuDUV* CMainMenuDUV::create() { return engine::make<CMainMenuDUV>(); }

void CMainMenuDUV::fillGameListManager() { store().getGameVenueInfo(); }

void CMainMenuDUV::dealGameServerQuickStartResponse() {
    const int game = store().answers->m_QuickStartResponse.tableinfo().gametype();
    if (hasRooms(game)) showTable(game);
}
