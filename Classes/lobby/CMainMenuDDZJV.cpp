#include "CMainMenuDDZJV.h"

#include "BuiltInVenues.h"
#include "CDataManager.h"
#include "ServerAnswers.h"
#include "showTable.h"

using namespace engine;

CMainMenuDDZJV* CMainMenuDDZJV::create() { return make<CMainMenuDDZJV>(); }

void CMainMenuDDZJV::fillGameListManager() { keepVenues(); }

void CMainMenuDDZJV::dealGameServerQuickStartResponse() {
    showTable(store().answers->m_QuickStartResponse.tableinfo().gametype());
}
