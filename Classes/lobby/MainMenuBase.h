#pragma once

#include <functional>
#include <memory>

#include "ConfirmationLayer.h"
#include "LobbyActions.h"
#include "LobbyDownloads.h"
#include "LobbyLogin.h"
#include "LobbySocial.h"

namespace engine {
struct HttpResponse;
}

// What a lobby does, whatever it looks like: it connects and logs in, gets the
// venues, follows the server into a hall or to a table, and asks before the end.
class MainMenuBase : public engine::Layer, public ConfirmationLayerDelegate {
public:
    LobbyActions& actions() { return *actions_; }
    LobbyLogin& login() { return *login_; }
    LobbySocial& social() { return *social_; }

    // The player is asked whether he wants to leave the game.
    void keyBackClicked() override;

protected:
    bool init(std::unique_ptr<LobbyActions> actions, CFTL_STATUS exitQuestion);

    // For a lobby that has just appeared. False without a network and after an
    // offline game, when a lost connection waits for the next button.
    bool connect();
    // Reads a list of venues into the store, or says that it can't.
    using VenueReader = std::function<bool(const std::string& list)>;
    // Asks the web service once for each run of the program, or until an answer comes.
    void onRequestVenueData(std::string_view path, VenueReader take);
    bool isAskingToDownload() const { return downloads_->isAsking(); }

    // Sees to it that the store has venues; the other one shows them.
    virtual void fillGameListManager() = 0;
    virtual void showVenues() = 0;
    // The buttons fade while a game is chosen.
    virtual void onSomeBtnOpacity(float opacity) = 0;

private:
    void observeLobby();
    void observeGames();
    void onVenueDataResponse(const engine::HttpResponse& answer, const VenueReader& take);
    void onConfirmationLayerDidOK(void*) override;
    void onConfirmationLayerDidCloseQD(void*) override;

    std::unique_ptr<LobbyActions> actions_;
    engine::Ref<LobbyLogin> login_;
    engine::Ref<LobbyDownloads> downloads_;
    engine::Ref<LobbySocial> social_;
    CFTL_STATUS exitQuestion_ = CFTL_OK_CANCEL;
    PopupSlot<ConfirmationLayer> exit_;
};
