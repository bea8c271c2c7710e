/*
 * Keeps the list of questions put to the server until their answers come or patience runs out.
 * Regular calls of tellSilence age them and report those that have just run out. When a connection
 * is lost, clear keeps those not yet sent, and sendUnsent sends them later.
 */
#include "Questions.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "CLanguageManager.h"
#include "Commands.h"
#include "Hooks.h"
#include "NotificationNames.h"
#include "engine/Notifications.h"
#include "engine/Services.h"

namespace {

constexpr double longestDelay = 15;  // seconds; whoever asks again after them needs another connection
// The game listens ten times a second, but not while it is in the background: that is no silence.
constexpr double longestPause = 1;

void tellNoAnswer(int answer) {
    hooks().showTip(localized("The server does not answer"));
    engine::post(NOTIFICATION_NOT_ANSWERED, answer);
}

}  // namespace

bool Question::isAwaited() const { return isWanted && silence < patience; }

Questions& Questions::shared() {
    static Questions questions;
    return questions;
}

void Questions::add(Question question) { list_.push_back(std::move(question)); }

// Questions are appended at the back, so the first match is the oldest one. Unwanted questions are
// found as well.
std::optional<Question> Questions::take(int answer) {
    const auto oldest = std::ranges::find(list_, answer, &Question::answer);
    if (oldest == list_.end()) return std::nullopt;
    Question question = std::move(*oldest);
    list_.erase(oldest);
    return question;
}

bool Questions::isAwaited(int answer) const {
    return std::ranges::any_of(
        list_, [&](const Question& each) { return each.answer == answer && each.isAwaited(); });
}

bool Questions::repeat(const Question& question) {
    const auto same = std::ranges::find_if(list_, [&](const Question& each) {
        return each.isWanted && each.answer == question.answer && each.request == question.request;
    });
    if (same == list_.end()) return false;
    // Silence is not reset, so isOverdue still counts from the first asking: after 4 seconds, a
    // patience of 10 becomes 14.
    same->patience = same->silence + question.patience;
    return true;
}

bool Questions::isOverdue(int answer) {
    const auto isLate = [&](const Question& each) {
        return each.answer == answer && each.silence > longestDelay;
    };
    // Over a new connection he would come back to the hand that he wants to leave.
    if (answer == command::answerTo(command::LEAVE_TABLE))
        std::erase_if(list_, [&](const Question& each) { return isLate(each) && !each.isWanted; });
    return std::ranges::any_of(list_, isLate);
}

void Questions::giveUpPlaces() {
    for (Question& question : list_) {
        if (command::isPlace(question.answer)) question.isWanted = false;
    }
}

void Questions::giveUp() {
    for (Question& question : list_) question.isWanted = false;
}

void Questions::tellSilence() {
    // The time is stored even when the pause is too long, so the next call measures from here.
    const double now = engine::clock::now(), passed = now - std::exchange(listenedAt_, now);
    if (passed > longestPause) return;
    std::vector<int> missing;
    for (Question& question : list_) {
        const bool wasAwaited = question.isAwaited();
        question.silence += passed;
        // True only on the call in which patience runs out, so each is reported once. Reporting
        // waits until after the loop, as listeners may change the list.
        if (wasAwaited && !question.isAwaited()) missing.push_back(question.answer);
    }
    std::ranges::for_each(missing, tellNoAnswer);
}

void Questions::clear() {
    for (const Question& question : std::exchange(list_, {})) {
        if (!question.isAwaited()) continue;
        // A send that is still set means the question never went out, so it can wait for the next
        // connection.
        if (question.send) {
            add(question);
        } else if (std::isfinite(question.patience)) {
            tellNoAnswer(question.answer);
        }
    }
}

void Questions::sendUnsent() {
    std::erase_if(list_, [](const Question& each) { return each.send && !each.isAwaited(); });
    for (Question& question : list_) {
        // Emptied before the call, so no question is sent twice.
        if (const auto send = std::exchange(question.send, nullptr)) send();
    }
}
