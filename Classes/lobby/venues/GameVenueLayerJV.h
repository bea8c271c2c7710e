#pragma once

#include <vector>

#include "ChooseToPlayTheGameLayerJV.h"
#include "GameDownLoadLayer.h"
#include "HotGameRow.h"
#include "PagedGrid.h"
#include "PopupSlot.h"
#include "Venues.h"

// The venues of the lobby. A venue with one place starts it at once; one with
// more lets the player choose.
class GameVenueLayerJV : public engine::Layer {
public:
    static GameVenueLayerJV* create(engine::Layer& lobby);
    bool init(engine::Layer& lobby);

    // Shows the venues that the data store has now.
    void UpdateGameVenueLayer();

private:
    void onDownLoadStart();
    engine::MenuItem* makeVenue(std::size_t index);
    void onGameVenueTouch(const GameVenueInfo& venue, engine::Point at);
    void start(const GameVenueInfo& venue, const GamePlaceItemInfo& place, engine::Point at);

    engine::Layer* lobby_ = nullptr;
    std::vector<GameVenueInfo> venues_;
    engine::Ref<PagedGrid> grid_;
    engine::Point touched_{320, 568};  // the picture that a download belongs to
    PopupSlot<HotGameRow> hotGames_;
    PopupSlot<ChooseToPlayTheGameLayerJV> chooser_;
    PopupSlot<GameDownLoadLayer> download_;

public:
    // ---- Legacy ---------------------------------------------------------------

    // Adds a row of hot games below the venues.
    void onCreateHotGame();
};
