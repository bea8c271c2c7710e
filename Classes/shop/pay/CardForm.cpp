/*
 * Runs the phone card form that both looks share. addControls() builds the controls once, with the
 * values hidden; SetProductID() then copies the current product and chooses the first carrier.
 * Choosing a carrier decides which face values are offered and goes on to choose the smallest, so
 * carrier, offered values and face value change together. OnBtnOk() checks the fields and sends
 * all of it to the gateway.
 */
#include "CardForm.h"

#include <algorithm>

#include "CZhiFuMgr.h"
#include "ShenZhouFuInterface.h"
#include "TipLayer.h"

using namespace engine;

namespace {

// In the order in which the gateway numbers them, with the cards that they issue.
const struct {
    std::string_view caption;
    std::vector<int> faceValues;
} issuers[] = {
    {"img_shenzhoufu_pay_yidong.png", {10, 20, 30, 50, 100, 300, 500}},
    {"img_shenzhoufu_pay_dianxing.png", {20, 30, 50, 100}},
    {"img_shenzhoufu_pay_liantong.png", {20, 30, 50, 100, 300, 500}},
};
// Places in the table above; they must follow if its order changes.
constexpr std::size_t mobile = 0, telecom = 1;

constexpr Point captionOnCarrier{95, 41};
constexpr VornText captionOnValue{"", white, "Arial Bold", 24, {84, 40}, {84, 28}};
constexpr Color productColor{255, 150, 70};
constexpr Size fieldSize{380, 52};

ToggleItem* addChoice(Menu& menu, std::string_view plain, std::string_view chosen, Point place,
                      std::function<void()> choose) {
    // The plain picture is state 0 and the chosen one state 1, which markOnly() relies on.
    auto* choice = ToggleItem::create(
        {PictureItem::create(plain, "", "", nullptr), PictureItem::create(chosen, "", "", nullptr)},
        [choose = std::move(choose)](auto*) { choose(); });
    choice->setPosition(place);
    menu.add(choice);
    return choice;
}

void markOnly(const auto& choices, std::size_t chosen) {
    // The comparison serves as the state: with the second of three chosen, they are set to 0, 1
    // and 0.
    for (std::size_t i = 0; i < choices.size(); ++i) choices[i]->setSelectedIndex(i == chosen);
}

}  // namespace

// Must run before SetProductID(), which uses the carriers, the values and the product line without
// checking for them.
void CardForm::addControls(const Look& look) {
    productLine_ = addFitted(*this, {"", productColor, "Arial Bold", 28, {580, 44}, look.productLine});
    auto* menu = Menu::create();
    addChild(menu);
    for (std::size_t i = 0; i < carrierCount; ++i) {
        carriers_[i] = addChoice(*menu, "img_shenzhoufu_pay_normal.png", "img_shenzhoufu_pay_selected.png",
                                 look.carriers[i], [this, i] { onChongZhiTypeChecked(i); });
        carriers_[i]->addChild(makeImage({issuers[i].caption, captionOnCarrier}), 1);
    }
    for (std::size_t i = 0; i < valueCount; ++i) {
        values_[i] = addChoice(*menu, "img_shenzhoufu_pay_valuechoice_button_normal.png",
                               "img_shenzhoufu_pay_valuechoice_button_selected.png", look.values[i],
                               [this, i] { onChongZhiMianZhiChecked(i); });
        values_[i]->setVisible(false);
        valueCaptions_[i] = addFitted(*values_[i], captionOnValue);
        valueCaptions_[i]->setZ(1);
    }
    number_ = addField("please input card number", look.number);
    password_ = addField("please input card password", look.password);
    password_->setMode(EditBox::Mode::Password);
}

EditBox* CardForm::addField(std::string_view placeholder, Point place) {
    addChild(makeImage({"img_shenzhoufu_pay_input_background.png", place}));
    EditBox* field = makeEdit({black, placeholder, "img_Empty10X10.png", fieldSize, place});
    addChild(field);
    return field;
}

void CardForm::SetProductID(const std::string& id) {
    productId_ = id;
    purchase_ = products().current;
    // For another way to pay the form stays blank, and OnBtnOk() sends nothing.
    if (purchase_.payType != PAY_PHONE_CARD) return;
    // Telecom's largest card is 100, so a price of 100 leaves the carrier open and 101 shuts it.
    carriers_[telecom]->setEnabled(price() <= issuers[telecom].faceValues.back());
    productLine_->setText(purchase_.product.displayPrice + "=" + purchase_.product.productname);
    // Forgets the last carrier. Otherwise, when the form is prepared again while mobile is chosen,
    // the next call would return early and keep the values that fitted the old price.
    carrier_ = carrierCount;
    onChongZhiTypeChecked(mobile);
}

// Shows the carrier's smallest cards that cover the price.
void CardForm::onChongZhiTypeChecked(std::size_t carrier) {
    // Marks before the early return, so that a tap on the carrier already chosen leaves it marked
    // and keeps the face value picked so far.
    markOnly(carriers_, carrier);
    if (std::exchange(carrier_, carrier) == carrier) return;
    const auto& all = issuers[carrier].faceValues;
    // The search needs the face values in ascending order. For a price of 30, mobile leaves 30,
    // 50, 100, 300 and 500; the four slots show the first four. When no card covers the price the
    // list is empty and all slots are hidden.
    shownValues_.assign(std::ranges::lower_bound(all, price()), all.end());
    for (std::size_t slot = 0; slot < valueCount; ++slot) {
        values_[slot]->setVisible(slot < shownValues_.size());
        if (slot < shownValues_.size()) valueCaptions_[slot]->setText(valueCaption(shownValues_[slot]));
    }
    onChongZhiMianZhiChecked(0);
}

void CardForm::onChongZhiMianZhiChecked(std::size_t slot) {
    markOnly(values_, slot);
    // An empty list gives 0, which stands for no card.
    faceValue_ = slot < shownValues_.size() ? shownValues_[slot] : 0;
}

void CardForm::OnBtnOk() {
    if (number_->text().empty()) return TipLayer::showNotice(localized("please input card number"));
    if (password_->text().empty()) return TipLayer::showNotice(localized("please input card password"));
    if (purchase_.payType != PAY_PHONE_CARD) return;
    // The card type is the carrier's place in the issuers table, so mobile goes out as "0".
    // Reordering the table would change what the gateway is told.
    const bool sent = ShenZhouFuInterface::payByShenZhouFu({.orderId = purchase_.orderId,
                                                            .productName = purchase_.product.productname,
                                                            .price = purchase_.product.price,
                                                            .faceValue = std::to_string(faceValue_),
                                                            .cardNumber = number_->text(),
                                                            .cardPassword = password_->text(),
                                                            .cardType = std::to_string(carrier_),
                                                            .productId = productId_});
    // After a failure the form stays open with what the player has typed, so he can try again.
    sent ? closeLayer() : TipLayer::showNotice(localized("In App Purchase Failed!"));
}
