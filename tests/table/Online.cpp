// The table against a game server on the loopback.

#include "Commands.h"
#include "GamePeer.h"
#include "NetworkClient.h"
#include "NetworkMsgReceiver.h"
#include "NetworkMsgSender.h"
#include "TableScene.h"

using testing::Contains;

namespace {

// The fixture ties the client's shared network objects to a server of its own. The observers carry
// the session on: a connection leads to the login, and a quick start answer opens the table. A
// test only starts a request and waits for the state it leaves behind.
struct OnlineTable : TableSceneTest {
    GamePeer server;

    OnlineTable() {
        engine::Settings::shared().setString(SERVICE_DISPATCH, server.address());
        screen.peer = [this] { server.step(); };
        root->schedule("network", 0, [](float seconds) {
            NetworkMsgReceiver::sharedNetworkMsgReceiver().PopRecvPacketQueue();
            NetworkClient::sharedNetworkClient().update(seconds);
        });
        // The notification comes for lost connections too; only a truthy status may send the
        // login.
        engine::observe(root, NOTIFICATION_GAMESERVER_CONNECTED_STATE_CHANGE, [](const auto&) {
            if (sender().GetStatus()) sender().LoginGameServer("guest", "a phone", "secret", "");
        });
        // An answer that comes while a table is open leaves that table in place.
        engine::observe(root, NOTIFICATION_GAMESERVER_QUICKSTART_RESPONSE, [this](const auto&) {
            if (!table) open();
        });
    }
    // The sender is shared by all tests, so the socket is closed here. The body runs before the
    // members are destroyed, so the server still exists.
    ~OnlineTable() override { sender().DisconnectRoomSocket(); }

    static NetworkMsgSender& sender() { return NetworkMsgSender::sharedNetworkMsgSender(); }

    void logIn() {
        sender().ConnectDispatch();
        ASSERT_TRUE(screen.until([&] { return store.m_bLoggedIn; }));
    }
    void sitDown() {
        logIn();
        sender().QuickStart(97, 50);
        ASSERT_TRUE(screen.until([&] { return bool(table); }));
    }
    // The server deals when all are ready.
    void deal() { sender().Prepare(store.m_MyUserInfo.m_nSeatID); }
};

}  // namespace

TEST_F(OnlineTable, PlaysAHandThenChangesTheTable) {
    sitDown();
    screen.pass(1);
    screen.show("online-1-waiting");
    deal();
    ASSERT_TRUE(screen.until([&] { return isAskedForBid() || isAskedToPlay(); }, 60));
    screen.show("online-2-bid");
    // A farmer with his 17 cards stops here at his first turn. A landlord begins with 20 and has
    // to get rid of at least three first.
    playHand(3, [&] { return isAskedToPlay() && table->hand().GetMyRestCardNo() < 18; });
    screen.show("online-3-play");
    playHand(3);
    screen.pass(1);
    screen.show("online-4-result");
    // Taken before the tap, because a new table is recognised only by a number that differs from
    // this one.
    const int number = store.m_MyUserInfo.m_nTableID;
    screen.tap("继续");
    ASSERT_TRUE(screen.until([&] { return store.m_MyUserInfo.m_nTableID != number; }));
    screen.pass(0.5f);
    EXPECT_FALSE(isOver());
}
