#include "engine/Touch.h"

#include <algorithm>
#include <iterator>
#include <limits>
#include <map>
#include <memory>
#include <vector>

#include "Clicks.h"
#include "Focus.h"
#include "Input.h"
#include "engine/Layer.h"

namespace engine {
namespace {

struct Listener {
    Weak<Node> node;
    TouchHandler* handler;
    int priority;
    bool swallows;
    bool registered = true;

    // Outside the running scene a handler waits.
    bool isThere() const { return registered && node && node->isRunning(); }
};
using Listeners = std::vector<std::shared_ptr<Listener>>;

// In the order in which they are asked. Whoever walks a list walks a copy,
// since any handler may register and unregister others.
Listeners listeners;
Listeners claimers;  // of the touch under way
Touch touch;
Clicks clicks;

template <class Test>
void endListeners(Test test) {
    std::erase_if(listeners, [&](const auto& listener) {
        if (!test(*listener)) return false;
        listener->registered = false;
        return true;
    });
}

// Nobody waits behind the cover of his own pop-up.
int priorityAmongAll(const Node& node, int priority) {
    for (const Node* above = node.parent(); above; above = above->parent()) {
        const auto* layer = dynamic_cast<const Layer*>(above);
        if (layer) priority = std::min(priority, layer->touchPriorityBelow());
    }
    return priority;
}

// The outermost pop-up around a node that lies inside of `outer`, if any.
const Node* popupAround(const Node* node, const Node* outer) {
    const Node* popup = nullptr;
    for (; node && node != outer; node = node->parent()) {
        const auto* layer = dynamic_cast<const Layer*>(node);
        if (layer && layer->touchPriorityBelow() != std::numeric_limits<int>::max()) popup = node;
    }
    return popup;
}

// The way from the scene to a node; what is drawn later compares greater.
std::vector<std::ptrdiff_t> wayTo(const Node* node) {
    std::vector<std::ptrdiff_t> way;
    for (; node->parent(); node = node->parent()) {
        const auto& siblings = node->parent()->children();
        way.insert(way.begin(), std::ranges::find(siblings, node, &Ref<Node>::get) - siblings.begin());
    }
    return way;
}

bool liesInFront(const Node* one, const Node* other) { return wayTo(one) > wayTo(other); }

// Whether a listener belongs to a pop-up that lies over a node of the plain screen.
bool covers(const Listener& listener, const Node& node) {
    const Node* popup = listener.isThere() ? popupAround(listener.node.get(), nullptr) : nullptr;
    return popup && !popupAround(&node, nullptr) && liesInFront(popup, &node);
}

// Before its equals; but a screen that comes up below an open pop-up doesn't get ahead of that.
Listeners::iterator placeFor(const Node& node, int priority) {
    const auto equals =
        std::ranges::equal_range(listeners, priority, {}, [](const auto& each) { return each->priority; });
    auto place = equals.end();
    while (place != equals.begin() && !covers(**std::prev(place), node)) --place;
    return place;
}

// By their priorities, but of two pop-ups the one in front comes first: the
// player can only mean what he sees. The same goes for two inside of a third.
Listeners inOrderOfAsking(Listeners all, const Node* outer = nullptr) {
    std::vector<std::size_t> slots;
    std::map<const Node*, Listeners, decltype(&liesInFront)> popups(liesInFront);
    for (std::size_t slot = 0; slot < all.size(); ++slot) {
        const Node* popup = all[slot]->isThere() ? popupAround(all[slot]->node.get(), outer) : nullptr;
        if (!popup) continue;
        slots.push_back(slot);
        popups[popup].push_back(all[slot]);
    }
    for (auto slot = slots.begin(); const auto& [popup, own] : popups) {
        for (const auto& listener : inOrderOfAsking(own, popup)) all[*slot++] = listener;
    }
    return all;
}

void tellClaimers(void (TouchHandler::*event)(const Touch&)) {
    for (const Touch now = touch; const auto& listener : Listeners(claimers)) {
        if (listener->isThere()) (listener->handler->*event)(now);
    }
}

void moveTo(Point place) { touch.previous = std::exchange(touch.location, place); }

bool liesOnNewLayer(const Node* node) {
    for (; node; node = node->parent()) {
        const auto* layer = dynamic_cast<const Layer*>(node);
        if (layer && layer->ignoresTouches()) return true;
    }
    return false;
}

void begin() {
    clicks.hear();
    endEditingElsewhere(touch.start);
    for (const Touch now = touch; const auto& listener : inOrderOfAsking(listeners)) {
        if (!listener->isThere()) continue;
        if (liesOnNewLayer(listener->node.get()) || listener->handler->isRestingAt(now.location)) break;
        if (!listener->handler->ccTouchBegan(now)) continue;
        clicks.claim(*listener->handler);
        claimers.push_back(listener);
        if (listener->swallows) break;
    }
}

void finish(void (TouchHandler::*event)(const Touch&)) {
    tellClaimers(event);
    claimers.clear();
}

}  // namespace

void registerTouch(TouchHandler* handler, int priority, bool swallow) {
    auto* node = dynamic_cast<Node*>(handler);
    if (!node) return;
    priority = priorityAmongAll(*node, priority);
    const auto known = std::ranges::find(listeners, handler, [](const auto& each) { return each->handler; });
    std::shared_ptr<Listener> listener;
    if (known != listeners.end()) {
        listener = *known;
        listeners.erase(known);
    } else {
        listener = std::make_shared<Listener>();
    }
    *listener = {node, handler, priority, swallow};
    listeners.insert(placeFor(*node, priority), std::move(listener));
}

void unregisterTouch(TouchHandler* handler) {
    endListeners([&](const Listener& listener) { return listener.handler == handler; });
}

bool clicksOnAndOn() { return clicks.isOneOfMany(); }
bool isMeant(Node& button) { return clicks.isMeant(button); }
bool isSlowSecondClick() { return clicks.isSlowSecond(); }
void takeNoSlowSecondClick() { clicks.takeNoSlowSecond(); }

namespace input {

void endTouches(const Node& node) {
    endListeners([&](const Listener& listener) { return !listener.node || listener.node == &node; });
}

void pinched(Point middle, float growth) {
    for (const auto& listener : Listeners(claimers)) {
        if (listener->isThere()) listener->handler->pinched(middle, growth);
    }
}

void touchBegan(Point place) {
    touchCancelled();
    touch = {place, place, place};
    clicks.press(place);
    if (!clicks.isHeldBack()) begin();
}

void touchMoved(Point place) {
    if (clicks.isHeldBack()) {
        if (!clicks.isSlideTo(place)) return;
        begin();
    }
    moveTo(place);
    tellClaimers(&TouchHandler::ccTouchMoved);
}

void touchEnded(Point place) {
    clicks.release(place);
    moveTo(place);
    finish(&TouchHandler::ccTouchEnded);
}

void touchCancelled() {
    clicks.cancel(touch.location);
    finish(&TouchHandler::ccTouchCancelled);
}

}  // namespace input
}  // namespace engine
