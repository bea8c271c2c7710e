#include "LoginWait.h"

#include "CDataManager.h"
#include "CLanguageManager.h"
#include "Login.h"
#include "TipLayer.h"
#include "needServer.h"

void logInAndWait(const char* tip, const std::function<void()>& send) {
    needConnection("", [&] {
        send();
        // Without an answer the connection ends, and the tip with it.
        if (login::isUnderWay()) TipLayer::showWait(localized(tip), 0);
    });
}

void tellConnectionState() {
    if (store().m_bServerConneted_v()) return TipLayer::destoryTip();
    showNoConnection();
}
