#include "LoginWait.h"

#include "CDataManager.h"
#include "CLanguageManager.h"
#include "NetworkMsgSender.h"
#include "TipLayer.h"
#include "needServer.h"

namespace {
constexpr float patience = 15;  // seconds
}

void logInAndWait(const char* tip, const std::function<void()>& send) {
    needConnection("", [&] {
        send();
        TipLayer::showWait(localized(tip), 0);
        // The timer ends with the tip.
        TipLayer::current()->scheduleOnce("unanswered", patience, [] {
            // An answer that still came would be taken for that of his next try.
            sender().DisconnectRoomSocket();
            showNoConnection();
        });
    });
}

void tellConnectionState() {
    if (store().m_bServerConneted_v()) return TipLayer::destoryTip();
    showNoConnection();
}
