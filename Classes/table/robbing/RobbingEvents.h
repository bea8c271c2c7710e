/*
 * Translates the messages of a game into the plain values that a RobbingFlow takes. The templates
 * rely on field names alone, so each game can bring message types of its own. observeRobbingHand
 * registers the common handlers first and then one for each message here, all calling the same
 * table. A returning player's scene becomes a single RestoredTable, while termsOf gathers what
 * holds for the table as a whole.
 */
#pragma once

#include <map>

#include "HandEvents.h"
#include "RobbingFlow.h"

// What HandEvents.h does for all games, for the messages that only the games with
// calling and robbing have. A game lists these beside the others.

template <class TableInfo>
RobbingFlow::Terms termsOf(const TableInfo& table, const std::map<int, int>& timesForShowing) {
    RobbingFlow::Terms terms{
        .secondsToAnswer = {table.landscoretimeout(), table.qiangdizhutimeout(), table.doubletimeout()},
        .secondsToPlay = static_cast<int>(table.speed()),
        .secondsToPrepare = table.preparetimeout(),
        .times = table.currenttimes(),
        .timesForShowing = timesForShowing};
    // Stays empty when the table names no minimum; requestNextHand then simply changes the table.
    if (table.has_minscoreplay()) terms.leastChips = table.minscoreplay();
    for (const auto& ready : table.seatprepared()) {
        if (TableSeats::isSeat(ready.seat())) terms.ready[ready.seat()] = ready.visible();
    }
    return terms;
}

// -1 where the game has none.
template <class Message>
int wildCardOf(const Message& told) {
    // Decided at compile time, so a message type without this field still compiles and yields -1.
    if constexpr (requires { told.laizicard(); }) return told.laizicard();
    return -1;
}

template <class Scene>
RobbingFlow::RestoredTable restoredTable(const Scene& scene) {
    // The server counts the phases from 1: the three questions, then the play.
    constexpr int playing = RobbingFlow::questions.size() + 1;
    const int phase = scene.currentuseraction();
    RobbingFlow::RestoredTable table{
        .hand = restoredHand(scene),
        .shown = cardsBySeat(scene.mingpaicards()),
        .answers = {listOf(scene.landedscore()), listOf(scene.qiangdizhustatus()),
                    listOf(scene.doublestatus())},
        .playing = phase == playing,
        .turn = {scene.currentuser(), scene.lefttime()},
        .wildCard = wildCardOf(scene)};
    // Phase 2 opens questions[1], which is Rob, and phase 4 is the play. With 0 or a number above
    // 4 there is neither an open question nor play.
    if (phase >= 1 && phase < playing) table.question = RobbingFlow::questions[phase - 1];
    return table;
}

template <class Game>
void observeRobbingHand(RobbingFlow* table, const Game& game) {
    observeHand(table, game);
    listen(table, game.sendCard, [=](const auto& deal) {
        table->OnSendCard(cardsOf(deal.cards()), deal.currentuser(), deal.currenttimes());
    });
    listen(table, game.setVisibleCard, [=](const auto& shows) { table->OnSetVisibleCard(shows.seatid()); });
    listen(table, game.sendVisibleCard, [=](const auto& shown) {
        // The handler is called only when seatCards could make a hand of the message.
        if (const auto hand = seatCards(shown.visiblecard())) table->OnSendVisibleCard(*hand);
    });
    listen(table, game.landScore,
           [=](const auto& said) { table->OnLandScore(said.seatid(), said.land(), said.currentuser()); });
    listen(table, game.qiangDiZhu,
           [=](const auto& said) { table->OnQiangDiZhu(said.seatid(), said.qiang(), said.currentuser()); });
    listen(table, game.doubling,
           [=](const auto& said) { table->OnDouble(said.seatid(), said.double_(), said.currentuser()); });
    listen(table, game.sendDiZhuCards, [=](const auto& found) {
        table->OnSendDiZhuCard(found.dizhuseatid(), cardsOf(found.dizhucard()), wildCardOf(found));
    });
    listen(table, game.gameStart, [=](const auto& start) {
        table->OnGameStart(start.dizhuseatid(), {start.currentuser(), start.lefttime()});
    });
    listen(table, game.scene, [=](const auto& scene) { table->OnOff2OnlineGameScene(restoredTable(scene)); });
}
