#include "ScrollViewEx.h"

#include <cmath>

#include "engine/TableView.h"

using namespace engine;
using Direction = ScrollView::Direction;

namespace {

constexpr float snapSeconds = 0.15f;
constexpr std::string_view settling = "settle";

// Along one axis: the offset at which the cell under the view's middle stands exactly there.
float snapped(float offset, float view, float cell) {
    if (cell <= 0) return offset;
    return view / 2 - (std::floor((view / 2 - offset) / cell) + 0.5f) * cell;
}

}  // namespace

template <std::derived_from<ScrollView> View>
void Snapping<View>::onEnter() {
    this->setTouchPriority(0, false);
    View::onEnter();
}

template <std::derived_from<ScrollView> View>
bool Snapping<View>::ccTouchBegan(const Touch& touch) {
    if (!View::ccTouchBegan(touch)) return false;
    this->unschedule(settling);
    return true;
}

template <std::derived_from<ScrollView> View>
void Snapping<View>::ccTouchEnded(const Touch& touch) {
    const bool wasDragged = this->isDragging();
    View::ccTouchEnded(touch);
    if (!wasDragged) return;
    this->schedule(settling, 0, [this](float) {
        if (this->isMoving() && this->contentOffset() == this->held(this->contentOffset())) return;
        this->unschedule(settling);
        relocateContainer(true);
    });
}

template <std::derived_from<ScrollView> View>
void Snapping<View>::relocateContainer(bool animated) {
    const Point now = this->contentOffset(), inside = this->held(now);
    if (now == inside) return nearestCell2Center(animated);
    if (this->direction() != Direction::Horizontal || cell_.width <= 0) return snapTo(inside, animated);
    const float last = this->viewSize().width - offsetOfFirstCell() - this->container()->box().size.width;
    snapTo({now.x >= 0 ? offsetOfFirstCell() : last, now.y}, animated);
}

template <std::derived_from<ScrollView> View>
void Snapping<View>::nearestCell2Center(bool animated) {
    Point offset = this->contentOffset();
    const Size view = this->viewSize();
    if (this->direction() == Direction::Horizontal) offset.x = snapped(offset.x, view.width, cell_.width);
    if (this->direction() == Direction::Vertical) offset.y = snapped(offset.y, view.height, cell_.height);
    snapTo(offset, animated);
}

template <std::derived_from<ScrollView> View>
float Snapping<View>::offsetOfFirstCell() const {
    return (this->viewSize().width - static_cast<float>(blanks_ + 1) * cell_.width) / 2;
}

template <std::derived_from<ScrollView> View>
void Snapping<View>::snapTo(Point offset, bool animated) {
    this->setContentOffset(offset, animated ? snapSeconds : 0.0f);
    if (animated) this->scheduleOnce(settling, snapSeconds, [this, offset] { onMoveEnd(offset); });
}

template <std::derived_from<ScrollView> View>
void Snapping<View>::onMoveEnd(Point offset) {
    if (delegate_) delegate_->onMoveEnd(offset);
}

template <std::derived_from<ScrollView> View>
bool Snapping<View>::isNodeVisible(const Node* node) const {
    return node->box().overlaps({this->contentOffset() * -1, this->viewSize()});
}

template <std::derived_from<ScrollView> View>
void Snapping<View>::setContentPaused(bool paused) {
    this->container()->setPaused(paused);
    for (const auto& child : this->container()->children()) child->setPaused(paused);
}

template class Snapping<ScrollView>;
template class Snapping<TableView>;

ScrollViewEx* ScrollViewEx::create(Size view, Node* container) { return make<ScrollViewEx>(view, container); }

void ScrollViewEx::addContent(Node* child, int z, int tag) {
    child->setAnchorUsed(false);
    container()->addChild(child, z, tag);
}
