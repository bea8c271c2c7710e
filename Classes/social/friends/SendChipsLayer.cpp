/*
 * Asks how many chips to give and hands a permitted amount to its delegate; it sends nothing
 * itself. init() works out the upper limit from the player's balance, and the texts, the OK button
 * and the check in onOk() all go by it. The receiver is only carried along: setReceiver() stores
 * him, and he is passed on with the amount.
 */
#include "SendChipsLayer.h"

#include <algorithm>

#include "CDataManager.h"
#include "CLanguageManager.h"
#include "CaptionButton.h"
#include "Layout.h"
#include "Palette.h"
#include "TipLayer.h"
#include "Utility.h"
#include "addFitted.h"
#include "addRibbon.h"
#include "leadingNumber.h"

using namespace engine;

namespace {

constexpr std::uint64_t leastGift = 20'000, largestGift = 20'000'000;
// More than the eight digits of the largest gift, so too high an amount can be typed and is
// refused at OK. Eleven digits still fit easily into 64 bits.
constexpr int mostDigits = 11;

// Places on the panel.
constexpr std::string_view ground = "img_PopupWindows5_Background.png";
constexpr Point upperEdge{284, 492};
constexpr VornImage inputFrame{"img_SendChips_Input.png", {284, 368}};
constexpr VornEdit input{black, "Please input chip count", "img_Empty10X10.png", {300, 56}, {204, 368}};
constexpr VornText preview{"", {255, 0, 0}, "Arial Bold", 24, {150, 40}, {432, 368}};
constexpr VornText balanceCaption{"Your Balance", palette::pale, "Arial", 23, {120, 0}, {124, 304}};
constexpr VornText balanceValue{"", palette::gold, "Arial Bold", 25, {320, 36}, {340, 304}};
constexpr VornText leastLine{"", palette::pale, "Arial", 23, {440, 34}, {284, 260}};
constexpr VornText mostLine{"", palette::pale, "Arial", 23, {440, 34}, {284, 220}};
constexpr VornText attention{"Attention:", palette::yellow, "Arial", 21, {70, 0}, {99, 170}};
constexpr VornText warning{"send chips attention", palette::cream, "Arial", 21, {370, 0}, {315, 170}};
constexpr Point cancelAt{172, 84}, okAt{396, 84};

void showCondition() { TipLayer::showRemark(localized("send chips condition"), 5); }

}  // namespace

SendChipsLayer* SendChipsLayer::create() { return make<SendChipsLayer>(); }

bool SendChipsLayer::init() {
    if (!ModalLayer::init(usualPriority, usualDim)) return false;
    const auto balance =
        static_cast<std::uint64_t>(std::max<std::int64_t>(store().m_MyUserInfo.m_llScore, 0));
    // A balance of 50,000 allows 50,000, and one of 30,000,000 allows 20,000,000.
    most_ = std::min(balance, largestGift);

    auto* panel = Sprite::create(ground);
    placeAt(panel, {0.5f, 0.5f}, this, {0.5f, 0.5f}, {});
    addChild(panel);
    setPanel(panel);
    setClosesOutside(true);

    panel->addChild(makeImage(inputFrame));
    input_ = makeEdit(input);
    input_->setMode(EditBox::Mode::Number);
    input_->setMaxLength(mostDigits);
    input_->setDelegate(this);
    panel->addChild(input_);
    preview_ = addFitted(*panel, preview, Align::Right);
    // Both this and addButtons() read most_, which must be known by now.
    addTexts(*panel, balance);
    addButtons(*panel);
    return true;
}

void SendChipsLayer::addTexts(Node& panel, std::uint64_t balance) {
    addRibbon(panel, "Send Chips", upperEdge);
    for (const VornText& text : {balanceCaption, attention, warning})
        panel.addChild(makeText(text, Align::Left));
    addFitted(panel, balanceValue, format("$%llu", balance), Align::Left);
    addFitted(panel, leastLine, localized("Min chips to send: $%llu", leastGift), Align::Left);
    addFitted(panel, mostLine, localized("Max chips to send: $%llu", most_), Align::Left);
}

void SendChipsLayer::addButtons(Node& panel) {
    auto* cancel = makeCaptionButton({"bn_Confirmation_Cancel_s01.png", cancelAt}, "Cancel",
                                     [this](auto*) { closeLayer(); });
    auto* ok = makeCaptionButton({"bn_Confirmation_OK_s01.png", okAt}, "OK", [this](auto*) { onOk(); });
    panel.addChild(Menu::create({cancel, ok}));
    // With a balance of 15,000, say, no amount could pass both limits. So OK is switched off, and
    // the player is told the reason at once.
    if (most_ >= leastGift) return;
    ok->setEnabled(false);
    showCondition();
}

void SendChipsLayer::setReceiver(std::uint64_t user, const std::string& nickname) {
    receiver_ = user;
    nickname_ = nickname;
}

void SendChipsLayer::editBoxTextChanged(EditBox*, const std::string& text) {
    // Shows the amount in short form as it is typed, without testing it against the limits; onOk()
    // does that.
    preview_->setText(
        "$" + Utility::GetSimpleNum(static_cast<std::int64_t>(leadingNumber<std::uint64_t>(text)), true));
}

void SendChipsLayer::onOk() {
    const std::uint64_t amount = leadingNumber<std::uint64_t>(input_->text());
    // Both limits are themselves allowed. With a balance of 50,000, the amounts 20,000 and 50,000
    // pass, while 19,999 and 50,001 bring the tip and leave the dialog open.
    if (amount < leastGift || amount > most_) return showCondition();
    closeLayer();
    if (delegate) delegate->onSendChipsLayerWillSend(amount, receiver_, nickname_);
}

void SendChipsLayer::closeLayer() {
    // Cancel and a permitted OK both come through here, so this call alone doesn't tell the
    // delegate whether a gift follows.
    if (delegate) delegate->onSendChipsLayerDidClose();
    removeFromParent();
}

void SendChipsLayer::onExit() {
    ModalLayer::onExit();
    // The tip about the limits is shown for five seconds and could otherwise outlast the dialog it
    // explains.
    TipLayer::destoryTip();
}
