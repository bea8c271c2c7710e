/*
 * Fits a text into its box in two passes: first it is cut until it fits at the smallest size, then
 * the size steps down from the wanted one until the result fits. The label's height is freed for
 * measuring and fixed again at the end.
 */
#include "FittedLabel.h"

#include <algorithm>
#include <limits>

#include "Format.h"

using namespace engine;

FittedLabel* FittedLabel::create(std::string_view text, float fontSize, Size box, Align align,
                                 std::string_view font) {
    return make<FittedLabel>(text, fontSize, box, align, font);
}

bool FittedLabel::init(std::string_view text, float fontSize, Size box, Align align, std::string_view font) {
    // Starts empty, since setText reads the fields set below.
    if (!Label::init("", font, fontSize, box, align, VAlign::Center)) return false;
    font_ = font;
    fontSize_ = fontSize;
    box_ = box;
    align_ = align;
    setText(text);
    return true;
}

void FittedLabel::setText(std::string_view text) {
    constexpr float smallest = 12;
    // A box without a height neither cuts nor shrinks the text.
    const float height = box_.height > 0 ? box_.height : std::numeric_limits<float>::max();
    const std::string whole(text);
    Label::setText(whole);
    // Free in its height, the label tells how much room the wrapped text takes.
    setBox({box_.width, 0}, align_);

    setFont(font_, smallest);
    const float room = std::max(height, 2 * smallest);  // one line always stays
    for (float share = 1; contentSize().height > room;) {
        // A height of 100 with room for 40 keeps 0.4 of the bytes. The limit of 0.9 makes every
        // pass cut noticeably, and cutting from the whole text keeps the dots from piling up.
        share *= std::min(0.9f, room / contentSize().height);
        Label::setText(cutToBytes(whole, static_cast<std::size_t>(static_cast<float>(whole.size()) * share)) +
                       "…");
    }

    float size = fontSize_;
    setFont(font_, size);
    while (contentSize().height > height && size > smallest) setFont(font_, --size);
    setBox(box_, align_, VAlign::Center);
}
