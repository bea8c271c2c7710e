/*
 * Keeps a number that moves by whole steps and shows it between two buttons. Every change goes
 * through setValue, which sets the text, switches the buttons and then tells the listener, if
 * there is one.
 */
#include "Stepper.h"

#include "CLanguageManager.h"
#include "Layout.h"
#include "addFitted.h"

using namespace engine;

namespace {

constexpr VornImage bar{"quendal/backpack_yiyuanNumberBar.png", {0, 0}};
constexpr VornText valueLine{"", black, "Arial Bold", 30, {72, 44}};
constexpr VornButton minusButton{
    "quendal/backpack_yiyuanSub_s01.png", "", "quendal/backpack_yiyuanSub_s03.png", {-68, -2}};
constexpr VornButton plusButton{
    "quendal/backpack_yiyuanAdd_s01.png", "", "quendal/backpack_yiyuanAdd_s03.png", {68, -2}};

}  // namespace

Stepper* Stepper::create(int step, int most) { return make<Stepper>(step, most); }

bool Stepper::init(int step, int most) {
    step_ = step;
    most_ = most;
    addChild(makeImage(bar));
    number_ = addFitted(*this, valueLine);
    minus_ = makeButton(minusButton, [this](auto*) { setValue(value_ - step_); });
    plus_ = makeButton(plusButton, [this](auto*) { setValue(value_ + step_); });
    for (MenuItem* button : {minus_.get(), plus_.get()}) button->takeQuickTaps();
    addChild(Menu::create({minus_, plus_}));
    setValue(step);
    return true;
}

void Stepper::setValue(int value) {
    value_ = value;
    number_->setText(localized("chooseNumber", value));
    // Off at the first step, so that the number cannot fall to 0.
    minus_->setEnabled(value > step_);
    // Asks whether a whole further step fits: with 250 and steps of 100 it is on at 100, where 150
    // remain, and off at 200, where 50 do.
    plus_->setEnabled(most_ > value && most_ - value >= step_);
    if (changed) changed();
}
