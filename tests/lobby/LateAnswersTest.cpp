// Answers that come late: while the player is at the offline table or on
// another screen, or when he has stopped waiting.

#include "Commands.h"
#include "Game.h"
#include "GamePlace.h"
#include "GameType.h"
#include "Login.h"
#include "NetworkMsgSender.h"
#include "NotificationNames.h"
#include "ServerAnswers.h"
#include "Subjects.h"
#include "Tables.h"
#include "showTable.h"

namespace {

constexpr const char* unanswered = "服务器没有回应，请稍后再试";

class LateAnswers : public GameTest {
protected:
    // The delay must be set before the start, as the game logs in at once. Waiting for the request
    // makes sure that it is on its way when the test goes on.
    void startWithLoginUnanswered() {
        server.delay(command::LOGIN, GamePeer::never);
        useServer();
        start();
        ASSERT_TRUE(until([&] { return requests(command::LOGIN) == 1; }));
    }
    void answerLogin() {
        // Lets the answer go that was held back, and later ones come without delay.
        server.delay(command::LOGIN, 0);
        pass(1);
    }
    void playOffline() {
        tap("单机斗地主");
        ASSERT_TRUE(sees("开始"));
    }
    // Goes by notification, so it works from whichever screen is open.
    void backToLobby() {
        engine::post(NOTIFICATION_GOTO_MAINMENU);
        pass(1);
    }
    void tellPayment(std::int64_t chips) {
        GameServer::PaySuccessNotify payment;
        payment.set_userid(server.player().id);
        payment.set_type(GameServer::enumPropertyChangeTypePurchase);
        // The assignment within the call gives the server's player the same amount that the
        // message names.
        payment.set_newscore(server.player().chips = chips);
        server.tell(command::PAYMENT, payment);
    }
    void sitDown() {
        // Asks for the seat directly, past the hall, in the room with the base score 50.
        sender().QuickStart(GAME_DOUDIZHU, 50);
        ASSERT_TRUE(sees("南宫"));
        pass(0.5f);
    }
    void leaveTable() {
        pressBack();
        tap("确定");
        pass(0.5f);
    }
    // What the server thinks: a referee exists while a hand has a table. isTableShown() tells what
    // the player sees, and the tests compare the two.
    bool isSeated() { return server.book<Tables>().referee != nullptr; }
};

}  // namespace

TEST_F(LateAnswers, ALoginWaitsUntilTheOfflineGameIsOver) {
    startWithLoginUnanswered();
    playOffline();
    answerLogin();
    pass(16);  // longer than a login is waited for
    // The answer has come, but the offline player keeps his place until the game is left.
    EXPECT_EQ(store().m_MyUserInfo.m_uUserID, OFFLINE_USER_ID);

    backToLobby();
    EXPECT_TRUE(store().m_bLoggedIn && shows("小明"));
    EXPECT_EQ(store().m_MyUserInfo.m_uUserID, server.player().id);
    // The answer was kept and used on the way back; asking anew would make this 2.
    EXPECT_EQ(requests(command::LOGIN), 1);
    EXPECT_EQ(requests(command::NOTICES), 1);
}

TEST_F(LateAnswers, ALoginIsLostWithItsConnection) {
    startWithLoginUnanswered();
    playOffline();
    answerLogin();
    server.hangUp();
    ASSERT_TRUE(until([] { return !store().m_bGameServerConnected; }));
    backToLobby();
    // The answer was kept for later, but it belongs to a connection that is gone, so it must not
    // count as a login. The button then has to start a new one.
    EXPECT_FALSE(store().m_bLoggedIn);
    tap("排行榜");
    EXPECT_TRUE(until([] { return store().m_bLoggedIn; }));
}

TEST_F(LateAnswers, ALoginThatIsNeverAnsweredLetsAButtonTryAgain) {
    startWithLoginUnanswered();
    tap("排行榜");
    ASSERT_TRUE(sees("连不上服务器", 16));
    // While one login is open, the button waits for it and sends no second.
    EXPECT_EQ(requests(command::LOGIN), 1);

    answerLogin();
    tap("排行榜");
    EXPECT_TRUE(until([] { return store().m_bLoggedIn; }));
    // Longer than a login is waited for, so a wait left over from the first try would end the
    // session here.
    pass(16);
    EXPECT_TRUE(store().m_bLoggedIn);
}

TEST_F(LateAnswers, AnotherAppThatWasChosenDuringTheLoginStartsAfterIt) {
    startWithLoginUnanswered();
    // Chosen while the login is still open; the request to download must reach the host once the
    // answer is in.
    startGamePlace(6, {.m_nGameID = 14, .m_strAppUrl = "https://games.example/14"});
    answerLogin();
    EXPECT_THAT(host().asked, testing::Contains(testing::ElementsAre(
                                  "downloadapk", "https://games.example/14", testing::_)));
}

TEST_F(LateAnswers, TheOfflineTableHearsOnlyItsOwnServer) {
    startOnline();
    playOffline();
    const auto chat = store().m_vecChatMsg.size();
    GameServer::GameServerTableChat line;
    line.set_chattype(GameServer::enumChatTypeText);
    line.set_msg("别处的话");
    line.set_senderuserid(1);
    line.set_tableid(1);
    line.set_senderseatid(0);
    server.tell(command::TABLE_CHAT, line);
    // The flood comes before the payment, which must still get through and be told later.
    for (int i = 0; i < 300; ++i) server.tell(command::LOUDSPEAKER, line);  // more than can wait
    tellPayment(77'000);
    pass(2);
    EXPECT_FALSE(shows("别处的话") || shows("购买成功"));

    backToLobby();
    EXPECT_TRUE(shows("购买成功") && shows("77000"));
    // The payment was kept for the lobby, but a line spoken at some other table is dropped for
    // good.
    EXPECT_EQ(store().m_vecChatMsg.size(), chat);
}

TEST_F(LateAnswers, ALoginIsSentOnceAndRememberedWhicheverScreenShows) {
    startWithLoginUnanswered();
    engine::post(NOTIFICATION_SHOW_INFORM_LAYEREX);
    backToLobby();
    // The guest's login is still unanswered, so this one must not be sent.
    login::withAccount("xiaoming", "secret99");
    EXPECT_EQ(requests(command::LOGIN), 1);

    engine::post(NOTIFICATION_SHOW_INFORM_LAYEREX);
    answerLogin();
    // The answer arrives while another screen shows, and what is remembered is the login that was
    // really sent, not the account tried afterwards.
    EXPECT_EQ(engine::Settings::shared().getString(UD_KEY_STR_LOGINTYPE), "guest");
    EXPECT_EQ(engine::Settings::shared().getDouble(UD_KEY_STR_UNIID), server.player().id);
}

TEST_F(LateAnswers, AFailedConnectionIsToldWhenAButtonWaitsAndOnlyThen) {
    useServer();
    // The line is open but silent, so the button's wish is still there when the connection fails.
    peer = nullptr;  // the server is there, but says nothing
    start();
    tap("排行榜");
    pass(5);
    ASSERT_FALSE(shows("正在连接"));
    server.takesConnections = false;
    useServer();
    EXPECT_TRUE(sees("连不上服务器", 2));

    server.takesConnections = true;
    // Takes back the button's wish, so that the second loss finds nobody waiting.
    store().setEGTtype(EGTEnterGameType::none);
    backToLobby();
    ASSERT_TRUE(until([] { return store().m_bLoggedIn; }));
    tellPayment(1);
    ASSERT_TRUE(sees("购买成功"));
    server.hangUp();
    ASSERT_TRUE(until([] { return !store().m_bLoggedIn; }));
    EXPECT_FALSE(shows("连不上服务器"));
}

// The server deals unasked, so nobody may keep a seat that he doesn't see.
TEST_F(LateAnswers, ASeatIsShownOrGivenBack) {
    server.addAccount("han_mei", "secret99");
    startOnline();
    using namespace command;
    const auto quickStart = [] { sender().QuickStart(GAME_DOUDIZHU, 50); };
    const auto otherRooms = [] { sender().EnterGame(GAME_LAIZI); };
    // In each case the command in "late" is answered after three seconds; "ask" sends the request
    // and "then" is what the player does half a second later. The last field says whether the seat
    // should be kept and shown: it should if he has merely looked elsewhere, and not if he has
    // gone to something that excludes it.
    const struct {
        const char* what;
        int late;
        std::function<void()> ask, then;
        bool isShown;
    } cases[] = {
        {"backpack", QUICK_START, quickStart, [] { engine::post(NOTIFICATION_GOTO_BAGGAGE); }, true},
        {"ranks", QUICK_START_AGAIN, [] { sender().PoChangStart(GAME_DOUDIZHU); },
         [] { engine::post(NOTIFICATION_SHOW_BESTLIST_LAYER); }, true},
        {"lobby with its shop", QUICK_START, quickStart, [this] { tap("商城"); }, true},
        {"rooms that come after the seat", ENTER_GAME, otherRooms, quickStart, true},
        {"other rooms", QUICK_START, quickStart, otherRooms, false},
        {"he has gone back", QUICK_START,
         [&] {
             engine::post(NOTIFICATION_GOTO_HALL);
             pass(0.5f);
             quickStart();
         },
         [this] { pressBack(); }, false},
        {"other rooms, but a tournament begins", QUICK_START,
         [] { sender().QuickStart(GAME_TOURNAMENT_LAIZI, 50); }, otherRooms, true},
        {"offline game", QUICK_START, quickStart, [this] { playOffline(); }, false},
        {"he has left", QUICK_START_AGAIN,
         [this] {
             sitDown();
             sender().PoChangStart(GAME_DOUDIZHU);
         },
         [this] { leaveTable(); }, false},
        {"another account", QUICK_START, quickStart, [] { login::withAccount("han_mei", "secret99"); },
         false},
    };
    for (const auto& [what, late, ask, then, isShown] : cases) {
        SCOPED_TRACE(what);
        server.delay(late, 3);
        ask();
        pass(0.5f);
        then();
        // Together with the half second before it, this outlasts the three seconds, and leaves
        // time to give a seat back.
        pass(5);
        // Both sides are checked: the server's seat, and the table on the screen. The offline game
        // shows a table without a seat on the server.
        EXPECT_EQ(isSeated(), isShown);
        EXPECT_EQ(isTableShown(), isShown || store().m_bOfflineMode);
        // The game must follow the seat, even if he asked for the rooms of another game in
        // between.
        if (isSeated()) EXPECT_EQ(store().m_nGameType, server.book<Tables>().referee->seating().game);
        if (isTableShown()) leaveTable();
        // In the offline game he bears another id; a seat given back under that id would stay
        // taken.
        EXPECT_NE(server.last<GameServer::GameServerLeaveTableRequest>(LEAVE_TABLE).userid(),
                  OFFLINE_USER_ID);
        server.delay(late, 0);
        // Brings each case back to the same start.
        backToLobby();
    }
}

TEST_F(LateAnswers, OfTwoRoomsTheOneThatWasTappedLastIsPlayedIn) {
    startOnline();
    // Slow answers on both ways, so the third wish comes while the first is still open and the
    // unwanted seat takes time to give back.
    for (const int late : {command::QUICK_START, command::LEAVE_TABLE}) server.delay(late, 3);
    for (const std::uint64_t room : {50, 50, 200}) {
        sender().QuickStart(GAME_DOUDIZHU, room);
        pass(1);
    }
    ASSERT_TRUE(sees("南宫"));
    pass(3);
    // The three wishes 50, 50 and 200 make two requests, one for each room.
    EXPECT_EQ(requests(command::QUICK_START), 2) << "the same isn't asked twice";
    const Tables& tables = server.book<Tables>();
    // The table given back is the one dealt just before the present one, so he leaves the room of
    // 50 and not that of 200.
    EXPECT_EQ(server.last<GameServer::GameServerLeaveTableRequest>(command::LEAVE_TABLE).tableid(),
              tables.number - 1);
    EXPECT_TRUE(isSeated() && isTableShown());
    EXPECT_EQ(tables.referee->seating().room.baseScore, 200);
}

// Else every answer from then on would be taken for that of the question before.
TEST_F(LateAnswers, WhatTheServerHasLostIsAskedAgain) {
    startOnline();
    const struct {
        int lost;
        void (*ask)();
        const char* page;
    } cases[] = {
        {command::ENTER_GAME, [] { sender().EnterGame(GAME_DOUDIZHU); }, "封顶"},
        {command::QUICK_START, [] { sender().QuickStart(GAME_DOUDIZHU, 50); }, "南宫"},
    };
    for (const auto& [lost, ask, page] : cases) {
        // An empty handler swallows the request: it is counted, but no answer follows.
        server.on(lost, [] {});
        for (int i = 0; i < 2; ++i) {
            ask();
            pass(9);
            EXPECT_TRUE(shows(unanswered));
        }
        // Asked twice and told of the silence twice, yet the second time sent nothing.
        EXPECT_EQ(requests(lost), 1);
        // Puts the ordinary answers back, so the next question must get its page.
        serveTables(server);
        ask();
        EXPECT_TRUE(sees(page));
    }
}

// The first request has seated him, and the login leads back to that hand.
TEST_F(LateAnswers, ASeatThatTheLoginBringsLeavesNoWishBehind) {
    startOnline();
    const auto ask = [] { sender().QuickStart(GAME_DOUDIZHU, 50); };
    // An answer takes longer than the nine seconds between the questions, so he asks again before
    // anything has come.
    server.lineDelay = 20;
    for (int i = 0; i < 3; ++i) {
        pass(9);
        ask();
    }
    server.lineDelay = 0;
    // The first hand comes from the login, the second from the question at the end of the first
    // round. Either way the seat must be the only one he gets.
    for (int hand = 0; hand < 2; ++hand) {
        ASSERT_TRUE(sees("南宫"));
        pass(1);
        leaveTable();
        backToLobby();
        // Long enough for a forgotten wish to show itself; it would send a request more than the
        // three counted below.
        pass(16);
        ask();
    }
    EXPECT_TRUE(sees("南宫"));
    // One login at the start and one for the new connection after the silence.
    EXPECT_EQ(requests(command::LOGIN), 2);
    EXPECT_EQ(requests(command::QUICK_START), 3) << "the first, and one after each hand";
}

TEST_F(LateAnswers, ALostAnswerKeepsNobodyAtALaterTable) {
    startOnline();
    sitDown();
    // The answer to this leaving is lost for good. Later ones come again once the tables are
    // served anew.
    server.on(command::LEAVE_TABLE, [] {});
    leaveTable();
    serveTables(server);
    pass(16);
    sitDown();
    // Stops when it is his turn, so he leaves in the middle of a hand. The leaving that was never
    // answered must not stand in the way of this one.
    player.playHand(3, [&] { return player.isAskedToPlay(); });
    leaveTable();
    pass(5);
    EXPECT_FALSE(isTableShown());
}

TEST_F(LateAnswers, WhatCameWhileTheGameWasAwayIsStillHeard) {
    startOnline();
    server.delay(command::QUICK_START, 1);
    const auto askForSeat = [this] {
        sender().QuickStart(GAME_DOUDIZHU, 50);
        // Far less than the second that the answer takes, so the game goes away with the question
        // open.
        pass(0.05f);
    };
    askForSeat();
    engine::Director::shared().enterBackground();
    // Much longer than a question is waited for. On the return, the answer that came meanwhile
    // must be heard before the wait is judged.
    pass(40);
    engine::Director::shared().enterForeground();
    askForSeat();
    EXPECT_FALSE(sees(unanswered, 1));
    EXPECT_TRUE(isTableShown());
    // The second question finds the first still open or already answered, so it sends nothing.
    EXPECT_EQ(requests(command::QUICK_START), 1);
}

// He sees the end of the last hand meanwhile, and has nothing to tap there.
TEST_F(LateAnswers, WhoWaitsForTheHallIsToldOfSilence) {
    startOnline();
    sitDown();
    // He has asked to leave, and the end of that wait is what he must be told of.
    server.delay(command::LEAVE_TABLE, GamePeer::never);
    tap({788, 607});
    tap("退出");
    EXPECT_TRUE(sees(unanswered, 9));
    leaveTable();
    pass(5);
    EXPECT_FALSE(sees(unanswered, 9)) << "in the lobby he waits for nothing";
}

TEST_F(LateAnswers, WhoWaitsIsToldThatTheConnectionIsLost) {
    startOnline();
    // Nothing gets through any more, so what ends each wait is the loss of the connection and not
    // an answer.
    server.lineDelay = GamePeer::never;
    const std::function<void()> ways[] = {
        [] { sender().StartRouletteWheelNew(myId(), 6); },
        [] { sender().EnterGame(GAME_DOUDIZHU); },
        [this] {
            // The line works again for a moment to bring up the hall; then it falls silent, so
            // that the loss comes upon someone who waits there for a seat.
            server.lineDelay = 0;
            sender().EnterGame(GAME_DOUDIZHU);
            ASSERT_TRUE(sees("封顶"));
            server.lineDelay = GamePeer::never;
            sender().QuickStart(GAME_DOUDIZHU, 50);
        },
    };
    for (const auto& ask : ways) {
        ask();
        pass(1);
        server.hangUp();
        // One second after the loss he must know; he need not sit out the whole wait.
        pass(1);
        EXPECT_TRUE(shows(unanswered));
        // Connects and logs in again with a working line before the next way is tried in silence.
        server.lineDelay = 0;
        sender().ConnectDispatch();
        pass(5);
        server.lineDelay = GamePeer::never;
    }
}

TEST_F(LateAnswers, WhoHasLeftIsNotToldOfSilence) {
    startOnline();
    // Keeps a question open while he leaves, by logging out or by going offline and losing the
    // connection.
    server.delay(command::RANKS, GamePeer::never);
    const std::function<void()> ways[] = {
        [] { engine::post(NOTIFICATION_LOGIN_NEWLOGOUT); },
        [this] {
            playOffline();
            server.hangUp();
        },
    };
    for (const auto& leave : ways) {
        // The first way ends the login, so the second must wait for a new one.
        ASSERT_TRUE(until([] { return store().m_bLoggedIn; }));
        sender().QueryRank(myId());
        leave();
        EXPECT_FALSE(sees(unanswered, 2));
        backToLobby();
    }
}

TEST_F(LateAnswers, AReturnWithoutAHandKeepsTheRoomsThatWereAskedFor) {
    startOnline();
    server.delay(command::ENTER_GAME, 1);
    sender().EnterGame(GAME_DOUDIZHU);
    // Carries the user id alone and no hand. It arrives within the second in which the rooms are
    // still awaited, and must not be taken for their answer.
    GameServer::ClientGameServerOffline2OnlineResponse nothing;
    nothing.set_userid(server.player().id);
    server.tell(command::answerTo(command::RETURN_TO_GAME), nothing);
    EXPECT_TRUE(sees("封顶"));
}

TEST_F(LateAnswers, AnUnfinishedHandWaitsForTheEndOfTheOfflineGame) {
    startOnline();
    sitDown();
    // Stops at his turn, so the hand is unfinished when the connection goes.
    player.playHand(3, [&] { return player.isAskedToPlay(); });
    server.delay(command::RETURN_TO_GAME, 3);
    server.hangUp();
    ASSERT_TRUE(until([&] { return requests(command::RETURN_TO_GAME) == 1; }));
    playOffline();
    // The answer comes after three seconds, in the middle of the offline game, and has to be kept
    // until that is left.
    pass(5);
    leaveTable();
    // Leaving the offline table leads to the online hand, without a further tap in the lobby.
    EXPECT_TRUE(sees("南宫"));
}
