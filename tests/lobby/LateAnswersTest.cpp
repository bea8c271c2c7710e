// Answers that come late: while the player is at the offline table or on
// another screen, or when he has stopped waiting.

#include "Commands.h"
#include "Game.h"
#include "GamePlace.h"
#include "NotificationNames.h"
#include "ServerAnswers.h"

namespace {

class LateAnswers : public GameTest {
protected:
    void startWithLoginUnanswered() {
        server.delay(command::LOGIN, GamePeer::never);
        useServer();
        start();
        ASSERT_TRUE(until([&] { return requests(command::LOGIN) == 1; }));
    }
    void answerLogin() {
        server.delay(command::LOGIN, 0);
        pass(1);
    }
    void playOffline() {
        tap("单机斗地主");
        ASSERT_TRUE(sees("开始"));
    }
    void backToLobby() {
        engine::post(NOTIFICATION_GOTO_MAINMENU);
        pass(1);
    }
    void tellPayment(std::int64_t chips) {
        GameServer::PaySuccessNotify payment;
        payment.set_userid(server.player().id);
        payment.set_type(GameServer::enumPropertyChangeTypePurchase);
        payment.set_newscore(server.player().chips = chips);
        server.tell(command::PAYMENT, payment);
    }
};

}  // namespace

TEST_F(LateAnswers, ALoginWaitsUntilTheOfflineGameIsOver) {
    startWithLoginUnanswered();
    playOffline();
    answerLogin();
    pass(16);  // longer than a login is waited for
    EXPECT_EQ(store().m_MyUserInfo.m_uUserID, OFFLINE_USER_ID);

    backToLobby();
    EXPECT_TRUE(store().m_bLoggedIn && shows("小明"));
    EXPECT_EQ(store().m_MyUserInfo.m_uUserID, server.player().id);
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
    EXPECT_FALSE(store().m_bLoggedIn);
    tap("排行榜");
    EXPECT_TRUE(until([] { return store().m_bLoggedIn; }));
}

TEST_F(LateAnswers, ALoginThatIsNeverAnsweredLetsAButtonTryAgain) {
    startWithLoginUnanswered();
    tap("排行榜");
    ASSERT_TRUE(sees("连不上服务器", 16));
    EXPECT_EQ(requests(command::LOGIN), 1);

    answerLogin();
    tap("排行榜");
    EXPECT_TRUE(until([] { return store().m_bLoggedIn; }));
    pass(16);
    EXPECT_TRUE(store().m_bLoggedIn);
}

TEST_F(LateAnswers, AnotherAppThatWasChosenDuringTheLoginStartsAfterIt) {
    startWithLoginUnanswered();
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
    for (int i = 0; i < 300; ++i) server.tell(command::LOUDSPEAKER, line);  // more than can wait
    tellPayment(77'000);
    pass(2);
    EXPECT_FALSE(shows("别处的话") || shows("购买成功"));

    backToLobby();
    EXPECT_TRUE(shows("购买成功") && shows("77000"));
    EXPECT_EQ(store().m_vecChatMsg.size(), chat);
}

TEST_F(LateAnswers, ALoginIsSentOnceAndRememberedWhicheverScreenShows) {
    startWithLoginUnanswered();
    engine::post(NOTIFICATION_SHOW_INFORM_LAYEREX);
    backToLobby();
    EXPECT_EQ(requests(command::LOGIN), 1);

    engine::post(NOTIFICATION_SHOW_INFORM_LAYEREX);
    answerLogin();
    EXPECT_EQ(engine::Settings::shared().getString(UD_KEY_STR_LOGINTYPE), "guest");
    EXPECT_EQ(engine::Settings::shared().getDouble(UD_KEY_STR_UNIID), server.player().id);
}

TEST_F(LateAnswers, AFailedConnectionIsToldWhenAButtonWaitsAndOnlyThen) {
    useServer();
    peer = nullptr;  // the server is there, but says nothing
    start();
    tap("排行榜");
    pass(5);
    ASSERT_FALSE(shows("正在连接"));
    server.takesConnections = false;
    useServer();
    EXPECT_TRUE(sees("连不上服务器", 2));

    server.takesConnections = true;
    store().setEGTtype(EGTEnterGameType::none);
    backToLobby();
    ASSERT_TRUE(until([] { return store().m_bLoggedIn; }));
    tellPayment(1);
    ASSERT_TRUE(sees("购买成功"));
    server.hangUp();
    ASSERT_TRUE(until([] { return !store().m_bLoggedIn; }));
    EXPECT_FALSE(shows("连不上服务器"));
}
