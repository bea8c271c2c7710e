/*
 * Keeps one list of jobs, each a timer or an action tied to a node, and walks it on each step(). A
 * job that ends loses its node at once but leaves the list only when no step is under way, so a
 * callback may start, replace or end jobs, even its own. Timers are found by node and key, actions
 * by address or tag. Nodes aren't owned: endAll() has to come before one goes away.
 */
#include "Schedule.h"

#include <algorithm>

namespace engine {
namespace {

// Frames don't add up exactly: sixty of 1/60 s are a second.
constexpr double tolerance = 1e-4;

}  // namespace

struct Schedule::Job {
    Node* node;  // null: over
    std::string key;
    Node::Tick tick;
    double interval = 0;
    bool once = false;
    Ref<Action> action = nullptr;  // else a timer
    double elapsed = 0;
};

// Never destroyed: nodes in static places may outlive main().
Schedule& Schedule::shared() {
    static auto& schedule = *new Schedule;
    return schedule;
}

Schedule::Job* Schedule::find(const Node& node, std::string_view key) const {
    for (const auto& job : jobs_) {
        if (job->node == &node && !job->action && job->key == key) return job.get();
    }
    return nullptr;
}

// A job that is over stays in place while the list is walked, since its own
// code may be running.
template <class Test>
void Schedule::endIf(Test test) {
    for (const auto& job : jobs_) {
        if (!job->node || !test(*job)) continue;
        job->node = nullptr;
        if (job->action) job->action->stop();
    }
    if (!stepping_) std::erase_if(jobs_, [](const auto& job) { return !job->node; });
}

void Schedule::repeat(Node& node, std::string_view key, float interval, Node::Tick tick) {
    auto job = std::make_unique<Job>(&node, std::string(key), std::move(tick), interval);
    Job* running = find(node, key);
    if (!running || running->once) {
        end(node, key);
        jobs_.push_back(std::move(job));
        return;
    }
    // A running timer keeps its place in the list and the time it has gathered: 0.4 s into an
    // interval of 1 s, a new interval of 0.5 s is up after 0.1 s more.
    job->elapsed = running->elapsed;
    const auto place = std::ranges::find(jobs_, running, [](const auto& each) { return each.get(); });
    std::swap(*place, job);
    // The old tick may be the very code that called here, so it lives on until the step is done.
    if (stepping_) replaced_.push_back(std::move(job));
}

void Schedule::once(Node& node, std::string_view key, float delay, std::function<void()> run) {
    end(node, key);
    auto tick = [run = std::move(run)](float) { run(); };
    jobs_.push_back(std::make_unique<Job>(&node, std::string(key), std::move(tick), delay, true));
}

void Schedule::end(const Node& node, std::string_view key) {
    endIf([&](const Job& job) { return job.node == &node && !job.action && job.key == key; });
}

bool Schedule::has(const Node& node, std::string_view key) const { return find(node, key); }

void Schedule::run(Node& node, Action& action) {
    endIf([&](const Job& job) { return job.action == &action; });
    jobs_.push_back(std::make_unique<Job>(&node));
    jobs_.back()->action = &action;
    action.begin(node);
}

void Schedule::stop(const Node& node, const Action& action) {
    endIf([&](const Job& job) { return job.node == &node && job.action == &action; });
}

void Schedule::stopByTag(const Node& node, int tag) {
    endIf([&](const Job& job) { return job.node == &node && job.action && job.action->tag() == tag; });
}

void Schedule::stopActions(const Node& node) {
    endIf([&](const Job& job) { return job.node == &node && job.action; });
}

bool Schedule::isActing(const Node& node) const {
    return std::ranges::any_of(jobs_, [&](const auto& job) { return job->node == &node && job->action; });
}

void Schedule::endAll(const Node& node) {
    endIf([&](const Job& job) { return job.node == &node; });
}

void Schedule::step(float seconds) {
    stepping_ = true;
    // Counted beforehand: jobs added by callbacks wait for the next step. The list may grow
    // meanwhile, but jobs are held by pointer and stay where they are.
    for (std::size_t i = 0, count = jobs_.size(); i < count; ++i) {
        Job& job = *jobs_[i];
        if (job.node && job.node->isRunning() && !job.node->isPaused()) advance(job, seconds);
    }
    stepping_ = false;
    replaced_.clear();
    std::erase_if(jobs_, [](const auto& job) { return !job->node; });
}

void Schedule::advance(Job& job, double seconds) {
    if (job.action) {
        if (job.action->advance(*job.node, seconds)) job.node = nullptr;
        return;
    }
    job.elapsed += seconds;
    if (job.elapsed + tolerance < job.interval) return;
    // At most one tick a step, the rest carried over: with an interval of 0.1, a step of 0.25
    // ticks once and leaves 0.15. An interval of 0 ticks at each step with all the time since the
    // last.
    const double passed = job.interval > 0 ? job.interval : job.elapsed;
    job.elapsed -= passed;
    // Over before its tick runs, so the tick may set the same key anew.
    if (job.once) job.node = nullptr;
    job.tick(static_cast<float>(passed));
}

}  // namespace engine
