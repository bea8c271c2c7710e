#include "CardPlayer.h"

#include <algorithm>
#include <stdexcept>
#include <utility>

namespace {
constexpr engine::Point lowestCard{1100, 120};
constexpr float longestHand = 400;
constexpr float roundTrip = 0.35f;
constexpr int framesToLook = 6;  // reading the screen takes longer than playing

// Online the buttons stay until the server has answered; he doesn't tap them twice.
void awaitAnswer(Screen& screen) {
    if (screen.peer) screen.pass(roundTrip);
}
}  // namespace

bool CardPlayer::isAskedForBid() const { return screen_->shows("1分") && screen_->shows("3分"); }

// A seat's bubble has the words of one of these buttons, but never of both.
bool CardPlayer::isAskedYesOrNo() const {
    constexpr std::pair<const char*, const char*> pairs[] = {
        {"不叫", "叫地主"}, {"不抢", "抢地主"}, {"不加倍", "加倍"}};
    const auto shown = screen_->captions();
    return std::ranges::any_of(pairs, [&](const auto& pair) {
        return std::ranges::count(shown, pair.first) > 0 && std::ranges::count(shown, pair.second) > 0;
    });
}

bool CardPlayer::isAskedToPlay() const { return screen_->shows("提示"); }
bool CardPlayer::isOver() const { return screen_->shows("继续"); }

void CardPlayer::bid(int points) {
    screen_->tap(engine::Point{303 + 178.0f * static_cast<float>(points), 277});
}

void CardPlayer::answer(bool yes) {
    screen_->tap(engine::Point{yes ? 670.0f : 443.0f, 277});
    awaitAnswer(*screen_);
}

// The hints also pass where nothing beats the last play. The first play of all
// has none.
void CardPlayer::play() {
    const auto press = [this](std::string_view button) {
        screen_->tap(button);
        awaitAnswer(*screen_);
    };
    press("提示");
    if (isAskedToPlay()) press("出牌");
    if (isAskedToPlay()) screen_->tap(lowestCard);
    if (isAskedToPlay()) press("出牌");
}

void CardPlayer::playHand(int points, const std::function<bool()>& otherwise) {
    int frame = 0;
    const bool ended = screen_->until(
        [&] {
            if (otherwise()) return true;
            if (frame++ % framesToLook != 0) return false;
            if (isOver()) return true;
            if (isAskedForBid()) bid(points);
            if (isAskedYesOrNo()) answer(points > 0);
            if (isAskedToPlay()) play();
            return false;
        },
        longestHand);
    if (ended) return;
    std::string message = "The hand doesn't end; there is:";
    for (const auto& shown : screen_->captions()) message += " \"" + shown + '"';
    throw std::runtime_error(message);
}
