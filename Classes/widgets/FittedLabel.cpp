#include "FittedLabel.h"

using namespace engine;

namespace {
constexpr auto font = "Arial Bold";
constexpr float smallest = 12;
}  // namespace

FittedLabel* FittedLabel::create(std::string_view text, float fontSize, Size box, Align align) {
    return make<FittedLabel>(text, fontSize, box, align);
}

bool FittedLabel::init(std::string_view text, float fontSize, Size box, Align align) {
    if (!Label::init("", font, fontSize, box, align, VAlign::Center)) return false;
    fontSize_ = fontSize;
    box_ = box;
    align_ = align;
    setText(text);
    return true;
}

void FittedLabel::setText(std::string_view text) {
    Label::setText(text);
    // Free in its height, the label tells how much room the wrapped text takes.
    setBox({box_.width, 0}, align_);
    float size = fontSize_;
    setFont(font, size);
    while (contentSize().height > box_.height && size > smallest) setFont(font, --size);
    setBox(box_, align_, VAlign::Center);
}
