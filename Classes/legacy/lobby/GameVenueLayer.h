#pragma once

#include <optional>

#include "ChooseToPlayTheGameLayer.h"
#include "GameDownLoadLayer.h"
#include "HotGameRow.h"
#include "PopupSlot.h"

// The venues of the older lobby, eight at most, and below them the hot games,
// which start with one tap. Its pop-ups open over its parent.
class GameVenueLayer : public engine::Layer {
public:
    static GameVenueLayer* create();
    bool init() override;

    // Shows what the store has now.
    void UpdateGameVenueLayer();

private:
    void onCreateVenue();
    void onDownLoadStart();
    void onGameVenueTouch(const GameVenueInfo& venue, engine::Point at);

    engine::Ref<engine::Menu> menu_;
    engine::Ref<HotGameRow> hotGames_;
    std::optional<engine::Point> touched_;  // where a download shows its progress
    PopupSlot<ChooseToPlayTheGameLayer> chooser_;
    PopupSlot<GameDownLoadLayer> download_;
};
