/*
 * Runs a button's action at once if the connection or login that it needs is there, and otherwise
 * shows a notice and starts to connect. The need functions differ in what they test and share
 * runOrConnect(). An action that can't run now is not kept: only the wish goes into the store.
 */
#include "needServer.h"

#include "CLanguageManager.h"
#include "NetworkMsgSender.h"
#include "Statistical.h"
#include "TipLayer.h"

namespace {

// Connecting on a connection that stands tells the lobby again that it is there,
// and so leads to a login.
void runOrConnect(bool isReady, EGTEnterGameType wish, std::string_view event,
                  const std::function<void()>& action) {
    if (isReady) {
        if (!event.empty()) Statistical::AddUpACountevent(std::string(event));
        action();
        return;
    }
    store().m_bButtonWaits = store().IsNetWorkStatusOk();  // without a network nothing is tried
    TipLayer::showNotice(localized("connecting ..."));
    // The value none leaves an earlier wish as it is, so needConnection() doesn't overwrite one.
    if (wish != EGTEnterGameType::none && store().m_bButtonWaits) store().setEGTtype(wish);
    sender().ConnectDispatch();
}

}  // namespace

bool isLoggedInOnServer() { return store().m_bServerConneted_v() && store().m_bLoggedIn; }

void needServer(EGTEnterGameType wish, std::string_view event, const std::function<void()>& action) {
    runOrConnect(isLoggedInOnServer(), wish, event, action);
}

void needConnection(std::string_view event, const std::function<void()>& action) {
    runOrConnect(store().m_bServerConneted_v(), EGTEnterGameType::none, event, action);
}

void needNetworkAndServer(EGTEnterGameType wish, std::string_view event,
                          const std::function<void()>& action) {
    // Set before the network is looked at, so it holds even when only the error is shown.
    store().setCtType(CTConnectType::button);
    if (store().IsNetWorkStatusOk()) {
        needServer(wish, event, action);
    } else {
        showNetworkError();
    }
}

void showNetworkError() { TipLayer::showNotice(localized("Network error!")); }

void showNoConnection() {
    TipLayer::showNotice(localized("Can't connect game server, please check network"));
}
