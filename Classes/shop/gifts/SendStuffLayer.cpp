#include "SendStuffLayer.h"

#include "CLanguageManager.h"
#include "Layout.h"
#include "StuffPanel.h"

using namespace engine;

namespace {

constexpr VornImage panel{"personalcenter/img_PopupWindows1_Background.png", stuffPanel::middle};
constexpr VornImage titleBar{"personalcenter/img_PopupWindows1_Titlebar1.png", {532, 585}};
constexpr VornText title{"", white, "Arial Bold", 30, {}, {532, 589}};
constexpr VornButton closeButton{"bn_PopupWindows_Close_s01.png", "", "", {938, 617}};
constexpr Rect panelAndBar{{126, 26}, {811, 591}};

}  // namespace

SendStuffLayer* SendStuffLayer::create() { return make<SendStuffLayer>(); }

bool SendStuffLayer::init() {
    if (!ModalLayer::init(usualPriority, usualDim)) return false;
    Node* space = stuffPanel::addSpace(*this);
    space->addChild(makeImage(panel));
    space->addChild(makeImage(titleBar));
    title_ = makeText(title);
    space->addChild(title_);
    space->addChild(Menu::create({makeButton(closeButton, [this](auto*) { close(); })}));

    auto* inside = Node::create();
    inside->setAnchorUsed(false);
    inside->setPosition(panelAndBar.origin);
    inside->setContentSize(panelAndBar.size);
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
    catalog->delegate = this;
    buyStuff_.show(catalog, this);
}

void SendStuffLayer::close() {
    if (delegate) delegate->onSendStuffLayerDidClose();
    ModalLayer::close();
}
