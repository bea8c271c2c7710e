#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/Action.h"
#include "engine/Node.h"

namespace engine {

// The timers and actions of all nodes, in the order in which they were started.
// Those of a node outside the running scene wait there until it enters.
class Schedule {
public:
    static Schedule& shared();

    void repeat(Node& node, std::string_view key, float interval, Node::Tick tick);
    void once(Node& node, std::string_view key, float delay, std::function<void()> run);
    void end(const Node& node, std::string_view key);
    bool has(const Node& node, std::string_view key) const;

    void run(Node& node, Action& action);
    void stop(const Node& node, const Action& action);
    void stopByTag(const Node& node, int tag);
    void stopActions(const Node& node);
    bool isActing(const Node& node) const;

    void endAll(const Node& node);

    void step(float seconds);

private:
    struct Job;
    static void advance(Job& job, double seconds);
    Job* find(const Node& node, std::string_view key) const;
    template <class Test>
    void endIf(Test test);

    std::vector<std::unique_ptr<Job>> jobs_;
    std::vector<std::unique_ptr<Job>> replaced_;  // may still be running
    bool stepping_ = false;
};

}  // namespace engine
