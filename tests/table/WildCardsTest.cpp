// What only the wild-card table has.

#include "AtTable.h"
#include "GameType.h"
#include "RobbingFlow.h"

using namespace LaiZiDouDiZhu;
using testing::Contains;

namespace {

// The constructor only fills in `next`, and `sitDown` comes later, so a test can still change a
// seat, the bottom cards or the wild rank in between. In the strings that `cardsIn` returns, a
// star marks a wild card: `3*` is one with its own face, `K*` one that stands for a king.
struct WildCards : AtTable {
    // Threes are wild, and the player before him is landlord.
    WildCards() {
        next.wild = "3";
        next.firstSeat = left;
        next.bottom = "A 9 4";
        next.seats[me].cards = "3 3 W K K J 10 9 8 8 8 7 6 5 5 4 4";
        next.seats[left] = {
            .cards = "Q Q Q 6 3", .calls = true, .showsAt = Arrangement::neverShows, .onlyPasses = true};
        next.seats[right] = {.robs = false, .showsAt = Arrangement::neverShows, .onlyPasses = true};
    }

    void play(std::string_view faces) {
        select(faces);
        tap("出牌");
        pass(0.5f);
    }
};

}  // namespace

TEST_F(WildCards, AreDrawnWithTheLandlordsCardsAndThenStandInFront) {
    next.seats[right].cards = "3";
    // This seat has to show its hand, or there would be no faces at the right to read a star from
    // below.
    next.seats[right].showsAt = 17;
    sitDown(GAME_LAIZI);
    player.playHand(0, [&] { return shows("地 主"); });
    pass(1.6f);
    show("laizi-reveal");
    // At 1.6 seconds the wild rank stands in the middle of the table while the player's own threes
    // are still plain and last in his hand. By 2.5 seconds they have their stars and have moved in
    // front of the joker.
    EXPECT_EQ(cardsIn({{500, 450}, {136, 100}}), "3*");
    EXPECT_EQ(cardsIn(ownHand), "W K K J 10 9 8 8 8 7 6 5 5 4 4 3 3");
    pass(0.9f);
    EXPECT_EQ(cardsIn(ownHand), "3* 3* W K K J 10 9 8 8 8 7 6 5 5 4 4");
    EXPECT_TRUE(cardsIn(rightHand).ends_with(" 3*")) << "also in a hand that was shown before";
    comeToTurn(false);
    EXPECT_EQ(cardsIn(headLine), "A 9 4 3*") << "they stay after the first play";
    player.playHand(0);
    EXPECT_EQ(cardsIn(headLine), "");
}

TEST_F(WildCards, TheLandlordsOwnLieThereWhenAllAreDealt) {
    sitDown(GAME_LAIZI);
    // Five cards in hand means that the deal is still running. The head line must stay empty until
    // `timerSendCard` has stopped, and then holds three cards without faces.
    ASSERT_TRUE(until([] { return held() == 5; }, 20));
    EXPECT_EQ(cardsIn(headLine), "");
    ASSERT_TRUE(until([] { return !table()->isScheduled("timerSendCard"); }, 20));
    EXPECT_EQ(cardsIn(headLine), "- - -");
}

TEST_F(WildCards, AHandMayHaveNone) {
    next.wild = "";
    sitDown(GAME_LAIZI);
    comeToTurn(false);
    EXPECT_FALSE(shows("癞")) << "nor is the big joker one";
    // With a wild rank there would be a fourth entry here, as in `A 9 4 3*`.
    EXPECT_EQ(cardsIn(headLine), "A 9 4");
}

TEST_F(WildCards, ShowWhatTheyStandFor) {
    next.seats[left].plays = {"Q Q Q 6 3"};
    sitDown(GAME_LAIZI);
    comeToTurn(false);
    pass(0.3f);
    EXPECT_EQ(cardsIn(leftPlay), "Q Q Q 6 6*");

    select("3 4 4 5 5");  // whatever it is read as, it is too low
    tap("出牌");
    pass(0.3f);
    EXPECT_EQ(held(), 17);
    // The refused cards are let go first, so that the next play consists of its own cards alone.
    table()->hand().UnSelectAllCard();

    play("3 K K 4 4");  // three fours would be lower too
    show("laizi-substitutes");
    EXPECT_EQ(cardsIn(ownPlay), "K K K* 4 4");

    comeToTurn(false);
    // Read before the bomb is laid, because the bomb doubles it: from 6, say, the table must go on
    // to show 12.
    const int times = referee().times();
    play("3 8 8 8");
    show("laizi-soft-bomb");
    EXPECT_EQ(std::ranges::count(cardsIn(ownPlay), '8'), 4);
    EXPECT_EQ(std::ranges::count(cardsIn(ownPlay), '*'), 1);
    EXPECT_THAT(engine::audio::history(), Contains("doudizhuJV/doudizhuvoice/zhadan.mp3"));
    EXPECT_TRUE(showsExactly(std::to_string(2 * times)));
    EXPECT_EQ(referee().refusals(), 0);
}

TEST_F(WildCards, KeepTheirOwnFacesWhenTheServerTellsNoOthers) {
    sitDown(GAME_LAIZI);
    comeToTurn(false);
    dismissReferee();
    // Two cards are laid, but the first three lists name none, one and three. The last has the
    // right length but contains 0x77. In each case the cards must appear as they were laid, 0x23
    // as the wild three and 0x19 as a nine.
    for (const std::vector<int>& counted : {std::vector<int>{}, {0x09}, {0x19, 0x09, 0x09}, {0x19, 0x77}}) {
        LaiZiDouDiZhuServerPlayCard laid;
        laid.set_seatid(right);
        laid.set_currentuser(left);
        for (const int card : {0x23, 0x19}) laid.add_cards(card);
        laid.mutable_changecards()->Add(counted.begin(), counted.end());
        tell(enumLogicMsgServerPlayCard, laid, 0.3f);
        EXPECT_EQ(cardsIn(rightPlay), "3* 9") << testing::PrintToString(counted);
    }
}

// Three pairs in a row with two wild cards may be two triples as well.
TEST_F(WildCards, EveryHintOfATurnBeatsTheTable) {
    next.seats[me].cards = "3 3 6 6 7 7 8 8 9 9 10 10 J J Q Q A";
    next.seats[left] = {.cards = "4 4 4 5 5 5", .calls = true, .plays = {"4 4 4 5 5 5"}};
    sitDown(GAME_LAIZI);
    comeToTurn(false);
    int hints = 0;
    // Each tap selects another proposal, and an empty selection ends the round. The bound of 50
    // stops a round that never ends, and the check after the loop then fails, as it does when
    // there was no hint at all.
    for (tap("提示"); table()->hand().HasSelectCard() && hints < 50; tap("提示"), ++hints) {
        EXPECT_TRUE(table()->hand().CheckSelectCardIsValid()) << "hint " << hints;
    }
    EXPECT_THAT(hints, testing::AllOf(testing::Gt(0), testing::Lt(50)));
}

TEST_F(WildCards, TheirTournamentHasChatLoudspeakerAndShop) {
    sitDown(GAME_TOURNAMENT_LAIZI);
    for (const auto& [count, text] : {std::pair{9, "9"}, {12, "9+"}}) {
        store().m_MyUserInfo.m_nSpeakerCount = count;
        engine::post(NOTIFICATION_XIAOLABANO_UPDATED);
        EXPECT_TRUE(showsExactly(text));
    }
    auto& flow = dynamic_cast<RobbingFlow&>(*table());  // no server speaks to this table
    flow.OnSendCard({0x05, 0x03}, left, 1);
    flow.OnSendDiZhuCard(left, {0x01, 0x09, 0x04}, 0x03);
    pass(2.5f);
    show("laizi-tournament");
    EXPECT_EQ(cardsIn(headLine), "A 9 4 3*");
    tap(engine::Point{350, 590});  // time and battery in their place
    EXPECT_EQ(cardsIn(headLine), "");

    tap(engine::Point{34, 612});
    tap("打得好，佩服佩服！");
    tap(engine::Point{94, 612});
    EXPECT_TRUE(shows("发送"));
    pressBack();

    // Its result waits for the player, and only closes.
    table()->OnGameStop({});
    await("退出");
    pass(4);
    tap("退出");
    EXPECT_FALSE(player.isOver());
    EXPECT_EQ(requests(command::LEAVE_TABLE), 0);

    // A new deal for which no wild rank is announced. The same 0x03 that gave `3*` in the head
    // line must now read as a plain three.
    flow.OnSendCard({0x05, 0x03}, left, 1);
    pass(5);
    flow.OnSendVisibleCard({right, {0x03}});
    EXPECT_EQ(cardsIn(rightHand), "3") << "the last hand's wild rank is forgotten";
}
