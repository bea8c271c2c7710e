/*
 * Covers small helpers around the game that share little but the device setup: levels, results
 * from the host, the offer wall, the offline player, sound paths, the log and screen layout.
 * Several of them keep their state in global places such as the settings, the hooks or the audio
 * history. Tests therefore clear or set that state themselves before they compare.
 */
#include <chrono>
#include <thread>

#include "AudioManager.h"
#include "CDataManager.h"
#include "CLevel.h"
#include "CLocalDataManagerImp.h"
#include "DeviceBridge.h"
#include "Hooks.h"
#include "HttpServer.h"
#include "Layout.h"
#include "NotificationNames.h"
#include "StoreTest.h"
#include "VersionSwitchManager.h"
#include "engine/Director.h"
#include "engine/Notifications.h"
#include "uiutil.h"

using testing::ElementsAre;
using testing::SizeIs;

// Gathered points count from the start of the level: level 2 begins at 25 and needs 86, so level 3
// begins at 111. At 886,240 one point is missing for level 30, where both numbers become 0.
TEST(Level, RisesWithExperience) {
    const struct {
        int experience, level, gathered, needed;
    } cases[] = {
        {-5, 1, -5, 25},     {0, 1, 0, 25},         {24, 1, 24, 25},
        {25, 2, 0, 86},      {111, 3, 0, 200},      {886'240, 29, 122'899, 122'900},
        {886'241, 30, 0, 0}, {INT32_MAX, 30, 0, 0},
    };
    for (const auto& [experience, level, gathered, needed] : cases) {
        const auto info = CLevel::GetLevel(experience);
        EXPECT_EQ(info.level, level) << experience;
        EXPECT_EQ(info.experience, gathered) << experience;
        EXPECT_EQ(info.needed, needed) << experience;
    }
}

class SmallServices : public StoreTest {
protected:
    // The hooks outlive the test, while hostResult may still refer to a local vector of it.
    ~SmallServices() override { hooks() = {}; }
};

TEST_F(SmallServices, LateResultsOfTheHostComeInOrderFromItsThread) {
    std::vector<std::string> results;
    hooks().hostResult = [&](const std::string& key, const std::string& a, const std::string& b) {
        results.push_back(key + "|" + a + "|" + b);
    };
    const DeviceBridge bridge;
    // Joining first means both results are in before the vector is read, and that it isn't read
    // while the other thread fills it.
    std::thread([this] {
        host.CreateAvatarRet("/face.png");
        host.SetStringByKey2("alixpay", "9000", "order");
    }).join();
    EXPECT_THAT(results, ElementsAre("createavatarret|/face.png|", "alixpay|9000|order"));
}

TEST_F(SmallServices, TheOfferWallStaysOnceItWasAllowed) {
    // Keeps requests to the local server from going through a proxy set in the environment.
    setenv("no_proxy", "127.0.0.1", 1);
    HttpServer server;
    engine::Settings::shared().setString(SERVICE_WEB, server.url(""));
    // Sets the server's reply, lets the manager ask and turns the director until the reply has
    // been handled.
    const auto answer = [&](VersionSwitchManager& manager, const std::string& body) {
        server.on("/api/check1", {.body = body});
        manager.loadAdWallEnabled();
        while (engine::httpIsBusy()) {
            engine::Director::shared().step(0);
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
        }
        return manager.isAdWallEnabled();
    };
    VersionSwitchManager first;
    EXPECT_FALSE(answer(first, "0"));
    // The reply must be exactly "1"; a line break behind it already means no.
    EXPECT_FALSE(answer(first, "1\n"));
    EXPECT_TRUE(answer(first, "1"));
    EXPECT_EQ(server.requests().back().target, "/api/check1?appid=15&v1=2&v2=8001");

    const auto asked = server.requests().size();
    // A new object without the first one's memory: the permission has to come from storage, and
    // the server isn't asked again.
    VersionSwitchManager second;
    EXPECT_TRUE(answer(second, "0"));
    EXPECT_THAT(server.requests(), SizeIs(asked));
}

TEST_F(SmallServices, OfflineChipsLastAndEndAtTheirLimits) {
    CLocalDataManagerImp player;
    EXPECT_EQ(player.GetMyScore(), 0);
    player.AddMyScore(1500);
    player.AddMyScore(-2000);
    EXPECT_EQ(player.GetMyScore(), -500);
    // Reads the settings back from disk, so the score must have been written there by then. It may
    // be negative: 1500 - 2000 = -500.
    engine::Settings::shared().load(folder / "settings");  // the next run
    EXPECT_EQ(player.GetMyScore(), -500);

    // The sum needs 64 bits and is then held at the 32-bit limits, where plain narrowing would
    // wrap around.
    player.AddMyScore(INT64_C(1) << 40);
    EXPECT_EQ(player.GetMyScore(), INT32_MAX);
    player.AddMyScore(-(INT64_C(1) << 40));
    EXPECT_EQ(player.GetMyScore(), INT32_MIN);
}

// The name in the profile goes before the one in the settings, and the default is used when both
// are empty.
TEST_F(SmallServices, TheOfflinePlayerHasAName) {
    const CLocalDataManagerImp player;
    EXPECT_EQ(player.GetMyNickname(), "default nickname");
    engine::Settings::shared().setString(UD_KEY_STR_USERNICKNAME, "关羽");
    EXPECT_EQ(player.GetMyNickname(), "关羽");
    CDataManager::sharedDataManager().m_MyUserInfo.m_strNickName = "张飞";
    EXPECT_EQ(player.GetMyNickname(), "张飞");
    // The shared store lives on after this test, so its name has to be taken out again.
    CDataManager::sharedDataManager().m_MyUserInfo = {};
}

TEST_F(SmallServices, SoundsLieBelowTheirRoot) {
    engine::audio::clearHistory();
    auto& audio = AudioManager::sharedAudioManager();
    audio.playBackgroundMusic("music.mp3");
    audio.playEffect("bomb.mp3");
    // The last argument takes the path as it is, without the root folder in front.
    audio.playEffect("other/bomb.mp3", false, true);
    EXPECT_THAT(engine::audio::history(),
                ElementsAre("doudizhuJV/music.mp3", "doudizhuJV/bomb.mp3", "other/bomb.mp3"));
}

TEST_F(SmallServices, TheLogGrowsLineByLine) {
    // Zone and clock are fixed to make the time stamps predictable. The second call has to append
    // to the file.
    setenv("TZ", "UTC", 1);
    engine::clock::setWallTime(1'000'000'000);
    uiutil::log2("socket %d", 5);
    uiutil::log2("closed");
    EXPECT_EQ(engine::files::read((folder / "mylog3.txt").string()),
              "2001-09-09 01:46:40  socket 5\n\r2001-09-09 01:46:40  closed\n\r");
}

TEST_F(SmallServices, ScreensTurnAndOlderOnesAreFittedIn) {
    const engine::Ref<engine::Node> screen = engine::Node::create();
    const engine::Ref<engine::Node> child = engine::Node::create();
    screen->addChild(child);
    uiutil::set_HA();
    fitIntoWindow(screen, {568, 320});
    EXPECT_EQ(screen->toWorld({568, 320}), (engine::Point{1136, 640}));
    uiutil::set_H();
    fitIntoWindow(screen, {568, 320});
    // Upright, the width is the limit: 568 units fill 640 pixels, a factor of about 1.127 instead
    // of 2.
    EXPECT_FLOAT_EQ(screen->toWorld({568, 0}).x, 640);
    EXPECT_THAT(host.asked, ElementsAre("PORTRAIT_to_LANDSCAPE  ", "LANDSCAPE_to_PORTRAIT  "));

    child->setContentSize({100, 50});
    child->setAnchor({0.5f, 0.5f});
    // Joins the child's upper left corner to that of the screen and then shifts it: (0, 320) +
    // (10, -20) = (10, 300). With a height of 50 the box starts at y 250, whatever the child's
    // anchor.
    placeAt(child, {0, 1}, screen, {0, 1}, {10, -20});
    EXPECT_EQ(child->box(), (engine::Rect{{10, 250}, {100, 50}}));
}
