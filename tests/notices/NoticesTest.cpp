/*
 * Tests the notice board, its update page, the activity centre and the picture of an activity by
 * tapping captions on a screen. The fixture puts a Lobby scene on a portrait screen and empties
 * the shared store of notices and activities. Each test fills the store first and then creates the
 * layer over it, since the layers show what they find there. Ways back to the main menu are
 * counted through a notification, and back keys that reach the scene through Lobby.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "ActivityCenter.h"
#include "CActivityImage.h"
#include "CDataManager.h"
#include "CLanguageManager.h"
#include "HttpServer.h"
#include "InformLayerExt.h"
#include "NotificationNames.h"
#include "Screen.h"
#include "SettingsKeys.h"
#include "TestHost.h"
#include "engine/Notifications.h"
#include "engine/Services.h"

using namespace engine;

namespace {

SSysNoticeMsg notice(int number) {
    SSysNoticeMsg message;
    message.m_ullNoticeID = number;
    message.m_strTitle = "公告" + std::to_string(number);
    message.m_strSummary = "今晚十二点停机维护，请提前结束牌局";
    message.m_strContent =
        message.m_strTitle + "的全文：各位玩家，服务器将于今晚十二点停机维护，预计两小时。";
    // Starting at 10 keeps the day at two digits: notice 3 is dated 2023-11-13.
    message.m_strTimeAdded = "2023-11-" + std::to_string(10 + number) + " 12:00";
    return message;
}

SActivityMsg activity(int number) {
    SActivityMsg message;
    message.m_nActivityID = number;
    // Goes round the states 2 to 4: activity 1 gets 3, activity 2 gets 4 and activity 3 gets 2.
    message.m_nState = 2 + number % 3;
    message.m_strTitle = "活动" + std::to_string(number);
    message.m_strSummary = "连续签到七天，领取大礼包";
    // The empty lines make the text long, so that it matters whether a page opens at its top.
    message.m_strContent = "活动" + std::to_string(number) + "的全文" + std::string(40, '\n');
    message.m_strExpiredTime = "2023-12-" + std::to_string(10 + number);
    return message;
}

struct Lobby : Layer {
    int backs = 0;
    void keyBackClicked() override { ++backs; }
};

class Notices : public testing::Test {
protected:
    Notices() {
        CLanguageManager::sharedCLanguageManager().loadLanguageResource("zhcn");
        Director::shared().setOrientation(Director::Orientation::Portrait);
        Director::shared().runScene(scene);
        store.cleanSystemNoticeMsg();
        store.cleanActivityMsg();
        observe(scene, NOTIFICATION_GOTO_MAINMENU, [this](const Payload&) { ++wayBack; });
    }

    Screen screen;
    TestHost host;
    const Ref<Lobby> scene = make<Lobby>();
    CDataManager& store = CDataManager::sharedDataManager();
    int wayBack = 0;
};

TEST_F(Notices, TheBoardListsThemAndMarksThemRead) {
    for (int number = 1; number <= 3; ++number) store.addSystemNoticeMsg(notice(number));
    scene->addChild(InformLayerExt::create());
    screen.pass(0.1f);
    EXPECT_TRUE(store.isAllNoticeReaded());
    // Heights grow upwards, so this says that the newest notice stands above the oldest.
    EXPECT_GT(screen.find("公告3")->worldBox().bottom(), screen.find("公告1")->worldBox().top());
    EXPECT_FALSE(screen.shows("暂时没有公告"));
    screen.show("notices");

    store.addSystemNoticeMsg(notice(4));
    // The board is already open, so it has to be told that the store has changed.
    post(NOTIFICATION_NOTICE_UPDATE);
    screen.tap("公告4");
    EXPECT_TRUE(screen.shows("公告4的全文"));
    screen.show("notice");
    screen.pressBack();
    EXPECT_EQ(wayBack, 1) << "the key is for the board";
    screen.tap("返回");
    EXPECT_FALSE(screen.shows("公告4的全文"));
    EXPECT_EQ(wayBack, 1);
    screen.pressBack();
    screen.tap("大厅");
    // Three ways back in all: the key twice and the button once. Closing the open notice in
    // between added none.
    EXPECT_EQ(wayBack, 3);
}

TEST_F(Notices, TheUpdatePageFoldsItsTextOutAndIn) {
    auto& me = store.m_MyUserInfo;
    scene->addChild(InformLayerExt::create());
    EXPECT_TRUE(screen.shows("暂时没有公告"));
    screen.show("notices-none");
    screen.tap("版本更新");
    EXPECT_TRUE(screen.shows("已经是最新版本"));
    // The second board is created only after the update has been put into the store, so it starts
    // from the new values.
    scene->removeAllChildren();

    me.m_nUpdateNumber = 101;
    me.m_strUpdateExtra = {"2.0", "", "35M"};
    me.m_strUpdateText = "新增癞子玩法\n修复若干问题";
    scene->addChild(InformLayerExt::create());
    screen.tap("版本更新");
    EXPECT_TRUE(screen.shows("2.0"));
    EXPECT_FALSE(screen.shows("新增癞子玩法"));
    screen.tap("更新内容如下");
    EXPECT_TRUE(screen.shows("新增癞子玩法"));
    screen.show("notices-update");
    screen.tap("更新内容如下");
    EXPECT_FALSE(screen.shows("新增癞子玩法"));
    // The store is shared, and later tests must not find an update in it.
    me = {};
}

TEST_F(Notices, AnActivityOpensInTheCentre) {
    for (int number = 1; number <= 3; ++number) store.addActivityMsg(activity(number));
    scene->addChild(createActivityCenter());
    screen.pass(0.1f);
    screen.show("activities");
    screen.tap("活动2");
    EXPECT_TRUE(screen.shows("活动2的全文"));
    // Activity 2 has state 2 + 2 % 3 = 4, which the page shows with this caption.
    EXPECT_TRUE(screen.shows("已结束")) << "at the top of the page";
    EXPECT_TRUE(store.isActivityReaded(2));
    EXPECT_FALSE(store.isActivityReaded(1));
    screen.show("activity");
    screen.tap("返回");
    EXPECT_TRUE(screen.captions().empty());
}

TEST_F(Notices, ThePictureOfAnActivityOpensOnceItIsThere) {
    host.answers["AvatarPath"] = screen.folder().string() + "/";
    HttpServer server;
    server.on("/prize.png", {.body = files::read("img_MyProfile_gift.png").value()});
    Settings::shared().setString(SERVICE_PICTURES, server.url(""));
    SActivityMsg news = activity(1);
    news.m_strPicUrl = "prize.png";

    int taps = 0;
    // The weak pointer becomes empty once the scene has let go of the picture, so it tells whether
    // the layer is still open without keeping it alive.
    const auto open = [&] {
        auto* picture = CActivityImage::create(news, [&] { ++taps; });
        scene->addChild(picture);
        return Weak<ModalLayer>(picture);
    };
    const Point corner{20, 20}, middle{320, 568};
    // The picture isn't on the device yet, so nothing stays open; this attempt starts the download
    // that the next line waits for.
    EXPECT_FALSE(open());
    EXPECT_TRUE(screen.until([] { return !httpIsBusy(); }));
    auto picture = open();
    scene->setKeypadEnabled(true);
    // The key passes through the picture to the scene, and the picture stays.
    screen.pressBack();
    EXPECT_TRUE(picture);
    EXPECT_EQ(scene->backs, 1);
    screen.show("activity-picture");
    // A tap beside the picture only closes it; a tap on it closes it and also calls back, hence a
    // single tap in the count at the end.
    screen.tap(corner);
    EXPECT_FALSE(picture);

    picture = open();
    screen.tap(middle);
    EXPECT_FALSE(picture);
    EXPECT_EQ(taps, 1);
}

}  // namespace
