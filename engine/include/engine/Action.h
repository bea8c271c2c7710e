#pragma once

#include <functional>
#include <optional>
#include <string>
#include <vector>

#include "engine/Geometry.h"
#include "engine/Object.h"

// Things that nodes do over time: node->runAction(sequence({moveTo(0.3f, place), call(done)})).
// An action object runs on one node at a time.
namespace engine {

class Node;

class Action : public Object {
public:
    float duration() const { return duration_; }
    void setTag(int tag) { tag_ = tag; }
    int tag() const { return tag_; }

    // For new kinds of action: start() notes where the node stands, update()
    // gets the share of the way from 0 to 1 and always a last 1.
    virtual void start(Node& node) = 0;
    virtual void update(Node& node, float share) = 0;

    // What runs an action: begin(), then advance() until it tells how much of
    // the time was left over at the end.
    void begin(Node& node);
    virtual std::optional<double> advance(Node& node, double seconds);
    virtual void stop() { ++run_; }
    // The same action backwards; only the "by" moves, fades and frames know it.
    virtual Action* reversed() const { return nullptr; }

protected:
    explicit Action(float duration) : duration_(duration) {}
    // Another number after every start and stop: what an action calls may do both.
    int run() const { return run_; }
    float duration_;

private:
    double elapsed_ = 0;
    int run_ = 0;
    int tag_ = -1;
};

Action* moveTo(float seconds, Point place);
Action* moveBy(float seconds, Point way);
Action* scaleTo(float seconds, float scale);
Action* scaleTo(float seconds, float x, float y);
Action* scaleBy(float seconds, float factor);
Action* rotateTo(float seconds, float degrees);
Action* rotateBy(float seconds, float degrees);
Action* fadeIn(float seconds);
Action* fadeOut(float seconds);
Action* fadeTo(float seconds, float opacity);
Action* blink(float seconds, int times);
Action* jumpTo(float seconds, Point place, float height, int jumps);
Action* jumpBy(float seconds, Point way, float height, int jumps);
// Turns the node about its upright axis, from one angle by another.
Action* turnAround(float seconds, float from, float by);
// Shows the pictures of a sprite one after another.
Action* frames(float secondsEach, std::vector<std::string> pictures, bool restore = false);

Action* delay(float seconds);
Action* show();
Action* hide();
Action* place(Point position);
Action* call(std::function<void()> run);
Action* callNode(std::function<void(Node*)> run);
Action* removeSelf();

Action* sequence(std::vector<Action*> actions);
Action* together(std::vector<Action*> actions);
Action* repeat(Action* action, int times);
Action* repeatForever(Action* action);
// Fades out and in again for ever, each way in so many seconds.
Action* pulse(float seconds);
// Slow start and end, or a small swing beyond the target.
Action* easeInOut(Action* action);
Action* easeOut(Action* action);
Action* easeBackOut(Action* action);

}  // namespace engine
