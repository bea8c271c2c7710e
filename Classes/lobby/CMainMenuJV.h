#pragma once

#include "GameVenueLayerJV.h"
#include "MainMenuBase.h"
#include "PlayerPanel.h"

// The lobby: the first screen, and the one every way back leads to.
class CMainMenuJV : public MainMenuBase {
public:
    bool init() override;

    void onEnter() override;
    void onEnterTransitionDidFinish() override;

private:
    void addBackground();
    void addMenu();
    engine::PictureItem* addButton(std::string_view picture, engine::Point place,
                                   void (LobbyActions::*action)());
    void addShopGlitter();
    void observeAll();
    void showWheel();
    void showVenues() override;
    void onSomeBtnOpacity(float opacity) override;

    engine::Ref<engine::Menu> menu_;
    engine::Ref<engine::Node> firstPurchase_, wheel_;  // only with the offer wall
    engine::Ref<engine::Sprite> rankReward_;
    engine::Ref<PlayerPanel> player_;
    engine::Ref<GameVenueLayerJV> venues_;
};
