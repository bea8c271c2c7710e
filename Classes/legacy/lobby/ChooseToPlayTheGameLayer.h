#pragma once

#include "ChooseToPlayTheGameLayerJV.h"

// The older chooser has one row, for the first four places of a venue, and no back key.
class ChooseToPlayTheGameLayer : public ChooseToPlayTheGameLayerJV {
public:
    static ChooseToPlayTheGameLayer* create(GameVenueInfo venue, engine::Point at, Chosen chosen) {
        if (venue.m_vecPlaces.size() > slots) venue.m_vecPlaces.resize(slots);
        auto* chooser = engine::make<ChooseToPlayTheGameLayer>(venue, at, std::move(chosen));
        chooser->setKeypadEnabled(false);
        return chooser;
    }

private:
    static constexpr std::size_t slots = 4;
};
