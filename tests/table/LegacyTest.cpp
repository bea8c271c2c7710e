// The legacy part of the tables.

#include "AtTable.h"
#include "GameType.h"
#include "ParticleExplosionEx.h"
#include "SendStuffLayer.h"
#include "engine/Menu.h"

using namespace GameServer;
using testing::AnyOf;
using testing::ElementsAre;

namespace {

// A seat at the table where the tests play the server's part by hand. Unless a test needs real
// hands, sitAndWait dismisses the referee after sitting down, and say then delivers single
// messages.
struct LegacyTable : AtTable {
    void say(int command, const google::protobuf::MessageLite& message) {
        server.tell(command, message);
        // Lets the message reach the table before the caller checks the screen.
        pass(0.3f);
    }
    void sitAndWait(int game = GAME_DOUDIZHU) {
        sitDown(game);
        dismissReferee();
    }
    // Appends a task to the stored list, so a test that needs an exact list clears it first. The
    // goal goes into the field for the kind: hands played for game turns, otherwise wins in a row.
    static void holdTask(int id, EnumDailyMissionType kind, const std::string& name, int goal) {
        auto& task = *store().answers->m_vecDailyMissionStatus.emplace_back().mutable_dailymission();
        task.set_dailymissionid(id);
        task.set_missiontype(kind);
        task.set_missionname(name);
        kind == enumDailyMissionTypeGameTurns ? task.set_gameturnsum(goal) : task.set_continuouswintime(goal);
    }
};

}  // namespace

TEST_F(LegacyTable, ThePoolAndTheOnlineRewardFollowTheServer) {
    sitAndWait();
    table()->CreateJiangChi();
    table()->CreateOnlineRewardBtn();
    TableRewardPoolInfo pool;
    // More than 32 bits can hold, so a narrower type on the way to the label would show another
    // number.
    pool.set_score(5'000'000'000);
    say(command::REWARD_POOL, pool);
    tap("5000000000");
    EXPECT_TRUE(shows("奖池里的金豆"));

    TableReward paid;
    paid.set_scoreadd(800);
    // First another player wins, then this one. The message about the prize may appear for his own
    // id only.
    for (const std::uint64_t winner : {std::uint64_t{2001}, server.player().id}) {
        paid.set_userid(winner);
        say(command::TABLE_REWARD, paid);
        pass(1);
        EXPECT_EQ(shows("从奖池中赢得 800"), winner == server.player().id);
    }

    OnlineRewardDefine offer;
    // Starts at 1:03, so the label reaches 1:00 after about three seconds, which shows that it
    // counts down.
    offer.set_time(63);
    offer.set_reward(300);
    say(command::ONLINE_REWARD_DEFINE, offer);
    await(" 1:00");
    const engine::Point chest{860, 386};
    // Too early: the tap only brings the hint and sends no request.
    tap(chest);
    EXPECT_TRUE(shows("就能领取"));
    // The amount replaces the time once the wait is over; from then on the same tap asks the
    // server for the reward.
    await("$300");
    EXPECT_EQ(requests(command::ONLINE_REWARD), 0);
    tap(chest);
    EXPECT_TRUE(until([&] { return requests(command::ONLINE_REWARD) == 1; }));
}

TEST_F(LegacyTable, ThreeTasksShowHowFarTheyAre) {
    sitAndWait();
    store().answers->m_vecDailyMissionStatus.clear();
    // Progress of the tasks by hands played: with 4 hands behind him they start at 4/10 and 4/5.
    store().m_MyUserInfo.m_nGameTurnSum = 4;
    holdTask(11, enumDailyMissionTypeGameTurns, "打满十局", 10);
    holdTask(12, enumDailyMissionTypeContinuousWins, "连胜三局", 3);
    holdTask(13, enumDailyMissionTypeGameTurns, "打满五局", 5);
    // The fourth task is one more than the room shows, and it must stay out of sight.
    holdTask(14, enumDailyMissionTypeGameTurns, "打满百局", 100);
    table()->ShowTaskInRoom();
    EXPECT_TRUE(shows("4/10") && shows("0/3") && shows("4/5") && !shows("打满百局"));

    ClientGameServerMissionProgress news;
    // Task 14 isn't on display, so its news must change nothing. Task 11 moves from 4/10 to 5/10,
    // and task 13 is done, so 完成 takes the place of its 4/5. Task 12 gets no news and stays at
    // 0/3.
    for (const auto& [id, isDone] : {std::pair{14, false}, {11, false}, {13, true}}) {
        auto& task = *news.add_missionprogress();
        task.set_missionid(id);
        task.set_missionstatus(isDone);
        task.set_currentcount(5);
    }
    say(command::MISSION_PROGRESS, news);
    // Told twice on purpose: a repeated message must not add a second 完成.
    say(command::MISSION_PROGRESS, news);
    EXPECT_TRUE(shows("5/10") && shows("0/3") && !shows("/5") && !shows("/100"));
    EXPECT_EQ(std::ranges::count(captions(), "完成"), 1);

    // Set before the pool and the reward button are created, so that they have values to show from
    // the beginning.
    store().m_llRewardPool = 88'000;
    store().m_nOnlineRewardState = 75;
    table()->CreateJiangChi();
    table()->CreateOnlineRewardBtn();
    table()->CreateChangeTableBtn();
    table()->ShowAllPotCoinNum(1200);
    table()->AddWinSpAtAvatar(TableSeats::left);
    table()->ShowExplosionFlower();
    pass(1);
    show("table-extras");
    // Still there one second after it was started, and just one of it.
    EXPECT_EQ(allOf<ParticleExplosionEx>(*table()).size(), 1U);

    table()->onShowOnlineTask();
    pass(0.5f);
    show("table-task-list");
    EXPECT_TRUE(shows("每日任务") && shows("进行中"));
}

TEST_F(LegacyTable, TheTableCanBeChangedBetweenHands) {
    // Keeps the referee, unlike most tests here, since the second half needs a hand to be dealt.
    sitDown(GAME_DOUDIZHU);
    table()->CreateChangeTableBtn();
    // Remembered before the tap, because the change shows itself only as another table number in
    // the store.
    const int first = store().m_MyUserInfo.m_nTableID;
    tap("换桌");
    // An exact match, so that a longer caption containing these characters doesn't count as the
    // button.
    EXPECT_FALSE(showsExactly("换桌"));
    ASSERT_TRUE(until([&] { return store().m_MyUserInfo.m_nTableID != first; }));

    // At the new table a button created before the deal must hide once cards are held, and come
    // back when the hand is over.
    table()->CreateChangeTableBtn();
    ASSERT_TRUE(until([] { return held() > 0; }));
    EXPECT_FALSE(showsExactly("换桌"));
    player.playHand(3);
    EXPECT_TRUE(showsExactly("换桌"));
}

TEST_F(LegacyTable, HighStakesBeginWithTheThirdRoomOrTheLastOfTwo) {
    sitAndWait();  // for 50
    // Seated at 50: alone, 10 gives no high room. In {10, 50} the last of two is 50, so it counts
    // as high. In {10, 50, 100} the third is 100, above 50. In {5, 10, 50, 100} the third is 50
    // itself, so it counts again.
    const std::pair<std::vector<int>, bool> cases[] = {
        {{10}, false}, {{10, 50}, true}, {{10, 50, 100}, false}, {{5, 10, 50, 100}, true}};
    for (const auto& [baseScores, expected] : cases) {
        // Emptied for each case, or the rooms of the case before would still be in the list.
        auto& rooms = store().answers->m_mapDUVEnterGameResponse[GAME_DOUDIZHU] = {};
        for (const int score : baseScores) rooms.add_supportedbasescores()->set_basescore(score);
        EXPECT_EQ(table()->CheckIsNeedChangeTable(), expected) << testing::PrintToString(baseScores);
    }
}

TEST_F(LegacyTable, OnlyWhoSitsCanSendAGift) {
    sitAndWait();
    const engine::Ref<engine::MenuItem> button = engine::MenuItem::create(nullptr);
    // The item stands in for the gift button at an avatar: its tag is 1000 plus the position of
    // the receiver.
    button->setTag(1000 + TableSeats::right);
    EXPECT_EQ(table()->getUserIDFromUIpos(TableSeats::right), 2002U);
    table()->onAvatarGiftItemClick(button);
    pass(1);
    show("table-send-gift");
    // at(0) throws if no layer was opened. Closing it lets the later check for an empty list speak
    // of the second click alone.
    allOf<SendStuffLayer>(*table()).at(0)->close();

    table()->onRise();
    ASSERT_TRUE(until([] { return store().m_MyUserInfo.m_nSeatID < 0; }));
    // He already stands, so rising again must not send another request; the count of 1 at the end
    // covers this.
    table()->onRise();
    table()->onAvatarGiftItemClick(button);
    pass(0.5f);
    EXPECT_TRUE(shows("请先坐下"));
    EXPECT_TRUE(allOf<SendStuffLayer>(*table()).empty());
    EXPECT_EQ(requests(command::LEAVE_SEAT), 1);
}

TEST_F(LegacyTable, WhoStandsSeesTheFreeSeats) {
    sitAndWait();
    // Brings the signs up to date before counting them, as the seats may have changed since the
    // last look.
    const auto signs = [&] {
        table()->UpdateSitdownSpState();
        return std::ranges::count(captions(), "空位");
    };
    // Goes one position beyond the real seats at both ends, which must do no harm and add no sign.
    for (int seat = -1; seat <= TableSeats::count; ++seat) table()->CreateSitdownSp(seat);
    EXPECT_EQ(signs(), 0);
    table()->onRise();
    ASSERT_TRUE(until([] { return store().m_MyUserInfo.m_nSeatID < 0; }));
    // The other two seats are taken, so the one he has just left is the only free one.
    EXPECT_EQ(signs(), 1);
    show("table-standing");
}

TEST_F(LegacyTable, ARuleSpansTheListOfPhrases) {
    sitAndWait();
    table()->onShowChat();
    auto* phrases = allOf<CQuickChatLayer>(*table()).at(0);
    // The line is added as the last child, which is how the next statement finds it.
    phrases->drawALine({566, 400});
    const engine::Rect rule = phrases->children().back()->worldBox();
    EXPECT_NEAR(rule.size.width, allOf<engine::TableView>(*phrases).at(0)->worldBox().size.width, 1);
}

TEST_F(LegacyTable, RemarksAreSaidInThePlayersVoice) {
    start();
    store().m_bVoiceOn = true;
    engine::audio::clearHistory();
    // Of -1, 27 and 26 only the last may be heard: the history below begins with number 26, so the
    // two outside the range leave no trace.
    playbackWithVoiceIndex(-1);
    playbackWithVoiceIndex(27);
    playbackWithVoiceIndex(26);
    // Switches from the female to the male voice, without anything being reopened.
    engine::Settings::shared().setInt(UD_KEY_INT_GENDER, 1);
    // This remark has three recordings, and any one of them will do.
    PlaySoundByIndex(3);
    EXPECT_THAT(engine::audio::history(),
                ElementsAre("doudizhuJV/voice_chat_female_26.mp3",
                            AnyOf("doudizhuJV/voice_chat_male_3.mp3", "doudizhuJV/voice_chat_male_4.mp3",
                                  "doudizhuJV/voice_chat_male_5.mp3")));
}

TEST_F(LegacyTable, ATournamentTellsItsStageAndLetsThePlayerWait) {
    startOnline();
    // The store has to be filled before he sits down, as the caption is checked right after. The
    // two title arguments become "12 进 3".
    store().m_vecTournamentRoomInfo = {
        {.m_nGameType = GAME_TOURNAMENT_DOUDIZHU, .m_nRoomID = 7, .m_nTitleArgs = {12, 3}}};
    store().m_CurrentTournament = TournamentSingleGameInfo{.m_nGameType = GAME_TOURNAMENT_DOUDIZHU,
                                                           .m_nRoomID = 7,
                                                           .m_nStage = 1,
                                                           .m_vecRanking = {5, 6, server.player().id}};
    sitAndWait(GAME_TOURNAMENT_DOUDIZHU);
    EXPECT_TRUE(shows("12 进 3\n已赛 1 轮，共 2 轮，当前第 3 名"));
    show("table-tournament-stage");
    std::ranges::reverse(store().m_CurrentTournament->m_vecRanking);
    // The ranking in the store alone changes nothing on the screen; this event makes the table
    // read it again.
    engine::post(NOTIFICATION_TOURNAMENT_PLACINGCHANGED);
    EXPECT_TRUE(shows("当前第 1 名"));

    engine::post(NOTIFICATION_TOURNAMENT_SHOWTROTLAYER);
    // Shown twice but closed once: after the single closing event nothing of it may remain.
    engine::post(NOTIFICATION_TOURNAMENT_SHOWTROTLAYER);
    pass(1.05f);
    EXPECT_TRUE(shows("其他牌桌"));
    show("table-tournament-waiting");
    engine::post(NOTIFICATION_TOURNAMENT_CLOSEENDSUMMAYRLAYER);
    EXPECT_FALSE(shows("其他牌桌"));

    // With result 1 the player stays at the table. The default response below takes him to the
    // tournament page.
    engine::post(NOTIFICATION_TOURNAMENT_EXITTOURNAMENT, Tournament::ApplyTournamentResponse{.result = 1});
    EXPECT_TRUE(table());
    engine::post(NOTIFICATION_TOURNAMENT_EXITTOURNAMENT, Tournament::ApplyTournamentResponse{});
    EXPECT_TRUE(shows("比赛场") && !table());
}
