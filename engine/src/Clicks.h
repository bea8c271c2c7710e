#pragma once

#include <optional>

#include "engine/Geometry.h"
#include "engine/Node.h"
#include "engine/Touch.h"

namespace engine {

// What is meant by many quick clicks at one place. Of a double click only the first click
// counts: nobody can have seen yet what that has brought. Whoever clicks on and on is heard
// again, but means only the button that he began with.
class Clicks {
public:
    void press(Point place);
    // The second press of a double click reaches nobody, unless it becomes a slide.
    bool isHeldBack() const { return isHeldBack_; }
    bool isSlideTo(Point place) const;

    // The handlers are asked for the press now, and one of them claims it.
    void hear();
    void claim(const TouchHandler& by) { mayRepeat_ = by.takesQuickTaps(); }

    void release(Point place);
    void cancel(Point place);

    bool isOneOfMany() const { return isOneOfMany_; }
    // The second press of a slow double click, at a button.
    bool isSlowSecond() const { return isSlowSecond_; }
    void takeNoSlowSecond() { takesNoSlowSecond_ = true; }
    bool isMeant(Node& button);

private:
    static constexpr double doubleClick = 0.35;  // seconds from the end of the first to the second
    static constexpr double patience = 0.7;      // then whoever clicks on and on is heard again

    bool isSecond(Point place) const;

    // The last touch: from where to where, in which window, and until when.
    Point from_, to_;
    Size window_;
    // The last one that wasn't held back.
    Point heardAt_;
    Size heardIn_;
    double ended_ = -doubleClick, heard_ = -patience;
    // The next click counts however soon it comes: whoever claimed the last one takes
    // quick taps, or nobody did and no button has been meant yet.
    bool mayRepeat_ = false;

    bool isHeldBack_ = false, isOneOfMany_ = false;
    bool isSlowSecond_ = false, takesNoSlowSecond_ = false;
    std::optional<Weak<Node>> firstButton_;  // of many clicks
};

}  // namespace engine
