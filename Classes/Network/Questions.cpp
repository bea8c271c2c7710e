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

void tellNoAnswer(int answer) {
    hooks().showTip(localized("The server does not answer"));
    engine::post(NOTIFICATION_NOT_ANSWERED, answer);
}

}  // namespace

bool Question::isAwaited() const { return isWanted && engine::clock::now() < patientUntil; }

Questions& Questions::shared() {
    static Questions questions;
    return questions;
}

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

bool Questions::isAwaited(int answer, const std::string& request) const {
    return std::ranges::any_of(list_, [&](const Question& each) {
        return each.answer == answer && each.request == request && each.isAwaited();
    });
}

void Questions::giveUpPlaces() {
    for (Question& question : list_) {
        if (command::isPlace(question.answer)) question.isWanted = false;
    }
}

void Questions::tellSilence() {
    const double before = std::exchange(toldUntil_, engine::clock::now());
    std::vector<int> missing;
    for (const Question& question : list_) {
        const bool isOver = question.patientUntil > before && question.patientUntil <= toldUntil_;
        if (isOver && question.isWanted) missing.push_back(question.answer);
    }
    std::ranges::for_each(missing, tellNoAnswer);
}

void Questions::clear() {
    for (const Question& question : std::exchange(list_, {})) {
        if (question.isAwaited() && std::isfinite(question.patientUntil)) tellNoAnswer(question.answer);
    }
}
