// The table against a game server on the loopback.

#include <set>

#include "Commands.h"
#include "GamePeer.h"
#include "HandEvents.h"
#include "LogicData.h"
#include "NetworkClient.h"
#include "NetworkMsgData.h"
#include "NetworkMsgReceiver.h"
#include "NetworkMsgSender.h"
#include "ServerAnswers.h"
#include "TableScene.h"
#include "Tables.h"
#include "packet.pb.h"

using testing::Contains;
using testing::ElementsAre;

namespace {

// The fixture carries a session through three observers: a connection sends the login, a quick
// start answer opens a table, and the answer after a lost connection opens one and fills it with
// the saved scene. The helpers only send the first request and wait for the state that the
// observers and the store reach. The tests then play through the screen, or let the server tell
// events, and look at what is shown and what was requested.
struct OnlineTable : TableSceneTest {
    GamePeer server;

    OnlineTable() {
        engine::Settings::shared().setString(SERVICE_DISPATCH, server.address());
        // The server is advanced through the screen, so both ends move on while a test waits or
        // lets time pass.
        screen.peer = [this] { server.step(); };
        root->schedule("network", 0, [](float seconds) {
            NetworkMsgReceiver::sharedNetworkMsgReceiver().PopRecvPacketQueue();
            NetworkClient::sharedNetworkClient().update(seconds);
        });
        // A change to disconnected comes through here as well and must not send a login.
        engine::observe(root, NOTIFICATION_GAMESERVER_CONNECTED_STATE_CHANGE, [](const auto&) {
            if (sender().GetStatus()) sender().LoginGameServer("guest", "a phone", "secret", "");
        });
        // The first answer opens the table; one that comes while a table exists keeps it.
        engine::observe(root, NOTIFICATION_GAMESERVER_QUICKSTART_RESPONSE, [this](const auto&) {
            if (!table) open();
        });
        // The scene arrives as serialized bytes inside the answer and is parsed first; if that
        // fails, the assertion leaves the handler before a table is opened. The order after it
        // matters: the new table has to exist before the scene is posted, or there would be nobody
        // to take it. Unlike a quick start, this opens a table even if one is there.
        listen<GameServer::ClientGameServerOffline2OnlineResponse>(
            root, NOTIFICATION_GAMESERVER_OFF2ONLINE_RESPONSE, [this](const auto& answer) {
                DouDiZhu::DouDiZhuOffline2OnlineGameScene scene;
                ASSERT_TRUE(scene.ParseFromString(answer.offline2onlinegamescene()));
                open();
                engine::post(NOTIFICATION_GAMESERVER_DOUDIZHU_OFF2ONLINE_GAMESCENE, NetworkMsgData(scene));
            });
    }
    // The sender is shared between the tests, so the connection must not outlive this one. The
    // server is a member and is still alive while this body runs.
    ~OnlineTable() override { sender().DisconnectRoomSocket(); }

    void logIn() {
        sender().ConnectDispatch();
        ASSERT_TRUE(screen.until([&] { return store.m_bLoggedIn; }));
    }
    void sitDown() {
        // A test may have logged in already to ask for something before it sits down; a second
        // connection would be one too many.
        if (!store.m_bLoggedIn) logIn();
        sender().QuickStart(97, 50);
        ASSERT_TRUE(screen.until([&] { return bool(table); }));
    }
    // By screen seat.
    std::vector<std::string> chipsShown() {
        std::vector<std::string> all;
        // The texts are appended seat by seat, so an index is a screen seat as long as each avatar
        // holds one number. The player himself is at index 1.
        for (const int seat : {0, 1, 2}) {
            for (const auto& child : table->avatar(seat)->children()) {
                if (const auto* chips = dynamic_cast<const CImgNum*>(child.get()))
                    all.push_back(chips->text());
            }
        }
        return all;
    }
};

}  // namespace

TEST_F(OnlineTable, PlaysAHandThenChangesTheTable) {
    sitDown();
    screen.pass(1);
    screen.show("online-1-waiting");
    EXPECT_TRUE(screen.shows("准备"));
    ASSERT_TRUE(screen.until([&] { return isAskedForBid() || isAskedToPlay(); }, 60));
    screen.pass(0.5f);
    screen.show("online-2-bid");
    // Stops at a turn of his with something to beat, so that the picture has a play of an opponent
    // on the table.
    playHand(3, [&] { return isAskedToPlay() && !table->lastPlay().empty(); });
    screen.pass(0.5f);
    screen.show("online-3-play");
    playHand(3);
    screen.pass(1);
    screen.show("online-4-result");
    EXPECT_EQ(table->hand().GetMyRestCardNo(), 0) << "no card looks out beside it";
    // The server's books decide: the number beside his avatar has to be the one the server counted
    // for him.
    EXPECT_EQ(chipsShown()[1], std::to_string(server.player().chips));
    // Remembered before the tap, since the change shows only as a different number.
    const int number = store.m_MyUserInfo.m_nTableID;
    screen.tap("继续");
    ASSERT_TRUE(screen.until([&] { return store.m_MyUserInfo.m_nTableID != number; }));
    screen.pass(0.5f);
    EXPECT_FALSE(isOver());
}

// The hand is stopped in the middle, its cards and the play to beat are noted, and the server
// hangs up. After a new login the server's scene has to bring back the same state, and the hand is
// played to its end from there.
TEST_F(OnlineTable, GoesOnWithAHandAfterTheConnectionWasLost) {
    sitDown();
    playHand(3, [&] { return isAskedToPlay() && !table->lastPlay().empty(); });
    // A multiset compares the cards whatever order the children are in, and still notices a card
    // that is there twice.
    const auto cards = [&] {
        std::multiset<int> all;
        for (const auto& child : table->hand().children()) {
            if (const auto* card = dynamic_cast<const CMyCard*>(child.get())) all.insert(card->GetICard());
        }
        return all;
    };
    const auto before = cards();
    const auto toBeat = table->lastPlay();

    const engine::Point counter{435, 605};
    screen.tap(counter);
    EXPECT_TRUE(screen.shows("剩余"));

    server.hangUp();
    // The loss has to be noticed first; the way to the main menu follows by itself after the
    // message was shown.
    ASSERT_TRUE(screen.until([&] { return !store.m_bLoggedIn; }));
    EXPECT_TRUE(screen.shows("网络已断开"));
    ASSERT_TRUE(screen.until([&] { return went == NOTIFICATION_GOTO_MAINMENU; }));

    // Only the login is repeated. A quick start would ask for a seat, while here the table has to
    // come back through the observer for the restored scene.
    logIn();
    // The pointer is tested first because there may be no table until the scene arrives.
    ASSERT_TRUE(screen.until([&] { return table && isAskedToPlay(); }));
    EXPECT_EQ(cards(), before);
    EXPECT_EQ(table->lastPlay(), toBeat);
    EXPECT_GT(table->controls().secondsOnClock(), 0);
    screen.pass(0.5f);
    // The tap shows nothing now, but the choice is kept: the next hand, at the end of this test,
    // comes with the counter open.
    screen.tap(counter);
    EXPECT_FALSE(screen.shows("剩余")) << "nobody has counted meanwhile";
    screen.show("online-5-restored");
    playHand(0);
    // He starts with 50'000 chips, so more than that means a win. Comparing the two truths checks
    // the message whichever side wins.
    EXPECT_EQ(screen.shows("胜利"), server.player().chips > 50'000);
    screen.tap("继续");
    ASSERT_TRUE(screen.until([&] { return isAskedForBid() || isAskedToPlay(); }, 60));
    EXPECT_TRUE(screen.shows("剩余")) << "he had it open";
}

// The first half sends a phrase of the player's own, which comes back from the server before it is
// shown. The second half lets others speak and checks whose words stay in sight, and then how long
// the player has to wait.
TEST_F(OnlineTable, SaysPhrasesToTheWholeTable) {
    sitDown();
    screen.tap(engine::Point{347, 605});
    screen.pass(0.2f);
    screen.show("chat-phrases");
    screen.tap("搭档，配合得真好！");
    ASSERT_TRUE(screen.until([&] { return screen.shows("搭档，配合得真好！"); }));
    EXPECT_THAT(engine::audio::history(), Contains("doudizhuJV/voice_female_7.mp3"));

    GameServer::GameServerTableChat line;
    line.set_tableid(store.m_MyUserInfo.m_nTableID);
    line.set_chattype(GameServer::enumChatTypeText);
    line.set_sendernick("东方");
    // The message is reused, so table, type and nick stay as they were set; a call changes only
    // the user, the seat and the text.
    const auto say = [&](std::uint64_t user, int seat, const std::string& text) {
        line.set_senderuserid(user);
        line.set_senderseatid(seat);
        line.set_msg(text);
        server.tell(command::TABLE_CHAT, line);
        screen.pass(0.2f);
    };
    // The second line of user 2001 replaces his first. User 2003 has seat -1, so there is no
    // avatar to speak from and his words appear with nick and number in front.
    say(2001, 0, "先来的");
    say(2001, 0, "后来的");
    say(2002, 1, "另一位");
    say(2003, -1, "旁观者");
    say(2002, 1, "");  // adds nothing: his last word stays
    line.set_chattype(GameServer::enumChatTypePhrase);
    say(2002, 1, "5");  // a number without a phrase
    EXPECT_FALSE(screen.shows("先来的"));
    for (const char* text : {"后来的", "另一位", "东方(2003):旁观者"})
        EXPECT_TRUE(screen.shows(text)) << text;
    // Back to plain text, because the type set for the phrase would otherwise stay in the reused
    // message.
    line.set_chattype(GameServer::enumChatTypeText);
    say(2002, 1, "这一局打得太精彩了，我手里明明有两个炸弹，可就是等不到出牌的机会，下次再来！");
    screen.show("chat-bubbles");
    EXPECT_LT(screen.find("这一局")->contentSize().width, 500) << "it goes on in the next line";

    // After a word of his own the player waits ten seconds for the next.
    const auto opensPhrases = [&] {
        screen.tap(engine::Point{347, 605});
        return screen.shows("打得好，佩服佩服！");
    };
    // Seven lines of 0.2 seconds and these 6 make about 7.4 seconds since the player's own phrase,
    // which is less than ten.
    screen.pass(6);
    EXPECT_FALSE(screen.shows("后来的")) << "the bubbles are gone";
    EXPECT_FALSE(opensPhrases());
    // Now about 10.4 seconds have passed since his own phrase, but only 9 since the last line of
    // another player. If that line counted, the phrases would still be closed.
    screen.pass(3);
    EXPECT_TRUE(opensPhrases()) << "what others say doesn't count";
}

// The network paused: a deal and what follows it come in one go.
TEST_F(OnlineTable, KeepsUpWithEventsThatComeAtOnce) {
    // Two bursts of events are sent without any time between them. The first must leave the player
    // with the bid that is valid after both events, the second must keep the events in order and
    // still let him see the last bid.
    sitDown();
    const int me = store.m_MyUserInfo.m_nSeatID;
    std::vector<int> bids;
    server.on<GameServer::GameServerLogicData>(command::GAME_LOGIC, [&](const auto& action) {
        bids.push_back(fromLogicData<DouDiZhu::DouDiZhuClientLandScore>(action)->times());
    });
    DouDiZhu::DouDiZhuServerSendCard deal;
    // These loops add 13 and 4 cards, the 17 of a full deal.
    for (int card = 1; card <= 13; ++card) deal.add_cards(card);
    for (int card = 0x11; card <= 0x14; ++card) deal.add_cards(card);
    deal.set_currentuser(0);
    deal.set_mintimes(1);
    deal.set_maxtimes(3);
    // Seat 0 has bid one point, and the player is asked next with two as the least he may bid.
    DouDiZhu::DouDiZhuServerLandScore bid;
    bid.set_seatid(0);
    bid.set_times(1);
    bid.set_currentuser(me);
    bid.set_mintimes(2);
    bid.set_maxtimes(3);
    server.tellEvent(logicData(DouDiZhu::enumLogicMsgServerSendCard, deal));
    server.tellEvent(logicData(DouDiZhu::enumLogicMsgServerLandScore, bid));
    screen.pass(0.2f);
    EXPECT_EQ(table->hand().GetMyRestCardNo(), 17);
    // The member has to be named with this, since the local message called bid hides it. One point
    // is below the minimum of two and must not reach the server, so only the 2 is recorded.
    for (const int points : {1, 2}) this->bid(points);  // one point is not enough any more
    screen.pass(0.2f);
    EXPECT_THAT(bids, ElementsAre(2));

    DouDiZhu::DouDiZhuServerGameStart start;
    start.set_dizhuseatid(me);
    for (const int card : {0x4F, 0x4E, 0x15}) start.add_dizhucard(card);
    start.set_currentuser(me);
    // The rest of the message stays as it was; -1 names no next bidder, as the bidding is over.
    bid.set_currentuser(-1);
    // The three events go out back to back, so the client has to queue them itself.
    server.tellEvent(logicData(DouDiZhu::enumLogicMsgServerSendCard, deal));
    server.tellEvent(logicData(DouDiZhu::enumLogicMsgServerLandScore, bid));
    server.tellEvent(logicData(DouDiZhu::enumLogicMsgServerGameStart, start));
    // After 1.1 seconds the start is still held back and the hand has 17 cards. At 1.4 seconds the
    // landlord's three have joined them, which makes 20.
    screen.pass(1.1f);
    EXPECT_EQ(table->hand().GetMyRestCardNo(), 17) << "the last bid has to be seen";
    screen.pass(0.3f);
    EXPECT_EQ(table->hand().GetMyRestCardNo(), 20);
    EXPECT_TRUE(isAskedToPlay());
}

TEST_F(OnlineTable, BearsSeatsThatNoTableHas) {
    // Valid seats are 0 to 2. For an own seat outside of them the mapping leaves seats as they
    // are, in both directions. The last value is the largest int, so adding anything to it would
    // overflow.
    for (const int own : {3, 1000, 2147483647}) {
        EXPECT_EQ(TableSeats(own).ConvertSeatIdToGUISeatId(1), 1) << own;
        EXPECT_EQ(TableSeats(own).GetLogicSeatFromUISeat(0), 0) << own;
    }
    sitDown();
    playHand(3, [&] { return isAskedToPlay(); });
    // One below the valid range, one just above it and one far beyond.
    for (const int seat : {-1, 3, 1000}) {
        DouDiZhu::DouDiZhuServerPrepare ready;
        DouDiZhu::DouDiZhuServerLandScore bid;
        DouDiZhu::DouDiZhuServerGameStart start;
        DouDiZhu::DouDiZhuServerTrusteeship autoPlay;
        DouDiZhu::DouDiZhuServerPlayCard play;
        DouDiZhu::DouDiZhuServerPassCard pass;
        DouDiZhu::DouDiZhuServerGameStop stop;
        // Each event gets the bad seat in whichever of the two fields it has; the requires check
        // drops the assignment for types without that setter. The events are posted straight to
        // the table instead of going through the server.
        const auto tell = [&](std::string_view name, auto& event) {
            if constexpr (requires { event.set_seatid(seat); }) event.set_seatid(seat);
            if constexpr (requires { event.set_currentuser(seat); }) event.set_currentuser(seat);
            engine::post(name, NetworkMsgData(event));
            screen.pass(0.1f);
        };
        // These seats have names of their own or lie in nested entries, where the helper below
        // doesn't reach them.
        start.set_dizhuseatid(seat);
        play.add_cards(3);
        stop.add_gamestopcard()->set_seatid(seat);
        stop.add_gamestopscore()->set_seatid(seat);
        tell(NOTIFICATION_GAMESERVER_DOUDIZHU_PREPARE, ready);
        tell(NOTIFICATION_GAMESERVER_DOUDIZHU_LANDSCORE, bid);
        tell(NOTIFICATION_GAMESERVER_DOUDIZHU_GAMESTART, start);
        tell(NOTIFICATION_GAMESERVER_DOUDIZHU_TRUSTEESHIP, autoPlay);
        tell(NOTIFICATION_GAMESERVER_DOUDIZHU_PLAYCARD, play);
        tell(NOTIFICATION_GAMESERVER_DOUDIZHU_PASSCARD, pass);
        tell(NOTIFICATION_GAMESERVER_DOUDIZHU_GAMESTOP, stop);
    }
    // The bad seats are ignored, but the end of the hand still counts.
    EXPECT_TRUE(screen.until([&] { return isOver(); }, 3));
}

TEST_F(OnlineTable, GoesOnWithTheBiddingAfterTheConnectionWasLost) {
    sitDown();
    // The scene is built by hand and stands for a bidding in progress: the middle seat has bid two
    // points and the player is to answer. Some of its lists are deliberately short or name a seat
    // that doesn't exist, which the table has to bear.
    DouDiZhu::DouDiZhuOffline2OnlineGameScene scene;
    scene.set_currentlandedscore(2);
    scene.set_currenttimes(1);
    for (int card = 1; card <= 13; ++card) scene.add_mycards(card);
    for (const int count : {17, 17}) scene.add_othercardscount(count);  // the own seat's is missing
    for (const int points : {0, 2, 0}) scene.add_landedscore(points);
    scene.add_offlineseat(1);
    scene.add_trusteeshipseat(7);  // no such seat
    scene.set_currentuser(store.m_MyUserInfo.m_nSeatID);
    scene.set_currentuseraction(DouDiZhu::enumActionLandScore);
    scene.set_lefttime(9);
    engine::post(NOTIFICATION_GAMESERVER_DOUDIZHU_OFF2ONLINE_GAMESCENE, NetworkMsgData(scene));
    screen.pass(0.2f);
    EXPECT_TRUE(isAskedForBid());
    EXPECT_TRUE(screen.shows("100"));
    EXPECT_TRUE(screen.shows("离线"));
    EXPECT_FALSE(screen.shows("地 主")) << "there is none yet";
    EXPECT_EQ(table->hand().GetMyRestCardNo(), 13);
    screen.show("online-6-bidding-restored");

    // User 2002 sits in seat 1, the one marked offline above. The mark has to go at once, without
    // any time passing.
    engine::post(NOTIFICATION_GAMESERVER_DOUDIZHU_OFF2ONLINE_OTHERUSER, std::uint64_t{2002});
    EXPECT_FALSE(screen.shows("离线"));

    // The server keeps all requests of the session, so only the difference tells what this bid has
    // sent.
    const auto bidsMadeBy = [&](int points) {
        const auto before = std::ranges::count(server.requests(), command::GAME_LOGIC);
        bid(points);
        screen.pass(0.3f);
        return std::ranges::count(server.requests(), command::GAME_LOGIC) - before;
    };
    // Two points are already on the table, so the same bid is not sent; three are more and go out
    // once.
    EXPECT_EQ(bidsMadeBy(2), 0) << "somebody has bid that";
    EXPECT_EQ(bidsMadeBy(3), 1);
}

// Who lets his time run out is played for until he takes his cards back.
TEST_F(OnlineTable, PlaysForWhoLetsHisTimeRunOut) {
    sitDown();
    playHand(3, [&] { return isAskedToPlay(); });
    std::vector<bool> asked;
    // Every game action of the player is read as a request to start or stop the automatic play,
    // and its flag is noted in order.
    server.on<GameServer::GameServerLogicData>(command::GAME_LOGIC, [&](const auto& action) {
        asked.push_back(fromLogicData<DouDiZhu::DouDiZhuClientTrusteeship>(action)->starttrusteeship());
    });
    // Plays the server's part: the client only asks, and this event confirms the change. It also
    // names the player as the one whose turn it is, so that after a stop he is asked again.
    const auto answer = [&](bool started) {
        DouDiZhu::DouDiZhuServerTrusteeship change;
        change.set_seatid(store.m_MyUserInfo.m_nSeatID);
        change.set_starttrusteeship(started);
        change.set_currentuser(store.m_MyUserInfo.m_nSeatID);
        server.tellEvent(logicData(DouDiZhu::enumLogicMsgServerTrusteeship, change));
        screen.pass(0.3f);
    };
    // His time ends somewhere between 19 and 24 seconds: nothing has been requested by the first
    // check, and exactly one request by the second.
    screen.pass(19);
    EXPECT_TRUE(asked.empty());
    screen.pass(5);
    EXPECT_THAT(asked, ElementsAre(true));
    answer(true);
    screen.show("auto-play");
    EXPECT_FALSE(isAskedToPlay());
    screen.tap("取消托管");
    screen.pass(0.3f);
    // The tap sends the second request, with the flag off; the first entry is the one sent when
    // his time ran out.
    EXPECT_THAT(asked, ElementsAre(true, false));
    answer(false);
    EXPECT_FALSE(screen.shows("取消托管"));
    EXPECT_TRUE(isAskedToPlay());
    screen.tap({1100, 120});  // his lowest card
    EXPECT_EQ(table->hand().GetSelectedCard().size(), 1);

    // The same for who comes back after his connection was lost.
    DouDiZhu::DouDiZhuOffline2OnlineGameScene scene;
    for (int card = 1; card <= 13; ++card) scene.add_mycards(card);
    const int me = store.m_MyUserInfo.m_nSeatID;
    // The modulo wraps the seats around the table: with his own seat 2 they become 0 and 1. Card 0
    // stands for the pass, so the play to beat is the other one, 0x15.
    for (const auto& [seat, card] : {std::pair{me + 1, 0}, {me + 2, 0x15}}) {  // the one before him passed
        auto* play = scene.add_playedcards();
        play->set_seatid(seat % 3);
        play->add_privatecard(card);
    }
    // It is his turn in this scene, but his seat is listed here, so he gets the button to take his
    // cards back instead of being asked.
    scene.add_trusteeshipseat(me);
    scene.set_currentuser(me);
    scene.set_currentuseraction(DouDiZhu::enumActionPlayCard);
    engine::post(NOTIFICATION_GAMESERVER_DOUDIZHU_OFF2ONLINE_GAMESCENE, NetworkMsgData(scene));
    EXPECT_TRUE(screen.shows("取消托管"));
    EXPECT_FALSE(isAskedToPlay());
    EXPECT_THAT(table->lastPlay(), ElementsAre(0x15));
}

// A kick takes two requests: the first asks whether it is allowed, the second carries it out a
// little later. The test notes both in separate lists, first with a refusal on the client's side,
// then between hands, then during a hand.
TEST_F(OnlineTable, KicksAPlayerOutAtOnceOrAfterTheHand) {
    sitDown();
    // These are copies, so the VIP level set below changes only what is posted and not the player
    // in the store.
    SuserFullInfo idler = store.GetMyTableUserInfoBySeatID(0),
                  important = store.GetMyTableUserInfoBySeatID(1);
    important.m_nVipLevel = 1;
    const auto request = [&](const SuserFullInfo& user) {
        engine::post(NOTIFICATION_KICKUSEROUT_REQUEST, user);
        screen.pass(0.3f);
    };
    std::vector<std::uint64_t> tried, kicked;
    GameServer::KickUserFromTableResponse answer;
    answer.set_result(GameServer::enumResultSuccess);
    answer.set_gametype(GameServer::EnumGameType(97));
    answer.set_tableid(store.m_MyUserInfo.m_nTableID);
    answer.set_useridkick(store.m_MyUserInfo.m_uUserID);
    // The answer is shared by both handlers. The kicked user is filled in here, and the second
    // handler sends the same message again, which works because this request comes first.
    server.on<GameServer::KickUserFromTableRequest>(command::TRY_KICK_USER, [&](const auto& kick) {
        tried.push_back(kick.useridkicked());
        answer.set_useridkicked(kick.useridkicked());
        server.tell(command::answerTo(command::TRY_KICK_USER), answer);
    });
    server.on<GameServer::KickUserFromTableRequest>(command::KICK_USER, [&](const auto& kick) {
        kicked.push_back(kick.useridkicked());
        server.tell(command::answerTo(command::KICK_USER), answer);
    });

    request(idler);
    EXPECT_TRUE(screen.shows("持有踢人卡的 VIP 玩家才能踢人"));
    screen.show("kick-refused");
    screen.tap("取消");
    // Now the first condition is met, so the next refusal can only come from the level of the
    // other player. Neither refusal may send a request.
    store.m_MyUserInfo.m_nVipLevel = 1;
    store.m_MyUserInfo.m_vecFuncCards = {{0, 2}};
    request(important);
    EXPECT_TRUE(screen.shows("VIP 玩家之间不能互相踢出"));
    EXPECT_TRUE(tried.empty());

    // The permission is asked within 0.3 seconds; the kick itself follows during the next 3.
    request(idler);
    EXPECT_THAT(tried, ElementsAre(idler.m_uUserID));
    EXPECT_TRUE(kicked.empty()) << "everybody sees the kick first";
    screen.pass(3);
    EXPECT_THAT(kicked, ElementsAre(idler.m_uUserID));
    playHand(3, [&] { return isAskedToPlay(); });
    // During a hand the request is held back: the list of first requests stays at one entry, and
    // the second kick comes only after the hand was played.
    request(idler);
    EXPECT_EQ(tried.size(), 1);
    playHand(3);
    EXPECT_TRUE(screen.until([&] { return kicked.size() == 2; }, 5));
}

TEST_F(OnlineTable, TellsWhoWasKickedOut) {
    sitDown();
    std::string kicker;
    // The payload's type depends on the lambda's parameter, so the template keyword is needed for
    // the call to parse.
    engine::observe(root, NOTIFICATION_KICKEDOUT, [&](const auto& payload) {
        kicker = payload.template as<SuserFullInfo>()->m_strNickName;
    });
    GameServer::KickUserFromTableResponse answer;
    answer.set_result(GameServer::enumResultSuccess);
    answer.set_gametype(GameServer::EnumGameType(97));
    answer.set_tableid(store.m_MyUserInfo.m_nTableID);
    // The message is filled with ids only. The nick that is expected below has to be looked up
    // among the players at the table.
    answer.set_useridkick(2002);
    answer.set_useridkicked(store.m_MyUserInfo.m_uUserID);
    server.tell(command::answerTo(command::KICK_USER), answer);
    EXPECT_TRUE(screen.until([&] { return kicker == "南宫"; }));
}

// The same notice is sent twice with a different type: 0 puts the task on display, 1 says that it
// was fulfilled. Then the test checks that the next deal waits for the voucher.
TEST_F(OnlineTable, ShowsTheTaskOfTheRoomAndTheVoucherItEarned) {
    sitDown();
    GameServer::UserGetATaskNotify notice;
    notice.set_taskid(1);
    notice.set_taskname("打出一个炸弹");
    notice.set_couponnum(5);
    notice.set_gettype(0);
    notice.set_version(1);
    notice.set_opinfor("");
    server.tellEvent(logicData(DouDiZhu::enumLogicMsgGetATask, notice));
    screen.pass(0.5f);
    EXPECT_TRUE(screen.shows("打出一个炸弹"));
    screen.show("task");
    notice.set_gettype(1);
    // Only the type has changed since the first notice, so the task's name has to vanish because
    // of it.
    server.tellEvent(logicData(DouDiZhu::enumLogicMsgGetATask, notice));
    screen.pass(2);
    EXPECT_FALSE(screen.shows("打出一个炸弹"));
    screen.show("voucher");

    screen.pass(1);  // the deal has to wait until the voucher was seen
    EXPECT_TRUE(screen.shows("正在等待其他玩家"));
    // The cards come after the voucher, without a tap.
    EXPECT_TRUE(screen.until([&] { return table->hand().GetMyRestCardNo() == 17; }));
}

// Nobody is asked between the hands, and points count in place of chips.
TEST_F(OnlineTable, GoesFromHandToHandInATournament) {
    logIn();
    // Asked for directly, since sitDown() always requests game 97.
    sender().QuickStart(100, 50);
    ASSERT_TRUE(screen.until([&] { return bool(table); }));
    playHand(3, [&] { return isAskedToPlay() && !table->lastPlay().empty(); });
    screen.pass(0.5f);
    screen.show("tournament");
    // The condition also acts: whenever he is asked, it makes a play, so the tournament goes on
    // while the wait lasts. It ends when the result is on the screen.
    ASSERT_TRUE(screen.until(
        [&] {
            if (isAskedToPlay()) play();
            return screen.shows("火箭");
        },
        400));
    EXPECT_FALSE(isOver()) << "no buttons";
    screen.pass(1);
    screen.show("tournament-result");
    // The result goes away by itself, the player is not led elsewhere, and the next 17 cards
    // arrive without a tap.
    screen.pass(3);
    EXPECT_FALSE(screen.shows("火箭"));
    EXPECT_EQ(went, "");
    EXPECT_TRUE(screen.until([&] { return table->hand().GetMyRestCardNo() == 17; }));
}

// Three sources are tried in turn: a present between two others, a bonus for the player and the
// old announcements in the store.
TEST_F(OnlineTable, ShowsChipsThatComeAndGoOutsideOfAHand) {
    store.m_vecXiaolabaHistory = {{1, "喇叭一"}, {2, "不显示"}, {1, "喇叭三"}};
    sitDown();
    const auto me = store.m_MyUserInfo.m_uUserID;

    GameServer::GameServerPresentScoreResponse present;
    present.set_result(GameServer::enumResultSuccess);
    present.set_useridfrom(2001);
    present.set_useridto(2002);
    // The amounts differ on purpose: 600 go from one and 500 arrive at the other, which leaves
    // 19400 and 30500. The player's own 50000 stay untouched.
    present.set_scorefrom(600);
    present.set_scoreto(500);
    server.tell(command::answerTo(command::PRESENT_SCORE), present);
    screen.pass(0.3f);
    EXPECT_EQ(chipsShown(), (std::vector<std::string>{"30500", "50000", "19400"}));

    GameServer::ChipsBonusInfo bonus;
    bonus.set_userid(me);
    bonus.set_bonuschips(1000);
    bonus.set_totalchips(51'000);
    bonus.set_remainreliefrewardcount(2);
    server.tell(command::CHIPS_BONUS, bonus);
    // The bonus carries the new total, so the second message leaves 51000 and doesn't add another
    // 1000. It must not put a second notice behind the first either.
    server.tell(command::CHIPS_BONUS, bonus);
    screen.pass(0.3f);
    EXPECT_EQ(chipsShown()[1], "51000");
    screen.tap("确定");
    EXPECT_FALSE(screen.shows("确定")) << "one notice, not two";

    EXPECT_TRUE(screen.until([&] { return screen.shows("喇叭一"); }, 7));
    EXPECT_TRUE(screen.until([&] { return screen.shows("喇叭三"); }, 12));
}

TEST_F(OnlineTable, KeepsTheVolumesThatThePlayerSets) {
    sitDown();
    screen.tap(engine::Point{697, 606});
    screen.pass(0.2f);
    screen.show("settings");
    EXPECT_FLOAT_EQ(engine::audio::musicVolume(), 0.5f);
    // Both drags go well past the end of the slider, so the volumes have to stop at 0 and 1.
    screen.drag({628, 390}, {300, 390});
    EXPECT_NEAR(engine::audio::musicVolume(), 0, 1e-6);
    screen.drag({628, 314}, {900, 314});
    EXPECT_NEAR(engine::audio::effectsVolume(), 1, 1e-6);
    screen.tap(engine::Point{100, 100});
    EXPECT_FALSE(screen.shows("音效"));

    // The volume is changed behind the panel's back. Opening the panel has to bring back the 0
    // that the player chose.
    engine::audio::setMusicVolume(0.7f);
    screen.tap(engine::Point{697, 606});
    EXPECT_NEAR(engine::audio::musicVolume(), 0, 1e-6) << "off stays off";
}

using Offers = OnlineTable;

TEST_F(Offers, ClosingTheShopLeadsToTheHall) {
    sitDown();
    // A failed change of the table leads to the shop as well, so the next notification meets one
    // that is already open.
    engine::post(NOTIFICATION_GAMESERVER_CHANGETABLE_FAIL);
    engine::post(NOTIFICATION_OPEN_MALL);  // replaces the first one
    EXPECT_TRUE(screen.shows("道具"));
    EXPECT_EQ(engine::Director::shared().orientation(), engine::Director::Orientation::Portrait);
    EXPECT_EQ(went, "");
    screen.pressBack();
    EXPECT_FALSE(screen.shows("确定要返回大厅吗？")) << "the key is the shop's";
    EXPECT_EQ(engine::Director::shared().orientation(), engine::Director::Orientation::Landscape);
    // The exchange empties the record, so that the check at the end sees only what happens after
    // it.
    EXPECT_EQ(std::exchange(went, ""), NOTIFICATION_GOTO_HALL);
    EXPECT_TRUE(store.m_bBackToHall);
    // Going to the hall has to reach the server too; its table loses the referee when the seat is
    // given up.
    EXPECT_TRUE(screen.until([&] { return !server.book<Tables>().referee; })) << "his seat is free";

    open();
    engine::post(NOTIFICATION_OPEN_MALL);
    // Leaving closes the shop along with the table, and closing it must not send the player to the
    // hall after all.
    engine::post(NOTIFICATION_GOTO_MAINMENU);
    EXPECT_EQ(went, NOTIFICATION_GOTO_MAINMENU) << "not the hall after it";
}

TEST_F(Offers, WhoRanOutOfChipsIsOfferedSomeOnce) {
    logIn();
    // Needs the login before it; sitDown() then finds him logged in and doesn't connect again.
    sender().EnterGame(97);  // to know the rooms
    sitDown();
    playHand(3, [&] { return isAskedToPlay(); });
    // The limit is raised above his 50'000 in the middle of the hand, so that he falls short when
    // it ends.
    store.m_llMinScorePlay = 60'000;
    playHand(3);
    // The offer comes between 2.5 and 3.5 seconds after the hand, which leaves time to see the
    // result.
    screen.pass(2.5f);
    EXPECT_FALSE(screen.shows("金豆不够了"));
    screen.pass(1);
    EXPECT_TRUE(screen.shows("去低级场"));
    screen.pass(10);
    // Closes the offer. Leaving the table afterwards goes to the hall and doesn't bring it up
    // again.
    screen.tap(engine::Point{862, 488});
    EXPECT_FALSE(screen.shows("金豆不够了"));
    screen.tap("退出");
    EXPECT_TRUE(screen.until([&] { return went == NOTIFICATION_GOTO_HALL; }));
}
