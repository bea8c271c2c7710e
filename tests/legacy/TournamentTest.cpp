/*
 * Leads a player through the tournament screens, from the list over the sign-up and the wait to
 * the final placing. The fixture puts five rooms into the store, and the tests post by hand the
 * news that would follow a server's answer, then look for captions on the screen. The screens take
 * what they show from the store, so a test changes the store first and posts the news afterwards.
 * Requests of the first test end in a list of numbers, which shows what was asked and in which
 * order.
 */
#include "CompetitionDUV.h"
#include "CompetitionEndLayer.h"
#include "GameType.h"
#include "NotificationNames.h"
#include "OldStage.h"

using namespace engine;

namespace {

constexpr int classic = GAME_TOURNAMENT_DOUDIZHU;

// A hall that tells what it would ask the server for.
struct AskingHall : CompetitionDUV {
    static AskingHall* create() { return make<AskingHall>(); }
    // The override keeps the room's number and sends nothing, so the tests decide themselves when
    // an answer comes.
    void OnSendSignUpRequest(const tournament::Room& room) override { asked.push_back(room.m_nRoomID); }
    // An exit carries no room; -1 can't be mistaken for one of the rooms 1 to 5, and one list
    // keeps the order of both kinds of request.
    void OnSendExitTournamentRequest() override { asked.push_back(-1); }
    std::vector<int> asked;
};

class Tournaments : public OldStage {
protected:
    void SetUp() override {
        OldStage::SetUp();
        store().m_nGameType = classic;
        // The order is mixed on purpose of no sorted input, and most figures follow from the
        // number: room 2 starts with 3 * 2 = 6 players and pays 20000 to the first, so a caption
        // points to one room. Room 4 alone is closed.
        for (const int id : {5, 3, 1, 4, 2}) {
            store().m_vecTournamentRoomInfo.push_back({.m_nGameType = classic,
                                                       .m_nTournamentGameType = 1,
                                                       .m_nRoomID = id,
                                                       .m_nClosed = id == 4,
                                                       .m_nTitleArgs = {3 * id, 10'000 * id},
                                                       .m_nPlayersToStart = 3 * id,
                                                       .m_llSignUpFee = 500 * id,
                                                       .m_nRuleTwoArg = 2,
                                                       .m_vecRewards = {10'000 * id, 2000, 0},
                                                       .m_vecRuleThreeArgs = {3}});
        }
    }
    // Replaces an earlier sign-up completely. The reference is for filling in further fields and
    // ends with the next sign-up or when the store drops the tournament.
    static TournamentSingleGameInfo& signUp(int room) {
        auto& game = store().m_CurrentTournament.emplace();
        game.m_nGameType = classic;
        game.m_nTournamentGameType = 1;
        game.m_nRoomID = room;
        return game;
    }
    static void tell(std::string_view name, int room, int result = 0) {
        post(name, tournament::News{result, {classic, 1, room}});
    }
    // The player ends on this placing, counted from 0.
    void finishAs(int placing) {
        // The placing must be 0, 1 or 2, since there are two others: 0 gives him, 2001, 2002, and
        // 2 gives 2001, 2002, him.
        auto& ranking = signUp(2).m_vecRanking = {2001, 2002};
        ranking.insert(ranking.begin() + placing, store().m_MyUserInfo.m_uUserID);
        store().m_mapMyTableUserInfo = {{0, store().m_MyUserInfo}, {1, {2001, "东方"}}, {2, {2002, "南宫"}}};
        showScreen<CompetitionEndLayer>();
    }
};

TEST_F(Tournaments, LeadFromTheListOverTheWaitToTheTable) {
    const auto* hall = showScreen<AskingHall>();
    show("legacy-tournaments");
    tap({571, 424});
    EXPECT_FALSE(shows("比赛规则")) << "between two tiles";
    tap({806, 252});
    EXPECT_TRUE(shows("获取比赛信息失败"));
    pass(2.1f);

    tap("6 人赛");
    // The rewards of room 2 are 20000, 2000 and 0, and it is the zero that reads as no reward. Its
    // third rule has a single argument, 3, yet the line still shows a second number, 0.
    for (const auto* line : {"20000金豆", "没有奖励", "前 3 名晋级，最后 0 人"})
        EXPECT_TRUE(shows(line)) << line;
    show("legacy-tournament-sign-up");
    const auto* page = findNode<CompetitionSignUp>();
    EXPECT_TRUE(page->SignUpForTouch({568, 290}) && !page->SignUpForTouch({568, 620}));
    // Two presses may lead to one request: the list of what was asked holds a single 2 at the end.
    for (int press = 0; press < 2; ++press) tap("报名");
    tell(NOTIFICATION_TOURNAMENT_APPLYTOURNAMENT, 2, 2);
    EXPECT_TRUE(shows("金豆不足"));
    pass(3.1f);

    // The count must be in the store before the news opens the waiting page; the later change to 5
    // goes through its own notification.
    signUp(2).m_nPlayerCount = 4;
    tell(NOTIFICATION_TOURNAMENT_APPLYTOURNAMENT, 2);
    store().m_CurrentTournament->m_nPlayerCount = 5;
    post(NOTIFICATION_TOURNAMENT_APPLYUSERCOUNTCHANGED);
    show("legacy-tournament-waiting");
    pressBack();
    EXPECT_TRUE(shows("5/6")) << "he waits until the server lets him go";
    EXPECT_THAT(hall->asked, testing::ElementsAre(2, -1));

    // Room 3 isn't the one he waits for, so its start must leave him on the page.
    tell(NOTIFICATION_TOURNAMENT_START, 3);
    EXPECT_TRUE(shows("5/6"));
    tell(NOTIFICATION_TOURNAMENT_START, 2);
    EXPECT_FALSE(RootScene::sharedRootScene().currentAs<CompetitionDUV>());
}

TEST_F(Tournaments, TheWayBackGoesPageByPage) {
    showScreen<CompetitionDUV>();
    // No room has the number 99, so there is no page to open for it.
    tell(NOTIFICATION_TOURNAMENT_APPLYTOURNAMENT, 99);
    EXPECT_FALSE(shows("退赛"));
    tell(NOTIFICATION_TOURNAMENT_APPLYTOURNAMENT, 1);
    tell(NOTIFICATION_TOURNAMENT_EXITTOURNAMENT, 1);
    EXPECT_FALSE(shows("退赛"));

    // Room 5 was put in first and is the one that stays, hence 3 * 5 = 15 players in the next tap.
    store().m_vecTournamentRoomInfo.resize(1);
    post(NOTIFICATION_TOURNAMENT_ROOMLIST);
    EXPECT_FALSE(shows("6 人赛"));
    tap("15 人赛");
    tap({788, 606});
    EXPECT_FALSE(shows("比赛规则"));
    pressBack();
    EXPECT_TRUE(shows("单机斗地主"));
    EXPECT_TRUE(until([&] { return requests(command::LEAVE_GAME) == 1; }));
}

TEST_F(Tournaments, TheEndTellsThePlacingAndLeadsToTheHall) {
    finishAs(0);
    for (const auto* line : {"第 1 名", "20000金豆", "下一轮", "南宫"}) EXPECT_TRUE(shows(line)) << line;
    show("legacy-tournament-end");
    tell(NOTIFICATION_TOURNAMENT_APPLYTOURNAMENT, 3);
    EXPECT_TRUE(shows("退赛"));

    // Placing 2 is the third place, whose reward is 0, so the page consoles him and offers another
    // game instead of the next round.
    finishAs(2);
    for (const auto* line : {"第 3 名", "差一点", "再来一局"}) EXPECT_TRUE(shows(line)) << line;
    tap("返回");
    EXPECT_TRUE(shows("6 人赛"));
    EXPECT_FALSE(store().m_CurrentTournament);

    server.hangUp();
    EXPECT_TRUE(sees("单机斗地主"));
}

}  // namespace
