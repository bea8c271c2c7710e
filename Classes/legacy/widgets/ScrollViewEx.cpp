#include "ScrollViewEx.h"

#include <algorithm>
#include <cmath>

#include "engine/TableView.h"

using namespace engine;
using Direction = ScrollView::Direction;

namespace {

constexpr float usualSeconds = 0.15f;
constexpr std::string_view settling = "settle", zooming = "zoom";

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
    isPinched_ = false;
    return true;
}

template <std::derived_from<ScrollView> View>
void Snapping<View>::ccTouchMoved(const Touch& touch) {
    if (!isPinched_) View::ccTouchMoved(touch);
}

template <std::derived_from<ScrollView> View>
void Snapping<View>::ccTouchEnded(const Touch& touch) {
    const bool wasMoved = this->isDragging() || isPinched_;
    View::ccTouchEnded(touch);
    if (!wasMoved) return;
    this->schedule(settling, 0, [this](float) {
        if (this->isMoving() && this->contentOffset() == this->held(this->contentOffset())) return;
        this->unschedule(settling);
        relocateContainer(true);
    });
}

template <std::derived_from<ScrollView> View>
void Snapping<View>::relocateContainer(bool animated) {
    const Point now = this->contentOffset(), inside = this->held(now);
    now == inside ? nearestCell2Center(animated) : setContentOffset(inside, animated);
}

// Where a cell rests in the middle is within the bounds, though the content may not fill the view there.
template <std::derived_from<ScrollView> View>
Point Snapping<View>::held(Point offset) const {
    Point inside = View::held(offset);
    const Size view = this->viewSize();
    if (this->direction() == Direction::Horizontal && cell_.width > 0) {
        const float first = offsetOfFirstCell();
        const float last = view.width - first - this->container()->box().size.width;
        inside.x = std::clamp(offset.x, std::min(last, first), first);
    } else if (this->direction() == Direction::Vertical) {
        const float resting = snapped(inside.y, view.height, cell().height);
        inside.y = std::clamp(offset.y, std::min(inside.y, resting), std::max(inside.y, resting));
    }
    return inside;
}

template <std::derived_from<ScrollView> View>
void Snapping<View>::nearestCell2Center(bool animated) {
    Point offset = this->contentOffset();
    const Size view = this->viewSize();
    if (this->direction() == Direction::Horizontal) offset.x = snapped(offset.x, view.width, cell().width);
    if (this->direction() == Direction::Vertical) offset.y = snapped(offset.y, view.height, cell().height);
    setContentOffset(offset, animated);
}

template <std::derived_from<ScrollView> View>
float Snapping<View>::offsetOfFirstCell() const {
    return (this->viewSize().width - static_cast<float>(blanks_ + 1) * cell().width) / 2;
}

template <std::derived_from<ScrollView> View>
Size Snapping<View>::cell() const {
    return {cell_.width * this->container()->scaleX(), cell_.height * this->container()->scaleY()};
}

template <std::derived_from<ScrollView> View>
void Snapping<View>::setContentOffset(Point offset, bool animated) {
    setContentOffsetInDuration(offset, animated ? usualSeconds : 0);
}

template <std::derived_from<ScrollView> View>
void Snapping<View>::setContentOffsetInDuration(Point offset, float seconds) {
    this->unschedule(settling);
    View::setContentOffset(offset, seconds);
    if (seconds > 0) this->scheduleOnce(settling, seconds, [this, offset] { onMoveEnd(offset); });
}

template <std::derived_from<ScrollView> View>
void Snapping<View>::onMoveEnd(Point offset) {
    if (delegate_) delegate_->onMoveEnd(offset);
}

template <std::derived_from<ScrollView> View>
bool Snapping<View>::isNodeVisible(const Node* node) const {
    return node->worldBox().overlaps(this->worldBox());
}

template <std::derived_from<ScrollView> View>
void Snapping<View>::setContentPaused(bool paused) {
    this->container()->setPaused(paused);
    for (const auto& child : this->container()->children()) child->setPaused(paused);
}

// ---- Zooming ---------------------------------------------------------------

template <std::derived_from<ScrollView> View>
void Snapping<View>::setZoomLimits(float least, float most) {
    if (least <= 0 || most < least) return;
    leastZoom_ = least;
    mostZoom_ = most;
}

template <std::derived_from<ScrollView> View>
void Snapping<View>::setZoomScale(float scale, bool animated) {
    setZoomScaleInDuration(scale, animated ? usualSeconds : 0);
}

template <std::derived_from<ScrollView> View>
void Snapping<View>::setZoomScaleInDuration(float scale, float seconds) {
    this->unschedule(zooming);
    const Point middle = Rect{{}, this->viewSize()}.center();
    if (seconds <= 0) return zoomTo(scale, middle);
    this->schedule(zooming, 0, [=, this, from = getZoomScale(), passed = 0.0f](float frame) mutable {
        passed = std::min(passed + frame, seconds);
        if (passed == seconds) this->unschedule(zooming);
        zoomTo(std::lerp(from, scale, passed / seconds), middle);
    });
}

template <std::derived_from<ScrollView> View>
void Snapping<View>::pinched(Point middle, float growth) {
    // A finger that is dragging goes on, whatever comes beside it.
    if (!isPinched_ && (this->isDragging() || !this->isInside(middle))) return;
    isPinched_ = true;
    this->unschedule(zooming);
    zoomTo(getZoomScale() * growth, this->toNode(middle));
}

template <std::derived_from<ScrollView> View>
void Snapping<View>::zoomTo(float scale, Point fixed) {
    const float before = getZoomScale();
    if (scale == before) return;
    this->container()->setAnchor({0, 0});
    this->container()->setScale(std::clamp(scale, leastZoom_, mostZoom_));
    if (delegate_) delegate_->scrollViewDidZoom(this);
    const Point next = fixed + (this->contentOffset() - fixed) * (getZoomScale() / before);
    // Across the direction no finger could bring it back.
    const Point least = this->minOffset();
    const Point inside{std::clamp(next.x, least.x, 0.0f), std::clamp(next.y, std::min(least.y, 0.0f), 0.0f)};
    setContentOffset(inside + this->along(next - inside));
}

template class Snapping<ScrollView>;
template class Snapping<TableView>;

ScrollViewEx* ScrollViewEx::create(Size view, Node* container) { return make<ScrollViewEx>(view, container); }

void ScrollViewEx::addContent(Node* child, int z, int tag) {
    child->setAnchorUsed(false);
    container()->addChild(child, z, tag);
}
