/*
 * Plays through the lobby by taps, back presses and posted notifications, and checks what is
 * shown, what the store holds, what the host was asked and what the server received. A test sets
 * up settings, store and server, starts the program with or without a login, and then lets time go
 * by with pass or waits for a result. What a button wants is kept in the store as a wish while a
 * connection and login are made, and several tests follow it there. Others press the same spot
 * twice, to see that a press doesn't reach what has just moved under the finger. The last ones
 * cover notices, broadcasts and downloads that come up over the lobby.
 */
#include "CActivityImage.h"
#include "Commands.h"
#include "Game.h"
#include "Hooks.h"
#include "LobbyNews.h"
#include "Login.h"
#include "NetworkMsgSender.h"
#include "NotificationNames.h"
#include "ServerAnswers.h"
#include "VersionSwitchManager.h"
#include "engine/Sprite.h"

using testing::AllOf;
using testing::Contains;
using testing::ContainsRegex;

// Adds nothing to the shared fixture, but gives these tests their suite name.
class Lobby : public GameTest {};

TEST_F(Lobby, LeadsToAHandWithoutAnyServer) {
    start();
    show("lobby");
    // Nobody is logged in, so the name is put into the store by hand. It has to be on the screen
    // after the way through the offline table and back.
    store().m_MyUserInfo.m_strNickName = "小明";
    tap("单机斗地主");
    ASSERT_TRUE(sees("开始"));

    // Offline play is ended before the lobby is called up, so the lobby comes back as one that may
    // connect. It must still wait for a button to do so.
    store().endOfflinePlay();
    engine::post(NOTIFICATION_GOTO_MAINMENU);
    pass(0.1f);
    EXPECT_TRUE(shows("小明"));
    EXPECT_FALSE(shows("正在连接…")) << "the next button connects";
}

TEST_F(Lobby, SaysWhenAButtonFindsNoServer) {
    start();
    for (const auto* button : {"商城", "我的", "背包", "排行榜", "签到", "切换账号"}) {
        // The button for changing the account isn't in view at first, and a back press leads to
        // it.
        if (!shows(button)) pressBack();  // where one changes the account
        tap(button);
        EXPECT_TRUE(sees("连不上服务器，先玩一局单机斗地主吧")) << button;
        // The tip is the same for all buttons, so an old one still on the screen would pass for
        // the answer to the next.
        pass(4);
    }
}

TEST_F(Lobby, ShowsWhoIsLoggedIn) {
    startOnline();
    EXPECT_TRUE(sees("小明"));
    EXPECT_THAT(captions(), testing::IsSupersetOf({"Lv.3", "50000", "12"}));
    show("lobby-online");

    // The new score shows once the notification is posted. It is given in units of ten thousand
    // and cut, not rounded: 1,234,567 is 123.4567 of them, which rounding would turn into 123.5.
    store().m_MyUserInfo.m_llScore = 1'234'567;
    engine::post(NOTIFICATION_UPDATE_MYINFO);
    EXPECT_TRUE(shows("123.4万"));
}

TEST_F(Lobby, QuickStartLeadsToATable) {
    // The type played last can't be used for a quick start, so the lobby has to find another. The
    // wish is set before the start and is carried out after the login.
    engine::Settings::shared().setInt(UD_KEY_INT_LATEST_GAME_TYPE, 99);  // no game for a quick start
    store().setEGTtype(EGTEnterGameType::quickStart);
    startOnline();
    EXPECT_TRUE(until([&] { return shows("南宫") && shows("小明"); })) << "who sit at that table";
}

// What the player wanted while there was no connection comes after the login.
TEST_F(Lobby, RemembersAWishUntilTheLogin) {
    // Set before the start, so that the lobby comes up without a connection.
    server.takesConnections = false;
    useServer();
    start();
    tap("K 2 A 斗地主");
    pass(0.5f);
    tap("抢地主场");
    ASSERT_TRUE(sees("连不上服务器"));
    EXPECT_EQ(requests(command::ENTER_GAME), 0);

    server.takesConnections = true;
    // The later wish replaces the earlier one. A single request goes out after the login, the type
    // remembered is that of this second button, and the wish is used up.
    tap("癞子场");
    ASSERT_TRUE(until([&] { return requests(command::ENTER_GAME) == 1; }));
    EXPECT_EQ(store().getEGTtype(), EGTEnterGameType::none);
    EXPECT_EQ(engine::Settings::shared().getInt(UD_KEY_INT_LATEST_GAME_TYPE), 101);
}

TEST_F(Lobby, OpensWhatHadToWaitForTheLogin) {
    start();
    // The server becomes known only after the start, so the first button has to connect, log in
    // and then open its page.
    useServer();
    for (const auto& [button, page] :
         {std::pair{"商城", "金豆"}, {"排行榜", "我的充值"}, {"背包", "我的物品"}}) {
        tap(button);
        EXPECT_TRUE(sees(page)) << button;
        pressBack();
        // Cuts the line so that the next button has to wait for a login as well.
        server.hangUp();
        pass(1);
    }
    // The backpack is asked for by the tap and opened after the login, but that is one click for
    // the statistics.
    EXPECT_EQ(host().events().at("gamebtnBackPackclick"), 1) << "counted once";
}

TEST_F(Lobby, OpensTheShopForTheHostUnlessThePlayerIsOffline) {
    // The host wants the shop open and at first reports no network. That report is taken back
    // after the start, so from then on only the offline game stands in the way.
    host().answers = {{"isMallOpen", "111111"}, {"getnetworkstate", "0"}};
    start();
    host().answers.erase("getnetworkstate");
    tap("单机斗地主");
    // This return comes out of the offline game and opens no shop. The next one does.
    engine::post(NOTIFICATION_GOTO_MAINMENU);
    EXPECT_FALSE(host().events().contains("gamebtnmallclick"));
    engine::post(NOTIFICATION_GOTO_MAINMENU);
    EXPECT_TRUE(host().events().contains("gamebtnmallclick"));
}

TEST_F(Lobby, ASlowDoubleClickStaysWhereTheFirstClickLed) {
    startOnline();
    pass(1);
    // The place is taken before the first click, as the button may be gone or moved afterwards.
    // The second press is a drag of no length at that fixed point, so it hits whatever lies there
    // by then.
    const auto clickTwice = [this](const char* button, float pause) {
        const engine::Point place = find(button)->worldBox().center();
        tap(place);
        pass(pause);
        drag(place, place, 0);
        pass(1);
    };
    for (const float pause : {0.4f, 0.6f}) {
        clickTwice("K 2 A 斗地主", pause);
        EXPECT_TRUE(shows("经典场")) << pause;
        pressBack();
        for (const char* page : {"公告", "背包", "排行榜", "商城", "我的"}) {
            clickTwice(page, pause);
            // The second press must neither leave the new page nor choose a product in the shop,
            // whose page opens under the finger.
            ASSERT_TRUE(shows("大厅") && !shows("商品：")) << page << pause;
            clickTwice("大厅", pause);
            ASSERT_FALSE(shows("大厅")) << "公告 lies there, too: " << page << pause;
        }
    }
}

TEST_F(Lobby, ASlowDoubleClickOnAGameTakesNoSeat) {
    startOnline();
    pass(1);
    tap("K 2 A 斗地主");
    pass(1);
    const engine::Point game = find("经典场")->worldBox().center();
    // The point where a room will lie once the window has turned, reckoned from the game's button.
    const engine::Point room = game + engine::Point{248, -248};  // there in the window that has turned
    tap(game);
    pass(0.5f);
    drag(room, room, 0);
    pass(1);
    EXPECT_EQ(requests(command::QUICK_START), 0);
    // The same point does take a seat a second later. This shows that the press before was held
    // back and did not simply miss.
    tap(room);
    EXPECT_EQ(requests(command::QUICK_START), 1);
}

// The first of his two presses came too soon after the window had turned.
TEST_F(Lobby, WhoPressesAgainWhatHeMeansIsHeard) {
    startOnline();
    // Goes straight to the rooms, so that the way back to the lobby is the turn under test.
    sender().EnterGame(97);
    ASSERT_TRUE(sees("封顶"));
    pass(1);
    tap(engine::Point{788, 606});  // back to the lobby
    pass(0.15f);
    const engine::Point offer = find("首充")->worldBox().center();
    // The presses come about 0.15 s and 0.5 s after the tap that turned the window. The first is
    // too early and is dropped. It must not lengthen the wait, or the second would be lost as
    // well.
    for (const float pause : {0.35f, 0.5f}) {
        drag(offer, offer, 0);
        pass(pause);
    }
    EXPECT_TRUE(host().events().contains("gamebtnFristBuyclick"));
}

TEST_F(Lobby, AFirstClickBesideTheGamesClosesThemAtOnce) {
    start();
    const engine::Point opener = find("K 2 A 斗地主")->worldBox().center();
    // Beside the games a press closes them after only 0.35 s. On the button that opened them it
    // takes longer: the double clicks above, with 0.4 and 0.6 s between, leave them open, and 0.75
    // s closes them.
    for (const auto& [pause, place] : {std::pair{0.35f, engine::Point{320, 1000}}, {0.75f, opener}}) {
        tap(opener);
        pass(pause);
        drag(place, place, 0);
        // Checked with no time in between, so the games must be gone with the press itself.
        EXPECT_FALSE(shows("经典场")) << pause;
        pass(1);
    }
}

// The back press only asks, and the program quits on the answer.
TEST_F(Lobby, AsksBeforeItEnds) {
    start();
    pressBack();
    ASSERT_TRUE(shows("确定要退出游戏吗？"));
    tap("确定");
    EXPECT_TRUE(engine::Director::shared().isQuitting());
}

TEST_F(Lobby, ShowsImportantNoticesOneByOne) {
    start();
    // Title and content are the same text, so it is found whichever of them a view shows. A notice
    // counts as important unless another type is given.
    const auto add = [](std::uint64_t id, const char* text, const char* date, int type = IMPORTANT_MESSAGE) {
        store().addSystemNoticeMsg({.m_nType = type,
                                    .m_strTitle = text,
                                    .m_strContent = text,
                                    .m_strTimeAdded = date,
                                    .m_ullNoticeID = id});
    };
    // A picture that can't be had holds nothing back.
    store().addActivityMsg({.m_nType = IMPORTANT_MESSAGE, .m_strPicUrl = "none.png", .m_nActivityID = 1});
    engine::post(NOTIFICATION_GOTACTIVITY_IMPORTENT);
    add(1, "服务器今晚维护", "2026-01");
    add(2, "新春快乐", "2026-02");
    engine::post(NOTIFICATION_SYSTEMNOTICE_IMPORTENT);
    // The older notice comes first, and the newer one waits until it has been confirmed.
    EXPECT_TRUE(shows("服务器今晚维护") && !shows("新春快乐"));
    tap("确定");
    EXPECT_TRUE(sees("新春快乐", 0.1f));
    tap("确定");
    pass(0.1f);
    EXPECT_FALSE(shows("服务器今晚维护") || shows("新春快乐"));

    // Counts the sprites in view inside the news button, which are its red dots.
    const auto redDots = [] { return allShown<engine::Sprite>(*findNode<LobbyNews>()).size(); };
    engine::post(NOTIFICATION_NOTICE_UPDATE);
    // Confirming both notices has not cleared the dot. It goes when the board has been opened.
    EXPECT_EQ(redDots(), 1);

    // On the board they keep their order.
    add(3, "常见问题", "2026-03", 0);
    tap("公告");
    const auto height = [this](const char* text) { return find(text)->worldBox().bottom(); };
    // Importance goes before date: the ordinary notice is the newest and still stands last. Among
    // the important ones the newer is higher.
    EXPECT_GT(height("新春快乐"), height("服务器今晚维护"));
    EXPECT_GT(height("服务器今晚维护"), height("常见问题"));
    pressBack();
    EXPECT_EQ(redDots(), 0) << "all is read";
}

TEST_F(Lobby, ShowsAnImportantNoticeOnceAlsoWhenTheConnectionIsLost) {
    // The server sends the same notice with the same id whenever it is asked, so it is up to the
    // client to know it again.
    server.on(command::NOTICES, [this] {
        GameServer::GetNotificationResponse answer;
        answer.set_result(GameServer::enumResultSuccess);
        answer.set_sessionid(0);
        auto& notice = *answer.add_notifications();
        notice.set_notificationid(1);
        notice.set_notificationtype(PB::enumSysNotificationTypeImportant);
        notice.set_notificationtitle("");
        notice.set_notificationcontent("服务器今晚维护");
        notice.set_notificationaddtime("2026-01");
        server.tell(command::answerTo(command::NOTICES), answer);
    });
    startOnline();
    ASSERT_TRUE(sees("服务器今晚维护"));
    tap("确定");
    server.hangUp();
    pass(1);
    tap("签到");  // logs in again
    // The second request proves that the notice came in again. Without it, its absence from the
    // screen would say nothing.
    ASSERT_TRUE(until([this] { return requests(command::NOTICES) == 2; }));
    pass(1);
    EXPECT_FALSE(shows("服务器今晚维护"));
    // The repeated notice must not be stored a second time either.
    EXPECT_EQ(store().m_Notices.important.size(), 1);

    // What has been shown is remembered for one player, so the next one gets to see the same
    // notice.
    server.addAccount("han_mei", "secret99");
    login::withAccount("han_mei", "secret99");
    EXPECT_TRUE(sees("服务器今晚维护")) << "another player";
}

TEST_F(Lobby, PopsUpWhatTheServerPointsAt) {
    startOnline();
    pass(1);
    // A broadcast is an envelope: the type says which message is packed into its bytes. The second
    // that passes lets it arrive and take effect.
    const auto broadcast = [&](GameServer::EnumBroadcastEventType type, const auto& body) {
        GameServer::ServerClientBroadcastData message;
        message.set_broadcasteventtype(type);
        message.set_serialized(body.SerializeAsString());
        server.tell(command::BROADCAST, message);
        pass(1);
    };
    store().addSystemNoticeMsg({.m_strContent = "服务器今晚维护", .m_ullNoticeID = 77});
    GameServer::ForcePopNotificationNotify notices;
    // An id that isn't in the store is skipped and must not hold up the one after it.
    notices.add_notificationid(76);  // not held
    notices.add_notificationid(77);
    broadcast(GameServer::enumBroadcastEventTypeForcePopNotification, notices);
    EXPECT_TRUE(shows("服务器今晚维护"));
    tap("确定");
    pass(0.5f);

    GameServer::ForcePopActivityNotify activities;
    for (const auto* picture :
         {"none", "img_MyProfile_Present", "img_MyProfile_gift", "img_MainMenu_ActivityNew"}) {
        // The ids run from 78 to 81, in step with the entries added so far. The first names a
        // picture that doesn't exist and must not block the others.
        const int id = 78 + activities.activityid_size();
        store().addActivityMsg({.m_strTitle = "元宵灯会",
                                .m_strPicUrl = "art/" + std::string(picture) + ".png",
                                .m_nActivityID = id});
        activities.add_activityid(id);
    }
    broadcast(GameServer::enumBroadcastEventTypeForcePopActivity, activities);
    const engine::Point corner{20, 20}, middle{320, 568};
    // A tap beside the picture closes this activity only, and the next comes up. A tap on the
    // picture opens the page with all activities, and the one still waiting is dropped.
    tap(corner);
    pass(0.1f);
    EXPECT_TRUE(findNode<CActivityImage>()) << "the next one";
    tap(middle);  // its picture leads to all activities
    EXPECT_TRUE(sees("元宵灯会", 3));
    EXPECT_FALSE(findNode<CActivityImage>()) << "they are all there";
}

TEST_F(Lobby, HelpIsAPageOnTheWeb) {
    startOnline();
    ASSERT_TRUE(until(isOfferWallOn));
    tap(engine::Point{572, 1093});
    // Looks for a single call to the host that has both the command and an address with the
    // player's id and language.
    EXPECT_THAT(host().asked,
                Contains(AllOf(Contains("openurlbybrowserview"),
                               Contains(ContainsRegex("/pkhelp\\?.*&userid=1001&.*&l=zhcn&")))));
}

TEST_F(Lobby, WaitsForADownloadAndGoesOnWhenItFails) {
    start();
    hooks().hostResult("downloadstart", "", "");
    hooks().hostResult("downloadupdate", "50", "");
    pass(0.2f);
    show("download");
    // While the download runs, neither the tap nor the back press may get through to the lobby.
    tap("单机斗地主");
    pressBack();
    EXPECT_FALSE(store().m_bOfflineMode || shows("确定要退出游戏吗？"));

    // A failed download has to free the lobby again, or the player would be stuck behind it.
    engine::post(NOTIFICATION_DOWNLOADRELOAD);
    EXPECT_TRUE(shows("下载出错了"));
    tap("单机斗地主");
    EXPECT_TRUE(store().m_bOfflineMode);
}

TEST_F(Lobby, IsFreeAgainWhenADownloadLeadsAway) {
    start();
    tap("K 2 A 斗地主");
    hooks().hostResult("downloadstart", "", "");
    // No end or failure of the download is reported here, so this event alone must take its cover
    // away.
    hooks().hostResult("startmyapp", "", "");
    pass(0.2f);
    tap("单机斗地主");
    EXPECT_TRUE(store().m_bOfflineMode);
}

TEST_F(Lobby, AsksBeforeItDownloadsOverTheMobileNetwork) {
    start();
    pressBack();
    ASSERT_TRUE(shows("确定要退出游戏吗？"));
    engine::post(NOTIFICATION_MOBILENETWORKDOWNLOAD);
    ASSERT_TRUE(shows("您正在使用移动网络，\n确定要下载吗？"));
    // The new question takes the place of the old one, so 确定 can't be understood as the wish to
    // quit.
    EXPECT_FALSE(shows("确定要退出游戏吗？"));
    engine::post(NOTIFICATION_LOVEGAME_RESPONS_CLOSE);
    EXPECT_FALSE(engine::Director::shared().isQuitting()) << "the phone waits for the answer";
    // The same button text now answers the download: the host is told once to go on, and the
    // program keeps running.
    tap("确定");
    EXPECT_EQ(host().actions().at("downloadcontinue"), 1);
    EXPECT_FALSE(engine::Director::shared().isQuitting());
}
