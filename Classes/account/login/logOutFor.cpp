#include "logOutFor.h"

#include "CDataManager.h"
#include "NotificationNames.h"
#include "engine/Notifications.h"

void logOutFor(AccountRequest request) {
    store().m_nAccountSwitchMode = static_cast<int>(request);
    engine::post(NOTIFICATION_LOGIN_NEWLOGOUT);
}
