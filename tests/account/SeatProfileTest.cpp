/*
 * Opens the card of a seated player by a touch on his portrait and checks its figures, the friend
 * request and which touches close it. The table has to be reached first, through the entry type
 * set before the login.
 */
#include "AccountTest.h"
#include "GamePlayLayer.h"
#include "OthersInformationLayer.h"

class SeatProfile : public AccountTest {};

TEST_F(SeatProfile, TellsWhoSitsThereUntilATouchBesideIt) {
    for (const std::uint64_t id : {2001, 2002}) {
        server.account(id)->chips = 5'000'000'000;
        // 2 wins of 3 games are 66.7 percent, cut to 66.
        server.account(id)->wins = 2;
        server.account(id)->losses = 1;
    }
    store().setEGTtype(EGTEnterGameType::quickStart);
    startOnline();
    ASSERT_TRUE(sees("南宫"));
    pass(1);
    auto* table = RootScene::sharedRootScene().currentAs<GamePlayLayer>();
    const engine::Point portrait = table->avatar(table->getUIposFromUserID(2002))->toWorld({});

    tap(portrait);
    show("account-seat");
    EXPECT_THAT(captions(), testing::IsSupersetOf({"2002", "5000000000", "66%  2胜 1负"}));
    allShown<OthersInformationLayer>().at(0)->AddFrends();
    EXPECT_TRUE(until([&] { return requests(command::ADD_FRIEND) == 1; }));
    tap("胜率：");
    EXPECT_TRUE(shows("胜率："));
    tap(engine::Point{568, 100});
    EXPECT_FALSE(shows("胜率："));

    // The card is opened anew under another game type and must name points instead of chips.
    store().m_nGameType = 100;
    tap(portrait);
    EXPECT_TRUE(shows("比赛积分：") && !shows("金豆："));
}
