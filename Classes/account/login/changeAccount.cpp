/*
 * Stores the change request before posting the logout, so listeners can find it.
 */
#include "changeAccount.h"

#include "CDataManager.h"
#include "NotificationNames.h"
#include "engine/Notifications.h"

void changeAccount() {
    store().m_eAccountRequest = AccountRequest::change;
    engine::post(NOTIFICATION_LOGIN_NEWLOGOUT);
}
