#pragma once

#include "ConfirmationLayer.h"
#include "GameVenueLayerJV.h"
#include "LobbyActions.h"
#include "LobbyDownloads.h"
#include "LobbyLogin.h"
#include "LobbySocial.h"
#include "PlayerPanel.h"

// The lobby: the first screen, and the one every way back leads to.
class CMainMenuJV : public engine::Layer, public ConfirmationLayerDelegate {
public:
    bool init() override;

    void onEnter() override;
    void onEnterTransitionDidFinish() override;
    // The player is asked whether he wants to leave the game.
    void keyBackClicked() override;

    LobbySocial& social() { return *social_; }
    LobbyActions& actions() { return actions_; }
    LobbyLogin& login() { return *login_; }

protected:
    // Sees to it that there are venues to show.
    virtual void fillGameListManager() = 0;
    // A quick start has found a table.
    virtual void dealGameServerQuickStartResponse() = 0;

private:
    void addBackground();
    void addMenu();
    engine::PictureItem* addButton(std::string_view picture, engine::Point place,
                                   void (LobbyActions::*action)());
    void addShopGlitter();
    void observeAll();
    void observeGames();
    bool connect();  // false without a network
    void onRequestVenueData();
    void showOffers();

    void onConfirmationLayerDidOK(void*) override;
    void onConfirmationLayerDidCloseQD(void*) override;

    LobbyActions actions_{*this};
    engine::Ref<engine::Menu> menu_;
    engine::Ref<engine::Node> firstPurchase_, wheel_;  // only with the offer wall
    engine::Ref<engine::Sprite> rankReward_;
    engine::Ref<PlayerPanel> player_;
    engine::Ref<GameVenueLayerJV> venues_;
    engine::Ref<LobbyLogin> login_;
    engine::Ref<LobbyDownloads> downloads_;
    engine::Ref<LobbySocial> social_;
    PopupSlot<ConfirmationLayer> exit_;
};
