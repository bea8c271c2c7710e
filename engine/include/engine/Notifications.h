#pragma once

#include <concepts>
#include <cstdint>
#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <typeinfo>

#include "engine/Object.h"

namespace engine {

// What a notification carries: a message, a record, a text, a number or
// nothing. It only refers to the thing, so it is valid during the post alone;
// who needs it later copies it.
class Payload {
public:
    Payload() = default;
    Payload(std::integral auto number)
        : number_(static_cast<std::int64_t>(number)), type_(&typeid(std::int64_t)) {}
    Payload(const char*) = delete;  // post a std::string
    template <class T>
        requires(!std::integral<T> && !std::same_as<T, Payload>)
    Payload(const T& value) : value_(&value), type_(&typeid(T)) {}

    bool empty() const { return !type_; }

    // The thing itself, or null when the payload holds something else.
    template <class T>
    const T* as() const {
        return type_ && *type_ == typeid(T) ? static_cast<const T*>(value_) : nullptr;
    }
    // The number or text carried, else the given one.
    std::int64_t number(std::int64_t otherwise = 0) const {
        return type_ && *type_ == typeid(std::int64_t) ? number_ : otherwise;
    }
    std::string text() const {
        const auto* held = as<std::string>();
        return held ? *held : std::string();
    }

private:
    const void* value_ = nullptr;
    std::int64_t number_ = 0;
    const std::type_info* type_ = nullptr;
};

// Where screens, the network and the data store meet by name. Posts are
// synchronous and nest; observers are called in the order in which they
// registered, and one that left meanwhile is not called any more.
class NotificationCenter {
public:
    using Handler = std::function<void(const Payload&)>;

    static NotificationCenter& shared();

    // The same target and name twice counts once, and the first handler stays: an
    // heir overrides what its base's handler calls.
    void addObserver(Object* target, Handler handler, std::string_view name);
    void removeObserver(Object* target, std::string_view name);
    // All names of a target; a node does this by itself when it is removed.
    void removeObserver(Object* target);
    bool post(std::string_view name, const Payload& payload = {});  // false when nobody was there

private:
    NotificationCenter();
    ~NotificationCenter();
    struct Impl;
    std::unique_ptr<Impl> impl_;
};

// Short forms for the two calls that stand everywhere. See addObserver() before
// an heir observes what its base does.
inline void observe(Object* target, std::string_view name, NotificationCenter::Handler handler) {
    NotificationCenter::shared().addObserver(target, std::move(handler), name);
}
inline void post(std::string_view name, const Payload& payload = {}) {
    NotificationCenter::shared().post(name, payload);
}

}  // namespace engine
