/*
 * Runs the older lobby, CMainMenuDUV, against the test server and checks its buttons, venues,
 * login, news and board. SetUp prepares the server's list of venues, and enter() then shows the
 * lobby and waits until the login and the web requests are through. Tests that need another state
 * change the store or the server's answers first, because the lobby reads them when it opens. What
 * would leave the program, such as a web page, is read from the calls that the host has noted.
 */
#include "CInformLayer.h"
#include "CLanguageManager.h"
#include "CMainMenuDUV.h"
#include "CMsgManager.h"
#include "Format.h"
#include "GameTiles.h"
#include "GameType.h"
#include "LobbyLegacy.h"
#include "LobbyNews.h"
#include "NetworkMsgData.h"
#include "NotificationNames.h"
#include "OldStage.h"

using namespace engine;
using testing::HasSubstr;

namespace {

// Nine venues, of which the first has five places.
std::string venueList() {
    const auto place = [](int type, int status, const char* name) {
        return format(R"({"gametype": %d, "gameID": 6, "eGameStatus": %d, "strname": "%s"})", type, status,
                      name);
    };
    std::string list =
        format(R"({"name": "doudizhu", "type": 0, "data": [%s, %s, %s, %s, %s]},
                                 {"name": "danji", "type": 3, "data": [%s]})",
               place(97, 1, "doudizhu"), place(98, 1, "huanledoudizhu"), place(101, 0, "laizidoudizhu"),
               place(100, 0, "bisaidoudizhu"), place(99, 0, "../fifth"), place(102, 2, "danjidoudizhu"));
    // With the two venues above these make nine. The list also holds an empty name and names that
    // begin with ../, and the lobby has to open with them all the same.
    for (const auto* name : {"majiang", "puke", "pingshi", "yingsanzhang", "../x", "", "ninth"}) {
        list += format(R"(, {"name": "%s", "type": 1, "data": []})", name);
    }
    return R"({"result": 1, "data": [)" + list + "]}";
}

// The older lobby in place of this edition's, before anybody has logged in.
class OlderLobby : public OldStage {
protected:
    // Doesn't call the SetUp of OldStage, so nobody is logged in and there is no table. add()
    // can't be used in these tests.
    void SetUp() override {
        start();
        useServer();
        server.web.on("/downconfig", venueList());
    }
    void enter() {
        lobby = showScreen<CMainMenuDUV>();
        // The login and the list of venues arrive by separate ways, so both have to be awaited
        // before anything is tapped.
        ASSERT_TRUE(until([] { return store().m_bLoggedIn && !httpIsBusy(); }));
        pass(0.3f);
    }
    std::string lastPage() {
        // Searches from the latest call backwards for one that opened a page. The first item of a
        // call is its key and the last one its last argument. Without such a call the answer is
        // empty.
        const auto last =
            std::ranges::find(host().asked.rbegin(), host().asked.rend(), "openurlbybrowserview",
                              [](const auto& call) { return call.front(); });
        return last == host().asked.rend() ? "" : last->back();
    }

    CMainMenuDUV* lobby = nullptr;
};

TEST_F(OlderLobby, LogsInAndOpensEachOfItsButtons) {
    // The button at {200, 50} needs these settings. Once the key is removed further down, the same
    // tap only brings a message.
    Settings::shared().setString(PARTNER_KEY, "key");
    Settings::shared().setString(SERVICE_PARTNER, "https://partner.example/");
    enter();
    show("legacy-lobby");
    const auto pieces = lobby->children().size();
    for (const std::string entry : {"我的", "商城", "排行", "设置"}) {
        tap(entry);
        pass(1);
        EXPECT_GT(lobby->children().size(), pieces) << entry;
        show("legacy-lobby-" + entry);
        // What was opened last is the last child. It has to go before the next round, as a modal
        // layer would keep the next tap from the lobby.
        dynamic_cast<ModalLayer&>(*lobby->children().back()).close();
    }
    tap("帮助");
    EXPECT_THAT(lastPage(), HasSubstr("/pkhelph?channel=1"));
    tap({200, 50});
    EXPECT_THAT(lastPage(), testing::AllOf(HasSubstr("?userid=1001&"), testing::EndsWith("|PORTRAIT")));
    EXPECT_FALSE(shows("首次兑换"));
    Settings::shared().remove(PARTNER_KEY);
    tap({200, 50});
    EXPECT_TRUE(shows("打不开"));
    pressBack();
    EXPECT_TRUE(shows("取消"));
    EXPECT_FALSE(shows("切换账号"));
    tap("取消");
    // The host answers "0" when there is no network, and the button then brings an error in place
    // of the settings.
    host().answers["getnetworkstate"] = "0";
    tap("设置");
    EXPECT_TRUE(shows(localized("Network error!")));
    tap("公告");
    EXPECT_FALSE(RootScene::sharedRootScene().currentAs<CMainMenuDUV>());
}

TEST_F(OlderLobby, PlaysAnOfflineHandFromItsHotGames) {
    enter();
    tap("单机场");
    pass(0.2f);
    tap("开始");
    player.playHand(3);
    EXPECT_TRUE(player.isOver());
}

TEST_F(OlderLobby, AVenueOffersFourPlacesAndLeadsToTheHall) {
    enter();
    tap({336, 484});
    pass(0.5f);
    show("legacy-lobby-chooser");
    EXPECT_TRUE(shows("比赛场"));
    // The buttons of the lobby fade while the chooser is open.
    EXPECT_LT(find("我的")->opacity(), 255);
    tap("癞子场");
    ASSERT_TRUE(sees("分桌"));
    EXPECT_EQ(store().m_nGameType, GAME_LAIZI);

    lobby = showScreen<CMainMenuDUV>();
    lobbyLegacy::InitMainMenuNoHall(*lobby);
    show("legacy-lobby-hall");
    tap("返回");
    EXPECT_TRUE(until([&] { return requests(command::LEAVE_GAME) > 0; }));
}

TEST_F(OlderLobby, ADownloadCoversOnlyAGameThatWasTouched) {
    enter();
    store().m_Venues.hot = {{.m_nGameID = 6, .m_nGameStatus = 2, .m_strAppUrl = "https://apps.example/m"}};
    // The lobby is shown anew so that its tiles are made from the changed list.
    lobby = showScreen<CMainMenuDUV>();
    // No game has been touched yet, so this start must cover nothing, and the tap below still gets
    // through.
    post(NOTIFICATION_DOWNLOADSTART);
    tap({336, 190});
    EXPECT_THAT(testing::PrintToString(host().asked), HasSubstr("https://apps.example/m"));
    // Now a game has been touched, so the same message covers the lobby and the settings stay shut
    // until the reload.
    post(NOTIFICATION_DOWNLOADSTART);
    tap("设置");
    EXPECT_FALSE(shows("音乐"));
    post(NOTIFICATION_DOWNLOADRELOAD);
    tap("设置");
    EXPECT_TRUE(shows("音乐"));
}

TEST_F(OlderLobby, AListOfVenuesThatFailedIsAskedForAgain) {
    server.web.on("/downconfig", "<html>");
    enter();
    EXPECT_TRUE(shows("单机场")) << "the venues that it had";
    server.web.on("/downconfig", venueList());
    // The first of these logins asks again because the earlier answer was no list. By the second
    // the list is there, and nothing more is fetched.
    for (int login = 0; login < 2; ++login) {
        server.hangUp();
        // Without this wait enter() could find the old login still standing and go on before the
        // new one.
        ASSERT_TRUE(until([] { return !store().m_bLoggedIn; }));
        enter();
    }
    EXPECT_TRUE(shows("麻将"));
    EXPECT_EQ(server.web.requests("/downconfig").size(), 2u);
}

TEST_F(OlderLobby, VenuesOfAnEarlierStartAreFetchedAgain) {
    // The call is made for what it leaves behind, so its answer is dropped. The version then looks
    // known while the list is empty, and the lobby must not trust the version alone.
    store().bNeedUpdateGameVenue();  // their version is all that such a start leaves
    store().m_Venues = {};
    enter();
    EXPECT_TRUE(shows("麻将"));
}

TEST_F(OlderLobby, ARefusedLoginOpensTheOlderFormAndAWishWaitsForIt) {
    server.addAccount("ming", "right");
    store().changeaccountinfo("ming", "wrong");
    lobby = showScreen<CMainMenuDUV>();
    // The wish is made while the login is being refused, and it must still be there when a later
    // login succeeds.
    store().setEGTtype(EGTEnterGameType::moreGames);
    ASSERT_TRUE(sees("密码"));
    pass(4);
    show("legacy-lobby-login");
    store().changeaccountinfo("ming", "right");
    // Breaking the connection forces a new login, which uses the corrected password.
    server.hangUp();
    pass(1);
    enter();
    EXPECT_TRUE(shows("更多好玩的游戏"));
    show("legacy-lobby-more-games");
    pressBack();
    pass(0.3f);
    EXPECT_FALSE(shows("更多好玩的游戏"));
}

TEST_F(OlderLobby, ShowsByItselfWhatIsNew) {
    server.web.on("/api/check1", "0");  // no offer wall
    enter();
    store().addSystemNoticeMsg({.m_nType = IMPORTANT_MESSAGE, .m_nState = 2, .m_strContent = "今晚维护"});
    // Adding the notice above only stores it. These messages tell the lobby to look.
    post(NOTIFICATION_SYSTEMNOTICE_IMPORTENT);
    post(NOTIFICATION_NOTICE_UPDATE);
    inbox().increaseFriendMessageUnreadCount(3);
    EXPECT_TRUE(shows("今晚维护"));
    show("legacy-lobby-news");
    tap("确定");
    // Exactly one sprite may be visible, so a second dot would fail here. The friends' messages
    // show as a number instead.
    EXPECT_EQ(allShown<Sprite>(*findNode<LobbyNews>()).size(), 1u) << "the dot on the notices";
    EXPECT_EQ(allShown<CountBadge>().at(0)->text(), "3");

    store().m_vecXiaolabaHistory = {{.m_nType = 1, .m_strText = "今晚有比赛"}};
    // The line comes up by itself after a while, hence the longer wait.
    EXPECT_TRUE(sees("今晚有比赛", 7));
}

TEST_F(OlderLobby, TheBoardLeadsFromATextBackToItsList) {
    enter();
    for (int number = 1; number <= 3; ++number) {
        // Number 1 is the important one, and the states run from 2 to 4.
        store().addActivityMsg({.m_nType = number == 1 ? IMPORTANT_MESSAGE : 0,
                                .m_nState = 1 + number,
                                .m_strTitle = format("活动%d", number),
                                .m_strSummary = "连续签到七天，领取大礼包",
                                .m_strContent = format("活动%d的全文", number),
                                .m_nActivityID = number});
    }
    lobby->actions().onShowActivity();
    // Heights grow upwards, so a top that lies below the other's bottom means that activity 1
    // stands under activity 3.
    EXPECT_LT(find("活动1")->worldBox().top(), find("活动3")->worldBox().bottom())
        << "important ones come last";
    show("legacy-board");
    tap("活动2");
    EXPECT_TRUE(store().isActivityReaded(2));
    show("legacy-board-text");
    tap("返回");
    EXPECT_FALSE(shows("活动2的全文"));

    GameServer::ForcePopActivityNotify popUp;
    popUp.add_activityid(2);
    // The server asks for activity 2 to pop up, although it has been read already.
    post(NOTIFICATION_ACTIVITY_POPUP, NetworkMsgData(popUp));
    tap("活动3");
    EXPECT_TRUE(shows("活动3的全文")) << "the rows have followed their activities";
    tap("返回");
    pressBack();
    EXPECT_FALSE(shows("活动2"));

    store().m_Notices.add({.m_nState = 2, .m_strTitle = "停机", .m_strContent = "今晚维护"});
    lobby->addChild(CInformLayer::create(INFORM_NOTICES), 200);
    tap("停机");
    EXPECT_TRUE(shows("今晚维护"));
    // Opening the text turns the state from 2 to 1.
    EXPECT_EQ(store().m_Notices.normal.back().m_nState, 1);
}

TEST_F(OlderLobby, WhatNoButtonAsksForWorksToo) {
    enter();
    // The qualified name calls the version of the base class even if the lobby overrides it.
    lobby->CMainMenu::initXiaolaba();
    lobbyLegacy::PlayExchangeAnimation(*lobby, {200, 56});
    lobbyLegacy::ShowRayAction(*lobby, {490, 80});
    lobbyLegacy::onAbout();
    EXPECT_THAT(lastPage(), HasSubstr("/mobile/about?gameid=011"));
    show("legacy-lobby-lights");

    for (const auto* key : {"qdzpaihangban", "qdzgonggao"}) Settings::shared().setBool(key, true);
    lobbyLegacy::onRecieveNewChooseKeyCutMessage(lobby->actions());
    EXPECT_TRUE(until([&] { return !server.web.requests("/api/rank").empty(); }));
    // One call spends one of the two flags: the ranks are fetched, and the notice keeps its flag
    // for a later call.
    EXPECT_FALSE(Settings::shared().getBool("qdzpaihangban"));
    EXPECT_TRUE(Settings::shared().getBool("qdzgonggao"));

    SGameListItemInfo tile;
    // The quick start fills the tile from the type that was played last, so this has to be set
    // first.
    Settings::shared().setInt(UD_KEY_INT_LATEST_GAME_TYPE, GAME_TOURNAMENT_DOUDIZHU);
    setQuickStartGameType(tile);
    lobbyLegacy::gotoPlayLoacGame(tile);
    EXPECT_TRUE(sees("开始"));
}

TEST_F(OlderLobby, EveryTileHasItsPictures) {
    // The number tells how many of the tile's picture names are filled in and lead to a picture
    // that exists. A misspelt name therefore lowers the count and fails the case.
    const std::pair<SGameListItemInfo, int> cases[] = {
        {{.m_nGameType = 97}, 3},
        {{.m_nGameType = 97, .m_bOnline = true}, 3},
        {{.m_nGameType = 101}, 3},
        {{.m_nGameType = 65}, 3},
        {{.m_nGameType = 81}, 3},
        {{99, 1}, 4},
        {{102, 2}, 1},
        {{.m_nGameTypeStatus = 1, .m_bMoreGames = true}, 3},
    };
    for (const auto& [tile, pictures] : cases) {
        SGameListItemUIInfo look;
        getGameListItemInfo(tile, look);
        EXPECT_EQ(
            std::ranges::count_if(look.m_strImages,
                                  [](const auto& name) { return !name.empty() && pictureExists(name); }),
            pictures)
            << tile.m_nGameType;
    }
}

}  // namespace
