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
