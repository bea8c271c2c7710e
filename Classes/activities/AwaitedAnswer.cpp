#include "AwaitedAnswer.h"

#include <string_view>
#include <utility>

#include "CLanguageManager.h"
#include "TipLayer.h"

namespace {
constexpr std::string_view timer = "answer";
}

void AwaitedAnswer::begin(std::function<void()> givenUp) {
    screen_.scheduleOnce(timer, patience, [givenUp = std::move(givenUp)] {
        TipLayer::showNotice(localized("The server does not answer"));
        if (givenUp) givenUp();
    });
}

bool AwaitedAnswer::isAwaited() const { return screen_.isScheduled(timer); }

void AwaitedAnswer::granted() { screen_.unschedule(timer); }

void AwaitedAnswer::refused() {
    if (isAwaited()) TipLayer::showNotice(localized("The server refused"));
    screen_.unschedule(timer);
}
