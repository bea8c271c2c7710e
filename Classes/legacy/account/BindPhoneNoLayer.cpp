/*
 * Builds a form with one input for a number and tells the delegate how it ended. The button
 * handlers close first and then report, so the close is heard before the choice.
 */
#include "BindPhoneNoLayer.h"

using namespace engine;

namespace {

constexpr VornText explanation{"BindPhoneNoInfo", white, "Arial", 28, {460, 108}, {532, 450}};
constexpr VornImage field{"img_SendChips_Input.png", {532, 330}, 0.92f};
constexpr VornEdit numberBox{black, "PhoneNo", "img_Empty10X10.png", {420, 50}, {532, 330}};
constexpr int longestNumber = 12;

}  // namespace

BindPhoneNoLayer* BindPhoneNoLayer::create() { return make<BindPhoneNoLayer>(); }

bool BindPhoneNoLayer::init() {
    if (!OkCancelForm::init("BindPhoneNoTitle", beforePopups)) return false;
    addText(explanation);
    addImage(field);
    number_ = addEdit(numberBox, longestNumber);
    number_->setMode(EditBox::Mode::Number);
    return true;
}

void BindPhoneNoLayer::close() {
    // The delegate is told before the base class does its own closing.
    if (delegate) delegate->onBindPhoneNoLayerDidClose();
    OkCancelForm::close();
}

void BindPhoneNoLayer::onOK() {
    closeLayer();
    // Nothing checks the text here, so the delegate must judge it.
    if (delegate) delegate->onBindPhoneNoLayerDidOK(number_->text());
}

void BindPhoneNoLayer::onCancel() {
    closeLayer();
    if (delegate) delegate->onBindPhoneNoLayerDidCancel();
}
