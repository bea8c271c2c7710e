#pragma once

#include <optional>

#include "CellList.h"
#include "Json.h"
#include "ModalLayer.h"
#include "Venues.h"

class OurGamesLayerDelegate {
public:
    virtual void onOurGamesLayerBack() {}
};

// The maker's other games, as a row of cards to swipe through. The list comes
// from the web service once and stays in the store. It fills the window, upright
// or across, and slides in from above and out again.
class OurGamesLayer : public ModalLayer {
public:
    static OurGamesLayer* create();
    bool init() override;
    engine::Weak<OurGamesLayerDelegate> delegate;

    // A picture in place of the written title.
    void initTitle();

    void onEnter() override;
    void removed() override;
    void keyBackClicked() override { onBack(); }

private:
    void onBack();
    void requestOurGames();
    void onOurGamesResponse(const std::optional<Json::Value>& answer);
    void onOurGamesUpdated();

    engine::Ref<engine::Node> title_;
    engine::Ref<CellList> list_;
};

// The card of one game; its pictures come from the net.
class OurGamesTableViewCell : public engine::TableCell {
public:
    void showGame(const OurGamesItem& game);
};
