/*
 * Plays the lobby's hall of rooms against a test server: choosing a game, picking a room, reaching
 * a table and coming back, with too few or too many chips and with the connection or login lost on
 * the way. Tests prepare the server's rooms, chips and delays first and then enter, since the hall
 * shows what the server answers. They tap rooms by position, and count or read the requests that
 * arrive at the server. The tournament tests put their rooms straight into the store instead.
 */
#include "AutomaticmatchingAson.h"
#include "CDDZMatchListLayer.h"
#include "Game.h"
#include "GameType.h"
#include "Login.h"
#include "NetworkMsgSender.h"
#include "NotificationNames.h"
#include "QuickToBuyLayer.h"
#include "Tables.h"

using GameServer::GameServerQuickStartRequest;
using testing::ElementsAre;

namespace {

class Hall : public GameTest {
protected:
    // Logs in first if nobody is logged in, so it can be called again after a return to the lobby.
    // A failed ASSERT in such a helper ends the helper, not the test that called it.
    void enter(std::string_view place = "经典场") {
        if (!store().m_bLoggedIn) startOnline();
        tap("K 2 A 斗地主");
        pass(0.5f);
        tap(place);
        ASSERT_TRUE(until([&] { return shown<CDDZMatchListLayer>(); }));
        pass(0.3f);
    }
    // By its place in the hall, two to a row.
    void tapRoom(int place) {
        const int row = place / 2;
        tap(engine::Point{place % 2 ? 820.0f : 330.0f, 465 - 129.0f * static_cast<float>(row)});
        pass(0.5f);
    }
    std::uint64_t roomAskedFor() {
        return server.last<GameServerQuickStartRequest>(command::QUICK_START).basescore();
    }
    void loseConnection() {
        // The game notices the loss a little later; going on before that would tap in a hall that
        // still believes itself logged in.
        server.hangUp();
        ASSERT_TRUE(until([] { return !store().m_bLoggedIn; }));
    }
    bool isAtTable() {
        return until([&] { return shows("南宫") && shows("小明"); }, 5);
    }

    // Searches depth first from the given node, itself included, and returns the first of that
    // type or null.
    template <class Layer>
    static Layer* shown(engine::Node* below = engine::Director::shared().scene()) {
        if (auto* found = dynamic_cast<Layer*>(below)) return found;
        for (const auto& child : below->children()) {
            if (auto* found = shown<Layer>(child.get())) return found;
        }
        return nullptr;
    }

    // The server's own book, so changes to its rooms made before entering appear in the hall.
    Tables& tables = server.book<Tables>();
};

}  // namespace

TEST_F(Hall, LeadsToATableAndBackAgain) {
    enter();
    show("lobby-hall");
    EXPECT_EQ(shown<CDDZMatchListLayer>()->getInfoSize(), 4);
    tapRoom(1);
    ASSERT_TRUE(isAtTable());
    EXPECT_EQ(tables.referee->seating().room.baseScore, 10);
    show("online-table");
    player.playHand(3);
    tap("退出");
    ASSERT_TRUE(until([&] { return shown<CDDZMatchListLayer>(); }));
    drag({820, 465}, {820, 465}, 0);  // once more for the table
    ASSERT_TRUE(sees("封顶"));
    pass(1);
    // The touch right after the return must not ask for a table again.
    EXPECT_EQ(requests(command::QUICK_START), 1);
    // Shows that the hand has moved chips at all, else the next comparison would prove little.
    EXPECT_NE(server.player().chips, 50'000);
    EXPECT_EQ(store().m_MyUserInfo.m_llScore, server.player().chips);
    tap(engine::Point{788, 606});
    EXPECT_TRUE(sees("单机斗地主"));
}

TEST_F(Hall, WhoHasTooLittleLeftForHisRoomPlaysOnInACheaperOne) {
    enter();
    tapRoom(0);
    ASSERT_TRUE(isAtTable());
    const Room room = tables.referee->seating().room;
    // One chip short, set when he is already seated, so it shows at the end of the hand. The
    // ASSERT after the hand makes sure that he hasn't won his way back above the limit.
    server.player().chips = room.leastChips - 1;
    player.playHand(3);
    ASSERT_LT(server.player().chips, room.leastChips);
    ASSERT_TRUE(sees("去低级场试试"));
    tap("去低级场试试");
    // 南宫 sits at the old table too, so the old buttons must also be gone before the new one
    // counts.
    ASSERT_TRUE(until([&] { return !shows("继续") && shows("南宫"); }));
    EXPECT_EQ(tables.referee->seating().room.baseScore, 200) << "the next one below";
    player.playHand(3);
    EXPECT_EQ(store().m_MyUserInfo.m_llScore, server.player().chips);
}

TEST_F(Hall, IsThatOfTheGameChosenLast) {
    startOnline();
    // Holds the first answer back until the second game has been tapped; with both wishes open,
    // the later one must win.
    server.delay(command::ENTER_GAME, GamePeer::never);
    tap("K 2 A 斗地主");
    pass(0.5f);
    tap("经典场");
    tap("癞子场");
    server.delay(command::ENTER_GAME, 0);
    ASSERT_TRUE(until([] { return store().m_nGameType == GAME_LAIZI; }));
    pass(0.3f);
    EXPECT_TRUE(shows("癞子场"));
    EXPECT_FALSE(shows("经典场"));
}

TEST_F(Hall, ARefusalToEnterTheGameLeavesNobodyWaiting) {
    enter();
    tapRoom(1);
    ASSERT_TRUE(isAtTable());
    // From here on each request to enter a game is refused, also the one for the way back from the
    // table.
    server.on(command::ENTER_GAME, [&] {
        GameServer::GameServerEnterGameResponse refusal;
        refusal.set_result(GameServer::EnumResult(1));
        refusal.set_gametype(GameServer::enumGameTypeDouDiZhuLaiZi);
        server.tell(command::answerTo(command::ENTER_GAME), refusal);
    });
    player.playHand(3);
    tap("退出");
    ASSERT_TRUE(until([&] { return shown<CDDZMatchListLayer>(); })) << "not at the table that he has left";

    pressBack();
    tap("K 2 A 斗地主");
    pass(0.5f);
    tap("癞子场");
    EXPECT_TRUE(until([&] { return shows("进入游戏失败"); }));
    // A refused game must not replace the one that was entered before.
    EXPECT_EQ(store().m_nGameType, GAME_DOUDIZHU);
}

TEST_F(Hall, BeginsWithTheDearestRoomThatThePlayerCanAfford) {
    tables.rooms[1].isOpen = false;
    enter("癞子场");
    // The result is the same ring of 10, 200 and 1000, begun at different places. With 19'999 it
    // begins at 200 and runs on through 1000 to 10; one chip more and it begins at 1000. The score
    // must be in the store before the sorting, which reads it there.
    const auto order = [](std::int64_t chips) {
        store().m_MyUserInfo.m_llScore = chips;
        std::vector<std::int64_t> scores;
        for (const auto& room : SortEnterGameResponseCell()) scores.push_back(room.baseScore);
        return scores;
    };
    EXPECT_THAT(order(0), ElementsAre(10, 200, 1000));
    EXPECT_THAT(order(3999), ElementsAre(200, 1000, 10)) << "the best one is closed";
    EXPECT_THAT(order(19'999), ElementsAre(200, 1000, 10));
    EXPECT_THAT(order(20'000), ElementsAre(1000, 10, 200));
    tapRoom(3);
    EXPECT_EQ(requests(command::QUICK_START), 0) << "there is no fourth room";
}

TEST_F(Hall, ScrollsThroughThousandsOfRooms) {
    tables.rooms.clear();
    for (int base = 1; base <= 3001; ++base)
        tables.rooms.push_back({base * 1000, 60'000, Tables::any, 5'000'000'000, 0, true, base % 3 == 0});
    enter();
    // More than 32 bits can hold, so the amount must stay a 64-bit number all the way to the
    // caption.
    EXPECT_TRUE(shows("5000000000"));
    drag({330, 100}, {330, 500}, 1);
    pass(3);
    show("lobby-hall-many");
    // The finger went down and up on rooms, but a drag isn't a choice.
    EXPECT_EQ(requests(command::QUICK_START), 0);
    tap("12000");
    pass(0.5f);
    EXPECT_EQ(roomAskedFor(), 12'000);
}

TEST_F(Hall, OffersChipsToThePoor) {
    server.player().chips = 500;
    enter();
    engine::post(NOTIFICATION_GAMESERVER_QUICKSTART_FAIL_SCORETOOLOW);
    EXPECT_FALSE(shown<QuickToBuyLayer>()) << "no room was chosen";
    // With 500 chips the cheapest room comes first, so the last place holds the dearest, 1000. It
    // is asked for all the same, and the offer to buy follows.
    tapRoom(3);
    EXPECT_EQ(roomAskedFor(), 1000);
    EXPECT_TRUE(shown<QuickToBuyLayer>());
    show("lobby-hall-poor");
}

TEST_F(Hall, OffersAFittingRoomToTheRich) {
    server.player().chips = 200'000;
    enter();
    tapRoom(1);
    ASSERT_TRUE(shown<AutomaticmatchingAson>());
    show("lobby-hall-rich");
    // A tap beside the offer closes it. Asking for the same room again sends a second request and
    // brings the offer back.
    tap(engine::Point{1000, 465});
    EXPECT_FALSE(shown<AutomaticmatchingAson>());
    tapRoom(1);
    EXPECT_EQ(requests(command::QUICK_START), 2);
    loseConnection();
    // Accepting without a connection has to log in first, so the offer must be accepted a second
    // time. The room asked for then is the 1000, not the 10 that he had tapped.
    tap("确定");
    ASSERT_TRUE(until([] { return store().m_bLoggedIn; }));
    tap("确定");
    EXPECT_TRUE(isAtTable());
    EXPECT_EQ(roomAskedFor(), 1000);
}

TEST_F(Hall, EntersTheRoomOnceALoginHasSucceeded) {
    server.addAccount("han_mei", "secret99");
    startOnline();
    login::withAccount("han_mei", "secret99");
    ASSERT_TRUE(sees("han_mei"));
    enter();
    // Makes the next login fail, and keeps the true password to put it back later.
    const std::string password = std::exchange(server.player().password, "changed");
    loseConnection();
    tapRoom(2);
    ASSERT_TRUE(sees("请重新登录"));
    EXPECT_EQ(requests(command::QUICK_START), 0);

    server.player().password = password;
    // Marks the login's answer as a return to an unfinished hand; it is taken off again below so
    // that the last login is an ordinary one.
    server.atLogin.push_back([](auto& answer) { answer.set_offline2online(true); });
    tapRoom(2);
    ASSERT_TRUE(until([] { return store().m_bLoggedIn; }));
    pass(1);
    EXPECT_EQ(requests(command::QUICK_START), 0) << "an unfinished hand comes first";
    server.atLogin.pop_back();

    loseConnection();
    // Both taps fall into the two seconds without an answer. They must share one login and lead to
    // one request.
    server.delay(command::LOGIN, 2);
    const auto logins = requests(command::LOGIN);
    tapRoom(2);
    tapRoom(2);
    EXPECT_EQ(requests(command::QUICK_START), 0) << "connected, but nobody yet";
    EXPECT_TRUE(sees("南宫"));
    EXPECT_EQ(requests(command::LOGIN), logins + 1);
    EXPECT_EQ(requests(command::QUICK_START), 1);
    EXPECT_EQ(roomAskedFor(), 50);
}

TEST_F(Hall, ARoomThatWasOutOfReachIsForgotten) {
    enter();
    server.takesConnections = false;
    server.hangUp();
    pass(1);
    tapRoom(1);
    EXPECT_TRUE(sees("连不上服务器"));
    server.takesConnections = true;
    // Two ways to fail: the server can't be reached, or it refuses the login. In both, a
    // connection that comes about later must not carry out the old tap.
    for (const bool isRefused : {false, true}) {
        if (isRefused) {
            const std::string password = std::exchange(server.player().password, "changed");
            loseConnection();
            tapRoom(1);
            EXPECT_TRUE(sees("请重新登录"));
            server.player().password = password;
        }
        sender().ConnectDispatch();
        ASSERT_TRUE(until([] { return store().m_bLoggedIn; }));
        pass(2);
        EXPECT_EQ(requests(command::QUICK_START), 0) << isRefused;
    }
}

TEST_F(Hall, OfATournamentHasNoRooms) {
    store().m_vecTournamentRoomInfo.assign(7, {.m_nGameType = GAME_TOURNAMENT_DOUDIZHU});
    enter("比赛场");
    show("lobby-hall-tournament");
    tapRoom(0);
    EXPECT_TRUE(shows("还没开场"));
    EXPECT_EQ(requests(command::ENTER_GAME) + requests(command::QUICK_START), 0);
    pressBack();
    EXPECT_TRUE(sees("单机斗地主"));
}

TEST_F(Hall, OfATournamentSnapsToItsPages) {
    constexpr float page = 951;
    store().m_vecTournamentRoomInfo.assign(7, {.m_nGameType = GAME_TOURNAMENT_DOUDIZHU});
    enter("比赛场");
    pass(0.5f);
    auto* list = shown<engine::TableView>();
    // Puts the list where a finger might let go and taps, since it is the end of a touch that
    // makes it snap. The height is kept as it was.
    const auto restsAt = [&](float letGoAt) {
        list->setContentOffset({letGoAt, list->contentOffset().y});
        tap(engine::Point{568, 300});
        pass(2);
        return list->contentOffset().x;
    };
    // The turning point lies between 425 and 426, before half of the page's 951. Seven tournaments
    // fill two pages, so anything farther comes back to the second.
    EXPECT_EQ(restsAt(-425), 0);
    EXPECT_EQ(restsAt(-426), -page);
    EXPECT_EQ(restsAt(-page - 600), -page) << "there is no third one";
    EXPECT_EQ(restsAt(300), 0);
}

TEST_F(Hall, CanDoMoreThanItsControlsAskFor) {
    enter();
    // The text must be in the store before the call, which takes it from there. These functions
    // are called directly because no control in the hall leads to them.
    store().m_vecXiaolabaHistory = {{.m_nType = 1, .m_strText = "今晚有比赛"}};
    shown<CDDZMatchListLayer>()->onShowMsg();
    EXPECT_TRUE(sees("今晚有比赛", 7));

    shown<CDDZMatchListLayer>()->onControlBroadcastClicked(nullptr);
    pass(4);
    ASSERT_TRUE(shown<XiaolabaLayer>());
    show("lobby-hall-loudspeaker");

    shown<CDDZMatchListLayer>()->onBack2MainMenu();
    ASSERT_TRUE(until([&] { return requests(command::LEAVE_GAME) == 1 && shows("单机斗地主"); }));

    enter();
    shown<CDDZMatchListLayer>()->onQuickStart();
    EXPECT_TRUE(isAtTable());
    // No room was chosen, so the request leaves the base score out and the server picks one.
    EXPECT_FALSE(server.last<GameServerQuickStartRequest>(command::QUICK_START).has_basescore());
}
