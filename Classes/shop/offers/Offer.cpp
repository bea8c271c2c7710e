/*
 * Builds the common frame of an offer and runs its cycle. init() makes the empty labels, and
 * onEnter() calls the heir's updataInfo(), which picks a pack through offerChips() and leaves it
 * in purchase_. The buy button hands that pack to a ChoosePayLayer. News of a payment or of the
 * player's data either closes the offer or has it pick again.
 */
#include "Offer.h"

#include "Amount.h"
#include "CMenuItemCombineButton.h"
#include "CZhiFuOper.h"
#include "FirstPayment.h"
#include "NotificationNames.h"
#include "addRibbon.h"
#include "engine/Notifications.h"

using namespace engine;

namespace {

constexpr float dim = 30;
constexpr Point centre{568, 320}, upperEdge{568, 496};
constexpr VornText descriptionLine{"", {8, 58, 89}, "Arial", 28, {560, 44}, {568, 406}};
constexpr VornImage productGround{"img_QTBL_Centre_bg.png", {568, 321}};
constexpr VornText priceLine{"", {186, 101, 1}, "Arial Bold", 34, {366, 96}, {645, 321}};
constexpr VornButton closeButton{"common/img_mainmenu_erji_close.png", "", "", {862, 488}};

}  // namespace

bool Offer::init(const Look& look, int touchPriority) {
    if (!ModalLayer::init(touchPriority, dim)) return false;
    setContentSize(wideSize);
    setClosesOnBackKey();
    addChild(makeImage({look.panel, centre}));
    title_ = addRibbon(*this, look.title, upperEdge);
    description_ = addFitted(*this, descriptionLine);
    addChild(makeImage(productGround));
    icon_ = RemotePicture::create(std::string(look.icon.image));
    icon_->setPosition(look.icon.position);
    addChild(icon_);
    price_ = addFitted(*this, priceLine, Align::Left);

    const std::string pill = "bn_mall_buy_ok.png", word = "img_QTBL_newbuy.png";
    auto* buy = CMenuItemCombineButton::create(pill, pill, pill, [this](auto*) { onQTBLbuy(); });
    buy->addStatusImg(word, word, word);
    buy->setPosition(look.buy);
    buy->rest();
    menu_ = Menu::create({buy, makeButton(closeButton, [this](auto*) { closeLayer(); })});
    addChild(menu_);
    for (const auto name : {NOTIFICATION_PAYSUCCEEDED, NOTIFICATION_UPDATE_MYINFO})
        observe(this, name, [this](const Payload&) { hasEnough() ? closeLayer() : updataInfo(); });
    return true;
}

// The texts are filled here and not in init(), so an heir may still set its fields after creation.
// Words set from outside before this point are overwritten.
void Offer::onEnter() {
    ShopPopup::onEnter();
    updataInfo();
}

// When no pack is found, the price line keeps its text. Otherwise it counts the gift of a first
// payment that is still open: a pack of 60000 chips with a gift of 20000 is announced as 80000.
void Offer::offerChips(std::int64_t least) {
    if (!payments().getMoneyByLimit(least, purchase_)) return;
    std::int64_t chips = wholeNumber(purchase_.product.v);
    if (const FirstPayment* step = openStep(purchase_.product.price)) increase(chips, step->giftChips);
    price_->setText(localized("%d chips equal %d yuan", chips, wholeNumber(purchase_.product.price)));
}

void Offer::onQTBLbuy() {
    ChoosePayLayer* chooser = chooser_.show(ChoosePayLayer::create(), this);
    // As its delegate, the offer hears when the chooser closes and then closes as well.
    chooser->delegate = this;
    chooser->setProduct(purchase_);
}
