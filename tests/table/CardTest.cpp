/*
 * Checks a single card outside any hand: what it draws for a face or a back, how it turns over,
 * and how it reacts to fingers. Each test opens a table, adds a card to it and then compares
 * captions, child nodes and selection with what the calls should leave.
 */
#include "TestTable.h"

using testing::AnyOf;
using testing::Contains;
using testing::IsSupersetOf;
using testing::Not;

using CardTest = TableTest;

TEST_F(CardTest, AnotherFaceLeavesNothingOfTheLastOne) {
    open();
    auto* card = CMyCard::create();
    card->setPosition({568, 320});
    table->addChild(card);
    // Here -1 stands for the back, set by ResetBKCard. The corner survives a change to another
    // face but not to the back.
    for (const int next : {0x4E, -1, 0x05}) {
        card->SetICard(0x3D);
        card->SetBeLaiZiCard(1);
        card->SetBeDiZhuCard(true);
        EXPECT_THAT(screen.captions(), IsSupersetOf({"K", "癞"}));
        next < 0 ? card->ResetBKCard() : card->SetICard(next);
        EXPECT_EQ(card->GetICard(), next);
        EXPECT_THAT(screen.captions(), Not(Contains(AnyOf("K", "癞"))));
        EXPECT_EQ(screen.shows("地"), next > 0) << "the landlord's corner goes with the face";
    }
}

TEST_F(CardTest, OneThatLiesAloneTurnsUpAndAnswersTapsItself) {
    open();
    constexpr engine::Point place{568, 320};
    auto* card = CMyCard::create();
    card->setPosition(place);
    table->addChild(card);
    card->OpenByTime(1, 0x3D);
    screen.pass(0.9f);
    EXPECT_FALSE(screen.shows("K"));
    screen.pass(0.4f);
    EXPECT_TRUE(screen.shows("K"));

    const std::size_t parts = card->children().size();
    card->SplitCard(true);
    card->SplitCard(true);
    // Splitting twice adds one part only, and ResetNormal takes it away again.
    EXPECT_EQ(card->children().size(), parts + 1);
    screen.show("cracked-card");
    card->ResetNormal();
    EXPECT_EQ(card->children().size(), parts);

    int taps = 0;
    card->setSelectTarget([&](CMyCard*) { ++taps; });
    screen.tap(place);
    EXPECT_FALSE(card->GetIsSelected());
    card->SetCanBeSelect(true);
    screen.drag(place, {100, 320});
    EXPECT_FALSE(card->GetIsSelected() || card->GetWillChangeState());
    card->FreezeY(true);
    // With y frozen the move to 350 is ignored, and selecting doesn't lift the card either: it
    // stays at 320.
    card->setPosition({568, 350});
    screen.tap(place);
    EXPECT_TRUE(card->GetIsSelected());
    EXPECT_EQ(card->position().y, place.y);
    // The first tap counts although the card couldn't be selected yet; the drag doesn't count.
    EXPECT_EQ(taps, 2);
}
