// What the shell can do although nothing in this edition sets it off.

#include "CGameLaunchLayer.h"
#include "Game.h"
#include "GameType.h"
#include "InformDownloadJV.h"
#include "NotificationNames.h"
#include "RootScene.h"
#include "Secrets.h"
#include "ServerAnswers.h"
#include "TournamentRooms.h"

using engine::post;

namespace {

class OtherEditions : public GameTest {
protected:
    static RootScene& root() { return RootScene::sharedRootScene(); }
};

}  // namespace

TEST_F(OtherEditions, TheSplashTellsWhenItHasBeenSeen) {
    start();
    // The check at 0.6 seconds still finds the flag down and the one at 0.8 finds it raised, so
    // the layer's report must fall between the two.
    bool isSeen = false;
    engine::observe(&root(), NOTIFICATION_GAMELAUNCH_FINISHED, [&](const auto&) { isSeen = true; });
    root().addChild(CGameLaunchLayer::shareInstance(), 1);
    pass(0.6f);
    show("app-splash");
    EXPECT_FALSE(isSeen);
    pass(0.2f);
    EXPECT_TRUE(isSeen);
}

TEST_F(OtherEditions, OnlyTheOwnTournamentLeadsToItsTableAndBack) {
    start();
    // The Ref keeps the old layer alive, so a later layer can't get the same address and pass for
    // it in the comparisons below.
    const engine::Ref<engine::Node> lobby = root().currentLayer();
    // An end without a tournament must change nothing either; the EXPECT_EQ below covers this post
    // too.
    post(NOTIFICATION_TOURNAMENT_END);
    store().m_nGameType = GAME_TOURNAMENT_DOUDIZHU;
    // The own tournament is number 40. News of 41 has the same game and room and yet must leave
    // him in the lobby, so the number alone makes the difference.
    store().SetCurrentTournamentSingleGameInfo(
        {.room = {GAME_TOURNAMENT_DOUDIZHU, 1, 5}, .tournamentId = 40});
    post(NOTIFICATION_TOURNAMENT_START, tournament::News{0, {GAME_TOURNAMENT_DOUDIZHU, 1, 5}, 41});
    EXPECT_EQ(root().currentLayer(), lobby.get());

    post(NOTIFICATION_TOURNAMENT_START, tournament::News{0, {GAME_TOURNAMENT_DOUDIZHU, 1, 5}, 40});
    const engine::Ref<engine::Node> table = root().currentLayer();
    EXPECT_NE(table.get(), lobby.get());
    post(NOTIFICATION_TOURNAMENT_END);
    EXPECT_NE(root().currentLayer(), table.get());
}

TEST_F(OtherEditions, MissionsAreToldOneAfterTheOther) {
    start();
    auto& mission = *store().answers->m_vecDailyMissionStatus.emplace_back().mutable_dailymission();
    mission.set_dailymissionid(3);
    mission.set_missiondescription("连赢三局");
    mission.set_chipnum(500);
    mission.set_couponnum(2);
    // The news carries only the number 3. Description and rewards come from the entry with that
    // number in the list filled above, joined as 500 chips plus 2 coupons.
    GameServer::ClientGameServerMissionIng news;
    news.set_missionid(3);
    root().missions().showMissionIng(news);
    pass(5.1f);
    EXPECT_TRUE(shows("连赢三局,500金豆+2兑换券"));
    show("app-mission");

    root().missions().texts = {"第一条", "第二条"};
    post(NOTIFICATION_SHOWSTRMISSION);
    EXPECT_TRUE(shows("第一条") && !shows("第二条"));
    // The texts take turns: the first is up at once, and 5.2 seconds later the second stands
    // alone.
    pass(5.2f);
    EXPECT_TRUE(shows("第二条") && !shows("第一条") && !shows("连赢三局"));
    post(NOTIFICATION_SHOWMISSIONCOMPLETELAYER, std::string("首胜"));
    EXPECT_TRUE(shows("\"首胜\"任务完成"));
}

TEST_F(OtherEditions, AnUpdateIsDownloadedByTheHost) {
    engine::Settings::shared().setString(LAUNCH_ACCOUNT, "visitor");
    start();
    // The word is locked with the account's name, and the request below carries it unlocked, so
    // both settings must name the same account.
    engine::Settings::shared().setString(LAUNCH_PASSWORD, secrets::lock("word", "visitor"));
    store().m_MyUserInfo.m_nUpdateNumber = 101;
    // The first field becomes the caption by which the pop-up is found, the last the address to
    // load from. The fourth and second reappear as d and b in the joined request, followed later
    // by the update number 101.
    store().m_MyUserInfo.m_strUpdateExtra = {"2.0", "b", "35M", "d", "https://example.com/new"};
    post(NOTIFICATION_SHOW_INFORM_LAYEREX);
    tap("版本更新");
    // A cast to a reference throws if the caption's parent is of another class, so the test fails
    // here instead of calling through a null pointer.
    dynamic_cast<InformDownloadJV&>(*find("2.0")->parent()).onGenXin();
    EXPECT_THAT(host().asked, testing::Contains(testing::ElementsAre("downloadapk", "https://example.com/new",
                                                                     "d|6|b|visitor|word|101|1")));
    // After 50, neither the smaller 7.9 nor something that is no number may change the caption.
    for (const char* percent : {"50", "7.9", "nan"}) post(NOTIFICATION_DOWNLOADUPDATE, std::string(percent));
    EXPECT_TRUE(shows("50.00%"));
    show("notices-download");
    tap("取消");
    EXPECT_FALSE(shows("正在更新"));
}
