/*
 * Keeps two lists of messages sorted by date, along with the ids the player has read. add() files
 * a message in one list and decides whether it pops up; clear() notes what has popped up, so that
 * a refill doesn't show it again. The read marks live apart from the lists, and markRead() and
 * tidyMarks() save them whole, so loadMarks() has to run first or the saved ones are overwritten.
 */
#include "MessageBoard.h"

#include <algorithm>
#include <cstdlib>

#include "DropOldest.h"
#include "StrUtils.h"
#include "engine/Services.h"

namespace {

constexpr std::string_view SEPARATOR = "_";

}  // namespace

template <class Message>
void MessageBoard<Message>::add(const Message& message) {
    // Both lists are searched, as a message may come back with another type.
    remove(message.id());
    const bool isImportant = message.m_nType == IMPORTANT_MESSAGE;
    auto& list = isImportant ? important : normal;
    dropOldest(list, 30, 15);
    // Dates are compared as text; a message goes behind those of the same date.
    const auto place = std::ranges::upper_bound(list, message.date(), {}, &Message::date);
    // The erase uses up the note that clear() made: 0 erased means no note, so the message pops
    // up.
    list.insert(place, message)->popsUp = isImportant && poppedUp_.erase(message.id()) == 0;
}

template <class Message>
void MessageBoard<Message>::remove(std::uint64_t id) {
    const auto hasId = [id](const Message& message) { return message.id() == id; };
    std::erase_if(normal, hasId);
    std::erase_if(important, hasId);
}

template <class Message>
bool MessageBoard<Message>::has(std::uint64_t id) const {
    const auto holds = [id](const auto& list) {
        return std::ranges::find(list, id, &Message::id) != list.end();
    };
    return holds(normal) || holds(important);
}

template <class Message>
void MessageBoard<Message>::clear() {
    for (const Message& message : important) {
        // One still waiting to pop up is not noted, so it gets its turn when it is filed again.
        if (!message.popsUp) poppedUp_.insert(message.id());
    }
    normal.clear();
    important.clear();
}

template <class Message>
void MessageBoard<Message>::markRead(std::uint64_t id) {
    if (isRead(id)) return;
    read_.push_back(id);
    saveMarks();
}

template <class Message>
bool MessageBoard<Message>::isRead(std::uint64_t id) const {
    return std::ranges::find(read_, id) != read_.end();
}

template <class Message>
bool MessageBoard<Message>::isAllRead() const {
    const auto isMessageRead = [this](const Message& message) { return isRead(message.id()); };
    return std::ranges::all_of(important, isMessageRead) && std::ranges::all_of(normal, isMessageRead);
}

// Needs filled lists: right after clear() it would drop every mark.
template <class Message>
void MessageBoard<Message>::tidyMarks() {
    std::erase_if(read_, [this](std::uint64_t id) { return !has(id); });
    saveMarks();
}

template <class Message>
void MessageBoard<Message>::loadMarks() {
    read_.clear();
    const std::string text = engine::Settings::shared().getString(settingsKey_);
    for (const auto& id : StrUtils::SplitStringA(text, SEPARATOR)) {
        read_.push_back(std::strtoull(id.c_str(), nullptr, 10));
    }
}

template <class Message>
void MessageBoard<Message>::saveMarks() const {
    std::string text;
    for (const std::uint64_t id : read_) {
        // Ids 12 and 7 become "12_7".
        if (!text.empty()) text += SEPARATOR;
        text += std::to_string(id);
    }
    engine::Settings::shared().setString(settingsKey_, text);
    engine::Settings::shared().flush();
}

// The bodies are seen only here, so another message type needs its own line or it won't link.
template class MessageBoard<SSysNoticeMsg>;
template class MessageBoard<SActivityMsg>;
