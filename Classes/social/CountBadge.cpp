/*
 * Both setters go through show(), which keeps visibility, text and scale in step.
 */
#include "CountBadge.h"

#include <algorithm>

#include "Layout.h"

using namespace engine;

std::string shortCount(int count) { return count > 9 ? "9+" : std::to_string(count); }

CountBadge* CountBadge::create(Point place) { return make<CountBadge>(place); }

bool CountBadge::init(Point place) {
    if (!Sprite::init("img_MainMenu_MsgCountBg.png")) return false;
    setPosition(place);
    number_ =
        makeText({"", white, "Arial Bold", 18, {}, {contentSize().width / 2, contentSize().height / 2 + 1}});
    addChild(number_);
    // A new badge starts hidden, as show() hides it for 0 and for negative counts.
    setCount(0);
    return true;
}

void CountBadge::show(int count, const std::string& text) {
    constexpr float widest = 24;
    setVisible(count > 0);
    number_->setText(text);
    // A text 30 wide is scaled to 24 / 30 = 0.8; a narrower one keeps its size.
    number_->setScale(std::min(1.0f, widest / number_->contentSize().width));
}
