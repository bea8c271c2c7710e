#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "CSure2BuyGift.h"
#include "ConfirmationLayer.h"
#include "PopupSlot.h"
#include "StuffCatalog.h"
#include "TileStrip.h"

class BuyStuffLayerDelegate {
public:
    virtual void onBuyStuffLayerDidClose() {}
};

// The props or gifts that chips buy: categories on the left, the tiles of the
// selected one on the right. It has no ground; SendStuffLayer frames it.
class BuyStuffLayer : public engine::Layer, public ConfirmationLayerDelegate, public CSure2BuyGiftDelegated {
public:
    static BuyStuffLayer* create();
    bool init() override;

    // What it sells and for whom; to be told before it is shown. A prop without a
    // target is for the player himself.
    void setStuffTypeAndTarget(StuffType type, std::uint64_t target);
    void setStuffTypeAndUserID(StuffType type, std::uint64_t user) { setStuffTypeAndTarget(type, user); }
    void setTargetNickname(const std::string& nickname) { nickname_ = nickname; }

    // Told when the question about a gift has been answered, either way.
    engine::Weak<BuyStuffLayerDelegate> delegate;

    void onEnter() override;
    void onConfirmationLayerDidOK(void* userData) override;
    void onSure2BuyGiftClose() override;

private:
    void addCatalogView(engine::Node& shelf);
    void addStuffView(engine::Node& shelf);

    void requestStuffCatalog();
    void onStuffCatalogResponse(std::vector<StuffCatalog> catalog);
    void stuffCatalogTableCellTouched(int index);
    void requestStuff(std::int32_t category);
    void onStuffResponse(std::vector<StuffOnSale> stuff);
    template <class Row>
    TakeRows<Row> awaitRows(void (BuyStuffLayer::*take)(std::vector<Row>));

    void stuffTableCellTouched(const StuffOnSale& property);
    void giftTableCellTouched(const StuffOnSale& gift);

    StuffType type_ = StuffType::none;
    std::uint64_t receiver_ = 0;
    std::string nickname_;

    std::vector<StuffCatalog> catalog_;
    int selected_ = 0;
    std::vector<StuffOnSale> stuff_;
    StuffOnSale pendingProperty_;
    int latestRequest_ = 0;

    engine::Ref<CellList> catalogView_;
    engine::Ref<TileStrip> stuffView_;
    engine::Ref<engine::Node> loading_;
    PopupSlot<ConfirmationLayer> confirmation_;
    PopupSlot<CSure2BuyGift> giftConfirmation_;
};
