#pragma once

#include <deque>
#include <span>
#include <string>
#include <string_view>

// The events of a hand in one of the three games. They wait here in the order
// in which they came until the table is ready for the next.
class GameEvents {
public:
    // What an event code means: how to read it, and the notification's name.
    struct Kind {
        int code;
        void (*post)(std::string_view name, const std::string& body);
        std::string_view name;
        // What the data store has to know at once, before the table is ready.
        void (*arrived)(const std::string& body) = nullptr;
    };

    explicit GameEvents(std::span<const Kind> kinds) : kinds_(kinds) {}

    void add(int code, const std::string& body);
    void postNext();  // nothing when none waits
    void clear() { waiting_.clear(); }

private:
    struct Event {
        const Kind* kind;
        std::string body;
    };
    std::span<const Kind> kinds_;
    std::deque<Event> waiting_;
};

extern const std::span<const GameEvents::Kind> classicEvents, robbingEvents, wildCardEvents;
