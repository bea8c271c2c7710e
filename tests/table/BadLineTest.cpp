// The line goes while the player sits at a table, and his hand goes on.

#include "AtTable.h"
#include "GameType.h"

namespace {

struct BadLine : AtTable {
    void comeToHand() {
        sitDown(GAME_DOUDIZHU);
        comeToTurn(true);
    }
    void cut() {
        server.takesConnections = false;
        server.hangUp();
        ASSERT_TRUE(until([] { return !store().m_bLoggedIn; }));
        pass(2);  // the table gives way to the lobby
    }
    bool isBackAtHand(float seconds = 10) {
        return until([] { return table() && table()->hand().GetMyRestCardNo() > 0; }, seconds);
    }
    // Many seconds are long: each takes a frame only.
    void passQuickly(int seconds) {
        for (int i = 0; i < seconds; ++i) pass(1);
    }
};

}  // namespace

TEST_F(BadLine, LeadsBackToTheHandWhenItIsThereAgain) {
    comeToHand();
    cut();
    pass(10);
    EXPECT_FALSE(shows("连不上服务器")) << "he has asked for nothing";
    tap("商城");
    ASSERT_TRUE(sees("连不上服务器"));
    pass(2.9f);
    EXPECT_TRUE(shows("连不上服务器")) << "the next try has failed, but he is reading";
    server.takesConnections = true;
    tap("商城");
    EXPECT_TRUE(isBackAtHand());
    EXPECT_EQ(store().getEGTtype(), EGTEnterGameType::none) << "the shop would open after another login";

    // It goes once more while he is on his way back.
    cut();
    pass(0.5f);
    tap("公告");
    ASSERT_TRUE(shows("大厅"));
    server.takesConnections = true;
    server.lineDelay = 2;
    ASSERT_TRUE(until([] { return store().m_bLoggedIn; }));
    pass(1.5f);
    cut();
    server.lineDelay = 0;
    pass(5);
    server.takesConnections = true;
    EXPECT_TRUE(isBackAtHand());
}

TEST_F(BadLine, LeavesAloneWhoDoesNotWantBack) {
    const std::pair<const char*, std::function<void()>> cases[] = {
        {"has another phone",
         [this] {
             server.takesConnections = true;
             server.delay(command::RETURN_TO_GAME, GamePeer::never);
             ASSERT_TRUE(until([] { return store().m_bLoggedIn; }));
             server.tell(command::KICKED_BY_OTHER_LOGIN, envelope(command::LOGIN));
             pass(0.5f);
             server.hangUp();
             server.delay(command::RETURN_TO_GAME, 0);
         }},
        {"plays offline",
         [this] {
             tap("单机斗地主");
             pass(4);
             pressBack();
             tap("确定");
         }},
        {"has given up", [this] { passQuickly(190); }},
        {"has logged out",
         [this] {
             pressBack();
             tap("切换账号");
         }},
    };
    for (const auto& [who, leave] : cases) {
        comeToHand();
        cut();
        leave();
        pass(1);
        server.takesConnections = true;
        passQuickly(10);
        EXPECT_FALSE(store().m_bGameServerConnected) << who;
        engine::post(NOTIFICATION_GOTO_MAINMENU);  // the lobby connects
        pass(5);
    }
}

TEST_F(BadLine, LeavesAloneWhoseLoginIsRefused) {
    comeToHand();
    server.on(command::LOGIN, [&] {
        GameServer::LoginResponse answer;
        answer.set_result(2);
        server.tell(command::answerTo(command::LOGIN), answer);
        server.later(0.1, [&] { server.hangUp(); });
    });
    const auto before = requests(command::GET_GAME_SERVER);
    cut();
    server.takesConnections = true;
    passQuickly(60);
    EXPECT_TRUE(shows("账号登录"));
    EXPECT_EQ(requests(command::GET_GAME_SERVER) - before, 1) << "he is typing";
}
