#pragma once

#include <string>
#include <vector>

#include "engine/Node.h"
#include "engine/Notifications.h"

// Remembers which of some notifications came, in their order.
class Heard {
public:
    explicit Heard(std::initializer_list<std::string_view> names) {
        for (const std::string_view name : names) {
            engine::observe(ear_, name, [this, name](const auto&) { names_.emplace_back(name); });
        }
    }
    ~Heard() { engine::NotificationCenter::shared().removeObserver(ear_); }

    // Those since the last call.
    std::vector<std::string> take() { return std::exchange(names_, {}); }

private:
    engine::Ref<engine::Node> ear_ = engine::Node::create();
    std::vector<std::string> names_;
};
