#pragma once

#include <array>
#include <cstdint>
#include <string>
#include <vector>

#include "CLanguageManager.h"
#include "Product.h"
#include "ShopPopup.h"
#include "addFitted.h"
#include "engine/EditBox.h"

// Pays for the current product with a prepaid phone card: the player picks the
// card's carrier and face value, and types its number and password. The heirs
// give it an upright and a wide look.
class CardForm : public ShopPopup {
public:
    // Prepares the form for the current product, which the gateway will know by this id.
    void SetProductID(const std::string& id);

protected:
    static constexpr int touchPriority = firstOfAll - 1;
    static constexpr std::size_t carrierCount = 3, valueCount = 4;

    // Where an heir wants the controls.
    struct Look {
        engine::Point productLine;
        std::array<engine::Point, carrierCount> carriers;
        std::array<engine::Point, valueCount> values;
        engine::Point number, password;
    };
    void addControls(const Look& look);
    virtual std::string valueCaption(int yuan) const = 0;
    void OnBtnOk();

private:
    engine::EditBox* addField(std::string_view placeholder, engine::Point place);
    std::int64_t price() const { return wholeNumber(purchase_.product.price); }
    void onChongZhiTypeChecked(std::size_t carrier);
    void onChongZhiMianZhiChecked(std::size_t slot);

    std::array<engine::Ref<engine::ToggleItem>, carrierCount> carriers_;
    std::array<engine::Ref<engine::ToggleItem>, valueCount> values_;
    std::array<engine::Ref<FittedLabel>, valueCount> valueCaptions_;
    engine::Ref<FittedLabel> productLine_;
    engine::Ref<engine::EditBox> number_, password_;

    std::string productId_;
    ProductInfoNew purchase_;             // its own: a late order may change the current product
    std::size_t carrier_ = carrierCount;  // none yet
    std::vector<int> shownValues_;
    int faceValue_ = 0;
};
