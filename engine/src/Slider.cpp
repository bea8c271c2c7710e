/*
 * Turns a finger's place along the track into a value and shows it by the progress bar and the
 * place of the thumb. Touches go through valueAt() to setValue(), which holds the value within the
 * limits, lays out the parts and then calls valueChanged. The limits lie within the range, and the
 * range alone sets the scale.
 */
#include <algorithm>

#include "engine/Controls.h"

namespace engine {

Slider* Slider::create(std::string_view track, std::string_view progress, std::string_view thumb) {
    return make<Slider>(track, progress, thumb);
}

bool Slider::init(std::string_view track, std::string_view progress, std::string_view thumb) {
    if (!Layer::init()) return false;
    auto* ground = Sprite::create(track);
    progress_ = ProgressBar::create(progress);
    thumb_ = Sprite::create(thumb);

    // As high as its thumb, so that a finger finds it.
    const Size size{ground->contentSize().width,
                    std::max(ground->contentSize().height, thumb_->contentSize().height)};
    setContentSize(size);
    setAnchorUsed(true);
    setAnchor({0.5f, 0.5f});
    for (Node* part : {static_cast<Node*>(ground), static_cast<Node*>(progress_.get()), thumb_.get()}) {
        part->setPosition({size.width / 2, size.height / 2});
        addChild(part);
    }
    layout();
    return true;
}

void Slider::layout() {
    // With a range of 0 to 200 and a track 300 wide, 50 gives 25% and a thumb at 75. An empty
    // range would divide by zero, so it gives 0.
    const float share = most_ > least_ ? (value_ - least_) / (most_ - least_) : 0;
    progress_->setPercentage(100 * share);
    thumb_->setPosition({share * contentSize().width, thumb_->position().y});
}

void Slider::setRange(float least, float most) {
    least_ = least;
    most_ = std::max(least, most);
    // Opens the limits to the whole range, so narrower ones have to be set after this. Neither
    // method tells valueChanged when the value has to move.
    setLimits(least_, most_);
}

void Slider::setLimits(float least, float most) {
    lowest_ = std::clamp(least, least_, most_);
    highest_ = std::clamp(most, lowest_, most_);
    value_ = std::clamp(value_, lowest_, highest_);
    layout();
}

void Slider::setValue(float value) {
    value = std::clamp(value, lowest_, highest_);
    if (telling_ && value == value_) return;  // a handler that rounds the value ends here
    value_ = value;
    layout();
    // Copied, so the handler may replace valueChanged while it runs.
    const auto tell = valueChanged;
    const bool before = std::exchange(telling_, true);
    if (tell) tell(value_);
    telling_ = before;
}

void Slider::setTouchPriority(int priority) {
    priority_ = priority;
    if (isRunning()) registerTouch(this, priority, true);
}

void Slider::onEnter() {
    registerTouch(this, priority_, true);
    Layer::onEnter();
}

bool Slider::ccTouchBegan(const Touch& touch) {
    const float reach = thumb_->contentSize().width / 2;  // the thumb stands out at the ends
    const Size size = contentSize();
    // A thumb 40 wide on a track of 200 can be touched from -20 to 220; valueAt() brings what lies
    // outside the track back to its ends.
    const Rect area{{-reach, 0}, {size.width + 2 * reach, size.height}};
    if (!isShownAt(touch.location) || !area.contains(toNode(touch.location))) return false;
    ccTouchMoved(touch);
    return true;
}

void Slider::ccTouchMoved(const Touch& touch) { setValue(valueAt(touch.location)); }

float Slider::valueAt(Point world) const {
    const float share = std::clamp(toNode(world).x / contentSize().width, 0.0f, 1.0f);
    return least_ + share * (most_ - least_);
}

}  // namespace engine
