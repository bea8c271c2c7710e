/*
 * Keeps a tree of nodes: a parent holds its children by Ref, while they only point back to it.
 * Drawing goes down the tree and multiplies transforms on the way; questions about a place in the
 * world go up through the parents. A child added to a running node gets onEnter and then
 * onEnterTransitionDidFinish; a removed one gets onExit if it runs, and then leave(), which ends
 * its timers, actions, observers and touches. Since such calls may change the tree, they walk a
 * copy of the children.
 */
#include "engine/Node.h"

#include <algorithm>
#include <cmath>
#include <numbers>
#include <tuple>

#include "Input.h"
#include "Schedule.h"
#include "engine/Canvas.h"
#include "engine/Notifications.h"

namespace engine {

struct Node::State {
    Point position, anchor;
    bool anchorUsed = true;
    Size size;
    Point scale{1, 1};
    float rotation = 0, turn = 0;
    bool flippedX = false, flippedY = false;
    Transform toParent;  // of all the above, when it is fresh
    bool fresh = false;

    bool visible = true;
    float opacity = 255;
    Color color;

    Node* parent = nullptr;
    std::vector<Ref<Node>> children;
    int z = 0, tag = -1;
    std::uint64_t added = 0;  // grows with every child added anywhere
    std::int64_t number = 0;

    bool running = false;
    bool paused = false;
    bool finished = false;  // onEnterTransitionDidFinish has come
    // Set while removeChild runs, so that a second removal asked for by onExit or removed()
    // returns at once.
    bool leaving = false;
    bool removed = false;
};

Node::Node() : state_(std::make_unique<State>()) {}

Node::~Node() {
    Schedule::shared().endAll(*this);
    // Children may be kept by others and outlive this node; their pointer back must not dangle.
    for (const auto& child : state_->children) child->state_->parent = nullptr;
}

Node* Node::create() { return new Node; }

// ---- Place and size

void Node::setPosition(Point position) {
    state_->position = position;
    // Every setter of something toParent() reads must clear this, or the old transform stays in
    // use.
    state_->fresh = false;
}

Point Node::position() const { return state_->position; }

void Node::setAnchor(Point anchor) {
    state_->anchor = anchor;
    state_->fresh = false;
}

Point Node::anchor() const { return state_->anchor; }

void Node::setAnchorUsed(bool used) {
    state_->anchorUsed = used;
    state_->fresh = false;
}

void Node::setContentSize(Size size) {
    state_->size = size;
    state_->fresh = false;
}

Size Node::contentSize() const { return state_->size; }

void Node::setScale(float scale) { setScale(scale, scale); }

void Node::setScale(float x, float y) {
    state_->scale = {x, y};
    state_->fresh = false;
}

float Node::scaleX() const { return state_->scale.x; }
float Node::scaleY() const { return state_->scale.y; }

void Node::setRotation(float degrees) {
    state_->rotation = degrees;
    state_->fresh = false;
}

float Node::rotation() const { return state_->rotation; }

void Node::setFlipped(bool x, bool y) {
    // Leaves the transform alone: visit() mirrors only the node's own drawing, neither its
    // children nor the places of touches.
    state_->flippedX = x;
    state_->flippedY = y;
}

void Node::setTurn(float degrees) {
    state_->turn = degrees;
    state_->fresh = false;
}

float Node::turn() const { return state_->turn; }

// ---- Looks

void Node::setVisible(bool visible) { state_->visible = visible; }
bool Node::isVisible() const { return state_->visible; }

bool Node::isShown() const {
    for (const Node* node = this; node; node = node->parent()) {
        if (!node->isVisible()) return false;
    }
    return true;
}

bool Node::isShownAt(Point world) const {
    for (const Node* node = this; node; node = node->parent()) {
        if (!node->isVisible() || node->cutsAway(world)) return false;
    }
    return true;
}

void Node::setOpacity(float opacity) { state_->opacity = std::clamp(opacity, 0.0f, 255.0f); }
float Node::opacity() const { return state_->opacity; }
void Node::setColor(Color color) { state_->color = color; }
Color Node::color() const { return state_->color; }

// ---- Family

// Children may come and go while they are visited.
template <class Visit>
void Node::eachChild(Visit visit) {
    // The copy keeps the visited alive. Those that have left by their turn are skipped, and those
    // that came meanwhile are not visited.
    const auto children = state_->children;
    for (const auto& child : children) {
        if (child->parent() == this) visit(*child);
    }
}

void Node::insert(Ref<Node> child) {
    const auto order = [](const Ref<Node>& node) { return std::tuple(node->state_->z, node->state_->added); };
    auto& children = state_->children;
    // Sorted by z, then by age. setZ leaves the age as it is, so a node sent to another z and back
    // returns to its old place among its siblings, not to the end.
    const auto place = std::ranges::upper_bound(children, order(child), {}, order);
    children.insert(place, std::move(child));
}

void Node::addChild(Node* child, int z, int tag) {
    if (!child || child == this) return;
    // removeFromParent may drop the last other reference.
    const Ref<Node> kept(child);
    if (tag != keep) child->setTag(tag);
    if (child->parent() == this) {
        if (z != keep) child->setZ(z);
        return;
    }
    child->removeFromParent();

    static std::uint64_t added = 0;
    State& state = *child->state_;
    if (z != keep) state.z = z;
    state.added = ++added;
    state.parent = this;
    state.removed = false;
    insert(kept);
    // Otherwise the child enters later, together with this node.
    if (!isRunning()) return;
    child->enter();
    child->finishEntering();
}

void Node::removeFromParent() {
    if (Node* family = parent()) family->removeChild(this);
}

void Node::removeChild(Node* child) {
    if (!child || child->parent() != this || child->state_->leaving) return;
    const Ref<Node> kept(child);
    child->state_->leaving = true;
    // onExit and leave() run while the parent is still set. The child is erased by value
    // afterwards, as they may have changed the list.
    if (child->isRunning()) child->onExit();
    child->leave();
    child->state_->leaving = false;
    child->state_->parent = nullptr;
    std::erase(state_->children, kept);
}

void Node::removeChildByTag(int tag) { removeChild(getChildByTag(tag)); }

void Node::removeAllChildren() {
    eachChild([this](Node& child) { removeChild(&child); });
}

Node* Node::getChildByTag(int tag) const {
    const auto found =
        std::ranges::find(state_->children, tag, [](const auto& child) { return child->tag(); });
    return found == state_->children.end() ? nullptr : found->get();
}

const std::vector<Ref<Node>>& Node::children() const { return state_->children; }
Node* Node::parent() const { return state_->parent; }

void Node::setZ(int z) {
    // Without a parent z is only noted, for insert() to use later.
    if (std::exchange(state_->z, z) == z || !parent()) return;
    const Ref<Node> kept(this);
    std::erase(parent()->state_->children, kept);
    parent()->insert(kept);
}

int Node::z() const { return state_->z; }
void Node::setTag(int tag) { state_->tag = tag; }
int Node::tag() const { return state_->tag; }
void Node::setNumber(std::int64_t number) { state_->number = number; }
std::int64_t Node::number() const { return state_->number; }

// ---- Spaces

Transform Node::toParent() const {
    State& state = *state_;
    if (state.fresh) return state.toParent;

    // Turned and scaled around the anchor, which also stands at the position
    // where it is used.
    const Point anchor{state.anchor.x * state.size.width, state.anchor.y * state.size.height};
    // Unused, the anchor is still the point to turn around, but the position is that of the
    // unturned, unscaled corner. With a width of 100, an anchor of 0.5 and a position of 10, the
    // middle stands at 10 when the anchor is used and at 60 when not.
    const Point place = state.anchorUsed ? state.position : state.position + anchor;
    const auto cosine = [](float degrees) {
        // Exact for quarter turns.
        const float within = std::fabs(std::remainder(degrees, 360.0f));
        // std::cos of a rounded pi / 2 isn't quite 0 and would leave quarter turns slightly askew.
        return within == 90 ? 0 : std::cos(within * std::numbers::pi_v<float> / 180);
    };
    const float cos = cosine(state.rotation), sin = cosine(state.rotation - 90);
    // A turn narrows the width as if the node swung round its upright axis: 60 degrees halve it,
    // 90 leave nothing. Its sign makes no difference.
    const float scaleX = state.scale.x * (state.turn == 0 ? 1 : std::fabs(cosine(state.turn)));
    Transform& to = state.toParent;
    to = {cos * scaleX, -sin * scaleX, sin * state.scale.y, cos * state.scale.y, 0, 0};
    // With x and y still 0, to() tells where turning and scaling take the anchor; the shift then
    // brings it to its place.
    const Point moved = place - to(anchor);
    to.x = moved.x;
    to.y = moved.y;
    state.fresh = true;
    return to;
}

namespace {

Transform worldOf(const Node& node) {
    Transform world = node.toParent();
    // The outermost transform ends up on the left and so is applied last.
    for (const Node* above = node.parent(); above; above = above->parent()) world = above->toParent() * world;
    return world;
}

}  // namespace

Point Node::toWorld(Point inNode) const { return worldOf(*this)(inNode); }
Point Node::toNode(Point inWorld) const { return worldOf(*this).inverse()(inWorld); }

Point Node::toNodeFromAnchor(Point inWorld) const {
    const auto& [anchor, size] = std::tie(state_->anchor, state_->size);
    return toNode(inWorld) - Point{anchor.x * size.width, anchor.y * size.height};
}

Rect Node::box() const { return toParent().around({{}, contentSize()}); }
Rect Node::worldBox() const { return worldOf(*this).around({{}, contentSize()}); }

// ---- Entering and leaving

void Node::enter() {
    // addChild may have let a child enter already while its siblings were entering.
    if (!isRunning()) onEnter();
}

void Node::onEnter() {
    // Set before the children enter, so that one added by them enters at once in addChild.
    state_->running = true;
    state_->removed = false;
    eachChild([](Node& child) { child.enter(); });
}

void Node::finishEntering() {
    // Runs once for each stay, since onExit clears the flag; a node that left while entering gets
    // none.
    if (isRunning() && !std::exchange(state_->finished, true)) onEnterTransitionDidFinish();
}

void Node::onEnterTransitionDidFinish() {
    eachChild([](Node& child) { child.finishEntering(); });
}

void Node::onExit() {
    // Cleared first, so that a child added during the exit doesn't enter.
    state_->running = state_->finished = false;
    eachChild([](Node& child) {
        if (child.isRunning()) child.onExit();
    });
}

bool Node::isRunning() const { return state_->running; }

// Ends all that the node and those below it have started.
void Node::leave() {
    // The flag keeps removed() to one call until the node is added or enters again. The walk at
    // the end reaches the whole subtree, whose nodes keep their parents.
    if (!std::exchange(state_->removed, true)) removed();
    Schedule::shared().endAll(*this);
    NotificationCenter::shared().removeObserver(this);
    input::endTouches(*this);
    input::endKey(*this);
    eachChild([](Node& child) { child.leave(); });
}

// ---- Timers and actions

void Node::schedule(std::string_view key, float interval, Tick tick) {
    Schedule::shared().repeat(*this, key, interval, std::move(tick));
}

void Node::scheduleOnce(std::string_view key, float delay, std::function<void()> run) {
    Schedule::shared().once(*this, key, delay, std::move(run));
}

void Node::unschedule(std::string_view key) { Schedule::shared().end(*this, key); }
bool Node::isScheduled(std::string_view key) const { return Schedule::shared().has(*this, key); }

Action* Node::runAction(Action* action) {
    if (action) Schedule::shared().run(*this, *action);
    return action;
}

void Node::stopAction(Action* action) {
    if (action) Schedule::shared().stop(*this, *action);
}

void Node::stopActionByTag(int tag) { Schedule::shared().stopByTag(*this, tag); }
void Node::stopAllActions() { Schedule::shared().stopActions(*this); }
void Node::setPaused(bool paused) { state_->paused = paused; }
bool Node::isPaused() const { return state_->paused; }
bool Node::isActing() const { return Schedule::shared().isActing(*this); }

// ---- Drawing

void Node::draw(Canvas&) {}

void Node::visit(Canvas& canvas) {
    if (!isVisible()) return;
    const Transform outer = canvas.transform();
    const Transform inner = outer * toParent();
    canvas.setTransform(inner);

    // Walked without a copy, unlike in eachChild, so drawing must not add, remove or reorder
    // children.
    const auto& children = state_->children;
    // Children with a negative z come first, below the node's own drawing, the others above it.
    // This works because the list is sorted by z.
    std::size_t next = 0;
    while (next < children.size() && children[next]->z() < 0) children[next++]->visit(canvas);

    if (state_->flippedX || state_->flippedY) {
        const Point far = {state_->flippedX ? state_->size.width : 0,
                           state_->flippedY ? state_->size.height : 0};
        // Mirrored within its own size: at a width of 100, x = 30 goes to 100 - 30 = 70. The
        // children drawn next get the unmirrored transform back.
        canvas.setTransform(inner * Transform{state_->flippedX ? -1.0f : 1.0f, 0, 0,
                                              state_->flippedY ? -1.0f : 1.0f, far.x, far.y});
    }
    draw(canvas);
    canvas.setTransform(inner);

    while (next < children.size()) children[next++]->visit(canvas);
    canvas.setTransform(outer);
}

ClipNode* ClipNode::create(Size size) { return make<ClipNode>(size); }

bool ClipNode::init(Size size) {
    setContentSize(size);
    return true;
}

bool ClipNode::cutsAway(Point world) const { return !Rect{{}, contentSize()}.contains(toNode(world)); }

void ClipNode::visit(Canvas& canvas) {
    // Must come before Node::visit changes the canvas's transform, since box() is in the parent's
    // space.
    canvas.pushClip(box());
    Node::visit(canvas);
    canvas.popClip();
}

}  // namespace engine
