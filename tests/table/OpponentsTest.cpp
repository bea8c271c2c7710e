/*
 * Checks how the other two players' cards are drawn and counted, and how the landlord's cards are
 * turned up. The tests open a table first, since that creates the object they drive, then call it
 * directly and read counts, texts and positions from the scene. Seats are screen seats: 0 and 2
 * are the opponents, 1 is the player himself.
 */
#include "TestTable.h"

using OpponentsTest = TableTest;

TEST_F(OpponentsTest, ShowHowManyCardsTheyHoldAndWarnOfTheLast) {
    open();
    auto& opponents = *table->opponents;
    // Seventeen cards and the landlord's three make 20. The card pushed to seat 1 isn't counted,
    // as that is no opponent's seat.
    for (int i = 0; i < 17; ++i) opponents.PushABkCard(2);
    opponents.OtherUserGetDiPai(2);
    opponents.PushABkCard(1);
    EXPECT_EQ(opponents.GetRestCardNo(2), 20);
    EXPECT_EQ(opponents.GetRestCardNo(1), 0);

    // This leaves three cards and no warning; the next single card leaves two, and the warning
    // appears.
    opponents.UserPlayCard(2, std::vector<int>(17, 0x07), false, true);
    EXPECT_FALSE(screen.shows("!"));
    opponents.UserPlayCard(2, {0x07}, false, true);
    EXPECT_TRUE(screen.shows("!"));
    // Nearly invisible after 0.45 seconds and nearly full again after 0.9.
    screen.pass(0.45f);
    EXPECT_LT(screen.find("!")->opacity(), 50);  // it blinks
    screen.pass(0.45f);
    EXPECT_GT(screen.find("!")->opacity(), 200);
    // More cards than the two he has left: the count stops at 0.
    opponents.UserPlayCard(2, {0x07, 0x17, 0x27}, false, true);
    EXPECT_EQ(opponents.GetRestCardNo(2), 0);
    EXPECT_FALSE(screen.shows("!"));
}

// Both rows are read from left to right, ten cards to a line, one play at a time.
TEST_F(OpponentsTest, LayTheirPlaysInReadingOrder) {
    open();
    // Twelve cards, so that ten fill the first line and two go to the second.
    const std::vector<int> play{0x3E - 1, 0x3C, 0x3B, 0x3A, 0x39, 0x38, 0x37, 0x36, 0x35, 0x34, 0x33, 0x23};
    for (const int seat : {0, 2}) {
        // The single card must be gone when the next play lies there; otherwise the comparison
        // below would find 13 cards.
        table->opponents->UserPlayCard(seat, {0x05}, false, false);
        table->opponents->UserPlayCard(seat, play, false, true);
        screen.pass(0.3f);
        std::vector<std::pair<int, int>> places;  // downwards, then to the right
        std::vector<int> cards;
        for (const auto& child : table->opponents->children()) {
            if (const auto* card = dynamic_cast<CMyCard*>(child.get())) {
                cards.push_back(card->GetICard());
                // Heights grow upwards, so the negated one sorts the upper line first.
                places.emplace_back(-card->position().y, card->position().x);
            }
        }
        EXPECT_EQ(cards, play);
        EXPECT_TRUE(std::is_sorted(places.begin(), places.end()));
        EXPECT_EQ(places[9].first, places[0].first);
        EXPECT_LT(places[9].first, places[10].first);
        table->opponents->ClearOutCard();
    }
}

TEST_F(OpponentsTest, TheLandlordsCardsTurnUp) {
    open();
    // Each call adds one card face down, here two.
    table->opponents->CreateBkDiPai();
    table->opponents->CreateBkDiPai();
    EXPECT_FALSE(screen.shows("K"));
    table->opponents->ShowDiPai({0x3D, 0x07});  // as many as there are
    EXPECT_TRUE(screen.shows("K"));
    table->opponents->DeleteDiPai();
    EXPECT_FALSE(screen.shows("K"));

    // In a tournament one after another; then they go up to the head line.
    open(100);
    // After 0.3 seconds only the first has turned. After 1.1 seconds the last one has too, and it
    // stands at the top.
    table->opponents->ShowDiPai({0x3D, 0x07, 0x05});
    screen.pass(0.3f);
    EXPECT_TRUE(screen.shows("K"));
    EXPECT_FALSE(screen.shows("7"));
    screen.pass(0.8f);
    EXPECT_TRUE(screen.shows("5"));
    EXPECT_GT(screen.find("5")->worldBox().center().y, 590);
}
