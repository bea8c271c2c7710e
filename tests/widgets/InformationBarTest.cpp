/*
 * Checks both forms of the information bar by the texts on screen: the online bar takes its first
 * figures from the shared user info, so those are set before it is created, while the single bar
 * gets its figures through set3Value.
 */
#include "CDataManager.h"
#include "InformationBarLayer.h"
#include "WidgetsTest.h"

using Form = InformationBarLayer::Form;

TEST_F(WidgetsTest, InformationBarTellsThePlayersFigures) {
    lie(engine::Director::Orientation::Landscape);
    auto& player = CDataManager::sharedDataManager().m_MyUserInfo;
    player.m_strNickName = "清风";
    player.m_llScore = 5'000'000'000;
    player.m_nCoupon = 7;
    auto* online = add(InformationBarLayer::create(Form::Online));
    for (const char* text : {"清风", "5000000000", "7"}) EXPECT_TRUE(screen.shows(text)) << text;
    online->set2Value(-3'000'000'000, 8);
    online->set3Value(1, 2, 3);  // belongs to the other form
    EXPECT_TRUE(screen.shows("-3000000000") && screen.shows("8"));
    online->removeFromParent();

    auto* single = add(InformationBarLayer::create(Form::Single));
    // No games at all must give 0% and not a division by zero, and 1 win in 3 gives 33%. Titles
    // change just above a bound: 25 is still rabble, 26 is not, and 10001 is already king.
    const struct {
        int score, wins, losses;
        const char *rate, *title;
    } rows[] = {
        {-5, 0, 0, "0%", "rabble"},           {25, 1, 2, "33%", "rabble"}, {26, 3, 0, "100%", "tongsheng"},
        {10000, 53, 47, "53%", "chengxiang"}, {10001, 0, 4, "0%", "king"},
    };
    for (const auto& row : rows) {
        single->set3Value(row.score, row.wins, row.losses);
        EXPECT_TRUE(screen.shows(std::to_string(row.score)));
        EXPECT_TRUE(screen.shows(row.rate)) << row.score;
        EXPECT_TRUE(screen.shows(localized(row.title))) << row.score;
    }
}
