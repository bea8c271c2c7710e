#pragma once

#include <cstdint>
#include <string>

#include "CLanguageManager.h"
#include "ChoosePayLayer.h"
#include "PopupSlot.h"
#include "RemotePicture.h"
#include "ShopPopup.h"
#include "addFitted.h"

// As the least that an offer is to bring: the smallest pack will do.
inline constexpr std::int64_t anyChips = 5;

// A panel over a table or a hall that offers one product: a title, why the
// player wants it, its picture and price, and a button that opens the ways to
// pay. It closes with them. The heirs pick the product and the words.
class Offer : public ShopPopup, public ChoosePayLayerDelegate {
public:
    void onEnter() override;
    void OnChoosePayLayerDidClose() override { closeLayer(); }

protected:
    struct Look {
        std::string_view panel;
        std::string_view title;  // a key
        VornImage icon;
        engine::Point buy;
    };
    bool init(const Look& look, int touchPriority = usualPriority);

    // Picks the product and fills the texts, when the offer is shown and when chips have come.
    virtual void updataInfo() = 0;
    // Whether chips that have come, perhaps of an earlier order, make it needless. It then leaves.
    virtual bool hasEnough() const { return false; }
    virtual void onQTBLbuy();

    void settitle(const std::string& text) { title_->setText(text); }
    void setdiscrible(const std::string& text) { description_->setText(text); }
    // Picks the pack for who lacks so many chips, and tells what it gives and costs.
    void offerChips(std::int64_t least);

    ProductInfoNew purchase_;
    engine::Ref<RemotePicture> icon_;
    engine::Ref<FittedLabel> price_;
    engine::Ref<engine::Menu> menu_;
    PopupSlot<ChoosePayLayer> chooser_;

private:
    engine::Ref<FittedLabel> title_, description_;
};
