#include "AwaitedAnswer.h"

#include <utility>

#include "CDataManager.h"
#include "CLanguageManager.h"
#include "TipLayer.h"
#include "engine/Services.h"

AwaitedAnswer::AwaitedAnswer(engine::Node& screen, int command)
    : screen_(screen), command_(command), timer_("answer " + std::to_string(command)) {
    if (isAwaited()) watch({});
}

void AwaitedAnswer::begin(std::function<void()> givenUp) {
    store().m_mapAwaited[command_] = engine::clock::now() + patience;
    watch(std::move(givenUp));
}

void AwaitedAnswer::watch(std::function<void()> givenUp) {
    const double left = store().m_mapAwaited.at(command_) - engine::clock::now();
    screen_.scheduleOnce(timer_, static_cast<float>(left), [givenUp = std::move(givenUp)] {
        TipLayer::showNotice(localized("The server does not answer"));
        if (givenUp) givenUp();
    });
}

bool AwaitedAnswer::isAwaited() const {
    const auto found = store().m_mapAwaited.find(command_);
    return found != store().m_mapAwaited.end() && engine::clock::now() < found->second;
}

void AwaitedAnswer::granted() {
    store().m_mapAwaited.erase(command_);
    screen_.unschedule(timer_);
}

void AwaitedAnswer::refused() {
    if (isAwaited()) TipLayer::showNotice(localized("The server refused"));
    granted();
}
