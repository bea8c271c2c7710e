/*
 * Stores the caller's request before posting the logout, so listeners can find it.
 */
#include "logOutFor.h"

#include "NotificationNames.h"
#include "engine/Notifications.h"

void logOutFor(AccountRequest request) {
    store().m_eAccountRequest = request;
    engine::post(NOTIFICATION_LOGIN_NEWLOGOUT);
}
