/*
 * Turns the phone's notifications about downloads into a question or a short notice over the
 * lobby. The answer is left in the store as m_nConfirmChoice, and an OK also tells the phone to
 * continue.
 */
#include "LobbyDownloads.h"

#include "CDataManager.h"
#include "CLanguageManager.h"
#include "DeviceBridge.h"
#include "NotificationNames.h"
#include "TipLayer.h"
#include "engine/Notifications.h"

using namespace engine;

namespace {

// The largest 32-bit int, so nothing in the lobby can be given a greater height than the question.
constexpr int aboveAll = 0x7FFFFFFF;
enum Choice { goOn = 1, leaveIt = 2 };

}  // namespace

LobbyDownloads* LobbyDownloads::create(Layer& lobby) { return make<LobbyDownloads>(lobby); }

bool LobbyDownloads::init(Layer& lobby) {
    lobby_ = &lobby;
    observe(this, NOTIFICATION_MOBILENETWORKDOWNLOAD,
            [this](const Payload&) { ask(localized("Are you sure to download with mobile phone network")); });
    observe(this, NOTIFICATION_MOBILENETWORKUPDATE,
            [this](const Payload&) { ask(localized("Are you sure to update with mobile phone network")); });
    observe(this, NOTIFICATION_DOWNLOADRELOAD, [](const Payload&) {
        TipLayer::showNotice(localized("An unknown error encountered in the download"));
    });
    observe(this, NOTIFICATION_NETWORKDISABLED, [](const Payload&) {
        TipLayer::showNotice(localized("In the case of network available to click"));
    });
    return true;
}

void LobbyDownloads::ask(const std::string& question) {
    question_.show(ConfirmationLayer::create(CFTL_OK_CANCEL, question, this), lobby_, aboveAll);
    // Has to follow show: until then the slot holds no layer to call.
    question_->setBlocksBackKey();
}

void LobbyDownloads::onConfirmationLayerDidOK(void*) {
    // Stored before the phone is told to continue, so the choice is already there when the
    // download goes on.
    store().m_nConfirmChoice = goOn;
    DeviceBridge::sharedDevice().getStringByKey3("downloadcontinue", "", "");
}

void LobbyDownloads::onConfirmationLayerDidCancel(void*) { store().m_nConfirmChoice = leaveIt; }
