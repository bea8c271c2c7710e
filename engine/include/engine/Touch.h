#pragma once

#include "engine/Geometry.h"
#include "engine/Object.h"

namespace engine {

class Node;

// A finger on the window, in world space.
struct Touch {
    Point location;
    Point previous;
    Point start;
};

// Many players click twice out of habit, and some slowly: up to 0.7 s from press to press.
// Most buttons need nothing for that. These do:
//
//     what is tapped many times in a row, such as a plus   MenuItem::takeQuickTaps()
//     a no, where something else was asked before          MenuItem::setHarmless()
//     what spends something, as it comes up                MenuItem::rest()
//     what spends something with each press                MenuItem::rest(), when pressed
//     what leads to another page with a button there       takeNoSlowSecondClick()
//     a layer that comes up unasked                        Layer::ignoreFirstTouches()
//
// A pop-up that is a ModalLayer has the last one already.

// Who wants touches. True from ccTouchBegan claims the touch; only then do the
// other three come.
class TouchHandler {
public:
    virtual ~TouchHandler() = default;
    virtual bool ccTouchBegan(const Touch&) { return false; }
    virtual void ccTouchMoved(const Touch&) {}
    virtual void ccTouchEnded(const Touch&) {}
    virtual void ccTouchCancelled(const Touch& touch) { ccTouchEnded(touch); }
    // A second finger has come to the touch, or one of the two has moved: they are so
    // many times as far apart as before. The touch itself goes on.
    virtual void pinched(Point /*middle*/, float /*growth*/) {}
    // Of a double click only the first one counts, but for a claimer who says so.
    virtual bool takesQuickTaps() const { return false; }
    // Whether what lies there rests: then the touch reaches nobody.
    virtual bool isRestingAt(Point) const { return false; }
};

// Lower priorities are asked first; among equals the one registered last, unless
// it lies below an open pop-up. Registering again moves a handler to the front
// of its priority. A claimer that swallows hides the touch from all after it.
// The handler must be a Node too; its registration ends when it is removed.
void registerTouch(TouchHandler* handler, int priority, bool swallow);
void unregisterTouch(TouchHandler* handler);

// Whether the touch under way is one of many quick clicks at one place.
bool clicksOnAndOn();
// Of those only the first button is meant, whatever has come up there since: each asks
// this before it does what it is for.
bool isMeant(Node& button);

// Whether the touch under way comes within 0.7 s of a button's, at the same place.
bool isSlowSecondClick();
// The player has pressed a button, and now something else is there: such a click reaches nobody.
void takeNoSlowSecondClick();

}  // namespace engine
