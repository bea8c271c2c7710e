#include "engine/Notifications.h"

#include <algorithm>
#include <map>
#include <vector>

namespace engine {
namespace {

struct Observer {
    Weak<Object> target;  // null: has left
    NotificationCenter::Handler handler;
};
using Observers = std::vector<std::shared_ptr<Observer>>;

bool hasLeft(const std::shared_ptr<Observer>& observer) { return !observer->target; }

// Only empties the place: the list may be walked.
void remove(const Object* target, const Observers& observers) {
    for (const auto& observer : observers) {
        if (observer->target == target) observer->target = nullptr;
    }
}

}  // namespace

struct NotificationCenter::Impl {
    std::map<std::string, Observers, std::less<>> names;
    int posting = 0;  // posts under way, one inside the other
};

NotificationCenter::NotificationCenter() : impl_(std::make_unique<Impl>()) {}
NotificationCenter::~NotificationCenter() = default;

// Never destroyed: observers in static places may outlive main().
NotificationCenter& NotificationCenter::shared() {
    static auto& center = *new NotificationCenter;
    return center;
}

void NotificationCenter::addObserver(Object* target, Handler handler, std::string_view name) {
    if (!target) return;
    Observers& observers = impl_->names.try_emplace(std::string(name)).first->second;
    for (const auto& observer : observers) {
        if (observer->target == target) return;
    }
    observers.push_back(std::make_shared<Observer>(target, std::move(handler)));
}

void NotificationCenter::removeObserver(Object* target, std::string_view name) {
    if (const auto found = impl_->names.find(name); found != impl_->names.end())
        remove(target, found->second);
}

void NotificationCenter::removeObserver(Object* target) {
    for (const auto& [name, observers] : impl_->names) remove(target, observers);
}

void NotificationCenter::post(std::string_view name, const Payload& payload) {
    const auto found = impl_->names.find(name);
    if (found == impl_->names.end()) return;
    Observers& observers = found->second;

    // Those who left stay in the list as long as anybody walks it.
    if (impl_->posting == 0) std::erase_if(observers, hasLeft);
    ++impl_->posting;
    for (std::size_t i = 0, count = observers.size(); i < count; ++i) {
        const auto observer = observers[i];
        if (!hasLeft(observer)) observer->handler(payload);
    }
    --impl_->posting;
}

}  // namespace engine
