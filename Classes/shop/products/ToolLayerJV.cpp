#include "ToolLayerJV.h"

#include "CZhiFuMgr.h"
#include "NotificationNames.h"
#include "engine/Notifications.h"

using namespace engine;

namespace {

constexpr Rect view{{0, 0}, {640, 957}};
constexpr VornText descriptionLine{"", {52, 174, 223}, "黑体", 27, {293, 85}, {303, 75}};
constexpr int numberInDescriptions = 26464;

// The web service has a hand in the key, so a key without a text is no format.
std::string descriptionOf(const T_ProductInfo& tool) {
    const std::string key = "toolid" + tool.producttype + tool.productid;
    const std::string text = localized(key);
    return text == key ? key : format(text, numberInDescriptions);
}

class ToolProductJVTableViewCell : public ProductRow {
public:
    bool init() override {
        if (!ProductRow::init(view.size.width, NOTIFICATION_NEWMALLTOBUY_1)) return false;
        description_ = addFitted(*this, descriptionLine, Align::Left);
        hot_ = addBadge("quendal/shangcheng_hot.png");
        return true;
    }

    void setInfo(const T_ProductInfo& product) override {
        ProductRow::setInfo(product);
        hot_->setVisible(product.producttype == "0210" || product.producttype == "0212");
        description_->setText(descriptionOf(product));
    }

private:
    Ref<FittedLabel> description_;
    Ref<Node> hot_;
};

}  // namespace

ToolLayerJV* ToolLayerJV::create() { return make<ToolLayerJV>(); }

bool ToolLayerJV::init() {
    observe(this, NOTIFICATION_NEWMALLTOBUY_SHENZHOUFU_1,
            [this](const Payload&) { onShowShenZhouFuLayer(); });
    return ProductList::init(view, NOTIFICATION_NEWMALLTOBUY_1);
}

// The shop asks for card counters and gets the sign-in cards; their offer relies
// on finding one in the first row.
ProductList::Lists ToolLayerJV::listsOf(ProductType type) const {
    if (type == PRODUCT_SIGN_CARDS) return {&products().signCards, &products().cardCounters};
    if (type == PRODUCT_CARD_COUNTERS) return {&products().signCards};
    return ProductList::listsOf(type);
}

ProductRow* ToolLayerJV::makeRow() const { return make<ToolProductJVTableViewCell>(); }
