// The client against real servers on the loopback.

#include <chrono>
#include <thread>

#include "CDataManager.h"
#include "CLocalDouDiZhuLogicServer.h"
#include "CLocalGameManager.h"
#include "Commands.h"
#include "Envelope.h"
#include "GamePeer.h"
#include "GameType.h"
#include "Heard.h"
#include "LogicData.h"
#include "NetworkClient.h"
#include "NetworkMsgData.h"
#include "NetworkMsgReceiver.h"
#include "NetworkMsgSender.h"
#include "NotificationNames.h"
#include "OnADevice.h"
#include "ServerAnswers.h"
#include "engine/Director.h"

using namespace DouDiZhu;
using testing::ElementsAre;
using testing::Not;

namespace {

// The tests expect the server to seat the player here, and SimplePlayer compares every seat it is
// told with this one.
constexpr int mySeat = CLocalDouDiZhuLogicServer::playerSeat;

// Plays a classic hand as simply as the rules allow: bids three points, leads
// its lowest card and passes otherwise.
class SimplePlayer {
public:
    // The handlers only note what the server has said; act() does the sending. So the player never
    // sends from inside a notification, and its state moves on only when the server has confirmed
    // a bid or a play.
    SimplePlayer() {
        listen<DouDiZhuServerSendCard>(ear_, NOTIFICATION_GAMESERVER_DOUDIZHU_SENDCARD,
                                       [this](const auto& deal) {
                                           hand = cardsFrom(deal.cards()).value();
                                           isBidding = true;
                                           turn = deal.currentuser();
                                       });
        listen<DouDiZhuServerLandScore>(ear_, NOTIFICATION_GAMESERVER_DOUDIZHU_LANDSCORE,
                                        [this](const auto& bid) { turn = bid.currentuser(); });
        // The extra cards go to the hand only if this seat won the bidding. The seat that starts
        // is also noted as the last to have played, so act() sees a free lead and plays a card
        // instead of passing.
        listen<DouDiZhuServerGameStart>(ear_, NOTIFICATION_GAMESERVER_DOUDIZHU_GAMESTART,
                                        [this](const auto& start) {
                                            if (start.dizhuseatid() == mySeat)
                                                hand.add(cardsFrom(start.dizhucard()).value());
                                            isBidding = false;
                                            turn = lastSeat = start.currentuser();
                                        });
        // Cards leave the hand when the server announces the play, not when act() sends it, so the
        // hand stays equal to the server's view even if the connection is lost in between.
        listen<DouDiZhuServerPlayCard>(ear_, NOTIFICATION_GAMESERVER_DOUDIZHU_PLAYCARD,
                                       [this](const auto& play) {
                                           if (play.seatid() == mySeat)
                                               hand.remove(cardsFrom(play.cards()).value());
                                           lastSeat = play.seatid();
                                           turn = play.currentuser();
                                       });
        // A pass moves the turn but not lastSeat. When both others pass, the turn comes back with
        // lastSeat still at mySeat, and act() leads again.
        listen<DouDiZhuServerPassCard>(ear_, NOTIFICATION_GAMESERVER_DOUDIZHU_PASSCARD,
                                       [this](const auto& pass) { turn = pass.currentuser(); });
        listen<DouDiZhuServerGameStop>(ear_, NOTIFICATION_GAMESERVER_DOUDIZHU_GAMESTOP,
                                       [this](const auto&) { isOver = true; });
        // After a return the whole state comes from the scene, which is a message serialized
        // inside the answer. If it doesn't parse, the assertion leaves the handler before returns
        // is counted.
        listen<GameServer::ClientGameServerOffline2OnlineResponse>(
            ear_, NOTIFICATION_GAMESERVER_OFF2ONLINE_RESPONSE, [this](const auto& answer) {
                DouDiZhuOffline2OnlineGameScene scene;
                ASSERT_TRUE(scene.ParseFromString(answer.offline2onlinegamescene()));
                hand = cardsFrom(scene.mycards()).value();
                isBidding = scene.currentuseraction() == enumActionLandScore;
                // act() only compares lastSeat with mySeat, so on a new turn the player's own seat
                // is enough to make it lead.
                lastSeat = scene.newturn() ? mySeat : 0;
                turn = scene.currentuser();
                ++returns;
            });
    }
    // The handlers hold this, so they have to go before the player does.
    ~SimplePlayer() { engine::NotificationCenter::shared().removeObserver(ear_); }

    // Meant to be called again and again while waiting. The turn is cleared before sending, so
    // later calls do nothing until the server names this seat again; otherwise each step would
    // repeat the request.
    void act() {
        if (turn != mySeat || isOver) return;
        turn = -1;
        if (isBidding) {
            sender().LandScore_DouDiZhu(mySeat, 3);
        } else if (lastSeat == mySeat) {
            // The last of the sorted cards is the lowest. A single card is a valid lead with any
            // hand.
            sender().PlayCard_DouDiZhu(mySeat, {hand.sorted()[hand.size() - 1]});
        } else {
            sender().PassCard_DouDiZhu(mySeat);
        }
    }

    rules::Cards hand;
    bool isBidding = true, isOver = false;
    // A turn of -1 means there is nothing to answer, either before the deal or while a request is
    // under way.
    int turn = -1, lastSeat = -1, returns = 0;

private:
    engine::Ref<engine::Node> ear_ = engine::Node::create();
};

// Joins the client to a GamePeer in the same process. Both move on when step() is called, so a
// test must wait through until() and not by sleeping, or the server would never answer.
class Online : public OnADevice {
protected:
    Online() {
        engine::Director::shared().runScene(engine::Node::create());
        engine::Settings::shared().setString(SERVICE_DISPATCH, server.address());
        // The store outlives the test, so what an earlier one left is cleared; otherwise waits for
        // three users at the table or for a number of chat lines could be met too early.
        store().m_nGameType = 0;
        store().m_vecChatMsg.clear();
        store().m_mapMyTableUserInfo.clear();
        // Logs in by itself as soon as a connection stands. The same notification also tells of a
        // loss or a failure, hence the look at the status.
        engine::observe(lobby, NOTIFICATION_GAMESERVER_CONNECTED_STATE_CHANGE, [](const auto&) {
            if (sender().GetStatus()) sender().LoginGameServer("guest", "a phone", "secret", "");
        });
    }
    // The observer goes first, so that closing the socket can't call it any more. The client and
    // the receiver are shared between tests and must not carry this connection over to the next.
    ~Online() override {
        engine::NotificationCenter::shared().removeObserver(lobby);
        sender().DisconnectRoomSocket();
        NetworkMsgReceiver::sharedNetworkMsgReceiver().PopRecvPacketQueue();
    }

    // A tenth of a second of the program's time.
    void step() {
        // The client comes before the server here, so whatever the server answers in this step is
        // handled by the receiver in the next one at the earliest.
        NetworkClient::sharedNetworkClient().update(0.1f);
        NetworkMsgReceiver::sharedNetworkMsgReceiver().PopRecvPacketQueue();
        NetworkMsgReceiver::sharedNetworkMsgReceiver().HandleDUVGameMsg();
        server.step();
        engine::Director::shared().step(0.1f);
    }
    // The condition is checked before the first step and again after each one, so it may also do
    // work, as plays does below. The limit is 20 seconds of real time; the program's time runs far
    // faster, with 0.1 s for each pause of about 100 microseconds.
    bool until(const std::function<bool()>& condition) {
        const auto end = std::chrono::steady_clock::now() + std::chrono::seconds(20);
        while (!condition()) {
            if (std::chrono::steady_clock::now() > end) return false;
            step();
            std::this_thread::sleep_for(std::chrono::microseconds(100));
        }
        return true;
    }
    // Only starts the connection; the observer in the constructor sends the login. The flag must
    // be down beforehand, or the wait ends at once on the old login. A failed assertion leaves
    // only this helper, not the test.
    void logIn() {
        sender().ConnectDispatch();
        ASSERT_TRUE(until([] { return store().m_bLoggedIn; }));
    }
    void sitDown() {
        sender().QuickStart(GAME_DOUDIZHU, 50);
        ASSERT_TRUE(until([] { return store().m_mapMyTableUserInfo.size() == 3; }));
    }

    GamePeer server;
    engine::Ref<engine::Node> lobby = engine::Node::create();
};

}  // namespace

TEST_F(Online, PlaysAHandAndComesBackIntoItAfterALostConnection) {
    logIn();
    EXPECT_EQ(store().m_MyUserInfo.m_strNickName, "小明");
    using namespace command;
    // The flag goes up before the requests that follow a login have all arrived, so this waits for
    // the last of them. The list already holds the login by then, which makes back() valid.
    ASSERT_TRUE(until([&] { return server.requests().back() == WHEEL; }));
    EXPECT_THAT(server.requests(), ElementsAre(GET_GAME_SERVER, LOGIN, FRIEND_REQUESTS, OFFLINE_MESSAGES,
                                               NOTICES, ACTIVITIES, MISSIONS, SIGN_IN_STATUS, WHEEL));
    sender().EnterGame(GAME_DOUDIZHU);
    ASSERT_TRUE(until([] { return store().m_nGameType == GAME_DOUDIZHU; }));
    EXPECT_EQ(store().answers->m_mapDUVEnterGameResponse[GAME_DOUDIZHU].supportedbasescores_size(), 4);
    sitDown();
    EXPECT_EQ(store().m_llBaseScore, 50);
    EXPECT_EQ(store().m_MyUserInfo.m_nSeatID, mySeat);

    SimplePlayer player;
    sender().Prepare(mySeat);
    const auto plays = [&] {
        player.act();
        return player.isOver;
    };
    // The left side is tested first, so when the turn to play a card comes, plays() isn't called
    // and no card is sent. The connection is thus cut while the player still has to move, and the
    // copy of the hand is exact.
    ASSERT_TRUE(until([&] { return (!player.isBidding && player.turn == mySeat) || plays(); }));
    ASSERT_FALSE(player.isOver);
    const rules::Cards before = player.hand;

    server.hangUp();
    ASSERT_TRUE(until([] { return !store().m_bLoggedIn; }));
    EXPECT_FALSE(sender().GetStatus());
    EXPECT_EQ(store().m_MyUserInfo.m_nSeatID, -1);
    // Emptied so that the comparison below can only succeed with cards that came from the server's
    // scene.
    player.hand = {};

    logIn();
    ASSERT_TRUE(until([&] { return player.returns == 1; }));
    EXPECT_EQ(player.hand.sorted(), before.sorted());
    EXPECT_EQ(store().m_MyUserInfo.m_nSeatID, mySeat);

    ASSERT_TRUE(until(plays));
    EXPECT_EQ(store().m_MyUserInfo.m_llScore, server.player().chips);
    EXPECT_NE(store().m_MyUserInfo.m_llScore, 50'000);
}

// The loss of the old connection may show only while the player already asks for a new one.
TEST_F(Online, ComesBackAtOnceAfterARequestThatFailed) {
    logIn();
    server.hangUp();
    // No step runs in between, so the client can learn of the loss only by sending. The first send
    // after the other side has closed may still succeed, which is why there are several.
    for (int i = 0; i < 3; ++i) sender().GetWheel();
    EXPECT_FALSE(sender().GetStatus());
    // Nothing has lowered the flag yet, and logIn() would take the old login for the new one.
    store().m_bLoggedIn = false;
    logIn();
    // Two seconds of the program's time, in which a late notice of the old connection must not
    // bring down the new one.
    for (int i = 0; i < 20; ++i) step();
    EXPECT_TRUE(sender().GetStatus());
}

TEST_F(Online, ChangesTheTableLeavesItAndLogsOut) {
    logIn();
    sitDown();
    // Listens only from here on, so the login and the first table leave no entries. The final
    // check covers the order too, and that none comes twice.
    Heard heard{NOTIFICATION_GAMESERVER_CHANGETABLE_RESPONSE, NOTIFICATION_GAMESERVER_LEAVETABLE_RESPONSE,
                NOTIFICATION_LOGOUT_SUCESS};
    const int table = store().m_MyUserInfo.m_nTableID;
    sender().ChangeTable();
    ASSERT_TRUE(until([&] { return store().m_MyUserInfo.m_nTableID != table; }));
    sender().LeaveTable(store().m_MyUserInfo.m_uUserID, store().m_MyUserInfo.m_nTableID);
    ASSERT_TRUE(until([] { return store().m_MyUserInfo.m_nTableID == -1; }));
    // Has to be set before the socket closes, so that the end of the connection is met as a
    // logout.
    store().m_bLogoutRequested = true;
    sender().DisconnectRoomSocket();
    ASSERT_TRUE(until([] { return !store().m_bLoggedIn; }));
    EXPECT_THAT(heard.take(),
                ElementsAre(NOTIFICATION_GAMESERVER_CHANGETABLE_RESPONSE,
                            NOTIFICATION_GAMESERVER_LEAVETABLE_RESPONSE, NOTIFICATION_LOGOUT_SUCESS));
}

TEST_F(Online, SaysSoWhenNoGameServerCanBeReached) {
    Heard heard{NOTIFICATION_GAMESERVER_CONNECTED_STATE_CHANGE};
    // Success here means that the client reported a change of state and yet has no connection;
    // silence until the limit counts as a failure of the test.
    const auto fails = [&](const std::string& address) {
        engine::Settings::shared().setString(SERVICE_DISPATCH, address);
        sender().ConnectDispatch();
        return until([&] { return !heard.take().empty(); }) && !sender().GetStatus();
    };
    EXPECT_TRUE(fails(""));
    EXPECT_TRUE(fails("127.0.0.1:1"));
    EXPECT_TRUE(fails("no.such.host.invalid"));
    server.takesConnections = false;
    EXPECT_TRUE(fails(server.address()));
    server.takesConnections = true;
    // A name has to be looked up, and may stand for addresses where nobody listens.
    const std::string port = server.address().substr(server.address().find(':'));
    // The port was cut out with its colon, so an address ending in ":4000" gives "localhost:4000".
    engine::Settings::shared().setString(SERVICE_DISPATCH, "localhost" + port);
    logIn();
}

TEST_F(Online, HangsUpOnAServerThatSpeaksNoSense) {
    // A frame starts with its length in four bytes, lowest first: 01 00 10 00 is 1,048,577, and
    // "GET " read this way is 542,393,671. The last entry has a proper length of 3, but its bytes
    // are no message. The explicit sizes are needed because a literal would otherwise end at its
    // first zero byte.
    const std::string nonsense[] = {
        std::string("\xff\xff\xff\xff", 4),  // a negative length
        std::string("\x01\x00\x10\x00", 4),  // one byte more than a message may have
        std::string("\x00\x00\x00\x00", 4),  // nothing where a command must be
        "GET / HTTP/1.1\r\n\r\n",           std::string("\x03\x00\x00\x00\xff\xff\xff", 7),
    };
    // Each round ends logged out, so the next logIn() really waits for a new login.
    for (const std::string& bytes : nonsense) {
        logIn();
        server.tellBytes(bytes);
        EXPECT_TRUE(until([] { return !sender().GetStatus() && !store().m_bLoggedIn; })) << bytes;
    }
}

TEST_F(Online, PutsTogetherMessagesThatComeInPieces) {
    logIn();
    GameServer::GameServerTableChat line;
    line.set_tableid(1);
    line.set_senderuserid(5);
    line.set_senderseatid(0);
    line.set_chattype(GameServer::enumChatTypeText);
    line.set_msg(std::string(300'000, 'a'));
    const std::string body = envelope(command::TABLE_CHAT, line).SerializeAsString();
    std::string frame;
    // Writes the length lowest byte first: a body of 300,100 bytes, 0x49444, gives 44 94 04 00.
    for (int shift = 0; shift < 32; shift += 8) frame += static_cast<char>(body.size() >> shift);
    frame += body;
    frame += frame;
    // The first cuts fall inside the length. After five pieces 300,006 bytes are out, a few short
    // of the first frame, so the last piece brings its end together with the whole second frame;
    // substr stops at what is left.
    for (const std::size_t piece : {1, 2, 3, 1000, 299'000, 1'000'000}) {
        server.tellBytes(frame.substr(0, piece));
        frame.erase(0, piece);
        step();
    }
    ASSERT_TRUE(until([] { return store().m_vecChatMsg.size() == 2; }));
    EXPECT_EQ(store().m_vecChatMsg[1].m_strText, line.msg());

    line.set_msg("再见");
    // The message and the hang-up may reach the client together, so it must handle what it has
    // read before it gives up the connection.
    server.tell(command::TABLE_CHAT, line);
    server.hangUp();
    EXPECT_TRUE(until([] { return store().m_vecChatMsg.size() == 3; })) << "the last word is heard";
}

TEST_F(Online, SendsInPiecesAndGivesUpWhenNobodyReads) {
    logIn();
    std::size_t heard = 0;
    server.on<GameServer::GameServerTableChat>(command::TABLE_CHAT,
                                               [&](const auto& line) { heard = line.msg().size(); });
    const std::string text(1'000'000, 'a');
    sender().TableChat(1, 1, 1, GameServer::enumChatTypeText, text, "");
    EXPECT_TRUE(until([&] { return heard == text.size(); }));
    // No step runs in this loop, so the server reads nothing and the unsent text piles up by a
    // million bytes a call until the client hangs up. The bound of 100 only keeps a failing test
    // from running on.
    for (int i = 0; i < 100 && sender().GetStatus(); ++i) {
        sender().TableChat(1, 1, 1, GameServer::enumChatTypeText, text, "");
    }
    EXPECT_FALSE(sender().GetStatus());
}

// A server may not speak for the phone, nor for the connection itself.
TEST_F(Online, TakesNoInnerCommandsFromAServer) {
    logIn();
    GameServer::AndroidJNIResponse result;
    result.set_key("isalipayed");
    result.set_value1("true");
    server.tell(command::HOST_RESULT, result);
    server.tell(command::GAME_SERVER_DOWN, result);
    // Serves as a barrier: the answers to this come after the two commands on the same connection,
    // so once the table is full the client has already dealt with both. Checking right away would
    // prove nothing.
    sitDown();
    EXPECT_FALSE(store().m_bHasAlipay);
    EXPECT_TRUE(store().m_bLoggedIn);
    // The same result, given by the phone's own way, does set the flag, so it was the sender that
    // made the difference above.
    sender().OnAndroidJNIResponse(result);
    EXPECT_TRUE(until([] { return store().m_bHasAlipay; }));
}

TEST_F(Online, SendsWhatTheServerUnderstandsAndNothingElse) {
    logIn();
    // Lets the requests that follow a login reach the server, so that they count as before.
    step();
    step();
    const std::size_t before = server.requests().size();
    // None of these may reach the server, nor the wheel asked for in offline mode. The list at the
    // end holds one WHEEL, from the second call.
    sender().QuickStart(500);
    sender().KickUserOut(1, -1, 1);
    sender().TableChat(1, 1, 1, 77, "", "");
    sender().IsTrusteeship(-1, true);
    store().m_bOfflineMode = true;
    sender().GetWheel();
    store().m_bOfflineMode = false;
    sender().GetWheel();
    ASSERT_TRUE(until([&] { return server.requests().size() > before; }));
    // Thirty seconds of the program's time, in which exactly one heartbeat is expected.
    for (int i = 0; i < 300; ++i) step();
    EXPECT_THAT(
        std::vector(server.requests().begin() + static_cast<std::ptrdiff_t>(before), server.requests().end()),
        ElementsAre(command::WHEEL, command::HEARTBEAT));
}
