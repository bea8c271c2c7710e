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

bool hasLeft(const std::shared_ptr<Observer>& observer) { return !observer->target; }

// Those of one name.
struct Observers {
    std::vector<std::shared_ptr<Observer>> list;
    int walks = 0;  // posts under way, one inside the other

    // Only empties the place: the list may be walked.
    void remove(const Object* target) const {
        for (const auto& observer : list) {
            if (observer->target == target) observer->target = nullptr;
        }
    }
    // Also due when somebody comes: a name that nobody posts would grow for ever.
    void forgetWhoHasLeft() {
        if (walks == 0) std::erase_if(list, hasLeft);
    }
};

}  // namespace

struct NotificationCenter::Impl {
    std::map<std::string, Observers, std::less<>> names;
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
    observers.forgetWhoHasLeft();
    for (const auto& observer : observers.list) {
        if (observer->target == target) return;
    }
    observers.list.push_back(std::make_shared<Observer>(target, std::move(handler)));
}

void NotificationCenter::removeObserver(Object* target, std::string_view name) {
    if (const auto found = impl_->names.find(name); found != impl_->names.end()) found->second.remove(target);
}

void NotificationCenter::removeObserver(Object* target) {
    for (const auto& [name, observers] : impl_->names) observers.remove(target);
}

bool NotificationCenter::post(std::string_view name, const Payload& payload) {
    const auto found = impl_->names.find(name);
    if (found == impl_->names.end()) return false;
    Observers& observers = found->second;

    observers.forgetWhoHasLeft();
    const std::size_t count = observers.list.size();
    ++observers.walks;
    for (std::size_t i = 0; i < count; ++i) {
        const auto observer = observers.list[i];
        if (!hasLeft(observer)) observer->handler(payload);
    }
    --observers.walks;
    return count > 0;
}

}  // namespace engine
