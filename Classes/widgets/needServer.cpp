#include "needServer.h"

#include "CLanguageManager.h"
#include "NetworkMsgSender.h"
#include "Statistical.h"
#include "TipLayer.h"

void needServer(EGTEnterGameType wish, std::string_view event, const std::function<void()>& action) {
    if (store().m_bServerConneted_v()) {
        if (!event.empty()) Statistical::AddUpACountevent(std::string(event));
        action();
        return;
    }
    store().m_bButtonWaits = store().IsNetWorkStatusOk();  // without a network nothing is tried
    TipLayer::showNotice(localized("connecting ..."));
    if (wish != EGTEnterGameType::none) store().setEGTtype(wish);
    sender().ConnectDispatch();
}

void needNetworkAndServer(EGTEnterGameType wish, std::string_view event,
                          const std::function<void()>& action) {
    store().setCtType(CTConnectType::button);
    if (store().IsNetWorkStatusOk()) {
        needServer(wish, event, action);
    } else {
        showNetworkError();
    }
}

void showNetworkError() { TipLayer::showNotice(localized("Network error!")); }
