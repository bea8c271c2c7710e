#pragma once

#include <functional>

#include "ModalLayer.h"
#include "PagedGrid.h"
#include "Venues.h"

// Lets the player choose among the places of a venue. They fly out from below
// the venue's picture, which stays lit while the rest of the lobby is dimmed.
class ChooseToPlayTheGameLayerJV : public ModalLayer {
public:
    using Chosen = std::function<void(const GamePlaceItemInfo& place, engine::Point at)>;

    static ChooseToPlayTheGameLayerJV* create(const GameVenueInfo& venue, engine::Point at, Chosen chosen);
    bool init(const GameVenueInfo& venue, engine::Point at, Chosen chosen);

    // Before it is shown: the places fly out from below another point.
    void SetFatherPos(engine::Point at) { father_ = at; }

    void onEnter() override;
    void onExit() override;

private:
    void addPanel(engine::Point at, float top, float height);
    void addPlaces(float top, float height);
    void flyOut();

    GameVenueInfo venue_;
    engine::Point father_;
    Chosen chosen_;
    engine::Ref<PagedGrid> places_;
};
