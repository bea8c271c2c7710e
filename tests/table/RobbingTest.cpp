// What ZavaRu and the wild-card game have in common.

#include "AtTable.h"
#include "GameType.h"
#include "QuickToBuyLayer.h"
#include "RobbingFlow.h"

using namespace LaiZiDouDiZhu;  // the other game reads the same messages
using testing::IsSupersetOf;

namespace {

// The bar that tells what showing one's cards is still worth.
bool isOffered() { return allOf<engine::ProgressBar>(*AtTable::table()).front()->isShown(); }

// Each TEST_P on this fixture runs twice, once at each game's table. Its sitDown() and show() hide
// those of the base, so that the test bodies need not tell the games apart: the first passes the
// parameter on, the second puts the game's name before the picture's.
struct BothGames : AtTable, testing::WithParamInterface<int> {
    void sitDown() { AtTable::sitDown(GetParam()); }
    void show(const std::string& name) {
        Game::show((GetParam() == GAME_ZAVARU ? "zavaru-" : "laizi-") + name);
    }
    bool showsTimes() { return showsExactly(std::to_string(referee().times())); }

    // Cuts the connection and waits for a new table in two stages: first the old one must be gone
    // or stopped, then another must stand. Without the first wait the second could be satisfied by
    // the old table. A failed ASSERT here leaves this helper but not the test that called it.
    void loseConnectionAndReturn() {
        // A weak handle, because the old table may be destroyed during the wait; it then turns
        // false instead of dangling.
        const engine::Weak<HandFlow> before = table();
        server.hangUp();
        ASSERT_TRUE(until([&] { return !before || !before->isRunning(); }));
        // The program may have connected again by itself, so a connection is asked for just when
        // there is none.
        if (!sender().GetStatus()) sender().ConnectDispatch();
        ASSERT_TRUE(until([] { return table() != nullptr; })) << testing::PrintToString(captions());
        pass(0.4f);
    }
};

INSTANTIATE_TEST_SUITE_P(Tables, BothGames, testing::Values(GAME_ZAVARU, GAME_LAIZI),
                         [](const auto& game) { return game.param == GAME_ZAVARU ? "ZavaRu" : "LaiZi"; });

struct Robbing : AtTable {
    // Deals the player the hand that an empty arrangement gives him, with the multiplier at 1 and
    // firstCaller to speak first. The seconds spent here count as time since the deal, which the
    // tests below reckon with.
    void deal(int firstCaller, float seconds) {
        LaiZiDouDiZhuServerSendCard dealt;
        putCards(dealOf({}).hands[me], dealt.mutable_cards());
        dealt.set_currentuser(firstCaller);
        dealt.set_currenttimes(1);
        tell(enumLogicMsgServerSendCard, dealt, seconds);
    }
    // Calls, robs and doubles have one form.
    void answer(int code, int seat, bool yes, int nextSeat) {
        // One message type serves for several codes; the code passed to tell() decides how it is
        // read. A nextSeat of -1 means that nobody is asked next.
        LaiZiDouDiZhuServerLandScore said;
        said.set_seatid(seat);
        said.set_land(yes);
        said.set_currentuser(nextSeat);
        tell(code, said);
    }
};

}  // namespace

TEST_P(BothGames, PlaysAHandFromTheLobbyToTheResultAndTheNextOne) {
    next.firstSeat = me;
    // The other seats are scripted before the hand begins: right robs, doubles and shows his cards
    // at 12, while left does none of these. That makes the multiplier checked below a fixed
    // number.
    next.seats[right] = {.robs = true, .doubles = true, .showsAt = 12};
    next.seats[left] = {.robs = false, .doubles = false, .showsAt = Arrangement::neverShows};
    next.wild = "7";
    server.book<Tables>().rooms[1].cap = 100'000;
    server.player().chips = 250'000;  // enough for another hand, however this one ends
    startOnline();
    tap("K 2 A 斗地主");
    pass(0.5f);
    tap(GetParam() == GAME_ZAVARU ? "抢地主" : "癞子场");
    pass(1.5f);
    tap(engine::Point{330, 336});  // the third room of the hall
    ASSERT_TRUE(until([] { return table() != nullptr; }));
    pass(1);
    show("1-waiting");

    ASSERT_TRUE(until([&] { return held() == 5; }));
    pass(0.5f);
    show("2-offer");
    tap("明牌");
    pass(0.3f);
    EXPECT_EQ(referee().times(), 4) << "he has seen five cards";
    EXPECT_TRUE(showsTimes());
    EXPECT_FALSE(isOffered()) << "the offer is over";
    show("3-shown");

    // Nobody has called yet, so a rise above 4 at this point comes from right showing his cards.
    ASSERT_TRUE(until([&] { return referee().times() > 4; }));
    pass(0.3f);
    show("3-opponent-shows");
    await("叫地主");
    pass(0.5f);
    show("4-call");
    tap("叫地主");
    await("抢地主");
    pass(0.3f);
    show("5-robbed");
    ASSERT_TRUE(until([&] { return player.isAskedYesOrNo(); }));
    show("6-rob");
    player.answer(true);
    await("不加倍");
    show("7-double");
    player.answer(true);
    ASSERT_TRUE(until([&] { return held() == 20; }));
    pass(1.3f);
    show("8-landlord");
    // The factors in turn: 4 for showing at five cards, 3 for right showing at twelve, 2 for
    // right's robbing, 2 for the player's own, and 2 for each of the two who double. Left adds
    // nothing, so the product is 192.
    EXPECT_EQ(referee().times(), 4 * 3 * 2 * 2 * 2 * 2);
    EXPECT_TRUE(showsTimes());
    EXPECT_THAT(
        engine::audio::history(),
        IsSupersetOf({"doudizhuJV/doudizhuvoice/v_call_lord.mp3", "doudizhuJV/doudizhuvoice/v_rob.mp3",
                      "doudizhuJV/doudizhuvoice/v_no_rob.mp3", "doudizhuJV/doudizhuvoice/v_double.mp3",
                      "doudizhuJV/doudizhuvoice/v_no_double.mp3"}));

    // The condition stops the play at a turn where there is something to beat, so that the picture
    // has both a question and a play of the others in it. The hand is then played on to its end.
    player.playHand(1, [&] { return player.isAskedToPlay() && !table()->lastPlay().empty(); });
    pass(0.4f);
    show("9-play");
    EXPECT_EQ(spritesIn(rightHand).size(), referee().hand(right).size());
    player.playHand(1);
    pass(1);
    show("10-result");
    EXPECT_EQ(referee().refusals(), 0);
    EXPECT_EQ(store().m_MyUserInfo.m_llScore, server.player().chips);
    std::vector<std::string> figures;
    for (const auto* number : allOf<CImgNum>(*find("火箭")->parent())) figures.push_back(number->text());
    // The figures come in the order in which the panel holds its children, and the seventh to
    // ninth are the ones wanted. A figure added before them moves the range, and the panel must
    // hold at least nine.
    EXPECT_THAT(std::vector(figures.begin() + 6, figures.begin() + 9), testing::ElementsAre("2", "2", "2"))
        << "robbed, shown, doubled";

    tap("继续");
    // Seventeen cards alone could still belong to the old hand, so it is also asked that the hand
    // is no longer over.
    ASSERT_TRUE(until([&] { return held() == 17 && !player.isOver(); }));
}

TEST_P(BothGames, HintsCarryThroughManyHandsWithoutARefusal) {
    sitDown();
    for (int hand = 0; hand < 6; ++hand) {
        player.playHand(hand % 2);
        ASSERT_EQ(referee().refusals(), 0) << hand;
        ASSERT_EQ(store().m_MyUserInfo.m_llScore, server.player().chips);
        // The chips are set back after each hand, so that losses cannot add up over the six hands
        // and leave the player too poor for the next table. It comes after the comparison of both
        // accounts, which would otherwise fail.
        server.player().chips = 50'000;
        sender().ChangeTable();
        ASSERT_TRUE(until([&] { return !player.isOver(); }));
    }
}

TEST_P(BothGames, ReturnsToARunningHandInEveryPhase) {
    next.firstSeat = me;
    // Showing at 17 puts right's whole hand on the table from the start, which gives each return
    // below something to restore: 17 open cards.
    next.seats[right] = {.robs = true, .doubles = false, .showsAt = 17};
    next.seats[left] = {.robs = false, .doubles = false, .showsAt = Arrangement::neverShows};
    next.wild = "7";
    sitDown();
    // The caption is the refusal that marks the phase, and the flag is the answer then given. So
    // the player calls, is robbed by right, declines to rob back, and doubles. The connection is
    // lost once in each of the three phases, before the answer.
    for (const auto& [button, yes] : {std::pair{"不叫", true}, {"不抢", false}, {"不加倍", true}}) {
        SCOPED_TRACE(button);
        ASSERT_TRUE(until([&] { return player.isAskedYesOrNo(); }));
        loseConnectionAndReturn();
        ASSERT_TRUE(player.isAskedYesOrNo());
        EXPECT_TRUE(shows(button));
        EXPECT_TRUE(showsTimes());
        EXPECT_FALSE(shows("地 主")) << "there is none yet";
        EXPECT_EQ(spritesIn(rightHand).size(), 17);
        show("returned-to-a-question");
        player.answer(yes);
        pass(0.2f);
    }
    comeToTurn(true);
    pass(0.4f);
    // Collects the cards by the place where they lie, so one comparison covers both hands, both
    // plays and the head line, and tells which of them differs.
    const auto lying = [] {
        return std::vector{cardsIn(ownHand), cardsIn(rightHand), cardsIn(rightPlay), cardsIn(leftPlay),
                           cardsIn(headLine)};
    };
    const auto before = lying();
    // Kept as a copy, since the table it is read from is replaced during the return.
    const auto toBeat = table()->lastPlay();
    loseConnectionAndReturn();
    show("returned");
    EXPECT_EQ(lying(), before);
    EXPECT_EQ(table()->lastPlay(), toBeat);
    player.playHand(1);
    EXPECT_EQ(referee().refusals(), 0);
}

TEST_P(BothGames, ShownHandsAndLongPlaysCoverNothing) {
    next.firstSeat = right;
    next.wild = "2";
    next.bottom = "2 2 W";
    // Right gets 17 cards and, as landlord, the three of the bottom, which makes the 20 awaited
    // below. His first play is six pairs from 3 to 8, which leaves 8 cards. Left answers with six
    // pairs from 8 to K, so two plays of twelve cards lie on the table at once.
    next.seats[right] = {.cards = "3 3 4 4 5 5 6 6 7 7 8 8 2 2 w A A",
                         .calls = true,
                         .showsAt = 0,
                         .plays = {"3 3 4 4 5 5 6 6 7 7 8 8"}};
    next.seats[left] = {.cards = "9 9 10 10 J J Q Q K K 8 8",
                        .robs = false,
                        .showsAt = 5,
                        .plays = {"8 8 9 9 10 10 J J Q Q K K"}};
    sitDown();
    player.playHand(0, [&] { return spritesIn(rightHand).size() == 20; });
    pass(0.4f);
    show("twenty-shown");
    // Two boxes overlap when their centres are closer than half the sum of their sizes on both
    // axes; apart on one axis is enough to pass. The margin forgives a small overlap: two cards 60
    // wide count as overlapping across when their centres are less than 55 apart.
    const auto apart = [](engine::Rect one, engine::Rect other) {
        constexpr float margin = 5;  // of a card, where nothing is written
        for (const auto* a : spritesIn(one)) {
            for (const auto* b : spritesIn(other)) {
                const auto distance = a->worldBox().center() - b->worldBox().center();
                const auto [sizeA, sizeB] = std::pair{a->worldBox().size, b->worldBox().size};
                if (std::abs(distance.x) < (sizeA.width + sizeB.width) / 2 - margin &&
                    std::abs(distance.y) < (sizeA.height + sizeB.height) / 2 - margin)
                    return false;
            }
        }
        return true;
    };
    // The band across the full width from 432 up to the top edge at 640.
    const engine::Rect above{{0, 432}, {1136, 208}};
    EXPECT_TRUE(apart(rightHand, above) && apart(leftHand, above) && apart(leftHand, rightHand));

    comeToTurn(false);
    pass(0.3f);
    ASSERT_EQ(spritesIn(leftPlay).size(), 12);
    show("long-plays");
    EXPECT_EQ(spritesIn(rightHand).size(), 8);
    EXPECT_TRUE(apart(rightHand, above) && apart(leftHand, above));
}

TEST_P(BothGames, BearsWhateverAServerSends) {
    sitDown();
    comeToTurn(true);
    dismissReferee();
    // The same number is used as seat, card, time and multiplier, so each handler meets the
    // extremes of int, negative values, and values that are valid in one role and not in another.
    for (const int number :
         {std::numeric_limits<int>::min(), -1, 0, 1, 3, 0x4F, 0x103, std::numeric_limits<int>::max()}) {
        for (const int length : {0, 2, 3000}) {
            LaiZiDouDiZhuServerPlayCard play;
            play.set_seatid(number);
            play.set_currentuser(number);
            play.set_lefttime(number);
            // Resize fills the new places with the given value, so this is a list of one card
            // repeated. The second list is made one longer, so the two differ in length in each
            // case: 0 and 1, 2 and 3, 3000 and 3001.
            play.mutable_cards()->Resize(length, number);
            play.mutable_changecards()->Resize(length + 1, 5);
            LaiZiDouDiZhuServerSendCard dealt;
            *dealt.mutable_cards() = play.cards();
            dealt.set_currentuser(number);
            dealt.set_currenttimes(number);
            LaiZiDouDiZhuSendDiZhuCards given;
            given.set_dizhuseatid(number);
            *given.mutable_dizhucard() = play.cards();
            given.set_laizicard(number);
            LaiZiDouDiZhuServerSendVisibleCard shown;
            shown.mutable_visiblecard()->set_seatid(number);
            *shown.mutable_visiblecard()->mutable_privatecard() = play.cards();
            LaiZiDouDiZhuServerDouble said;
            said.set_seatid(number);
            said.set_double_(true);
            said.set_currentuser(number);
            LaiZiDouDiZhuServerTimesChanged times;
            times.set_newtimes(number);
            times.set_changedtimes(number);

            // The messages follow each other with no time between them, so a later one arrives
            // while the effects of the earlier ones are still under way. The 1.1 seconds after the
            // last one let timers and movements act on what was sent.
            tell(enumLogicMsgServerSendCard, dealt, 0);
            tell(enumLogicMsgServerSendVisibleCard, shown, 0);
            tell(enumLogicMsgServerPlayCard, play, 0);
            tell(enumLogicMsgSendDiZhuCards, given, 0);
            tell(enumLogicMsgServerTimesChanged, times, 0);
            // One message goes out under five codes, so a handler may find fields of another
            // message than the one it expects.
            for (const int code :
                 {enumLogicMsgServerDouble, enumLogicMsgServerPrepare, enumLogicMsgServerLandScore,
                  enumLogicMsgServerSetVisibleCard, enumLogicMsgServerQiangDiZhu}) {
                tell(code, said, 0);
            }
            pass(1.1f);
            // A list of 3000 must not turn into as many cards on the table. The bound lies a
            // little above the 54 of a full deck, and being checked in each round it also catches
            // cards that pile up.
            ASSERT_LT(allOf<CMyCard>(*table()).size(), 70);
        }
    }
    pressBack();
    tap("确定");
    EXPECT_TRUE(until([] { return table() == nullptr; }));
}

TEST_F(Robbing, TheDealRestsWhereTheOfferFalls) {
    sitDown(GAME_ZAVARU);
    dismissReferee();
    for (int round = 0; round < 2; ++round) {  // the same again when nobody has called
        deal(left, 0.8f);
        EXPECT_FALSE(shows("明牌"));
        float now = 0.8f;
        // Each row holds the seconds since the deal, the cards held then, and whether the offer
        // stands. The deal rests at 5 and at 12 cards; the offer ends between 5.4 and 5.85
        // seconds, and the last cards come after that.
        for (const auto& [time, cards, offered] : {std::tuple{2.3f, 0, true},
                                                   {2.8f, 5, true},
                                                   {4.0f, 5, true},
                                                   {4.6f, 12, true},
                                                   {5.4f, 12, true},
                                                   {5.85f, 12, false},
                                                   {6.3f, 17, false}}) {
            // exchange() returns the previous time while storing the new one, so just the
            // difference passes: 1.5 seconds for the first row, from 0.8 to 2.3.
            pass(time - std::exchange(now, time));
            EXPECT_EQ(held(), cards) << time;
            EXPECT_EQ(isOffered(), offered) << time;
        }
        // The offer is over but the button is still there, and the request must carry the number
        // of cards held now, not that of an earlier rest.
        tap("明牌");
        pass(0.3f);
        EXPECT_EQ(lastAction<LaiZiDouDiZhuClientSetVisibleCard>().cardcount(), 17);
        pass(1.5f);
        EXPECT_FALSE(shows("明牌"));
    }
}

TEST_F(Robbing, TheOwnCallWaitsForTheDealAndTheOffer) {
    sitDown(GAME_ZAVARU);
    dismissReferee();
    store().m_mapZavaRuVisibleCardTimes.clear();  // without rests the deal is over long before the offer
    engine::post(NOTIFICATION_GOTO_GAMEPLAY_ZAVARUDOUDIZHU);
    LaiZiDouDiZhuServerPrepare own;
    own.set_seatid(me);
    own.set_visiblecard(true);
    // Left declines at once, so the player's turn to call comes while cards and offer are still
    // running. The 1.3 taken off is the second spent in deal() and the short wait in answer(), so
    // the argument is the whole time since the deal.
    const auto dealUntil = [&](float seconds) {
        deal(left, 1);
        answer(enumLogicMsgServerLandScore, left, false, me);
        pass(seconds - 1.3f);
    };

    // All cards are there at 5.3 seconds, yet the question waits for the offer, which has run out
    // half a second later.
    dealUntil(5.3f);
    EXPECT_EQ(held(), 17);
    EXPECT_FALSE(player.isAskedYesOrNo());
    pass(0.5f);
    EXPECT_TRUE(player.isAskedYesOrNo());

    dealUntil(4);
    EXPECT_FALSE(player.isAskedYesOrNo());
    tell(enumLogicMsgServerSetVisibleCard, own);
    EXPECT_TRUE(player.isAskedYesOrNo()) << "showing ends the offer";

    // Sent before the deal, this marks the player as starting with shown cards. With no offer to
    // wait for he is asked by 3.7 seconds, where the first deal above had no question even at 5.3.
    tell(enumLogicMsgServerPrepare, own);
    dealUntil(2);
    EXPECT_FALSE(isOffered()) << "who starts with shown cards gets no offer";
    pass(1.7f);
    EXPECT_TRUE(player.isAskedYesOrNo());

    dealUntil(2);
    // His own answer arrives while the question is still held back. It must cancel the question,
    // not just delay it, so 5 more seconds pass before the check.
    answer(enumLogicMsgServerLandScore, me, false, right);  // the server has answered for him
    pass(5);
    EXPECT_FALSE(player.isAskedYesOrNo());
}

TEST_F(Robbing, TheDealAndTheOfferGoOnWhileOthersAreAsked) {
    sitDown(GAME_ZAVARU);
    dismissReferee();
    deal(left, 2.8f);
    answer(enumLogicMsgServerLandScore, left, true, -1);
    // Seat -1 stands for nobody: no answer is reported, but right is asked to rob. Neither message
    // concerns the player, so the deal must stay at its rest with five cards.
    answer(enumLogicMsgServerQiangDiZhu, -1, false, right);
    EXPECT_EQ(held(), 5);
    EXPECT_TRUE(shows("明牌") && isOffered());
    pass(4.5f);
    EXPECT_EQ(held(), 17);
    EXPECT_FALSE(player.isAskedYesOrNo() || isOffered());

    deal(left, 2.8f);
    // Unlike a first call, a question about robbing does not wait. It completes the deal at once,
    // from 5 cards to 17, and ends the offer.
    answer(enumLogicMsgServerQiangDiZhu, right, true, me);
    EXPECT_EQ(held(), 17) << "he needs his cards to answer";
    EXPECT_TRUE(player.isAskedYesOrNo());
    EXPECT_FALSE(isOffered());
}

TEST_F(Robbing, EachSeatSaysWhatItAnswered) {
    sitDown(GAME_ZAVARU);
    dismissReferee();
    // Left declines and right accepts under each code. The whole caption has to match, because a
    // refusal can contain the acceptance: 加倍 is part of 不加倍, which left is still showing when
    // right answers.
    for (const auto& [code, no, yes] : {std::tuple{enumLogicMsgServerLandScore, "不叫", "叫地主"},
                                        {enumLogicMsgServerQiangDiZhu, "不抢", "抢地主"},
                                        {enumLogicMsgServerDouble, "不加倍", "加倍"}}) {
        answer(code, left, false, -1);
        EXPECT_TRUE(showsExactly(no));
        answer(code, right, true, -1);
        EXPECT_TRUE(showsExactly(yes));
    }
}

TEST_F(Robbing, AHandThatStopsLeavesNoButtons) {
    sitDown(GAME_ZAVARU);
    dismissReferee();
    deal(left, 1.5f);
    // At 1.5 seconds no card has been dealt yet, so the question has to bring out all 17 and
    // remove the offer in one go.
    answer(enumLogicMsgServerQiangDiZhu, -1, false, me);  // after a pause of the network
    EXPECT_EQ(held(), 17);
    EXPECT_TRUE(player.isAskedYesOrNo());
    EXPECT_FALSE(shows("明牌") || isOffered());

    LaiZiDouDiZhuServerGameStop stop;
    stop.set_bombcount(0), stop.set_misslecount(0), stop.set_springcount(0);
    stop.set_mingpaicount(0), stop.set_qiangdizhucount(0), stop.set_doublecount(0);
    tell(enumLogicMsgServerGameStop, stop);
    EXPECT_FALSE(player.isAskedYesOrNo());
    await("退出");
    tap("退出");
    EXPECT_TRUE(until([] { return table() == nullptr; }));
}

TEST_F(Robbing, EventsOutOfTheirOrderLeaveNothingBehind) {
    sitDown(GAME_LAIZI);
    dismissReferee();
    deal(me, 8);
    // Auto-play is switched on and off during the player's call. Coming back must restore the
    // question that was open, not the buttons of a play.
    table()->OnTrusteeship(me, true, me);
    table()->OnTrusteeship(me, false, me);
    EXPECT_TRUE(player.isAskedYesOrNo());
    EXPECT_FALSE(shows("提示")) << "he is back for a call, not for a play";

    deal(me, 1.5f);
    LaiZiDouDiZhuSendDiZhuCards given;
    given.set_dizhuseatid(left);
    given.set_laizicard(-1);
    // The message is sent twice on purpose: the landlord's count must be 17 + 3 = 20 and not grow
    // to 23 with the repetition.
    for (int again = 0; again < 2; ++again) tell(enumLogicMsgSendDiZhuCards, given);
    EXPECT_FALSE(player.isAskedYesOrNo() || isOffered()) << "the landlord is found";
    EXPECT_EQ(allOf<OpponentsCards>(*table()).front()->GetRestCardNo(TableSeats::left), 20);

    // Both jokers together cannot be beaten, which brings up the notice that the next deal has to
    // clear away. The 8 seconds of that deal outlast the 3 given with this turn, so a clock left
    // running would send a request and change the count.
    table()->OnPlayCard({left, {rules::bigJoker, rules::smallJoker}}, {me, 3});
    ASSERT_TRUE(shows("没有牌能大过上家"));
    const auto asked = requests(command::GAME_LOGIC);
    deal(left, 8);
    EXPECT_FALSE(shows("没有牌能大过上家"));
    EXPECT_EQ(requests(command::GAME_LOGIC), asked) << "the clock of the old turn has stopped";
}

TEST_F(Robbing, WhoStartsWithShownCardsShowsThemAlsoWhenNobodyCalls) {
    next.firstSeat = me;
    // With both others declining and the player declining below, nobody calls and the cards are
    // dealt again. The second round shows that his choice to start with shown cards outlives the
    // new deal.
    next.seats[right] = next.seats[left] = {.calls = false, .showsAt = Arrangement::neverShows};
    sitDown(GAME_ZAVARU);
    dynamic_cast<RobbingFlow&>(*table()).onDouDiZhuGameEndSummaryLayerMingPaiStart();
    for (int round = 0; round < 2; ++round) {
        ASSERT_TRUE(until([&] { return held() == 5; }, 30));
        EXPECT_FALSE(isOffered());
        EXPECT_TRUE(shows("明牌") && showsExactly("5"));
        // Starting with shown cards counts 5, one more than showing them after the first five
        // cards.
        EXPECT_EQ(referee().times(), 5);
        await("叫地主");
        player.answer(false);
    }
}

TEST_F(Robbing, GoingOnFromAResultTakesEnoughChips) {
    sitDown(GAME_ZAVARU);
    const auto goOnWith = [&](std::int64_t chips) {
        store().m_MyUserInfo.m_llScore = chips;
        table()->onDouDiZhuGameEndSummaryLayerDidOK();
        pass(0.5f);
        // These are running totals, so what matters is which one grows. 1000 chips are just enough
        // to change tables; with 999 neither grows and the shop opens; with 5000 after that a new
        // seat is asked for instead of a change of table.
        return std::pair<int, int>(requests(command::CHANGE_TABLE), requests(command::QUICK_START));
    };
    EXPECT_EQ(goOnWith(1000), std::pair(1, 1));
    EXPECT_EQ(goOnWith(999), std::pair(1, 1));
    EXPECT_EQ(allOf<QuickToBuyLayer>(*table()).size(), 1);
    EXPECT_EQ(goOnWith(5000), std::pair(1, 2)) << "having bought some, he is seated anew";
    EXPECT_FALSE(store().getQuickToBuy());
}

TEST_F(Robbing, AutoPlayEndsWithItsHandAndATournamentGoesOnByItself) {
    sitDown(GAME_TOURNAMENT_ZAVARU);
    comeToTurn(true);
    pass(1.5f);
    show("zavaru-tournament");
    // The player leaves his turn unanswered, and the button for ending auto-play is the sign that
    // it has taken over. It then plays the hand to its end.
    await("取消托管");
    ASSERT_TRUE(sees("火箭", 400));
    EXPECT_FALSE(player.isOver()) << "no buttons";
    // Nothing was tapped since the result, so five new cards with the result gone show that the
    // next hand began by itself.
    ASSERT_TRUE(until([&] { return held() == 5 && !shows("火箭"); }));
    EXPECT_FALSE(shows("地 主"));
    comeToTurn(true);
    EXPECT_FALSE(shows("取消托管"));
}
