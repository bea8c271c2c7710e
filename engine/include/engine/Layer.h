#pragma once

#include <limits>

#include "engine/Node.h"
#include "engine/Touch.h"

namespace engine {

// A node as large as the window that can take touches and the back key.
// Registered touches and the key end by themselves when it is removed.
class Layer : public Node, public TouchHandler {
public:
    static Layer* create();
    bool init() override;

    // The back key (Escape on a desktop) reaches one layer: the topmost of
    // those that have it switched on.
    void setKeypadEnabled(bool enabled);
    bool isKeypadEnabled() const;
    virtual void keyBackClicked() {}

    // Controls below this layer are asked for touches at this priority at the
    // latest. A pop-up sets that of its own cover, so that they come first.
    void setTouchPriorityBelow(int priority) { touchPriorityBelow_ = priority; }
    int touchPriorityBelow() const { return touchPriorityBelow_; }

    // For a layer that comes up over what the player is tapping: a touch in its
    // first moments was meant for that, and does nothing.
    void ignoreFirstTouches();
    bool ignoresTouches() const;

private:
    int touchPriorityBelow_ = std::numeric_limits<int>::max();
    double touchesCountFrom_ = 0;
};

// A layer filled with one colour.
class ColorLayer : public Layer {
public:
    static ColorLayer* create(Color color, float opacity);
    static ColorLayer* create(Color color, float opacity, Size size);
    bool init(Color color, float opacity);
    bool init(Color color, float opacity, Size size);
    void draw(Canvas& canvas) override;
};

}  // namespace engine
