#pragma once

#include <algorithm>
#include <optional>
#include <string_view>
#include <vector>

#include "CardFace.h"
#include "HandFlow.h"
#include "NetworkMsgData.h"
#include "ServerAnswers.h"

// Each game tells of a hand in messages of its own, whose fields have the same
// names. A game lists its messages, with the notifications they come under, and
// observeHand() passes them on to the flow of the hand:
//
//     struct ClassicGame {
//         Event<DouDiZhu::DouDiZhuServerPlayCard> playCard{NOTIFICATION_GAMESERVER_DOUDIZHU_PLAYCARD};
//         ...
//
// Whatever a server sends, the flow gets nothing but real cards, and never more of
// them than a hand can hold.

template <class Message>
struct Event {
    std::string_view notification;
};

template <class Message, class Handler>
void listen(HandFlow* table, Event<Message> event, Handler handler) {
    listen<Message>(table, event.notification, handler);
}

template <class Numbers>
std::vector<int> listOf(const Numbers& numbers) {
    return {numbers.begin(), numbers.end()};
}

inline constexpr int mostCards = rules::Cards::capacity;

// Zeros among cards stand for none.
template <class Numbers>
std::vector<int> cardsOf(const Numbers& numbers) {
    auto cards = listOf(numbers);
    std::erase_if(cards, [](int code) { return !isCard(code); });
    if (std::ssize(cards) > mostCards) cards.resize(mostCards);
    return cards;
}

// The cards of a seat, from a play or from a pair of seat and cards. Nothing when
// nobody can hold so many.
template <class Message>
std::optional<HandFlow::SeatCards> seatCards(const Message& told) {
    const auto read = [&](const auto& cards, const auto& counted) -> std::optional<HandFlow::SeatCards> {
        if (cards.size() > mostCards) return {};
        return HandFlow::SeatCards{told.seatid(), cardsOf(cards), cardsOf(counted)};
    };
    if constexpr (requires { told.changecards(); }) {
        return read(told.cards(), told.changecards());
    } else if constexpr (requires { told.privatechangedcard(); }) {
        return read(told.privatecard(), told.privatechangedcard());
    } else if constexpr (requires { told.privatecard(); }) {
        return read(told.privatecard(), HandFlow::Cards());
    } else {
        return read(told.cards(), HandFlow::Cards());
    }
}

// Of a list of such pairs, the last one for each seat.
template <class Pairs>
std::vector<HandFlow::SeatCards> cardsBySeat(const Pairs& pairs) {
    std::vector<HandFlow::SeatCards> all;
    for (const auto& pair : pairs) {
        const auto one = seatCards(pair);
        if (!one || !TableSeats::isSeat(one->seat)) continue;
        std::erase_if(all, [&](const auto& earlier) { return earlier.seat == one->seat; });
        all.push_back(*one);
    }
    return all;
}

template <class GameStop>
HandFlow::HandEnd handEnd(const GameStop& stop) {
    HandFlow::HandEnd end{.left = cardsBySeat(stop.gamestopcard()),
                          .bombs = stop.bombcount(),
                          .rockets = stop.misslecount(),
                          .springs = stop.springcount()};
    for (const auto& score : stop.gamestopscore()) end.scores.push_back({score.seatid(), score.scorewin()});
    if constexpr (requires { stop.qiangdizhucount(); }) {
        end.raises = {stop.qiangdizhucount(), stop.mingpaicount(), stop.doublecount()};
    }
    return end;
}

// What all games restore alike; a play without cards is a pass.
template <class Scene>
HandFlow::Restored restoredHand(const Scene& scene) {
    HandFlow::Restored hand{.offline = listOf(scene.offlineseat()),
                            .autoPlayed = listOf(scene.trusteeshipseat()),
                            .cards = cardsOf(scene.mycards()),
                            .cardCounts = listOf(scene.othercardscount()),
                            .landlordCards = cardsOf(scene.dizhucards()),
                            .plays = cardsBySeat(scene.playedcards()),
                            .current = scene.currentuser(),
                            .newTurn = scene.newturn(),
                            .times = scene.currenttimes()};
    if constexpr (requires { scene.dizhucard(); }) {
        if (!scene.dizhucard().empty()) hand.landlordCards = cardsOf(scene.dizhucard());
    }
    if (scene.has_dizhuseat() && scene.dizhuseat() >= 0) hand.landlord = scene.dizhuseat();
    hand.cardCounts.resize(TableSeats::count);
    for (int& count : hand.cardCounts) count = std::clamp(count, 0, mostCards);
    return hand;
}

template <class Game>
void observeHand(HandFlow* table, const Game& game) {
    listen(table, game.prepare, [=](const auto& ready) {
        bool showsCards = false;
        if constexpr (requires { ready.visiblecard(); }) showsCards = ready.visiblecard();
        table->OnPrepare(ready.seatid(), showsCards);
    });
    listen(table, game.playCard, [=](const auto& play) {
        if (const auto laid = seatCards(play))
            table->OnPlayCard(*laid, {play.currentuser(), play.lefttime()});
    });
    listen(table, game.passCard, [=](const auto& pass) {
        table->OnPassCard(pass.seatid(), pass.newturn(), {pass.currentuser(), pass.lefttime()});
    });
    listen(table, game.trusteeship, [=](const auto& change) {
        table->OnTrusteeship(change.seatid(), change.starttrusteeship(),
                             change.has_currentuser() ? std::optional(change.currentuser()) : std::nullopt);
    });
    listen(table, game.timesChanged, [=](const auto& change) {
        int factor = 1;
        if constexpr (requires { change.changedtimes(); }) factor = change.changedtimes();
        table->OnTimesChange(change.newtimes(), factor);
    });
    listen(table, game.gameStop, [=](const auto& stop) { table->OnGameStop(handEnd(stop)); });
    listen(table, game.task, [=](const auto& notice) { table->OnShowNewTaskInRoom(notice); });
}
