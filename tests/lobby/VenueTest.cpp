/*
 * Tests the lobby's venues, their places and the turning of pages: a local HTTP server hands the
 * game its JSON, and the test then taps and drags like a player. In the fixture answer() has to
 * come before start(), since it stores the address the game will ask. Results are read from labels
 * on the screen, the shared store and the host's records. The last test does without server and
 * lobby; it calls startGamePlace itself and compares the commands the host was asked for.
 */
#include "Game.h"
#include "GamePlace.h"
#include "HttpServer.h"
#include "NotificationNames.h"
#include "TestHost.h"
#include "VersionSwitchManager.h"

namespace {

constexpr auto offline = "3 5 4 K 单机斗地主 离线可玩", online = "K 2 A 斗地主";

class Venue : public GameTest {
protected:
    // Also stores the offer wall version; startWithoutOfferWall takes it away again, and 麻将 then
    // answers 敬请期待.
    void answer(const std::string& body) {
        web.on("/downconfigxguandan", {.body = body});
        engine::Settings::shared().setString(SERVICE_WEB, web.url(""));
        engine::Settings::shared().setString(UD_KEY_STRING_ADWALL_VERSION_ON, "15_0_8001");
    }
    // The question about it fails, and would now be answered.
    void startWithoutOfferWall() {
        answer(R"({"result": 1, "data": [
            {"name": "majiang", "type": 6, "data": [{"gametype": 1, "gameID": 14, "strname": "m"}]}]})");
        // Stands between the two calls because answer() sets this key and start() must already
        // find it gone.
        engine::Settings::shared().remove(UD_KEY_STRING_ADWALL_VERSION_ON);
        start();
        ASSERT_TRUE(sees("麻将"));
        tap("麻将");
        ASSERT_TRUE(shows("敬请期待"));
        pass(5);
        web.on("/api/check1", {.body = "1"});
    }
    HttpServer web;
};

}  // namespace

// Whatever the web service says, there are venues, and one of them plays offline.
class BadVenues : public Venue, public testing::WithParamInterface<const char*> {};

TEST_P(BadVenues, LeaveTheLobbyPlayable) {
    answer(GetParam());
    start();
    // Waiting for the flag to fall makes sure the answer has been dealt with before the offline
    // venue is tapped.
    EXPECT_TRUE(until([&] { return !store().m_bVenueRequesting; }));
    tap(offline);
    EXPECT_TRUE(sees("开始"));
}

// The bodies go wrong at different depths: no JSON, an array for the object, a refused result, a
// wrong type for the list, for a venue or for its places, and last a name and an icon path with
// ".." in them.
INSTANTIATE_TEST_SUITE_P(
    Answers, BadVenues,
    testing::Values(
        "", "no JSON {", "[]", R"({"result": 0, "data": []})", R"({"result": 1, "data": []})",
        R"({"result": 1, "data": "none"})", R"({"result": "1", "data": {"name": 5}})",
        R"({"result": 1, "data": [7, null, {"name": {}, "type": "x", "data": [[], {"gametype": "97"}]}]})",
        R"({"result": 1, "data": [{"name": "../../settings", "iconUrl": "/../x", "type": 6, "data": []}]})"));

TEST_F(Venue, ComeFromTheNetAndAreKept) {
    answer(R"({"result": 1, "data": [
        {"name": "majiang", "type": 6, "data": [{"gametype": 1, "gameID": 14, "strname": "m"}]},
        {"name": "danji", "type": 3, "data": [{"gametype": 102, "gameID": 6}]},
        {"name": "new", "type": 6, "data": [], "iconUrl": "/icons/new.png"},
        {"name": "puke", "type": 6, "data": []}]})");
    // Needed before start(): the icon is asked for at this address followed by the venue's
    // iconUrl.
    engine::Settings::shared().setString(SERVICE_PICTURES, web.url(""));
    start();
    ASSERT_TRUE(sees("麻将"));
    EXPECT_TRUE(until([&] { return web.requests().back().target == "/icons/new.png"; }));
    EXPECT_FALSE(shows(online));
    tap("扑克");
    EXPECT_TRUE(shows("敬请期待"));

    // With the store emptied and no time for the network to answer, the four venues have to come
    // from the kept copy.
    store().m_Venues = {};
    EXPECT_TRUE(store().getGameVenueInfo());
    EXPECT_EQ(store().m_Venues.all.size(), 4);
}

TEST_F(Venue, OpenOnceTheOfferWallIsOn) {
    startWithoutOfferWall();
    // After this the wall is found to be on, as /api/check1 answers by now, and the tap that
    // showed 敬请期待 before opens the venue.
    engine::post(NOTIFICATION_GOTO_MAINMENU);
    ASSERT_TRUE(until(isOfferWallOn) && sees("麻将"));
    tap("麻将");
    EXPECT_FALSE(shows("敬请期待"));
    EXPECT_TRUE(shows(offline));
}

TEST_F(Venue, OpenAlsoWhenThatIsHeardAtATable) {
    startWithoutOfferWall();
    tap(offline);
    VersionSwitchManager::sharedVersionSwitchManager().loadAdWallEnabled();
    ASSERT_TRUE(until(isOfferWallOn) && shows("开始"));
    engine::post(NOTIFICATION_GOTO_MAINMENU);
    ASSERT_TRUE(sees("麻将"));
    tap("麻将");
    EXPECT_FALSE(shows("敬请期待"));
}

TEST_F(Venue, PagesTurnLikeThoseOfAPhone) {
    std::string list;
    // Eight venues ahead of danji and majiang are enough to keep 麻将 off the first page.
    for (int i = 0; i < 8; ++i) list += R"({"name": "doudizhu", "type": 6, "data": []},)";
    answer(R"({"result": 1, "data": [)" + list +
           R"({"name": "danji", "type": 3, "data": [{"gametype": 102}]}, {"name": "majiang"}]})");
    start();
    ASSERT_TRUE(until([&] { return !store().m_bVenueRequesting; }));
    EXPECT_FALSE(shows("麻将"));
    // Both halves matter: a page that has come into view while the old one still shows doesn't
    // count as turned.
    const auto turned = [&] { return shows("麻将") && !shows(offline); };

    drag({500, 500}, {300, 500});
    EXPECT_TRUE(until(turned, 0.3f));
    drag({300, 500}, {500, 500});
    EXPECT_TRUE(until([&] { return !turned(); }, 0.3f));
    drag({500, 500}, {490, 500});
    // Grants the time a turn may take; checked at once, one just beginning would go unnoticed.
    pass(0.3f);
    EXPECT_FALSE(turned()) << "a finger is never quite still";
    // The dots lie at height 12: x 250 leads to the second page, x 230 back to the first.
    tap(engine::Point{250, 12});
    EXPECT_TRUE(until(turned, 0.3f)) << "by its dot";
    tap(engine::Point{230, 12});
    EXPECT_TRUE(sees(offline, 0.3f));

    // A finger that begins on a venue and moves on doesn't start it.
    drag(find(offline)->worldBox().center(), {200, 500});
    EXPECT_TRUE(until(turned, 0.3f));
    EXPECT_FALSE(store().m_bOfflineMode);
    tap("签到");
    EXPECT_TRUE(sees("连不上服务器")) << "the row above the dots still works";
}

// Eight of the nine places stand on the first page.
TEST_F(Venue, LetsThePlayerChooseAmongItsPlaces) {
    std::string stud;
    for (int i = 0; i < 8; ++i) stud += R"({"gameID": 7},)";
    answer(R"({"result": 1, "data": [{"name": "puke", "type": 6, "data": [)" + stud +
           R"({"gameID": 14, "strname": "doudizhu", "eGameStatus": 3}]}]})");
    start();
    ASSERT_TRUE(sees("扑克"));
    tap("扑克");
    pass(1);
    show("places");
    EXPECT_FALSE(shows("经典场"));
    drag({500, 500}, {300, 500});
    pass(0.5f);
    show("places-2");
    tap("经典场");
    // The ninth place has gameID 14 but strname "doudizhu"; the event shows that the number
    // decides, not the name.
    EXPECT_EQ(host().events().at("gameplaceMaJiang"), 1);
    EXPECT_FALSE(host().events().contains("gameplaceStud"));
    EXPECT_TRUE(shows("游戏维护中"));

    tap(engine::Point{320, 1000});
    pass(0.1f);
    EXPECT_FALSE(shows("经典场")) << "a touch beside the places closes them";
}

TEST(GamePlace, StartsOtherAppsWithTheLogin) {
    const Screen screen;
    TestHost host;
    auto& store = CDataManager::sharedDataManager();
    GamePlaceItemInfo app{.m_nGameID = 14, .m_strAppUrl = "url", .m_strPackage = "pkg"};
    app.m_strVersion = "2";
    app.m_strMd5 = "sum";

    startGamePlace(offlineVenue, app);
    // Behind the package come game id, checksum, account, password, version and a 1; without a
    // login two fields stay empty.
    EXPECT_THAT(host.asked, testing::Contains("downloadapk url pkg|14|sum|||2|1"));
    store.m_strLoginAccount = "me";
    store.m_strLoginPassword = "secret";
    startGamePlace(offlineVenue, app);
    EXPECT_THAT(host.asked, testing::Contains("downloadapk url pkg|14|sum|me|secret|2|1"));
    store.m_strLoginAccount = "me|you";
    startGamePlace(offlineVenue, app);
    // A "|" inside the account would shift the fields behind it, so the login is left out, as in
    // the first call: that makes two.
    EXPECT_EQ(std::ranges::count(host.asked, "downloadapk url pkg|14|sum|||2|1"), 2);

    // Not connected: it waits for the login, and takes the one that succeeds.
    host.asked.clear();
    startGamePlace(6, app);
    EXPECT_THAT(host.asked, testing::Not(testing::Contains(testing::StartsWith("downloadapk"))));
    EXPECT_EQ(store.getEGTtype(), EGTEnterGameType::launchApp);
    store.m_strLoginAccount = "you";
    // The wish kept the app but not the login: the account is read now, so "you" is sent and not
    // "me|you".
    startWishedGame(store.getEGTtype());
    EXPECT_THAT(host.asked, testing::Contains("downloadapk url pkg|14|sum|you|secret|2|1"));
}
