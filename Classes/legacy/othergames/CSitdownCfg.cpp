/*
 * Runs a dialog in which a slider and two step buttons choose how many chips to take. Finger and
 * buttons both go through the slider, whose callback calls SetTakeInScore to clamp the amount,
 * write it and enable the buttons. SetTakeInScore doesn't move the slider in return, so the two
 * can't call each other in a circle. OK hands the dialog itself to the callback, which can read
 * the amount and the seat from it.
 */
#include "CSitdownCfg.h"

#include <algorithm>

#include "Amount.h"
#include "CLanguageManager.h"
#include "CaptionButton.h"
#include "addFitted.h"
#include "addRibbon.h"

using namespace engine;

namespace {

// Places on the panel.
constexpr Point upperEdge{204, 380};
constexpr VornText minLine{"", white, "Arial Bold", 22, {280, 30}, {204, 294}};
constexpr VornText maxLine{"", white, "Arial Bold", 22, {280, 30}, {204, 262}};
constexpr VornText possessLine{"", white, "Arial Bold", 22, {280, 30}, {204, 228}};
constexpr VornText takeIn{"", white, "Arial Bold", 26, {180, 42}, {204, 176}};
constexpr Point sliderAt{204, 122}, cancelAt{132, 62}, okAt{276, 62};
constexpr VornButton addButton{"bn_SitdownCfg_Add_s01.png", "bn_SitdownCfg_Add_s02.png", "", {322, 174}};
constexpr VornButton lessenButton{
    "bn_SitdownCfg_Lessen_s01.png", "bn_SitdownCfg_Lessen_s02.png", "", {86, 174}};

constexpr int steps = 100;  // of the two buttons, from nothing to the most

}  // namespace

CSitdownCfg* CSitdownCfg::create(std::int64_t minScore, std::int64_t maxScore, std::int64_t possessScore,
                                 Callback callback) {
    return make<CSitdownCfg>(minScore, maxScore, possessScore, std::move(callback));
}

bool CSitdownCfg::init(std::int64_t minScore, std::int64_t maxScore, std::int64_t possessScore,
                       Callback callback) {
    if (!ModalLayer::init()) return false;
    callback_ = std::move(callback);
    auto* panel = makeImage({"img_SitdownCfg_bg.png", box().center()});
    addChild(panel);
    setPanel(panel);
    setClosesOutside(true);

    addRibbon(*panel, "SitdownCfg Title", upperEdge);
    minLabel_ = addFitted(*panel, minLine, Align::Left);
    maxLabel_ = addFitted(*panel, maxLine, Align::Left);
    possessLabel_ = addFitted(*panel, possessLine, Align::Left);
    takeInLabel_ = addFitted(*panel, takeIn);
    addButtons(*panel);

    slider_ = AmountSlider::create("img_SitdownCfg_Slider");
    slider_->setPosition(sliderAt);
    slider_->changed = [this](std::int64_t amount) { SetTakeInScore(amount); };
    panel->addChild(slider_);

    // The labels, the step buttons and the slider must exist by now, because SetScore writes to
    // all of them.
    SetScore(minScore, maxScore, possessScore);
    SetTakeInScore(minScore);
    return true;
}

void CSitdownCfg::addButtons(Node& panel) {
    auto* cancel =
        makeCaptionButton({"bn_SitdownCfg_Cancel_s01.png", cancelAt}, "Cancel", [this](auto*) { close(); });
    auto* ok = makeCaptionButton({"bn_SitdownCfg_OK_s01.png", okAt}, "OK", [this](auto*) { onOK(); });
    add_ = makeButton(addButton, [this](auto*) { step(+1); });
    lessen_ = makeButton(lessenButton, [this](auto*) { step(-1); });
    for (const auto& button : {add_, lessen_}) button->takeQuickTaps();
    panel.addChild(Menu::create({cancel, ok, add_, lessen_}));
}

// Entering puts the choice at the top again, so an amount set before the dialog is shown doesn't
// last.
void CSitdownCfg::onEnter() {
    ModalLayer::onEnter();
    slider_->slideTo(1);
    // With a minimum of 1000, a maximum of 5000 and 600 owned, the slider can give nothing but
    // 1000; this line makes the amount 600, which IsLawfulTakeInScore then refuses.
    takeIn_ = upperLimit();  // below the minimum for a player who can't afford the seat
}

void CSitdownCfg::SetScore(std::int64_t minScore, std::int64_t maxScore, std::int64_t possessScore) {
    min_ = minScore;
    max_ = maxScore;
    possess_ = possessScore;
    minLabel_->setText(localized("SitdownCfg MinScore") + std::to_string(min_));
    maxLabel_->setText(localized("SitdownCfg MaxScore") + std::to_string(max_));
    possessLabel_->setText(localized("SitdownCfg PossessScore") + std::to_string(possess_));
    // Changes the slider's ends but not its amount, so the callback doesn't run and the chosen
    // amount stays.
    slider_->setSpan(min_, upperLimit());
    enableSteps();
}

// The player may take up to the maximum but can't take more than he has: 5000 allowed and 3200
// owned give 3200.
std::int64_t CSitdownCfg::upperLimit() const { return std::min(max_, possess_); }

// Nested this way, crossed limits still have a result, where std::clamp would be undefined: a
// score of 400 between 500 and 300 becomes 300, then 500. What the player owns isn't looked at
// here; the slider's span sees to that.
std::int64_t CSitdownCfg::ClampTakeInScore(std::int64_t score) const {
    return std::max(min_, std::min(score, max_));
}

void CSitdownCfg::SetTakeInScore(std::int64_t score) {
    takeIn_ = ClampTakeInScore(score);
    takeInLabel_->setText(std::to_string(takeIn_));
    enableSteps();
}

// Has to run after a change of the amount or of the limits, as both decide whether a step is left
// in either direction.
void CSitdownCfg::enableSteps() {
    add_->setEnabled(takeIn_ < upperLimit());
    lessen_->setEnabled(takeIn_ > min_);
}

void CSitdownCfg::step(int direction) {
    std::int64_t wanted = takeIn_;
    // One step is a hundredth of the upper limit, rounded up so that a small limit still moves:
    // 5000 gives 50, 5050 gives 51 and 30 gives 1.
    increase(wanted, direction * (upperLimit() / steps + (upperLimit() % steps > 0)));
    // The slider cuts off what goes past its ends: from 4980 a step of 50 stops at 5000.
    slider_->setAmount(wanted);
}

void CSitdownCfg::onOK() {
    // Runs before closing, while the dialog passed to it is still there to be read.
    if (callback_) callback_(this);
    close();
}
