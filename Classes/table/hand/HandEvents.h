#pragma once

#include <string_view>

#include "HandFlow.h"
#include "NetworkMsgData.h"
#include "ServerAnswers.h"

// Each game tells of a hand in messages of its own, whose fields have the same
// names. A game lists its messages, with the notifications they come under, and
// observeHand() passes them on to the flow of the hand:
//
//     struct ClassicGame {
//         using PlayCard = DouDiZhu::DouDiZhuServerPlayCard;
//         static constexpr std::string_view playCard = NOTIFICATION_GAMESERVER_DOUDIZHU_PLAYCARD;
//         ...
//
// Each name has one listener: a game that reads more from a message than this
// listens to it before, and then calls the flow itself.

template <class Numbers>
std::vector<int> listOf(const Numbers& numbers) {
    return {numbers.begin(), numbers.end()};
}

// Zeros among cards stand for none.
template <class Numbers>
std::vector<int> cardsOf(const Numbers& numbers) {
    auto cards = listOf(numbers);
    std::erase_if(cards, [](int card) { return card <= 0; });
    return cards;
}

template <class GameStop>
HandFlow::HandEnd handEnd(const GameStop& stop) {
    HandFlow::HandEnd end{
        .bombs = stop.bombcount(), .rockets = stop.misslecount(), .springs = stop.springcount()};
    for (const auto& left : stop.gamestopcard())
        end.left.push_back({left.seatid(), listOf(left.privatecard())});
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
                            .landlordCards = listOf(scene.dizhucards()),
                            .newTurn = scene.newturn(),
                            .times = scene.currenttimes()};
    if (scene.has_dizhuseat() && scene.dizhuseat() >= 0) hand.landlord = scene.dizhuseat();
    for (const auto& play : scene.playedcards())
        hand.plays.push_back({play.seatid(), cardsOf(play.privatecard())});
    return hand;
}

template <class Game>
void observeHand(HandFlow* table) {
    listen<typename Game::Prepare>(table, Game::prepare,
                                   [=](const auto& ready) { table->OnPrepare(ready.seatid()); });
    listen<typename Game::PlayCard>(table, Game::playCard, [=](const auto& play) {
        table->OnPlayCard(play.seatid(), listOf(play.cards()), {play.currentuser(), play.lefttime()});
    });
    listen<typename Game::PassCard>(table, Game::passCard, [=](const auto& pass) {
        table->OnPassCard(pass.seatid(), pass.newturn(), {pass.currentuser(), pass.lefttime()});
    });
    listen<typename Game::Trusteeship>(table, Game::trusteeship, [=](const auto& change) {
        table->OnTrusteeship(change.seatid(), change.starttrusteeship(), change.currentuser());
    });
    listen<typename Game::TimesChanged>(table, Game::timesChanged,
                                        [=](const auto& change) { table->OnTimesChange(change.newtimes()); });
    listen<typename Game::GameStop>(table, Game::gameStop,
                                    [=](const auto& stop) { table->OnGameStop(handEnd(stop)); });
    listen<GameServer::UserGetATaskNotify>(table, Game::task,
                                           [=](const auto& notice) { table->OnShowNewTaskInRoom(notice); });
}
