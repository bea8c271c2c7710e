/*
 * Tries small services one by one on the device that OnADevice sets up: late results of its host,
 * the offer wall's switch, sound paths, the log and the turned frame. The tests script the host or
 * a local HTTP server where they need an answer, call the service and compare what comes out.
 */
#include <chrono>
#include <thread>

#include "AudioManager.h"
#include "DeviceBridge.h"
#include "Hooks.h"
#include "HttpServer.h"
#include "NotificationNames.h"
#include "OnADevice.h"
#include "SettingsKeys.h"
#include "VersionSwitchManager.h"
#include "engine/Director.h"
#include "engine/Notifications.h"
#include "uiutil.h"

using testing::ElementsAre;
using testing::SizeIs;

class SmallServices : public OnADevice {
protected:
    // The hooks outlive the test, while a lambda set in them can refer to its local variables.
    ~SmallServices() override { hooks() = {}; }
};

TEST_F(SmallServices, LateResultsOfTheHostComeInOrderFromItsThread) {
    std::vector<std::string> results;
    hooks().hostResult = [&](const std::string& key, const std::string& a, const std::string& b) {
        results.push_back(key + "|" + a + "|" + b);
    };
    const DeviceBridge bridge;
    // After join both results are there without a step of the Director, so the hook has run on the
    // host's thread.
    std::thread([this] {
        host.CreateAvatarRet("/face.png");
        host.SetStringByKey2("alixpay", "9000", "order");
    }).join();
    EXPECT_THAT(results, ElementsAre("createavatarret|/face.png|", "alixpay|9000|order"));
}

TEST_F(SmallServices, TheOfferWallStaysOnceItWasAllowed) {
    HttpServer server;
    engine::Settings::shared().setString(SERVICE_WEB, server.url(""));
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
    // Only the bare 1 allows the wall; even a line break after it refuses.
    EXPECT_FALSE(answer(first, "0"));
    EXPECT_FALSE(answer(first, "1\n"));
    EXPECT_TRUE(answer(first, "1"));
    EXPECT_EQ(server.requests().back().target, "/api/check1?appid=15&v1=2&v2=8001");

    // The second manager is allowed although the server would now say 0, and no new request goes
    // out: the permission is kept outside the manager.
    const auto asked = server.requests().size();
    VersionSwitchManager second;
    EXPECT_TRUE(answer(second, "0"));
    EXPECT_THAT(server.requests(), SizeIs(asked));
}

TEST_F(SmallServices, SoundsLieBelowTheirRoot) {
    engine::onMissing = nullptr;
    engine::audio::clearHistory();
    auto& audio = AudioManager::sharedAudioManager();
    audio.playBackgroundMusic("music.mp3");
    audio.playEffect("bomb.mp3");
    audio.playEffect("other/bomb.mp3", false, true);
    EXPECT_THAT(engine::audio::history(),
                ElementsAre("doudizhuJV/music.mp3", "doudizhuJV/bomb.mp3", "other/bomb.mp3"));
}

TEST_F(SmallServices, TheLogGrowsLineByLine) {
    setenv("TZ", "UTC", 1);
    // A billion seconds after the start of 1970 is 01:46:40 on 9 September 2001 in UTC, so the
    // zone has to be fixed as well.
    engine::clock::setWallTime(1'000'000'000);
    uiutil::log2("socket %d", 5);
    uiutil::log2("closed");
    EXPECT_EQ(engine::files::read((folder / "mylog3.txt").string()),
              "2001-09-09 01:46:40  socket 5\n\r2001-09-09 01:46:40  closed\n\r");
}

TEST_F(SmallServices, TheFrameTakesTheSizeOfAHostThatHasTurned) {
    const struct {
        const char* answer;
        engine::Size frame;
    } cases[] = {{"720|1280", {720, 1280}},   {"1280|720", {640, 1136}}, {"720", {640, 1136}},
                 {"720|1280|1", {640, 1136}}, {"-5|x", {640, 1136}},     {"", {640, 1136}}};
    host.answers["PORTRAIT_to_LANDSCAPE"] = "1280|720";
    for (const auto& [answer, frame] : cases) {
        // Turning to landscape first gives each case the same start, so a frame of 640 by 1136
        // cannot be left over from the case before. The answer 1280|720 ends there too, being
        // wider than high.
        uiutil::set_HA();
        EXPECT_EQ(engine::Director::shared().frameSize(), (engine::Size{1280, 720}));
        host.answers["LANDSCAPE_to_PORTRAIT"] = answer;
        uiutil::set_H();
        EXPECT_EQ(engine::Director::shared().frameSize(), frame) << answer;
        EXPECT_EQ(engine::Director::shared().windowSize(), (engine::Size{640, 1136}));
    }
}
