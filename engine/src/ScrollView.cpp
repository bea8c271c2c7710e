/*
 * Clips a container to the view and moves it by its position, which is the scroll offset. One
 * timer serves three states in move(): under a finger it measures speed, on an animated way it
 * follows a curve, and otherwise it lets the swing run out. A touch starts that timer, and its end
 * either stops it or leaves it to glide. Offsets change through moveTo(), which tells the
 * delegate; as that may send the container elsewhere at once, state is settled before the call.
 */
#include "engine/ScrollView.h"

#include <algorithm>
#include <cmath>
#include <optional>

#include "engine/Canvas.h"

namespace engine {
namespace {

constexpr float tapReach = 10;        // a finger that stays within this is tapping
constexpr float usualSeconds = 0.3f;  // of an animated change
constexpr float friction = 3;         // how fast a swing dies out, for each second
constexpr float elasticity = 12;      // how fast the container comes back from beyond its end
constexpr float slowest = 15;         // design units a second; below this a swing is over
constexpr float fastest = 6000;

constexpr std::string_view moving = "scroll";

}  // namespace

struct ScrollView::State {
    Ref<Node> container;
    Weak<ScrollViewDelegate> delegate;
    Direction direction = Direction::Both;
    bool bouncing = true, enabled = true;
    int priority = -128;
    bool swallow = true;

    // Under the finger
    bool touched = false, dragging = false;
    Point grabbed;  // the offset when the finger came down, or began to drag
    Point start;    // the finger then
    Point before;   // the offset one frame ago: the swing's speed comes from it

    // On its own
    Point speed;
    struct Way {
        Point from, to;
        float seconds, passed;
    };
    std::optional<Way> way;
};

ScrollView::ScrollView() : state_(std::make_unique<State>()) {}
ScrollView::~ScrollView() = default;

ScrollView* ScrollView::create(Size view, Node* container) { return make<ScrollView>(view, container); }

bool ScrollView::init(Size view, Node* container) {
    if (!Layer::init()) return false;
    setContentSize(view);
    setContainer(container ? container : Node::create());
    return true;
}

void ScrollView::setDelegate(ScrollViewDelegate* delegate) { state_->delegate = delegate; }
void ScrollView::setDirection(Direction direction) { state_->direction = direction; }
ScrollView::Direction ScrollView::direction() const { return state_->direction; }
void ScrollView::setBouncing(bool bounce) { state_->bouncing = bounce; }
bool ScrollView::isDragging() const { return state_->dragging; }
// The timer also runs under a finger, to measure its speed, and that is no movement of its own.
bool ScrollView::isMoving() const { return isScheduled(moving) && !state_->touched; }

void ScrollView::setScrollEnabled(bool enabled) {
    state_->enabled = enabled;
    if (!enabled) stop();
}

void ScrollView::setTouchPriority(int priority, bool swallow) {
    state_->priority = priority;
    state_->swallow = swallow;
    if (isRunning()) registerTouch(this, priority, swallow);
}

// ---- The container and where it stands

Size ScrollView::viewSize() const { return contentSize(); }

void ScrollView::setViewSize(Size size) {
    setContentSize(size);
    scrolled();
}

Node* ScrollView::container() const { return state_->container; }

void ScrollView::setContainer(Node* container) {
    if (!container || container == state_->container) return;
    removeChild(state_->container);
    state_->container = container;
    container->setAnchorUsed(false);
    addChild(container);
}

void ScrollView::setScrollSize(Size size) { container()->setContentSize(size); }

Point ScrollView::contentOffset() const { return container()->position(); }

// The lowest offset. In a view 400 high, contents of 1000 go from -600, where their upper end
// shows, to 0. Contents of 300 give 100 both here and in maxOffset(), so they stay at the upper
// edge; across, contents that are too small stay at 0.
Point ScrollView::minOffset() const {
    const Size view = viewSize(), all = container()->box().size;
    return {std::min(0.0f, view.width - all.width), view.height - all.height};
}

Point ScrollView::maxOffset() const { return {0, std::max(0.0f, minOffset().y)}; }

// The nearest offset within the ends, but only along the direction of scrolling: a vertical view
// leaves x as it is, even outside its range.
Point ScrollView::held(Point offset) const {
    const Point least = minOffset(), most = maxOffset();
    const Point inside{std::clamp(offset.x, least.x, most.x), std::clamp(offset.y, least.y, most.y)};
    return offset + along(inside - offset);
}

Point ScrollView::along(Point way) const {
    if (state_->direction == Direction::Horizontal) return {way.x, 0};
    if (state_->direction == Direction::Vertical) return {0, way.y};
    return way;
}

void ScrollView::moveTo(Point offset) {
    if (offset == contentOffset()) return;
    container()->setPosition(offset);
    scrolled();
    if (auto* delegate = state_->delegate.get()) delegate->scrollViewDidScroll(this);
}

// Moves the container without disturbing what goes on: a drag or an animation continues from the
// shifted place, and since the last frame's offset shifts too, the jump doesn't count as speed.
void ScrollView::shiftTo(Point offset) {
    const Point shift = offset - contentOffset();
    for (Point* place : {&state_->grabbed, &state_->before}) *place = *place + shift;
    if (auto& way = state_->way) way = {way->from + shift, way->to + shift, way->seconds, way->passed};
    moveTo(offset);
}

void ScrollView::setContentOffset(Point offset, bool animated) {
    setContentOffset(offset, animated ? usualSeconds : 0);
}

// The offset isn't held within the ends here. A swing or animation under way is dropped first.
void ScrollView::setContentOffset(Point offset, float seconds) {
    stop();
    if (seconds <= 0) return moveTo(offset);
    state_->way = State::Way{contentOffset(), offset, seconds, 0};
    schedule(moving, 0, [this](float passed) { move(passed); });
}

// ---- Moving on its own

void ScrollView::stop() {
    unschedule(moving);
    state_->way.reset();
    state_->speed = {};
}

void ScrollView::move(float seconds) {
    if (state_->touched) {
        // A finger that rests before it lifts gives no swing.
        const Point now = contentOffset();
        const Point speed = seconds > 0 ? (now - state_->before) * (1 / seconds) : Point{};
        // Smoothed over frames: once the finger rests, 1000 falls to 300, 90 and 27 in three
        // frames.
        state_->speed = state_->speed * 0.3f + speed * 0.7f;
        state_->before = now;
    } else if (state_->way) {
        auto& way = *state_->way;
        way.passed = std::min(way.passed + seconds, way.seconds);
        const float left = 1 - way.passed / way.seconds;
        // Fast at first, then slowing: at half the time only an eighth of the way is left.
        const Point place = left > 0 ? way.to + (way.from - way.to) * (left * left * left) : way.to;
        // Before moveTo(), since the delegate may start a new way there that stop() would wipe
        // out.
        if (left <= 0) stop();
        moveTo(place);
    } else if (!glide(seconds) && !state_->way) {  // the delegate may have sent it elsewhere
        stop();
    }
}

bool ScrollView::isAtRest() const {
    return state_->speed == Point{} && contentOffset() == held(contentOffset());
}

// One frame of the swing; false when it is over.
bool ScrollView::glide(float seconds) {
    Point& speed = state_->speed;
    const auto glideAxis = [&](float place, float end, float& velocity) {
        place += velocity * seconds;
        const float beyond = place - end;
        // Exponentials keep the swing nearly the same at any frame rate. In a frame of 1/60 s
        // friction leaves 95% of the speed; beyond the end, with eight times the friction, 67%.
        velocity *= std::exp(-friction * (beyond != 0 ? 8 : 1) * seconds);
        if (std::fabs(velocity) < slowest) velocity = 0;
        if (beyond == 0) return place;
        // Inside again or nearly so: it stands exactly on its end.
        const float back = beyond * std::exp(-elasticity * seconds);
        // The pull back turns 100 units into about 82 in a frame of 1/60 s. Alone it would only
        // come near the end, while isAtRest() wants it exactly there, so the last half unit is
        // skipped.
        return std::fabs(back) < 0.5f && velocity == 0 ? end : end + back;
    };
    const Point now = contentOffset();
    const Point next = now + speed * seconds, end = held(next);
    Point place{glideAxis(now.x, end.x, speed.x), glideAxis(now.y, end.y, speed.y)};
    if (!state_->bouncing) place = held(place);
    moveTo(place);
    return !isAtRest();
}

// ---- Under the finger

bool ScrollView::isInside(Point world) const { return Rect{{}, viewSize()}.contains(toNode(world)); }

bool ScrollView::cutsAway(Point world) const { return !isInside(world); }

void ScrollView::onEnter() {
    state_->touched = state_->dragging = false;
    registerTouch(this, state_->priority, state_->swallow);
    Layer::onEnter();
}

bool ScrollView::ccTouchBegan(const Touch& touch) {
    if (state_->touched || !isShownAt(touch.location) || !isInside(touch.location)) return false;
    // Asked before stop(), which takes the timer away.
    const bool caught = isMoving();
    if (state_->enabled) {
        stop();
        schedule(moving, 0, [this](float seconds) { move(seconds); });
    }
    state_->touched = true;
    state_->dragging = caught;  // stopping a list is no tap on a row
    state_->start = toNode(touch.location);
    state_->grabbed = state_->before = contentOffset();
    return true;
}

void ScrollView::ccTouchMoved(const Touch& touch) {
    const Point finger = toNode(touch.location);
    Point way = along(finger - state_->start);
    if (!state_->dragging) {
        // Only movement in the scrolling direction counts, so a sideways finger doesn't drag a
        // vertical view.
        if (std::hypot(way.x, way.y) < tapReach) return;
        state_->dragging = true;
        state_->start = finger;  // without a jump
        return;
    }
    // Asked only after dragging is set: a disabled view still tells a drag from a tap.
    if (!state_->enabled) return;
    // Beyond its end the container follows half as far.
    const Point wanted = state_->grabbed + way, end = held(wanted);
    moveTo(state_->bouncing ? end + along(wanted - end) * 0.5f : end);
}

void ScrollView::ccTouchEnded(const Touch&) {
    state_->touched = false;
    Point& speed = state_->speed;
    speed = along({std::clamp(speed.x, -fastest, fastest), std::clamp(speed.y, -fastest, fastest)});
    // A tap, or a drag that leaves the container still and within its ends, stops the timer.
    // Otherwise the one started in ccTouchBegan() goes on, and move() now swings.
    if (!std::exchange(state_->dragging, false) || isAtRest()) stop();
}

// Named with its class, so that a derived class's own handling of an ended touch isn't run for a
// cancelled one.
void ScrollView::ccTouchCancelled(const Touch& touch) { ScrollView::ccTouchEnded(touch); }

void ScrollView::visit(Canvas& canvas) {
    canvas.pushClip(box());
    Layer::visit(canvas);
    canvas.popClip();
}

}  // namespace engine
