#pragma once

#include <optional>

#include "ChooseToPlayTheGameLayer.h"
#include "GameDownLoadLayer.h"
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
    void addButton(engine::Node* picture, engine::Point at, float scale, std::function<void()> touched);
    void onGameVenueTouch(const GameVenueInfo& venue, engine::Point at);
    void onGameVenueTouchHot(const GamePlaceItemInfo& place, engine::Point at);

    engine::Ref<engine::Menu> menu_;
    std::optional<engine::Point> touched_;  // where a download shows its progress
    bool isResting_ = false;
    PopupSlot<ChooseToPlayTheGameLayer> chooser_;
    PopupSlot<GameDownLoadLayer> download_;
};
