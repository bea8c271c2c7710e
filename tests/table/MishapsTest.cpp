// What comes at a bad moment, or in a bad size, at the classic table.

#include <limits>

#include "AtTable.h"
#include "GameType.h"

using namespace DouDiZhu;

namespace {

// The ends of the int range, used below as counts, points and seconds that no real hand has.
constexpr int most = std::numeric_limits<int>::max(), least = std::numeric_limits<int>::min();

// A classic table fed with single messages in place of a running game. The helpers for bids and
// plays speak for the left seat and let the test choose whose turn follows.
struct Mishaps : AtTable {
    void sitDownAlone() {
        sitDown(GAME_DOUDIZHU);
        dismissReferee();
    }
    void deal(int cards, int firstBidder) {
        DouDiZhuServerSendCard dealt;
        // All cards are the same one, as only their number matters to these tests.
        dealt.mutable_cards()->Resize(cards, 0x05);
        dealt.set_currentuser(firstBidder);
        dealt.set_mintimes(1);
        dealt.set_maxtimes(3);
        tell(enumLogicMsgServerSendCard, dealt);
    }
    void bid(int points, int nextSeat) {
        DouDiZhuServerLandScore said;
        said.set_seatid(left);
        said.set_times(points);
        said.set_currentuser(nextSeat);
        said.set_mintimes(1);
        said.set_maxtimes(3);
        tell(enumLogicMsgServerLandScore, said);
    }
    void lay(int cards, HandFlow::Turn turn) {
        DouDiZhuServerPlayCard laid;
        laid.set_seatid(left);
        laid.mutable_cards()->Resize(cards, 0x03);
        laid.set_currentuser(turn.seat);
        laid.set_lefttime(turn.seconds);
        tell(enumLogicMsgServerPlayCard, laid);
    }
    // The sum after the bonus is given separately and needn't fit the 1000 added.
    void giveRelief(std::int64_t chips) {
        GameServer::ChipsBonusInfo bonus;
        bonus.set_userid(server.player().id);
        bonus.set_bonuschips(1000);
        bonus.set_totalchips(chips);
        bonus.set_remainreliefrewardcount(2);
        server.tell(command::CHIPS_BONUS, bonus);
        pass(0.3f);
    }
    // An answer to a request to leave that the player hasn't made. No time passes here, so the
    // caller decides how soon the next thing happens.
    void sendAway() {
        GameServer::GameServerLeaveTableResponse away;
        away.set_result(GameServer::enumResultSuccess);
        away.set_reason(1);
        server.tell(command::answerTo(command::LEAVE_TABLE), away);
    }
    void askToKick(int seat) {
        engine::post(NOTIFICATION_KICKUSEROUT_REQUEST, store().GetMyTableUserInfoBySeatID(seat));
        pass(0.3f);
    }
};

}  // namespace

TEST_F(Mishaps, NoCountOrListIsLargerThanAHand) {
    sitDownAlone();
    deal(5000, left);
    engine::audio::clearHistory();
    // 2^62 times the largest int is far beyond 64 bits. The label must stop at
    // 9223372036854775807, the largest signed value, and not wrap round.
    store().answers->m_DouDiZhuTableInfo.set_basescore(std::uint64_t{1} << 62);
    bid(most, right);
    // 20 is the most that anyone can hold: 17 dealt and 3 more for the landlord. It is the limit
    // for the 5000 cards here and for the scene below.
    EXPECT_EQ(held(), 20);
    EXPECT_EQ(std::ranges::count(engine::audio::history(), "doudizhuJV/table_send_card.mp3"), 1);
    EXPECT_TRUE(shows("9223372036854775807"));

    lay(1, {right, least});
    // Both plays consist of threes, so a single "3" on the table shows that the 8000 cards were
    // not laid out.
    lay(8000, {right, 5});
    pass(1.5f);
    EXPECT_EQ(cardsIn(leftPlay), "3");

    DouDiZhuOffline2OnlineGameScene scene;
    for (const int count : {most, least}) scene.add_othercardscount(count);
    // Plays of 0 to 29 cards, over and over, so there are empty ones and ones larger than a hand
    // among the 3000.
    for (int plays = 0; plays < 3000; ++plays)
        scene.add_playedcards()->mutable_privatecard()->Resize(plays % 30, 0x05);
    engine::post(NOTIFICATION_GAMESERVER_DOUDIZHU_OFF2ONLINE_GAMESCENE, NetworkMsgData(scene));
    EXPECT_EQ(allOf<OpponentsCards>(*table()).front()->GetRestCardNo(TableSeats::left), 20);
    EXPECT_EQ(spritesIn({{0, 430}, {480, 120}}).size(), 20);

    // A negative time to get ready must count as run out, so that he leaves soon and not after an
    // endless wait.
    store().answers->m_DouDiZhuTableInfo.set_preparetimeout(least);
    table()->OnGameStop({});
    EXPECT_TRUE(until([&] { return requests(command::LEAVE_TABLE) == 1; }, 3));
}

TEST_F(Mishaps, BidButtonsAreForASeatedPlayerInARunningHand) {
    sitDownAlone();
    deal(17, me);
    ASSERT_TRUE(until([&] { return player.isAskedForBid(); }));
    table()->OnGameStop({});
    EXPECT_FALSE(player.isAskedForBid());

    // Without a seat of his own the table is opened anew. A bid that then names the position "me"
    // as next must not bring up the buttons.
    store().m_MyUserInfo.m_nSeatID = -1;
    engine::post(NOTIFICATION_GOTO_GAMEPLAY_DOUDIZHU);
    bid(1, TableSeats::me);
    EXPECT_FALSE(player.isAskedForBid());
}

TEST_F(Mishaps, TheLastCardPlaysItselfAlsoUnderAutoPlay) {
    sitDownAlone();
    deal(1, left);
    pass(1.5f);
    // Auto-play begins in the left seat's turn, before the message that gives him the turn.
    table()->OnTrusteeship(me, true, left);
    lay(1, {me, 20});
    pass(0.5f);
    // One card was dealt, so it is his last. Half a second later it must have gone out as a play
    // of his own, though auto-play is on.
    EXPECT_THAT(lastAction<DouDiZhuClientPlayCard>().cards(), testing::ElementsAre(0x05));
}

TEST_F(Mishaps, ATurnTakenBackFromAutoPlayEndsWithItsClock) {
    sitDownAlone();
    deal(17, left);
    pass(2);
    // Looks half a second before the end and half a second after it. Before, he is still asked,
    // the clock shows 1 and nothing has been sent; after, exactly one message has gone out, and it
    // starts auto-play.
    const auto isPlayedForAfter = [&](float seconds) {
        const auto before = requests(command::GAME_LOGIC);
        pass(seconds - 0.5f);
        EXPECT_TRUE(player.isAskedToPlay());
        EXPECT_EQ(table()->controls().secondsOnClock(), 1);
        EXPECT_EQ(requests(command::GAME_LOGIC), before);
        pass(1);
        return requests(command::GAME_LOGIC) == before + 1 &&
               lastAction<DouDiZhuClientTrusteeship>().starttrusteeship();
    };
    table()->OnTrusteeship(me, true, left);
    lay(1, {me, 20});
    // Five of the twenty seconds pass under auto-play, which leaves the 15 checked below.
    pass(5);
    table()->OnTrusteeship(me, false, me);
    EXPECT_TRUE(isPlayedForAfter(15)) << "what was left of it";

    table()->OnTrusteeship(me, true, me);
    table()->OnTrusteeship(me, false, me);
    EXPECT_TRUE(isPlayedForAfter(20)) << "it had run out, and begins anew";

    // A play by the left seat that gives the turn to the right one must take the question away,
    // although his own clock still runs.
    lay(1, {right, 20});
    EXPECT_FALSE(player.isAskedToPlay()) << "the server went on without him";
}

TEST_F(Mishaps, ALookAtTheTimeDoesNotKeepTheLandlordsCardsAway) {
    sitDown(GAME_TOURNAMENT_DOUDIZHU);
    dismissReferee();
    deal(17, left);
    pass(2);
    // The loop variable hides the method of the same name, hence this->. The second tap comes
    // before anything else can change the head line back.
    for (int tap = 0; tap < 2; ++tap) this->tap(engine::Point{350, 590});
    table()->OnLandlordFound(left, {0x03, 0x0D, 0x4F});
    pass(1.5f);
    EXPECT_EQ(cardsIn(headLine), "3 K W");
}

TEST_F(Mishaps, TheNewSumWaitsForTheLastPlay) {
    sitDownAlone();
    pass(0.5f);
    const auto endHandWith = [&](std::int64_t chips) {
        DouDiZhuServerGameStop stop;
        stop.set_bombcount(0), stop.set_misslecount(1), stop.set_springcount(0);
        auto& own = *stop.add_gamestopscore();
        own.set_seatid(me);
        own.set_scorewin(-1000);
        own.set_scoreleft(chips);
        // Holds back the events for the table, so the end of the hand is already in the store but
        // not yet on the screen.
        table()->OnPlayCard({left, {0x4F, 0x4E}}, {});  // no event is taken while the rocket flies
        tell(enumLogicMsgServerGameStop, stop);
        // Store first, screen later: the two checks together pin down this order.
        ASSERT_EQ(store().m_MyUserInfo.m_llScore, chips);
        EXPECT_FALSE(shows(std::to_string(chips)));
    };
    endHandWith(49'000);
    pass(1.3f);
    EXPECT_TRUE(shows("49000"));

    endHandWith(777);
    // Sent away while the rocket still flies: the sum must appear within 0.3 seconds, where the
    // first hand was given 1.3.
    sendAway();
    pass(0.3f);
    EXPECT_TRUE(shows("777")) << "the rest of the hand is not told any more";
}

TEST_F(Mishaps, QuestionsTakeEachOthersPlace) {
    sitDownAlone();
    // Three ways to open something that the question about leaving has to replace.
    const std::function<void()> others[] = {[&] { tap(engine::Point{788, 607}); }, [&] { askToKick(left); },
                                            [&] { giveRelief(9000); }};
    for (const auto& open : others) {
        open();
        pressBack();
        show("leave-question");
        tap("取消");
        // Cancelling must leave nothing behind, so what was open before may not come up again from
        // underneath.
        EXPECT_FALSE(shows("取消") || shows("确定") || shows("继续"));
    }
    // The other way round: now the question is open first, and the relief takes its place.
    pressBack();
    giveRelief(9000);
    EXPECT_FALSE(shows("取消"));
}

TEST_F(Mishaps, ReliefDuringTheCountDownDoesNotEndTheGame) {
    sitDownAlone();
    // Too few chips to go on, so the end of the hand starts the countdown to leaving.
    store().m_MyUserInfo.m_llScore = 10;
    table()->OnGameStop({});
    await("退出");
    giveRelief(9000);
    // Long enough for a countdown that had not been stopped to send the request.
    pass(5);
    EXPECT_EQ(requests(command::LEAVE_TABLE), 0);
}

TEST_F(Mishaps, WhoIsSentAwayAsAHandEndsGetsOneOffer) {
    for (const float secondsBetween : {0.0f, 2.0f}) {  // before the result shows, and after
        SCOPED_TRACE(secondsBetween);
        // The round before left him with 10 chips, so he needs enough to sit down again.
        server.player().chips = 50'000;
        sitDownAlone();
        // Both sides must agree that he is poor, or the next sum from the server would undo it.
        store().m_MyUserInfo.m_llScore = server.player().chips = 10;
        table()->OnGameStop({});
        pass(secondsBetween);
        sendAway();
        pass(6);
        // The end of the hand and the dismissal each give a reason for an offer, but only one may
        // be open.
        EXPECT_EQ(allOf<Offer>().size(), 1);
        // A single press must be enough to get back to where the rooms can be chosen.
        pressBack();
        await("封顶");
    }
}

TEST_F(Mishaps, AHandThatHeReturnsToAsksForTheChipsOfItsOwnRoom) {
    sitDown(GAME_DOUDIZHU);
    player.playHand(3, [&] { return player.isAskedToPlay(); });
    store().m_llMinScorePlay = 5'000'000;  // of the room that was chosen last, maybe by another account
    store().m_llBaseScore = 1000;
    server.hangUp();
    ASSERT_TRUE(until([] { return !table(); }));
    // He may be connecting again by himself already; a second attempt is made only if he isn't.
    if (!sender().GetStatus()) sender().ConnectDispatch();
    ASSERT_TRUE(until([] { return table() != nullptr; }));
    // The running hand belongs to the room for 50, so the 1000 planted above must have been
    // replaced.
    EXPECT_EQ(store().m_llBaseScore, 50);
    player.playHand(3);
    tap("继续");
    // Had the minimum of 5,000,000 remained, his chips would not be enough for another hand.
    EXPECT_TRUE(until([&] { return requests(command::CHANGE_TABLE) == 1; }, 3));
}

TEST_F(Mishaps, WhoPlaysOnOverALineThatHangsComesToThatHand) {
    sitDown(GAME_DOUDIZHU);
    player.playHand(3);
    // Longer than the pause between two taps, so he taps again while the first request is still
    // without an answer.
    server.lineDelay = 20;
    for (int i = 0; i < 3; ++i) {
        pass(9);
        tap("继续");
    }
    server.lineDelay = 0;
    ASSERT_TRUE(until([&] { return !player.isOver(); }));
    player.playHand(3);
    // Three taps, one request: otherwise he could be moved on from the hand he has just joined.
    EXPECT_EQ(requests(command::CHANGE_TABLE), 1);
    EXPECT_EQ(store().m_MyUserInfo.m_llScore, server.player().chips);
}

TEST_F(Mishaps, AKickThatWaitedNeedsACardButNoLongerAVip) {
    sitDown(GAME_DOUDIZHU);
    player.playHand(3, [&] { return player.isAskedToPlay(); });
    SuserFullInfo& mine = store().m_MyUserInfo;
    mine.m_nVipLevel = 1;
    mine.m_vecFuncCards = {{0, 1}};
    // Asked during a running hand, so the kick has to wait for its end. By then he is no longer a
    // VIP, but still has the card.
    askToKick(left);
    mine.m_nVipLevel = 0;
    table()->OnGameStop({});
    await("退出");
    pass(0.3f);
    EXPECT_EQ(requests(command::TRY_KICK_USER), 1);

    int shops = 0;
    const engine::Ref<engine::Node> listener = engine::Node::create();
    engine::observe(listener, NOTIFICATION_OPEN_MALL, [&](const auto&) { ++shops; });
    // The end of another hand, this time without a card and without asking anew: he is told about
    // the 踢人卡, and agreeing opens the shop once.
    mine.m_vecFuncCards.clear();
    table()->OnGameStop({});
    await("踢人卡");
    tap("确定");
    EXPECT_EQ(shops, 1);
}

TEST_F(Mishaps, NoticesTellOnlyWhatTheyHold) {
    sitDownAlone();
    GameServer::GameServerTableChat line;
    line.set_tableid(store().m_MyUserInfo.m_nTableID);
    line.set_sendernick("东方");
    const auto say = [&](int seat, GameServer::EnumChatType kind, const char* text) {
        line.set_senderuserid(2001 + seat);
        line.set_senderseatid(seat);
        line.set_chattype(kind);
        line.set_msg(text);
        server.tell(command::TABLE_CHAT, line);
        pass(0.3f);
    };
    say(left, GameServer::enumChatTypeText, "你好");
    // This kind of message should carry the number of a phrase. Text that isn't one must not make
    // the line before appear again.
    say(right, GameServer::enumChatTypePhrase, "no number");
    EXPECT_EQ(std::ranges::count(captions(), "你好"), 1);

    GameServer::UserGetATaskNotify notice;
    notice.set_taskname("打出一个炸弹");
    // Tried first without a kind and then with a version that is too high; neither may show the
    // name of the task.
    table()->OnShowNewTaskInRoom(notice);
    notice.set_gettype(1);
    notice.set_version(2);  // a voucher that this version can't show
    table()->OnShowNewTaskInRoom(notice);
    EXPECT_FALSE(shows("打出一个炸弹"));

    GameServer::OnlineRewardResponse reward;
    reward.set_result(GameServer::enumResultSuccess);
    reward.set_userid(server.player().id);
    reward.set_reward(777);
    server.tell(command::answerTo(command::ONLINE_REWARD), reward);
    // After the notices that were passed over, a complete one must still be shown.
    await("777");
}
