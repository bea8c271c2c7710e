/*
 * Tests the player's own hand: raising cards by tap, slide and hint, taking in the landlord's
 * cards and laying out a play. The fixture deals a given hand and finds each card's place on the
 * screen, so touches go through the same path as a finger. Most results are read as the list of
 * raised cards, which comes in the order of the hand and not in that of the touches. Opening a
 * table again within a test gives a fresh hand.
 */
#include "TestTable.h"

using testing::ElementsAre;
using testing::IsEmpty;
using Cards = std::vector<int>;

namespace {

// A tap here hits no card and lowers all that are raised.
constexpr engine::Point besideTheCards{700, 400};

struct OwnHandTest : TableTest {
    // Hides the base's open(), which therefore has to be called by its full name. The short pause
    // lets the row settle before places are read from it.
    void open(const Cards& cards) {
        TableTest::open();
        table->deal(cards);
        screen.pass(0.2f);
    }
    // A finger goes from card to card without stopping between them.
    void slide(const Cards& over) {
        // The touches go straight to the director, one after another, so that no time passes
        // between them.
        auto& director = engine::Director::shared();
        director.touchBegan(placeOf(over.front()));
        for (const int card : over) director.touchMoved(placeOf(card));
        director.touchEnded(placeOf(over.back()));
    }
};

}  // namespace

TEST_F(OwnHandTest, TapsRaiseAndLowerCards) {
    open({0x3D, 0x2D, 0x19, 0x05});
    tapCard(0x19);
    tapCard(0x3D);
    EXPECT_THAT(selected(), ElementsAre(0x3D, 0x19));
    tapCard(0x19);
    EXPECT_THAT(selected(), ElementsAre(0x3D));

    // Another card comes: the row moves, but what is raised stays as high.
    const float height = placeOf(0x3D).y;
    table->cards->PushACard(0x03);
    screen.pass(0.03f);
    EXPECT_FLOAT_EQ(placeOf(0x3D).y, height);
    screen.tap(besideTheCards);
    EXPECT_THAT(selected(), IsEmpty());
}

TEST_F(OwnHandTest, OnANarrowPhoneOnlyASmallHandStandsToTheLeft) {
    // The model is set before the table is opened, because the row is laid out for it from then
    // on. The two names differ only in the case of one letter.
    const auto leftEnd = [&](const char* model, const Cards& hand) {
        store.m_strDeviceVersion = model;
        open(hand);
        return placeOf(hand.front()).x;
    };
    Cards hand{0x3D, 0x2D, 0x3B, 0x2B, 0x39, 0x29, 0x37, 0x27, 0x35, 0x25, 0x34, 0x24, 0x03};
    // With 13 cards the row stands 88 further to the left on the narrow model; with a 14th both
    // rows start at the same place.
    EXPECT_NEAR(leftEnd("iphone4", hand), leftEnd("iPhone4", hand) - 88, 0.1);
    hand.push_back(0x13);
    EXPECT_NEAR(leftEnd("iphone4", hand), leftEnd("iPhone4", hand), 0.1);
}

TEST_F(OwnHandTest, ASlideTogglesTheCardsBetweenItsEnds) {
    const Cards hand{0x3D, 0x2D, 0x3B, 0x2B, 0x39, 0x29, 0x37, 0x27, 0x35, 0x25, 0x34, 0x03, 0x13};
    // Only the start and the present end of the slide matter. In the second case the finger
    // reaches 0x37 and returns to 0x39, so 0x37 is lowered again. In the third it passes its
    // start, and what lay on the first side is lowered.
    const struct {
        Cards over, raised;
    } cases[] = {
        {{0x3B, 0x37}, {0x3B, 0x2B, 0x39, 0x29, 0x37}},  // too fast to touch those between
        {{0x3B, 0x2B, 0x37, 0x39}, {0x3B, 0x2B, 0x39}},  // and back a little
        {{0x39, 0x37, 0x2B}, {0x2B, 0x39}},              // and back beyond the start
        {{0x35, 0x27, 0x37}, {0x37, 0x27, 0x35}},        // to the left
    };
    for (const auto& [over, raised] : cases) {
        open(hand);
        slide(over);
        EXPECT_EQ(selected(), raised);
    }

    // A slide over a straight means the straight.
    open({0x3D, 0x1D, 0x39, 0x38, 0x28, 0x37, 0x36, 0x35, 0x33});
    // Seven cards lie between the ends. The king and the second eight don't belong to the straight
    // and stay down.
    slide({0x1D, 0x35});
    EXPECT_THAT(selected(), ElementsAre(0x39, 0x38, 0x37, 0x36, 0x35));
}

TEST_F(OwnHandTest, OnlyAPlayThatBeatsTheLastOneCanBePlayed) {
    open({0x3D, 0x2D, 0x19, 0x05});
    table->toBeat = {0x3A, 0x2A};
    table->buttons->ShowAllActionBtn(true);
    // Lowers what the last attempt left raised, or its cards would be toggled instead of chosen.
    const auto playing = [&](const Cards& cards) {
        screen.tap(besideTheCards);
        for (const int card : cards) tapCard(card);
        screen.tap("出牌");
        return asked();
    };
    // A single card can't answer a pair, and a king with a nine is no pair. Two kings beat the
    // tens and are sent as 61 and 45, in the order of the hand although they were tapped the other
    // way round.
    EXPECT_THAT(playing({0x3D}), IsEmpty());
    EXPECT_THAT(playing({0x3D, 0x19}), IsEmpty());
    EXPECT_THAT(playing({0x2D, 0x3D}), ElementsAre("play { 61, 45 }"));
}

TEST_F(OwnHandTest, HintsClimbAndStartOver) {
    open({0x39, 0x29, 0x36, 0x26, 0x13});
    const Cards pairOfFours{0x34, 0x24};
    bool again = false;
    // The first call starts the search with false, the later ones go on from the last hint with
    // true. After the sixes and the nines nothing is left, which clears the selection and returns
    // false, and the next call begins again with the sixes.
    for (const Cards& play : {Cards{0x36, 0x26}, Cards{0x39, 0x29}, Cards{}, Cards{0x36, 0x26}}) {
        EXPECT_EQ(table->cards->AutoSelectCard(pairOfFours, std::exchange(again, true)), !play.empty());
        EXPECT_EQ(selected(), play);
    }
    EXPECT_TRUE(table->cards->CheckHasCardToOut(pairOfFours));
    EXPECT_FALSE(table->cards->CheckHasCardToOut({0x3D, 0x2D}));
}

TEST_F(OwnHandTest, PlayedCardsLieInTheMiddleUntilTheNextPlay) {
    open({0x3D, 0x2D, 0x19, 0x05});
    // Selected in the reverse order; the play comes out in the order of the hand.
    table->cards->SelectCard({0x2D, 0x3D});
    EXPECT_THAT(table->cards->PopSelectedCard(true), ElementsAre(0x3D, 0x2D));
    EXPECT_EQ(table->cards->GetMyRestCardNo(), 2);
    screen.pass(0.5f);
    EXPECT_TRUE(screen.shows("地"));
    EXPECT_NEAR(placeOf(0x3D).y, 306, 30);
    // What lies on the table can't be selected, and what is left closed up.
    tapCard(0x3D);
    tapCard(0x19);
    EXPECT_THAT(selected(), ElementsAre(0x19));

    // The flag decides whether the play carries the landlord's mark. The new play also takes the
    // kings of the last one off the table.
    EXPECT_THAT(table->cards->PopSelectedCard(false), ElementsAre(0x19));
    screen.pass(0.5f);
    EXPECT_FALSE(screen.shows("地"));
    EXPECT_FALSE(screen.shows("K"));
}

TEST_F(OwnHandTest, TheLandlordsCardsComeRaisedWhereTheyBelong) {
    open({0x4E, 0x3D, 0x2D, 0x19, 0x07, 0x05});
    table->cards->MyGetDiPai({0x03, 0x4F, 0x1A});
    screen.pass(0.5f);
    // The new cards are sorted in among the old ones, and only they are raised. The first touch of
    // another card lowers them again.
    EXPECT_THAT(selected(), ElementsAre(0x4F, 0x1A, 0x03));
    tapCard(0x19);
    EXPECT_THAT(selected(), ElementsAre(0x19));

    // A touch lowers the new cards, but nothing that was selected since.
    table->cards->MyGetDiPai({0x13});
    screen.pass(0.5f);
    // The hint raises 0x05 as the lowest card that beats a four. The tap then lowers the new 0x13
    // but keeps the 0x05 beside the tapped card.
    table->cards->AutoSelectCard({0x04}, false);
    tapCard(0x07);
    EXPECT_THAT(selected(), ElementsAre(0x07, 0x05));

    // The server never deals more than twenty; a hand takes no more.
    for (int card = 0x21; card < 0x2D; ++card) table->cards->PushACard(card);
    // Ten cards and the twelve from the loop would be 22, so the hand is full before these three
    // arrive.
    table->cards->MyGetDiPai({0x3C, 0x3B, 0x3A});
    EXPECT_EQ(table->cards->GetMyRestCardNo(), 20);
}

TEST_F(OwnHandTest, ABlockedHandStaysDownAndTheNextOneIsFree) {
    open({0x3D, 0x2D, 0x19, 0x05});
    // The block belongs to this hand; the next one that is opened takes taps again.
    table->cards->SetCardCanBeSelect(false);
    tapCard(0x3D);
    EXPECT_THAT(selected(), IsEmpty());
    open({0x3D});
    tapCard(0x3D);
    EXPECT_THAT(selected(), ElementsAre(0x3D));
}
