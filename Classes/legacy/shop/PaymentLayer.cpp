/*
 * Gives the general ProductList the parts that differ in this shop: its row, its pay chooser and
 * its card form. The list and its rows are set up with the same notification name, so the two
 * places have to change together. A row lets ProductRow fill in its share of a product and adds
 * two lines, the amount and the unit price.
 */
#include "PaymentLayer.h"

#include "CPayShenZhouFuLayer.h"
#include "ChoosePayLayer.h"
#include "NotificationNames.h"

using namespace engine;

namespace {

constexpr VornText amountLine{"", {242, 214, 33}, "Arial Bold", 30, {400, 44}, {360, 94}};
constexpr VornText unitPriceLine{"", {52, 174, 223}, "Arial", 24, {400, 36}, {360, 52}};

class ProductTableViewCell : public ProductRow {
public:
    bool init() override {
        if (!ProductRow::init(PaymentLayer::view.size.width, NOTIFICATION_NEWMALLTOBUY)) return false;
        amount_ = addFitted(*this, amountLine, Align::Left);
        unitPrice_ = addFitted(*this, unitPriceLine, Align::Left);
        return true;
    }

    void setInfo(const T_ProductInfo& product) override {
        ProductRow::setInfo(product);
        // The amount is joined as text, not reckoned with: a v of "5000" is followed by a space
        // and the word for chips in the player's language.
        amount_->setText(product.v + " " + localized("Chips"));
        unitPrice_->setText(unitPrice(product));
    }

private:
    Ref<FittedLabel> amount_, unitPrice_;
};

}  // namespace

PaymentLayer* PaymentLayer::create() { return make<PaymentLayer>(); }
bool PaymentLayer::init() { return ProductList::init(view, NOTIFICATION_NEWMALLTOBUY); }
ProductRow* PaymentLayer::makeRow() const { return make<ProductTableViewCell>(); }
PayChooser* PaymentLayer::makeChooser() const { return ChoosePayLayer::create(); }
CardForm* PaymentLayer::makeCardForm() const { return CPayShenZhouFuLayer::create(); }
