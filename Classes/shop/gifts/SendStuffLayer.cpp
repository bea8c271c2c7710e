/*
 * Frames a BuyStuffLayer in a modal pop-up with a title and a close button. The opener sets the
 * type, the receiver and the nickname after showing it, and onShowBuyStuff hands these on one
 * frame later, so values set after that do not reach the catalogue. The close button and the
 * catalogue's report both end in close().
 */
#include "SendStuffLayer.h"

#include "CLanguageManager.h"
#include "LargePanel.h"
#include "Layout.h"

using namespace engine;

namespace {

constexpr VornText title{"", white, "Arial Bold", 30, {}, {532, 589}};

}  // namespace

SendStuffLayer* SendStuffLayer::create() { return make<SendStuffLayer>(); }

bool SendStuffLayer::init() {
    if (!ModalLayer::init(usualPriority, usualDim)) return false;
    Node* space = largePanel::addSpace(*this);
    space->addChild(makeImage(largePanel::ground));
    space->addChild(makeImage(largePanel::titleBar));
    title_ = makeText(title);
    space->addChild(title_);
    space->addChild(Menu::create({makeButton(largePanel::closeButton, [this](auto*) { close(); })}));

    Node* inside = makeArea(largePanel::touchArea);
    space->addChild(inside);
    setPanel(inside);
    setClosesOutside(true);
    return true;
}

void SendStuffLayer::setStuffTypeAndTarget(StuffType type, std::uint64_t target) {
    type_ = type;
    receiver_ = target;
    setTitleStringByType(type);
}

void SendStuffLayer::setTitleStringByType(StuffType type) {
    // For StuffType::none neither line applies, and the title keeps the text it had, which is
    // empty at first.
    if (type == StuffType::property) title_->setText(localized("Send property"));
    if (type == StuffType::gift) title_->setText(localized("Send gift"));
}

void SendStuffLayer::onEnter() {
    ModalLayer::onEnter();
    // In the next frame, when the opener has said what to sell.
    scheduleOnce("startup", 0, [this] { onShowBuyStuff(); });
}

void SendStuffLayer::onShowBuyStuff() {
    auto* catalog = BuyStuffLayer::create();
    catalog->setStuffTypeAndTarget(type_, receiver_);
    catalog->setTargetNickname(nickname_);
    // Through this the answer to a gift's question closes the whole pop-up, by way of
    // onBuyStuffLayerDidClose.
    catalog->delegate = this;
    buyStuff_.show(catalog, this);
}

void SendStuffLayer::close() {
    // The delegate is optional, and hears of the closing before the base class carries it out.
    if (delegate) delegate->onSendStuffLayerDidClose();
    ModalLayer::close();
}
