/*
 * Sells one step of the first payments, chosen once in init() and kept in step_. The texts, the
 * order button and the listener for new player data all index their tables with it, so it must be
 * settled before any of them is used. The button ends either in an order or in two notices that
 * lead to the mall.
 */
#include "FristPayrewardLayer.h"

#include <initializer_list>

#include "CDataManager.h"
#include "CLanguageManager.h"
#include "CZhiFuOper.h"
#include "FirstPayment.h"
#include "MallLayerJV.h"
#include "NotificationNames.h"
#include "Palette.h"
#include "addFitted.h"

using namespace engine;

namespace {

constexpr VornImage ground{"quendal/img_FristPay_changeBackground.png", {320, 568}};

// All the rest lies on the ground.
constexpr VornImage pictures[] = {
    {"quendal/img_package.png", {100, 200}},
    {"quendal/img_FristPay_arrows.png", {200, 194}},
    {"img_Payment_ProductItemCardCounter.png", {310, 208}, 0.85f},
    {"img_Payment_ProductItemSignCard.png", {445, 208}, 0.85f},
};
constexpr Color blue{77, 178, 235}, yellow{255, 255, 0};
constexpr VornText counterDays{"", blue, "Arial", 20, {130, 32}, {310, 148}};
constexpr VornText signCards{"", blue, "Arial", 20, {130, 32}, {445, 148}};
constexpr VornText secondLine{"or Recharge gift bag", palette::gold, "Arial Bold", 30, {}, {284, 306}};
constexpr Point sentenceAt{284, 361};
constexpr VornButton closeButton{"quendal/bn_FristPay_Close_s01.png", "", "", {540, 428}};
constexpr VornButton getButton{"quendal/bn_FristPay_GetFristbag_s01.png", "", "", {284, 72}};

// The keys that name each step's price, chips and gift bag.
constexpr struct {
    std::string_view price, chips, bag;
} words[] = {
    {"five RMB", "5yuan chips", "12yuan giftbag"},
    {"ten RMB", "10yuan chips", "30yuan giftbag"},
    {"fiften RMB", "30yuan chips", "50yuan giftbag"},
    {"thrty RMB", "50yuan chips", "100yuan giftbag"},
};
// words and firstPayments are matched by index, so a new step needs a row in both, at the same
// place.
static_assert(std::size(words) == firstPayments.size());

// Words in a row; every second one is an amount, and stands out.
Node* makeSentence(std::initializer_list<std::string_view> keys) {
    constexpr float gap = 4;
    auto* sentence = Node::create();
    float width = 0;
    bool isAmount = false;
    for (const std::string_view key : keys) {
        Label* word =
            makeText(isAmount ? VornText{key, yellow, "Arial Bold", 24} : VornText{key, blue, "Arial", 22});
        // Anchored at the left edge, so that width is where the next word starts.
        word->setAnchor({0, 0.5f});
        word->setPosition({width, 0});
        sentence->addChild(word);
        width += word->contentSize().width + gap;
        isAmount = !isAmount;
    }
    sentence->setPosition({sentenceAt.x - width / 2, sentenceAt.y});
    return sentence;
}

}  // namespace

FristPayrewardLayer* FristPayrewardLayer::create() { return make<FristPayrewardLayer>(); }

bool FristPayrewardLayer::init() {
    if (!OrderingLayer::init({.assumesCarrier = true}, usualPriority)) return false;
    // Has to come before addTexts(), which picks its words by step_.
    jugePayissequence();

    auto* panel = makeImage(ground);
    addChild(panel);
    setPanel(panel);
    setClosesOutside(true);
    setClosesOnBackKey();
    for (const VornImage& picture : pictures) panel->addChild(makeImage(picture));
    addTexts(*panel);
    panel->addChild(Menu::create({makeButton(closeButton, [this](auto*) { closeLayer(); }),
                                  makeOrderButton(getButton, [this](auto*) { GetFristBuyGiftBag(); })}));
    // The step may have been paid for already.
    observe(this, NOTIFICATION_UPDATE_MYINFO, [this](const Payload&) {
        if (store().m_MyUserInfo.m_bFirstBuy.at(step_)) closeLayer();
    });
    return true;
}

// Stops at the first step not yet bought: with the flags true, true, false it ends at 2. The bound
// is tested first and keeps step_ on the last step when all are bought; the next update of the
// player's data then closes the layer.
void FristPayrewardLayer::jugePayissequence() {
    const auto& bought = store().m_MyUserInfo.m_bFirstBuy;
    while (step_ + 1 < firstPayments.size() && bought.at(step_)) ++step_;
}

// The keys must alternate between plain words and amounts, beginning with a plain word, because
// makeSentence() colours them by position only.
void FristPayrewardLayer::addTexts(Node& panel) const {
    const auto& [price, chips, bag] = words[step_];
    panel.addChild(
        makeSentence({"Recharge", price, "can acquisition", chips, "and value", bag, "string or"}));
    panel.addChild(makeText(secondLine));
    addFitted(panel, counterDays, localized("number jipaiqi", firstPayments[step_].counterDays));
    addFitted(panel, signCards, localized("number buqiancard", firstPayments[step_].signCards));
}

void FristPayrewardLayer::GetFristBuyGiftBag() {
    ProductInfoNew pack;
    // Without a product at this price neither way can go on, and closeLayer() below isn't reached.
    if (!payments().getItemByMoney(std::string(firstPayments[step_].price), pack)) return fail();
    if (store().m_bHasAlipay) {
        pack.payType = PAY_ALIPAY;
        GetOrderidFromSer(pack);
    } else {
        // The reason for the visit is stored before the mall is told to open, so it can be read
        // while opening. The second notice carries the step counted from 1: step_ 0 is sent as
        // "1".
        store().m_nPayType = MALL_FOR_FIRST_PAYMENT;
        post(NOTIFICATION_OPEN_MALL);
        post(NOTIFICATION_IF_NOTZHIFUBAO_GOTO_MALL, std::to_string(step_ + 1));
    }
    closeLayer();
}

void FristPayrewardLayer::tellClosed() {
    if (delegate) delegate->OnFristPayrewardLayerDidClose();
}
