/*
 * Supplies the pages and the common parts from which an exchange is put together. Whatever is
 * added goes into page_, so a page has to be turned before the first part is added, and turning
 * again drops everything on the one before. The payment row links a stepper to its labels and to
 * the caller, and the bars at the foot carry the caller's actions. An exchange ends in finish,
 * which sends it through needServer.
 */
#include "ExchangePopup.h"

#include <cstdint>

#include "CLanguageManager.h"
#include "CaptionButton.h"
#include "Stepper.h"
#include "TipLayer.h"
#include "addFitted.h"
#include "needServer.h"

using namespace engine;

namespace {

constexpr VornImage sheet[] = {
    {"quendal/backpack_yiyuanPopBg.png", {320, 703}},
    {"quendal/backpack_yiyuanTitle.png", {320, 932}},
    {"quendal/backpack_yiyuanLog.png", {72, 930}},
};
constexpr VornImage whiteCover{"quendal/backpack_yiyuanWhiteCover.png", {320, 732}};

constexpr float paymentRow = 759;
constexpr VornText payCaption{"payType", black, "Arial", 31, {}, {52, paymentRow}};
constexpr VornText currency{"", {12, 136, 47}, "Arial Bold", 30, {}, {166, paymentRow}};
constexpr Point stepperAt{372, paymentRow};
constexpr VornText rest{"", {120, 108, 96}, "Arial", 23, {124, 34}, {536, paymentRow}};

constexpr float barRow = 544, leftBar = 180, rightBar = 460;
constexpr std::string_view okBar = "quendal/backpack_yiyuanGreenBar_s01.png";
constexpr std::string_view backBar = "quendal/backpack_yiyuanBlueBar_s01.png";

}  // namespace

void ExchangePopup::turnPage() {
    // The first call finds no page to remove.
    if (page_) page_->removeFromParent();
    page_ = Node::create();
    addChild(page_);
}

void ExchangePopup::turnToSheet() {
    turnPage();
    for (const VornImage& picture : sheet) add(makeImage(picture));
}

// A text that is aligned to the left begins at its place.
Label* ExchangePopup::addText(const VornText& record, Align align) {
    Label* label = makeText(record, align);
    if (align == Align::Left) label->setAnchor({0, 0.5f});
    add(label);
    return label;
}

Label* ExchangePopup::addText(const VornText& record, const std::string& text, Align align) {
    Label* label = addText(record, align);
    label->setText(text);
    return label;
}

void ExchangePopup::addWhiteCover() { add(makeImage(whiteCover)); }

void ExchangePopup::addPayment(std::string_view currencyKey, int step, int owned,
                               std::function<void(int amount)> paying) {
    addText(payCaption, Align::Left);
    addText(currency, localized(currencyKey), Align::Left);
    FittedLabel* left = addFitted(*page_, rest);

    auto* stepper = Stepper::create(step, owned);
    stepper->setPosition(stepperAt);
    // Held by the stepper itself, which it therefore captures as a plain pointer. The number owned
    // is copied when the row is built: of 250 with 200 chosen, 50 are shown as left, whatever the
    // store says later.
    stepper->changed = [=, paying = std::move(paying)] {
        left->setText(localized("lostTicket", std::int64_t{owned} - stepper->value()));
        paying(stepper->value());
    };
    // The stepper set its first value inside create, before anyone listened. Without this call the
    // label and the caller would know no amount until a button is pressed.
    stepper->changed();
    add(stepper);
}

void ExchangePopup::addOKAndBack(std::function<void()> ok, std::string_view backKey,
                                 std::function<void()> back) {
    addBar(okBar, "OK", leftBar, std::move(ok));
    addBar(backBar, backKey, rightBar, std::move(back));
}

void ExchangePopup::finish(const std::function<bool()>& send) {
    needServer(EGTEnterGameType::none, "", [&] {
        // Closing comes last because the caller's send reads members of this popup.
        if (!send()) TipLayer::showNotice(localized("The same exchange is under way"));
        close();
    });
}

void ExchangePopup::addBar(std::string_view picture, std::string_view captionKey, float x,
                           std::function<void()> action) {
    MenuItem* bar = makeCaptionButton({picture, {x, barRow}}, captionKey, [=, this](auto*) {
        // Noted before the action runs, as the action may build the next page at once, and its
        // bars look at this value.
        pressedBar_ = x;
        action();
    });
    // Bars keep their places from page to page, so the place tells them apart: after a press at
    // 180 the next OK, also at 180, rests. The initial 0 matches neither 180 nor 460.
    if (x == pressedBar_) bar->rest();  // he has just pressed the one before it, on another page
    add(Menu::create({bar}));
}
