/*
 * Fills the lobby's entries with the older lobby's own layers and web pages. Settings and help
 * hand their opening to needNetworkAndServer as a callback, while the shop and the best list go
 * straight into popup slots above the venues. The make functions create a layer and leave showing
 * it to the caller.
 */
#include "OlderLobbyActions.h"

#include "BestListLayer.h"
#include "CInformLayer.h"
#include "CLanguageManager.h"
#include "LobbyHeights.h"
#include "MallLayer.h"
#include "MyPersonalCenterLayer.h"
#include "RegisterLayer.h"
#include "SettingsKeys.h"
#include "Web.h"
#include "loginlistlayer.h"
#include "needServer.h"

namespace {
constexpr const char* browser = "openurlbybrowserview";
}

// Without a network it says what the buttons beside it say.
void OlderLobbyActions::onShowSettings() {
    // The base version is named in full, because a plain call would come back to this override
    // without end.
    needNetworkAndServer(EGTEnterGameType::settings, "", [this] { LobbyActions::onShowSettings(); });
}

void OlderLobbyActions::onShowHelp() {
    needNetworkAndServer(EGTEnterGameType::help, "gamebtnshowhelpclick", [] {
        openPage(browser,
                 web::address(SERVICE_WEB, "/pkhelph?channel=1&userid=3499032&g=6&l=zhcn&versions=3.0"));
    });
}

// After the bar the phone reads which way its browser shall lie.
void OlderLobbyActions::onshowExpiry() {
    const std::string language = CLanguageManager::sharedCLanguageManager().getCurrentLanguage();
    // A language of "en" gives "en|PORTRAIT" as the last argument.
    openVoucherPage(browser, store().m_strDistriChannelIDNew, language + "|PORTRAIT");
}

AccountForm* OlderLobbyActions::makeAccountForm() const { return loginlistlayer::create(); }

RegistrationForm* OlderLobbyActions::makeRegistration() const { return RegisterLayer::create(); }

void OlderLobbyActions::openMall() { mall_.show(MallLayer::create(ProductTab::Chips), &lobby_, aboveVenues); }

void OlderLobbyActions::openBestList() { bestList_.show(BestListLayer::create(), &lobby_, aboveVenues); }

ModalLayer* OlderLobbyActions::makePersonalCentre() const {
    auto* page = MyPersonalCenterLayer::create();
    // Creating the page leaves the nickname and the values unfilled, so the player's data goes in
    // before the page is handed over.
    page->setInitUserInfo(store().m_MyUserInfo);
    return page;
}

ModalLayer* OlderLobbyActions::makeActivities() const { return CInformLayer::create(INFORM_ACTIVITIES); }
