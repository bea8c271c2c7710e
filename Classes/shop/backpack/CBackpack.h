#pragma once

#include <vector>

#include "BackpackPage.h"
#include "PopupSlot.h"
#include "engine/Label.h"
#include "engine/Sprite.h"
#include "popView.h"

struct BackpackItem;

// What the player owns besides chips, each with its count. A tap on coupons or
// vouchers opens their exchange, one on anything else tells what it is for.
class CBackpack : public BackpackPage {
public:
    static CBackpack* create();
    bool init() override;

    void onEnter() override;
    bool ccTouchBegan(const engine::Touch& touch) override;

private:
    struct Slot {
        const BackpackItem& item;
        engine::Ref<engine::MenuItem> button;
        engine::Ref<engine::AtlasLabel> count;
    };

    void addItem(const BackpackItem& item, engine::Point place);
    void addBubble();
    void showCounts();
    void onServerBaggage();
    void onExchangeAnswered();

    void onItem(const BackpackItem& item);
    void explain(const BackpackItem& item);
    void onSafeBox();

    std::vector<Slot> slots_;
    bool areConfirmed_ = false;  // the counts, by the server
    engine::Ref<engine::NineSlice> bubble_;
    engine::Ref<engine::Label> purpose_, stock_;  // the bubble's two lines
    PopupSlot<popView> exchange_;
};
