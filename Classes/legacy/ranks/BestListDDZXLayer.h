#pragma once

#include <array>
#include <string_view>

#include "BestListLayer.h"
#include "ChipsBestListLayer.h"
#include "ModalLayer.h"
#include "PopupSlot.h"
#include "engine/Menu.h"

// An older leaderboard with three tabs: chips, scores and money paid. Each list
// comes from the web service; the last good answer lies on the disk and is shown
// until the new one is there.
class BestListDDZXLayer : public ModalLayer {
public:
    // A second later it asks for this tab's list.
    static BestListDDZXLayer* create(ProductTabX firstTab);
    bool init(ProductTabX firstTab);

    // Told when a touch beside the page dismisses it. Its button and the back key
    // ask for the lobby instead.
    engine::Weak<BestListLayerDelegate> delegate;
    void closeLayer() { close(); }
    void close() override;
    void keyBackClicked() override;

private:
    void addTabs();
    void setCurrentTab(ProductTabX tab);
    void requestBestList(ProductTabX tab);
    // False, and nothing changed, when the text holds no list.
    bool onResposedo(ProductTabX tab, std::string_view text);

    ProductTabX tab_ = ProductTabX::none;
    std::array<engine::Ref<engine::ToggleItem>, 3> toggles_;
    PopupSlot<ChipsBestListLayer> page_;
};
