/*
 * Runs what lobbies have in common: login, downloads, the social buttons, the venue list and the
 * question before leaving. init() builds the helpers and then starts to observe notifications,
 * most of which are passed on to the actions or to the derived class. A derived lobby calls
 * connect() when it appears and onRequestVenueData() to fill the store; a list that could be read
 * ends in its showVenues().
 */
#include "MainMenuBase.h"

#include "CLanguageManager.h"
#include "NetworkMsgData.h"
#include "NetworkMsgSender.h"
#include "NotificationNames.h"
#include "ServerAnswers.h"
#include "SettingsKeys.h"
#include "TipLayer.h"
#include "Web.h"
#include "engine/Director.h"
#include "engine/Services.h"
#include "needServer.h"

using namespace engine;

namespace {

constexpr int aboveAll = 0x7FFFFFFE;
// 153 of 255, so the buttons keep 60 percent of their opacity.
constexpr float dimmed = 153;

// Only a success leads on to the hall; with any other result the player stays here and gets a
// notice.
void dealGameServerEnterGameResponse(const GameServer::GameServerEnterGameResponse& answer) {
    if (answer.result() != GameServer::enumResultSuccess)
        return TipLayer::showNotice(localized("join game fail"));
    post(NOTIFICATION_GOTO_HALL);
}

}  // namespace

bool MainMenuBase::init(std::unique_ptr<LobbyActions> actions, CFTL_STATUS exitQuestion) {
    if (!Layer::init()) return false;
    // Must come before LobbyLogin::create(), which is given a reference to the object that
    // actions_ owns.
    actions_ = std::move(actions);
    exitQuestion_ = exitQuestion;
    setKeypadEnabled(true);
    addChild(login_ = LobbyLogin::create(*actions_));
    addChild(downloads_ = LobbyDownloads::create(*this));
    addChild(social_ = LobbySocial::create());
    social_->showProfile = [this](std::uint64_t user) { actions_->onShowUserProfile(user); };
    observeLobby();
    observeGames();
    return true;
}

// ---- What reaches it -------------------------------------------------------

void MainMenuBase::observeLobby() {
    observe(this, NOTIFICATION_LANGUAGE_CHANGE, [](const Payload&) { post(NOTIFICATION_GOTO_MAINMENU); });
    observe(this, NOTIFICATION_OPEN_MALL, [this](const Payload&) { actions_->onShowMall(); });
    observe(this, NOTIFICATION_SWITCHUPDATE_BACKMUSIC, [](const Payload&) {
        // A missing setting counts as on, so only a stored false stops the music.
        if (!Settings::shared().getBool(UD_KEY_BOOL_MUSIC, true)) audio::stopMusic();
    });
    observe(this, ConfirmationLayer::opened, [this](const Payload&) {
        // Other confirmations leave the exit question alone; it gives way only while downloads_ is
        // asking.
        if (isAskingToDownload()) exit_.close();  // one question at a time
    });
    observe(this, NOTIFICATION_CHOOSETOPLAYGAME_START, [this](const Payload&) { onSomeBtnOpacity(dimmed); });
    observe(this, NOTIFICATION_CHOOSETOPLAYGAME_OVER, [this](const Payload&) { onSomeBtnOpacity(255); });
}

void MainMenuBase::observeGames() {
    listen<GameServer::GameServerEnterGameResponse>(this, NOTIFICATION_GAMESERVER_ENTERGAME_RESPONSE,
                                                    dealGameServerEnterGameResponse);
}

// ---- Coming and going ------------------------------------------------------

// Also logs in on a connection that came up while another screen was shown.
bool MainMenuBase::connect() {
    // Read and cleared in one step, so the offline game counts for one call only.
    const bool isBackFromOffline = std::exchange(store().m_bBackFromOffline, false);
    // Back from an offline game with no server, the player gets neither an error nor a new attempt
    // to connect.
    if (isBackFromOffline && !store().m_bServerConneted_v()) return false;
    const bool hasNetwork = store().IsNetWorkStatusOk();
    if (!hasNetwork) showNetworkError();
    if (hasNetwork && !store().m_bLoggedIn) sender().ConnectDispatch();
    return hasNetwork && !isBackFromOffline;
}

void MainMenuBase::onRequestVenueData(std::string_view path, VenueReader take) {
    // Goes on if the list is empty or a request is still marked as open. With venues in the store
    // and the mark cleared, nothing is sent.
    if (!store().m_Venues.all.empty() && !store().m_bVenueRequesting) return;
    sendHttp(web::request(web::address(SERVICE_WEB, path)), this,
             [this, take](const HttpResponse& answer) { onVenueDataResponse(answer, take); });
}

void MainMenuBase::onVenueDataResponse(const HttpResponse& answer, const VenueReader& take) {
    // A failed answer leaves the request mark as it was, so a later call can ask again.
    if (!answer.ok) return;
    store().m_bVenueRequesting = false;
    if (take(answer.body)) showVenues();
}

void MainMenuBase::keyBackClicked() {
    // Passes itself as the delegate, so the answer arrives in one of the two handlers below.
    exit_.show(ConfirmationLayer::create(exitQuestion_, localized("Exit, Are you sure?"), this), this,
               aboveAll);
}

void MainMenuBase::onConfirmationLayerDidOK(void*) { Director::shared().quit(); }

void MainMenuBase::onConfirmationLayerDidCloseQD(void*) { login_->onChangeAccountQD(); }
