/*
 * Changes nodes over time, or calls a function at one moment. A run opens with begin(); then
 * advance() takes the seconds of each frame, makes them a share for update(), and once the action
 * is over returns the seconds left. Simple actions are a plan that looks at the node at the start
 * and returns the step to take. Groups hand seconds on to their parts, easing actions a bent
 * share. The functions further down build these and return bare pointers, which Group and Eased
 * keep in a Ref.
 */
#include "engine/Action.h"

#include <algorithm>
#include <cmath>
#include <limits>
#include <numbers>

#include "engine/Node.h"
#include "engine/Sprite.h"

namespace engine {
namespace {

// Frames don't add up exactly to what an action was given.
constexpr double tolerance = 1e-4;

// At share 1 the target itself comes back, since from + (to - from) can miss it by a rounding
// error.
float mix(float from, float to, float share) { return share == 1 ? to : from + (to - from) * share; }
Point mix(Point from, Point to, float share) { return {mix(from.x, to.x, share), mix(from.y, to.y, share)}; }

// An action written as two functions: the plan sees where the node stands and
// returns what to do at each share of the way.
using Step = std::function<void(float share)>;
using Plan = std::function<Step(Node&)>;
using Back = std::function<Action*()>;

// The plan runs anew at each start, so a repeated action measures from where the node stands by
// then. step_ is empty until start(), which must therefore come before update().
class Planned : public Action {
public:
    Planned(float seconds, Plan plan, Back back)
        : Action(seconds), plan_(std::move(plan)), back_(std::move(back)) {}

    void start(Node& node) override { step_ = plan_(node); }
    void update(Node&, float share) override { step_(share); }
    Action* reversed() const override { return back_ ? back_() : nullptr; }

private:
    Plan plan_;
    Back back_;
    Step step_;
};

Action* planned(float seconds, Plan plan, Back back = nullptr) {
    return new Planned(seconds, std::move(plan), std::move(back));
}

// Something done at once. The function stays where it is while it runs, even if
// it starts the same action again.
class Call : public Action {
public:
    // With a duration of 0 the first advance() already ends it: the function runs once and all the
    // seconds are handed back.
    explicit Call(std::function<void(Node*)> run) : Action(0), what_(std::move(run)) {}
    void start(Node&) override {}
    void update(Node& node, float) override { what_(&node); }

private:
    const std::function<void(Node*)> what_;
};

// Actions made of others. Time, not a share, is what they hand on, so that
// each part takes over exactly where the one before it ended.
class Group : public Action {
public:
    Group(std::vector<Action*> actions, float seconds) : Action(seconds) {
        for (Action* action : actions) {
            if (action) parts_.emplace_back(action);
        }
    }
    // When an easing action leads it.
    void update(Node& node, float share) override {
        // The extra tolerance at the end makes up for rounding in the sum of the parts, so that
        // the last of them ends too.
        const double at = share == 1 ? duration_ + tolerance : share * duration_;
        // A curve may run past 1 and come back, but the parts can't go back in time, so they wait.
        // led_ is set before they move: if one of them starts the group again, its new 0 stays.
        if (at > led_) advance(node, at - std::exchange(led_, at));
    }
    void stop() override {
        Action::stop();
        for (const auto& part : parts_) part->stop();
    }

protected:
    std::vector<Ref<Action>> parts_;
    double led_ = 0;
};

class Sequence : public Group {
public:
    using Group::Group;
    void start(Node& node) override {
        led_ = 0;
        now_ = 0;
        if (!parts_.empty()) parts_[0]->begin(node);
    }
    // Take parts of 0.1 s and 0.2 s and a frame of 0.15 s: the first returns 0.05, and the second
    // begins and gets those 0.05 at once. Without parts all the seconds come back.
    std::optional<double> advance(Node& node, double seconds) override {
        const int started = run();
        while (now_ < parts_.size()) {
            const auto rest = parts_[now_]->advance(node, seconds);
            // A part may start this very sequence again, for instance from a call. Then now_
            // belongs to the new run and this loop must not touch it.
            if (!rest || run() != started) return {};
            seconds = *rest;
            if (++now_ < parts_.size()) parts_[now_]->begin(node);
        }
        return seconds;
    }

private:
    std::size_t now_ = 0;
};

class Together : public Group {
public:
    using Group::Group;
    void start(Node& node) override {
        led_ = 0;
        ended_.assign(parts_.size(), false);
        for (const auto& part : parts_) part->begin(node);
    }
    // Take parts of 0.1 s and 0.3 s and two frames of 0.2 s: the first ends in frame one and is
    // skipped from then on, the other returns 0.1 in frame two. The smallest rest counts, as it
    // belongs to the part that ended last.
    std::optional<double> advance(Node& node, double seconds) override {
        const int started = run();
        double left = seconds;
        bool busy = false;
        for (std::size_t i = 0; i < parts_.size(); ++i) {
            if (ended_[i]) continue;
            const auto rest = parts_[i]->advance(node, seconds);
            if (run() != started) return {};
            ended_[i] = rest.has_value();
            if (rest) left = std::min(left, *rest);
            busy |= !rest;
        }
        if (busy) return {};
        return left;
    }

private:
    std::vector<bool> ended_;
};

class Repeat : public Group {
public:
    static constexpr int forever = -1;

    Repeat(Action* action, int times)
        : Group({action}, times == forever ? std::numeric_limits<float>::infinity()
                                           : action->duration() * static_cast<float>(times)),
          times_(times) {}
    void start(Node& node) override {
        led_ = 0;
        done_ = 0;
        parts_[0]->begin(node);
    }
    // Take a part of 0.1 s, three times, and a frame of 0.25 s: two rounds end, leaving 0.15 and
    // then 0.05, and the third round starts with that.
    std::optional<double> advance(Node& node, double seconds) override {
        const int started = run();
        while (times_ == forever || done_ < times_) {
            const auto rest = parts_[0]->advance(node, seconds);
            if (!rest || run() != started) return {};
            if (++done_ == times_) return rest;
            // Comes before the check below, so that the next frame finds the part begun. Without
            // that check a part that takes no time would keep the loop going for good.
            parts_[0]->begin(node);
            // Something without end that takes no time happens once a frame.
            if (times_ == forever && *rest >= seconds) return {};
            seconds = *rest;
        }
        return seconds;
    }

private:
    int times_;
    int done_ = 0;
};

// Hands its bent share straight to the inner update(), so the inner advance() and its clock stay
// unused. That is why Group turns shares back into seconds.
class Eased : public Action {
public:
    using Curve = float (*)(float share);
    Eased(Action* action, Curve curve) : Action(action->duration()), action_(action), curve_(curve) {}

    void start(Node& node) override { action_->begin(node); }
    // An exact 1 is passed on, as mix(), blink() and Group test for it and a curve could round to
    // slightly less.
    void update(Node& node, float share) override { action_->update(node, share == 1 ? 1 : curve_(share)); }
    void stop() override {
        Action::stop();
        action_->stop();
    }
    Action* reversed() const override {
        Action* back = action_->reversed();
        return back ? new Eased(back, curve_) : nullptr;
    }

private:
    Ref<Action> action_;
    Curve curve_;
};

// Null is passed through here, since the constructor reads the duration at once.
Action* eased(Action* action, Eased::Curve curve) { return action ? new Eased(action, curve) : nullptr; }

}  // namespace

void Action::begin(Node& node) {
    ++run_;
    elapsed_ = 0;
    start(node);
}

std::optional<double> Action::advance(Node& node, double seconds) {
    elapsed_ += seconds;
    if (elapsed_ + tolerance < duration_) {
        update(node, static_cast<float>(elapsed_ / duration_));
        return {};
    }
    // Worked out before update(), which may start this action again and set elapsed_ to 0. Of 1 s,
    // 0.99995 s already count as the end; the clamp then makes the rest 0 instead of a negative
    // time.
    const double rest = std::clamp(elapsed_ - duration_, 0.0, seconds);
    update(node, 1);
    return rest;
}

// ---- Over time

Action* moveTo(float seconds, Point place) {
    return planned(seconds, [=](Node& node) {
        return [&node, place, from = node.position()](float share) {
            node.setPosition(mix(from, place, share));
        };
    });
}

Action* moveBy(float seconds, Point way) { return jumpBy(seconds, way, 0, 1); }

Action* jumpTo(float seconds, Point place, float height, int jumps) {
    return planned(seconds, [=](Node& node) {
        return [=, &node, from = node.position()](float share) {
            // Each jump is a parabola: 4 * 0.5 * 0.5 is 1, so it reaches height halfway. With two
            // jumps the first top is at share 0.25, and at share 1 fmod gives 0, which lands the
            // node on place.
            const float jump = std::fmod(share * static_cast<float>(jumps), 1.0f);
            node.setPosition(mix(from, place, share) + Point{0, height * 4 * jump * (1 - jump)});
        };
    });
}

Action* jumpBy(float seconds, Point way, float height, int jumps) {
    return planned(
        seconds,
        [=](Node& node) {
            return [=, &node, from = node.position()](float share) {
                const float jump = std::fmod(share * static_cast<float>(jumps), 1.0f);
                node.setPosition(from + way * share + Point{0, height * 4 * jump * (1 - jump)});
            };
        },
        [=] { return jumpBy(seconds, way * -1, height, jumps); });
}

Action* scaleTo(float seconds, float scale) { return scaleTo(seconds, scale, scale); }

Action* scaleTo(float seconds, float x, float y) {
    return planned(seconds, [=](Node& node) {
        return [=, &node, from = Point{node.scaleX(), node.scaleY()}](float share) {
            const Point scale = mix(from, {x, y}, share);
            node.setScale(scale.x, scale.y);
        };
    });
}

Action* scaleBy(float seconds, float factor) {
    return planned(
        seconds,
        [=](Node& node) {
            return [=, &node, from = Point{node.scaleX(), node.scaleY()}](float share) {
                const Point scale = from * mix(1, factor, share);
                node.setScale(scale.x, scale.y);
            };
        },
        [=] { return scaleBy(seconds, 1 / factor); });
}

Action* rotateTo(float seconds, float degrees) {
    return planned(seconds, [=](Node& node) {
        return
            [=, &node, from = node.rotation()](float share) { node.setRotation(mix(from, degrees, share)); };
    });
}

Action* rotateBy(float seconds, float degrees) {
    return planned(
        seconds,
        [=](Node& node) {
            return
                [=, &node, from = node.rotation()](float share) { node.setRotation(from + degrees * share); };
        },
        [=] { return rotateBy(seconds, -degrees); });
}

Action* fadeIn(float seconds) {
    return planned(
        seconds, [](Node& node) { return [&node](float share) { node.setOpacity(255 * share); }; },
        [=] { return fadeOut(seconds); });
}

Action* fadeOut(float seconds) {
    return planned(
        seconds,
        [](Node& node) {
            return [&node, from = node.opacity()](float share) { node.setOpacity(mix(from, 0, share)); };
        },
        [=] { return fadeIn(seconds); });
}

Action* fadeTo(float seconds, float opacity) {
    return planned(seconds, [=](Node& node) {
        return [=, &node, from = node.opacity()](float share) { node.setOpacity(mix(from, opacity, share)); };
    });
}

Action* blink(float seconds, int times) {
    return planned(seconds, [=](Node& node) {
        return [=, &node, before = node.isVisible()](float share) {
            // Each round is dark first: with two, the node is hidden up to share 0.25 and seen up
            // to 0.5. The end brings back what it was before.
            const bool lit = std::fmod(share * static_cast<float>(times), 1.0f) >= 0.5f;
            node.setVisible(share == 1 ? before : lit);
        };
    });
}

// Starts at from, not at the turn the node has; from 0 by 90 goes back as from 90 by -90.
Action* turnAround(float seconds, float from, float by) {
    return planned(
        seconds, [=](Node& node) { return [=, &node](float share) { node.setTurn(from + by * share); }; },
        [=] { return turnAround(seconds, from + by, -by); });
}

Action* frames(float secondsEach, std::vector<std::string> pictures, bool restore) {
    const std::size_t count = pictures.size();
    return planned(
        secondsEach * static_cast<float>(count),
        [=](Node& node) -> Step {
            auto* sprite = dynamic_cast<Sprite*>(&node);
            // An empty list must stop here, as count - 1 would wrap around. On a node that isn't a
            // Sprite only the time passes.
            if (!sprite || count == 0) return [](float) {};
            return [=, before = sprite->picture()](float share) {
                // Of four pictures share 0.5 shows index 2; share 1 would give 4, hence the limit
                // to 3.
                const auto now =
                    std::min(static_cast<std::size_t>(share * static_cast<float>(count)), count - 1);
                const std::string& picture = share == 1 && restore ? before : pictures[now];
                if (sprite->picture() != picture) sprite->setPicture(picture);
            };
        },
        [=] { return frames(secondsEach, {pictures.rbegin(), pictures.rend()}, restore); });
}

// ---- At once

Action* delay(float seconds) {
    return planned(seconds, [](Node&) { return [](float) {}; }, [=] { return delay(seconds); });
}

Action* callNode(std::function<void(Node*)> run) { return new Call(std::move(run)); }

Action* call(std::function<void()> run) {
    return callNode([run = std::move(run)](Node*) { run(); });
}

Action* show() {
    return callNode([](Node* node) { node->setVisible(true); });
}

Action* hide() {
    return callNode([](Node* node) { node->setVisible(false); });
}

Action* place(Point position) {
    return callNode([=](Node* node) { node->setPosition(position); });
}

Action* removeSelf() { return callNode(&Node::removeFromParent); }

// ---- Made of others

Action* sequence(std::vector<Action*> actions) {
    // Null counts as 0 s, as Group leaves it out. Easing actions and outer groups go by this sum.
    float seconds = 0;
    for (const Action* action : actions) seconds += action ? action->duration() : 0;
    return new Sequence(std::move(actions), seconds);
}

Action* together(std::vector<Action*> actions) {
    float seconds = 0;
    for (const Action* action : actions) seconds = std::max(seconds, action ? action->duration() : 0);
    return new Together(std::move(actions), seconds);
}

Action* repeat(Action* action, int times) {
    // Negative times become 0, so the -1 of forever can't come in here. Null stops here, as Repeat
    // needs its one part.
    return action ? new Repeat(action, std::max(times, 0)) : nullptr;
}
Action* repeatForever(Action* action) { return action ? new Repeat(action, Repeat::forever) : nullptr; }
Action* pulse(float seconds) { return repeatForever(sequence({fadeOut(seconds), fadeIn(seconds)})); }

Action* easeInOut(Action* action) {
    return eased(action, [](float share) { return share * share * (3 - 2 * share); });
}

Action* easeOut(Action* action) {
    return eased(action, [](float share) { return 1 - (1 - share) * (1 - share); });
}

Action* easeBackOut(Action* action) {
    return eased(action, [](float share) {
        constexpr float swing = 1.70158f;
        const float left = share - 1;
        // Overshoots to about 1.1 near share 0.58, then settles at 1. At share 0 left is -1 and
        // the result 0.
        return left * left * ((swing + 1) * left + swing) + 1;
    });
}

}  // namespace engine
