/*
 * Offers a button that opens a panel with an upright slider, and bets the amount chosen there. The
 * main button and the one on the panel share OnBetChips, which decides by the title and by whether
 * the panel is visible. Amounts flow one way: a finger or a new span changes the slider, whose
 * callback rewrites the amount line and the title. The current amount is read back from the
 * slider, so no second copy can disagree with it.
 */
#include "CBetChips.h"

#include "CLanguageManager.h"
#include "Layout.h"
#include "addFitted.h"

using namespace engine;

namespace {

constexpr VornButton betButton{
    "bn_GamePlay_OperationTexas_s01.png", "", "bn_GamePlay_OperationTexas_s03.png", {}, 1.25f};
constexpr VornText betTitle{"", white, "Arial Bold", 28, {130, 42}, {0, 3}};

// The panel stands on the button; these places are on the panel.
constexpr VornImage ground{"img_GamePlay_BetChipsBackground.png", {0, 262}};
constexpr Point sliderAt{90, 176};
constexpr VornText amountLine{"", white, "Arial Bold", 28, {150, 42}, {90, 348}};
constexpr VornButton topButton{"bn_GamePlay_BetChipsTop_s01.png", "", "", {90, 402}, 0.9f};

}  // namespace

CBetChips* CBetChips::create(std::int64_t minimum, std::int64_t maximum, std::uint32_t step) {
    return make<CBetChips>(minimum, maximum, step);
}

bool CBetChips::init(std::int64_t minimum, std::int64_t maximum, std::uint32_t step) {
    button_ = makeButton(betButton, [this](auto*) { OnBetChips(); });
    addChild(Menu::create({button_}));
    title_ = addFitted(*this, betTitle);
    addPanel();
    OnlyBetChipsBtnShow(true);
    // Comes after the title and the panel are made, because setting the amount calls back at once
    // and writes to both labels.
    takeSpan(minimum, maximum, step);
    return true;
}

void CBetChips::addPanel() {
    addChild(panel_ = makeImage(ground));
    slider_ = AmountSlider::create("img_BetChips_slider");
    // A quarter turn stands the slider upright.
    slider_->setRotation(-90);
    slider_->setPosition(sliderAt);
    slider_->changed = [this](std::int64_t amount) { UpdataCurrScore(amount); };
    panel_->addChild(slider_);
    amount_ = addFitted(*panel_, amountLine);
    top_ = makeButton(topButton, [this](auto*) { OnBetChips(); });
    panel_->addChild(Menu::create({top_}));
}

void CBetChips::SetScore(std::int64_t minimum, std::int64_t maximum, std::uint32_t step) {
    if (maximum < minimum) return;
    // Subtracted as unsigned numbers, since the distance between far ends may not fit a signed
    // one.
    const bool isNarrow = static_cast<std::uint64_t>(maximum) - static_cast<std::uint64_t>(minimum) < step_;
    takeSpan(minimum, maximum, isNarrow ? 0 : step);
}

void CBetChips::takeSpan(std::int64_t minimum, std::int64_t maximum, std::uint32_t step) {
    minimum_ = minimum;
    maximum_ = maximum;
    step_ = step;
    // A maximum of zero or less narrows the slider to the minimum: 50 and 0 give a span from 50 to
    // 50, while getMaxScore still returns 0.
    slider_->setSpan(minimum, maximum > 0 ? maximum : minimum, step);
    slider_->setAmount(minimum);
}

void CBetChips::UpdataCurrScore(std::int64_t amount) {
    amount_->setText(std::to_string(amount));
    SetBtnTitleString(format(localized("Add $%s"), amount));
}

void CBetChips::SetBtnTitleString(std::string_view text) { title_->setText(text); }

void CBetChips::OnBetChips() {
    // The title itself is the state of going all in. A move of the slider or an accepted SetScore
    // writes another title and so ends it.
    if (title_->text() == localized("showhand")) {
        if (delegate) delegate->onBetChipsBet(showHand_);
    } else if (panel_->isVisible()) {
        OnlyBetChipsBtnShow(true);
        if (delegate) delegate->onBetChipsBet(getCurrScore());
    } else {
        OnlyBetChipsBtnShow(false);
        // Starts at share 0, which still rounds up to a step: a minimum of 30 with a step of 20
        // opens at 40, if the maximum allows it.
        ResetCurrScore();
    }
}

void CBetChips::Enabled(bool enabled) {
    // The panel has to go too, as its own button would otherwise still place a bet.
    if (!enabled) OnlyBetChipsBtnShow(true);
    button_->setEnabled(enabled);
}

// The point must be in the same space as the panel's box. The height of the top button is taken
// off, so that a touch up there doesn't count as the slider's.
bool CBetChips::isInSlider(Point point) const {
    Rect area = panel_->box();
    area.size.height -= top_->box().size.height;
    return area.contains(point);
}

void CBetChips::OnClose() {
    if (delegate) delegate->onBetChipsClosed();
    // Done last, since leaving the parent may free this node.
    removeFromParent();
}
