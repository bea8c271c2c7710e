/*
 * Writes out one whole hand as a list of timed events, from a player getting ready to the final
 * scores. hand() is a template over a set of message types, so both games share one script, and a
 * field that a game's message may lack is set behind a requires check. add() packs a message with
 * its delay and code; ask() first fills in who acted and who is next. The list is in playing
 * order, and since delays count from the event before, it has to be sent in that order too.
 */
#include "ScriptedHand.h"

#include "ClientGameServer/LaiZiDouDiZhu.pb.h"
#include "ClientGameServer/ZavaRuDouDiZhu.pb.h"
#include "LogicData.h"

namespace {

using Cards = std::vector<int>;

// Goes from the highest rank down and, within a rank, from suit 0x30 to 0: fourOfEach(7, 7) gives
// 0x37, 0x27, 0x17, 0x07.
Cards fourOfEach(int first, int last) {
    Cards cards;
    for (int rank = last; rank >= first; --rank) {
        for (int suit = 0x30; suit >= 0; suit -= 0x10) cards.push_back(suit | rank);
    }
    return cards;
}

// Both games send the same events, each in messages of its own.
struct Robbing {
    using Prepare = ZavaRuDouDiZhu::ZavaRuDouDiZhuServerPrepare;
    using Deal = ZavaRuDouDiZhu::ZavaRuDouDiZhuServerSendCard;
    using Call = ZavaRuDouDiZhu::ZavaRuDouDiZhuServerLandScore;
    using Rob = ZavaRuDouDiZhu::ZavaRuDouDiZhuServerQiangDiZhu;
    using Bottom = ZavaRuDouDiZhu::ZavaRuDouDiZhuSendDiZhuCards;
    using Double = ZavaRuDouDiZhu::ZavaRuDouDiZhuServerDouble;
    using Start = ZavaRuDouDiZhu::ZavaRuDouDiZhuServerGameStart;
    using Play = ZavaRuDouDiZhu::ZavaRuDouDiZhuServerPlayCard;
    using Pass = ZavaRuDouDiZhu::ZavaRuDouDiZhuServerPassCard;
    using Times = ZavaRuDouDiZhu::ZavaRuDouDiZhuServerTimesChanged;
    using Stop = ZavaRuDouDiZhu::ZavaRuDouDiZhuServerGameStop;
};
// The names must be the same as in Robbing, as hand() reaches the messages only through them.
struct WildCard {
    using Prepare = LaiZiDouDiZhu::LaiZiDouDiZhuServerPrepare;
    using Deal = LaiZiDouDiZhu::LaiZiDouDiZhuServerSendCard;
    using Call = LaiZiDouDiZhu::LaiZiDouDiZhuServerLandScore;
    using Rob = LaiZiDouDiZhu::LaiZiDouDiZhuServerQiangDiZhu;
    using Bottom = LaiZiDouDiZhu::LaiZiDouDiZhuSendDiZhuCards;
    using Double = LaiZiDouDiZhu::LaiZiDouDiZhuServerDouble;
    using Start = LaiZiDouDiZhu::LaiZiDouDiZhuServerGameStart;
    using Play = LaiZiDouDiZhu::LaiZiDouDiZhuServerPlayCard;
    using Pass = LaiZiDouDiZhu::LaiZiDouDiZhuServerPassCard;
    using Times = LaiZiDouDiZhu::LaiZiDouDiZhuServerTimesChanged;
    using Stop = LaiZiDouDiZhu::LaiZiDouDiZhuServerGameStop;
};

// Rank 10 with suit bits 0. Seat 2 is dealt ranks 8 to 11, so it holds all four cards of this
// rank.
constexpr int wildCard = 0x0A;

template <class Game>
std::vector<ScriptedEvent> hand() {
    std::vector<ScriptedEvent> events;
    const auto add = [&](float delay, int code, const auto& message) {
        events.push_back({delay, logicData(code, message)});
    };
    const auto fill = [](auto* to, const Cards& cards) { to->Add(cards.begin(), cards.end()); };

    typename Game::Prepare ready;
    ready.set_seatid(2);
    ready.set_visiblecard(false);
    add(0.1f, 103, ready);

    // Four ranks of four cards make 16, and the single card after them fills the hand to 17.
    Cards own = fourOfEach(8, 11);
    own.push_back(0x4F);
    typename Game::Deal deal;
    fill(deal.mutable_cards(), own);
    deal.set_currentuser(0);
    deal.set_currenttimes(1);
    add(0.5f, 110, deal);

    // The turn goes from each seat to the one numbered one lower.
    const auto ask = [&](float delay, int code, auto answer, int seat, int next) {
        // The message came by value, so the seat and turn set here don't stick to the caller's
        // object, which serves again for the next seat.
        answer.set_seatid(seat);
        answer.set_currentuser(next);
        add(delay, code, answer);
    };
    typename Game::Call call;
    call.set_land(true);
    ask(4, 100, call, 0, 2);
    typename Game::Rob rob;
    rob.set_qiang(false);
    ask(3, 104, rob, 2, 1);
    // With -1 nobody is next: this round of questions is over, and the script goes on by itself.
    ask(1, 104, rob, 1, -1);

    // Three of the four cards of rank 7. Seat 0 lays them at the end as part of its bomb, so they
    // have to match the last play.
    const Cards bottomCards{0x37, 0x27, 0x17};
    typename Game::Bottom bottom;
    bottom.set_dizhuseatid(0);
    fill(bottom.mutable_dizhucard(), bottomCards);
    // Inside a template, requires is merely false when the member doesn't exist, so a game without
    // this field still compiles.
    if constexpr (requires { bottom.set_laizicard(wildCard); }) bottom.set_laizicard(wildCard);
    add(1, 116, bottom);

    typename Game::Double doubled;
    doubled.set_double_(true);
    ask(3, 105, doubled, 0, 2);
    typename Game::Times times;
    times.set_newtimes(2);
    // A factor, not a difference: 1 times 2 is 2 here, and after the bomb 2 times 2 is 4.
    times.set_changedtimes(2);
    add(0.1f, 114, times);
    doubled.set_double_(false);
    ask(3, 105, doubled, 2, 1);
    ask(1, 105, doubled, 1, -1);

    typename Game::Start start;
    start.set_dizhuseatid(0);
    fill(start.mutable_dizhucard(), bottomCards);
    start.set_currentuser(0);
    start.set_lefttime(20);
    add(1, 111, start);

    const auto play = [&](float delay, const Cards& cards, int next) {
        typename Game::Play message;
        fill(message.mutable_cards(), cards);
        if constexpr (requires { message.mutable_changecards(); }) fill(message.mutable_changecards(), cards);
        message.set_lefttime(20);
        ask(delay, 101, message, 0, next);
    };
    // Seat 0 has 17 + 3 = 20 cards. These 16 and the bomb of 4 use them up, which is why the bomb
    // ends the hand.
    play(2, fourOfEach(3, 6), 2);
    typename Game::Pass pass;
    pass.set_lefttime(20);
    pass.set_newturn(false);
    ask(3, 102, pass, 2, 1);
    // The second pass in a row closes the round, so the turn returns to seat 0, which may lead
    // with anything.
    pass.set_newturn(true);
    ask(1, 102, pass, 1, 0);
    play(1, fourOfEach(7, 7), -1);
    // The changed times are still 2 from the first use of this message.
    times.set_newtimes(4);
    add(0.1f, 114, times);

    typename Game::Stop stop;
    for (int seat = 0; seat < 3; ++seat) {
        auto& left = *stop.add_gamestopcard();
        left.set_seatid(seat);
        // Seat 2 never laid a card, so all that it was dealt is left.
        if (seat == 2) fill(left.mutable_privatecard(), own);
        auto& score = *stop.add_gamestopscore();
        score.set_seatid(seat);
        // The scores add up to nothing: 800 - 400 - 400. Each seat began with 10000, as 10800 -
        // 800 and 9600 + 400 show.
        score.set_scorewin(seat == 0 ? 800 : -400);
        score.set_scoreleft(seat == 0 ? 10800 : 9600);
    }
    stop.set_bombcount(1);
    stop.set_misslecount(0);
    stop.set_springcount(0);
    stop.set_mingpaicount(0);
    stop.set_qiangdizhucount(0);
    stop.set_doublecount(1);
    add(1, 112, stop);
    return events;
}

}  // namespace

std::vector<ScriptedEvent> robbingHand() { return hand<Robbing>(); }
std::vector<ScriptedEvent> wildCardHand() { return hand<WildCard>(); }
