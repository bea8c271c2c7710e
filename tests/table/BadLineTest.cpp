// The line goes while the player sits at a table, and his hand goes on.

#include <linux/filter.h>
#include <netinet/in.h>
#include <netinet/tcp.h>

#include "AtTable.h"
#include "GameType.h"

namespace {

// A player whose line the test cuts and mends. Between cut() and his return the server refuses
// connections until takesConnections is set again, so each test decides when a retry can succeed.
// Time limits are read from the sockets themselves, since player and server share this process.
struct BadLine : AtTable {
    void comeToHand() {
        sitDown(GAME_DOUDIZHU);
        comeToTurn(true);
    }
    void cut() {
        // Refuses new connections before dropping the present one, or an immediate retry could
        // succeed and he would never be seen logged out.
        server.takesConnections = false;
        server.hangUp();
        ASSERT_TRUE(until([] { return !store().m_bLoggedIn; }));
        pass(2);  // the table gives way to the lobby
    }
    bool isBackAtHand(float seconds = 10) {
        // The table alone is not enough: it must also have got his cards back. Checking table()
        // first matters, as it is null outside a table.
        return until([] { return table() && table()->hand().GetMyRestCardNo() > 0; }, seconds);
    }
    // Many seconds are long: each takes a frame only.
    void passQuickly(int seconds) {
        for (int i = 0; i < seconds; ++i) pass(1);
    }
    // How long a message may take, in seconds. Only the player's own connection has a limit.
    static int patience(int socket) {
        // Stays 0 when the call fails, as for a closed descriptor or one that isn't TCP, so such a
        // descriptor reads as one without a limit. A set value of 10000 gives 10.
        int milliseconds = 0;
        socklen_t size = sizeof milliseconds;
        getsockopt(socket, IPPROTO_TCP, TCP_USER_TIMEOUT, &milliseconds, &size);
        return milliseconds / 1000;
    }
    static constexpr int usual = 30, inHand = 10, mostSockets = 1024;
    // Takes the first descriptor from 0 upwards that has a limit of at least a second.
    static int patience() {
        int socket = 0;
        while (socket < mostSockets && patience(socket) == 0) ++socket;
        return patience(socket);
    }
    // What he says vanishes from now on.
    static void deafenServer() {
        // A socket filter that returns 0 keeps no byte of a packet, so each one is dropped before
        // TCP can acknowledge it. The player's data then stays unacknowledged, which is the time
        // that TCP_USER_TIMEOUT measures.
        sock_filter nothing{BPF_RET | BPF_K, 0, 0, 0};
        const sock_fprog filter{1, &nothing};
        for (int socket = 0; socket < mostSockets; ++socket) {
            // Spares the player's own connection, known by its limit. For descriptors that aren't
            // sockets the call fails, which does no harm here.
            if (patience(socket) == 0)
                setsockopt(socket, SOL_SOCKET, SO_ATTACH_FILTER, &filter, sizeof filter);
        }
    }
    void leaveForHall() {
        tap(engine::Point{788, 607});
        tap("退出");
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
    // The slow line stretches the way back, so that the cut 1.5 seconds after the login still
    // falls between login and table.
    server.lineDelay = 2;
    ASSERT_TRUE(until([] { return store().m_bLoggedIn; }));
    pass(1.5f);
    cut();
    server.lineDelay = 0;
    pass(5);
    server.takesConnections = true;
    EXPECT_TRUE(isBackAtHand());
}

TEST_F(BadLine, IsGivenUpSoonerWhileAHandGoesOn) {
    // Reads the limit afresh at each call, so until() can wait for it to change from 30 to 10.
    const auto isSooner = [] { return patience() == inHand; };
    sitDown(GAME_DOUDIZHU);
    EXPECT_EQ(patience(), usual);
    ASSERT_TRUE(until(isSooner)) << "his turn would be over";
    EXPECT_FALSE(player.isAskedToPlay()) << "a bid is a turn, too";
    cut();
    server.takesConnections = true;
    ASSERT_TRUE(isBackAtHand());
    EXPECT_EQ(patience(), inHand);
    pressBack();
    tap("确定");
    EXPECT_EQ(patience(), usual) << "his leaving must get through";

    sitDown(GAME_DOUDIZHU);
    player.playHand(3);
    EXPECT_EQ(patience(), usual) << "he wants to play on here";

    tap("继续");
    ASSERT_TRUE(until(isSooner));
    // Holds the answer back for a second, so that the limit can be read while he still sits at the
    // table.
    server.delay(command::LEAVE_TABLE, 1);
    leaveForHall();
    EXPECT_EQ(patience(), usual) << "this too: he sits there until it is answered";
    ASSERT_TRUE(until([] { return !table(); }));

    pressBack();
    tap("单机斗地主");
    pass(4);
    tap("开始");
    ASSERT_TRUE(until([&] { return player.isAskedForBid(); }, 20));
    EXPECT_EQ(patience(), usual) << "he plays offline";
}

// The deal may come before his leaving has got through.
TEST_F(BadLine, IsNotGivenUpForWhatHasWaitedLonger) {
    // He is asked for the first bid, which shows that the hand has begun although the server no
    // longer hears him.
    next.firstSeat = me;
    sitDown(GAME_DOUDIZHU);
    deafenServer();
    leaveForHall();
    ASSERT_TRUE(until([&] { return player.isAskedForBid(); }, 20));
    pass(1);
    // His request to leave has been waiting unacknowledged since before the deal. A limit of 10
    // seconds would count that time too and could end the connection early.
    EXPECT_EQ(patience(), usual);
}

TEST_F(BadLine, LeavesTimeToPlayWhenItIsBackLate) {
    next.firstSeat = me;
    sitDown(GAME_ZAVARU);
    comeToTurn(true);
    cut();
    passQuickly(15);
    server.takesConnections = true;
    ASSERT_TRUE(until([&] { return table() && player.isAskedToPlay(); }, 10));
    pass(3);
    EXPECT_TRUE(player.isAskedToPlay()) << "auto-play has his turn";
}

// The tip for a missing server suggests such a game.
TEST_F(BadLine, LeadsBackAfterAnOfflineGame) {
    // Starts the offline game while the server is away, then lets it accept connections again, so
    // that only the game itself keeps him from going back. Leaving at the end opens the way to the
    // lobby.
    const auto playOffline = [this](int seconds) {
        tap("单机斗地主");
        pass(4);
        server.takesConnections = true;
        passQuickly(seconds);
        EXPECT_TRUE(shows("开始") && !store().m_bGameServerConnected) << "nobody takes him out of it";
        pressBack();
        tap("确定");
    };
    comeToHand();
    cut();
    playOffline(10);
    ASSERT_TRUE(isBackAtHand());

    cut();
    playOffline(190);
    EXPECT_TRUE(until([] { return store().m_bLoggedIn; })) << "the hand is over, but he sees his chips";

    pass(2);
    // Falls into the 4 seconds that playOffline waits after its first tap, so this time the line
    // goes while he is in the offline game and has no hand at the server.
    server.later(2, [&] { server.hangUp(); });
    playOffline(10);
    passQuickly(10);
    EXPECT_FALSE(store().m_bGameServerConnected) << "no hand of his goes on";
}

TEST_F(BadLine, LeavesAloneWhoDoesNotWantBack) {
    const std::pair<const char*, std::function<void()>> cases[] = {
        {"has another phone",
         [this] {
             server.takesConnections = true;
             // Without an answer he is logged in but not yet back at his hand when the other login
             // throws him out. The delay is taken back below for the next cases.
             server.delay(command::RETURN_TO_GAME, GamePeer::never);
             ASSERT_TRUE(until([] { return store().m_bLoggedIn; }));
             server.tell(command::KICKED_BY_OTHER_LOGIN, envelope(command::LOGIN));
             pass(0.5f);
             server.hangUp();
             server.delay(command::RETURN_TO_GAME, 0);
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
        // Brings him online again, as all cases share one player and one server.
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
        // Hangs up a moment after the answer, so that the refusal arrives before the line goes.
        server.later(0.1, [&] { server.hangUp(); });
    });
    // Counted before the cut, so that the difference holds only what he asks for afterwards: one
    // try in 60 seconds and no more after the refusal.
    const auto before = requests(command::GET_GAME_SERVER);
    cut();
    server.takesConnections = true;
    passQuickly(60);
    EXPECT_TRUE(shows("账号登录"));
    EXPECT_EQ(requests(command::GET_GAME_SERVER) - before, 1) << "he is typing";
}
