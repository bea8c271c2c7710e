/*
 * Opens the pages about a stranger, a friend, the player himself and somebody at a table, and
 * checks which buttons each of them leaves enabled. The fixture logs in first; the answer to the
 * props query is then set before a page asks for it. Later tests cover the older page, which is
 * fed a user record directly, the edits and the upload on the player's own page, and the tabs that
 * hold it. What a button does is read from the requests the server received, from a notification
 * or from the page that opens.
 */
#include "AccountTest.h"
#include "FriendsManager.h"
#include "Hooks.h"
#include "MyInformationLayer.h"
#include "NotificationNames.h"
#include "UserProfileLayer.h"

namespace {

class Profiles : public AccountTest {
protected:
    void SetUp() override {
        startOnline();
        pass(0.5f);
    }
    // Replaces the answer to the props query: ids run from 1 to count and prices are 1000 times
    // the id, so three props cost 1000, 2000 and 3000. Zero gives a successful but empty list. The
    // count is captured by value because the handler runs after this call has returned.
    void giveProps(int count) {
        server.on<GameServer::QueryUserPropertyReq>(command::PROPERTIES, [=, this](const auto& request) {
            GameServer::QueryUserPropertyRsp answer;
            answer.set_returncode(0);
            answer.set_userid(request.userid());
            // The answer repeats the session of the request, which ties it to the query it belongs
            // to.
            answer.set_sessionid(request.sessionid());
            answer.set_end(true);
            for (int id = 1; id <= count; ++id) {
                auto& prop = *answer.add_properties();
                prop.set_id(id);
                prop.set_name("Present");
                prop.set_picurl("");
                prop.set_type(1);
                prop.set_price(1000 * id);
            }
            server.tell(command::answerTo(command::PROPERTIES), answer);
        });
    }
    // Returns when the loading text has gone, so that captions and buttons can be judged.
    void showUser(std::uint64_t user) {
        lobby().actions().onShowUserProfile(user);
        EXPECT_TRUE(until([&] { return !shows("加载中"); }, 2));
    }
    // The caption must be on the screen and lie directly inside a menu item, whose state is what
    // counts.
    bool canPress(std::string_view caption) {
        return dynamic_cast<engine::MenuItem*>(find(caption)->parent())->isEnabled();
    }
};

}  // namespace

TEST_F(Profiles, AStrangerCanBeAskedForFriendship) {
    giveProps(3);
    Account& stranger = server.addAccount("竹林听雨", "secret");
    showUser(stranger.id);
    show("account-user-profile");
    EXPECT_THAT(captions(), testing::IsSupersetOf({"竹林听雨", "$50000", "58%", "$1000"}));
    // Chips are for friends, and the kick button belongs to a table.
    EXPECT_FALSE(canPress("送金豆") || shows("踢人"));
    tap("加好友");
    pass(0.5f);
    EXPECT_EQ(requests(command::ADD_FRIEND), 1);
    // A touch beside the page closes it.
    tap(engine::Point{320, 50});
    EXPECT_FALSE(shows("玩家资料"));
}

TEST_F(Profiles, AFriendCanBeGivenChipsAndOneselfNothing) {
    giveProps(0);
    // Makes the friendship in the local list without a request; the page has to judge by that
    // list.
    friends().add_friend(server.account(2001)->basicInfo());
    showUser(2001);
    EXPECT_TRUE(shows("没有找到"));
    EXPECT_FALSE(canPress("加好友"));
    tap("送金豆");
    EXPECT_EQ(allShown<SendChipsLayer>().size(), 1);

    showUser(server.player().id);
    EXPECT_TRUE(shows("编号：1001"));
    EXPECT_FALSE(canPress("加好友") || canPress("送金豆"));
}

TEST_F(Profiles, OpensOverTheFriendsScreenAndLeadsToTheProps) {
    giveProps(0);
    lobby().social().onShowFriends();
    pass(0.5f);
    // Calls the delegate as the friends screen would, so the profile opens on top of that screen.
    allShown<FriendsLayer>().at(0)->delegate->onShowUserProfile(2001);
    // The page must be there before its first instance is taken below.
    ASSERT_TRUE(sees("编号：2001"));
    pass(0.5f);
    allShown<UserProfileLayer>().at(0)->onSendStuff();
    pass(0.5f);
    show("account-user-profile-props");
    EXPECT_EQ(allShown<SendStuffLayer>().size(), 1);
}

TEST_F(Profiles, AtATableGivesNothingButCanAskForAKick) {
    giveProps(1);
    lobby().actions().onClickQuickStart();
    ASSERT_TRUE(sees("南宫"));
    // As a friend he could be given chips in the lobby, so the disabled buttons below are due to
    // the table.
    friends().add_friend(server.account(2002)->basicInfo());
    auto* page = UserProfileLayer::create();
    RootScene::sharedRootScene().addChild(page);
    page->set_uid(2002);
    page->ShowKickOut();
    pass(0.5f);
    show("account-user-profile-table");
    EXPECT_FALSE(canPress("送礼物") || canPress("送金豆"));

    std::uint64_t kicked = 0;
    // The page hands the kick on as a notification that carries the user's record, and the id is
    // read from there.
    engine::observe(&RootScene::sharedRootScene(), NOTIFICATION_KICKUSEROUT_REQUEST,
                    [&](const auto& payload) { kicked = payload.template as<SuserFullInfo>()->m_uUserID; });
    tap("踢人");
    EXPECT_EQ(kicked, 2002);
}

TEST_F(Profiles, TheOlderPageShowsSevenBadgesAndLeavesDrawsOutOfTheRate) {
    SuserFullInfo user;
    user.m_uUserID = 77;
    user.m_strNickName = "老张爱斗牌";
    user.m_strUserEmail = "zhang@example.com";
    user.m_nAvatarIndex = 4;
    user.m_nExperience = 2'000'000;
    // 3 wins and 1 loss give 75 percent. The 4 draws count among the 8 games but not in the rate,
    // which would otherwise be 37.
    user.m_nWinCount = 3;
    user.m_nLostCount = 1;
    user.m_nDrawCount = 4;
    user.m_llScore = 128'600;
    user.m_nCoupon = 25;
    user.m_nSpeakerCount = 5;
    user.m_nVipLevel = 2;
    user.m_llVipLeftSeconds = 2 * 86400;
    // Ten flags with 11 to 20 days left. The VIP badge with its 2 days takes one of the seven
    // places, so the flags from 11 to 16 fit and the one with 17 does not.
    for (int days = 11; days <= 20; ++days) {
        user.m_vecFlagInfo.push_back({1, 1, "/art/img_MyProfile_Present.png", "", days, 0});
    }
    open(MyProfileLayer::create())->setInitUserInfo(user);
    pass(1);
    show("account-older-profile");
    EXPECT_THAT(captions(), testing::IsSupersetOf({"75%", "8", "25", "2天", "16天"}));
    // User 77 is not the player, so his portrait can't be changed here.
    EXPECT_FALSE(shows("17天") || shows("更换头像"));
    EXPECT_EQ(allShown<engine::ProgressBar>().back()->percentage(), 100);
    const auto isFetched = [](RemotePicture* picture) { return picture->picture().starts_with("/"); };
    // The six flags have the same address, and still each badge must get its picture.
    EXPECT_EQ(std::ranges::count_if(allShown<RemotePicture>(), isFetched), 6)
        << "though they share one address";
}

TEST_F(Profiles, TheOwnPageEditsNicknamePortraitAndPhone) {
    engine::Settings::shared().setString(UD_KEY_STR_ACCOUNT, "ming@example.com");
    auto* page = open(MyProfileLayer::create());
    page->setInitUserInfo(store().m_MyUserInfo);
    fill(0, "明明");
    tap("更换头像");
    // The chosen portrait comes as a file name in a notification, and the page must show it at
    // once.
    engine::post(NOTIFICATION_AVATAR_SELECT_SUCESS, std::string("img_MyProfile_gift.png"));
    EXPECT_EQ(allShown<RemotePicture>(*allShown<ControlAvatar>(*page).at(0)).at(0)->picture(),
              "img_MyProfile_gift.png");

    page->onClickBindPhoneNo();
    show("account-phone");
    // The hyphens and the last two nines are dropped, which leaves the twelve digits expected
    // below. Box 0 is still the nickname on the page beneath.
    fill(1, "138-0013-8000999");
    tap(engine::Point{320, 50});
    tap("确定");
    pass(0.5f);
    EXPECT_EQ(server.player().nickname + " " + server.player().phoneNumber, "明明 138001380009");

    tap("退出登录");
    tap("确定");
    EXPECT_FALSE(shows("更换头像"));
}

TEST_F(Profiles, APickedPortraitIsUploadedAndTheGameServerHearsOfIt) {
    constexpr auto upload = "/ports/facenew/upload";
    server.web.on(upload, R"({"result": 1})");
    const std::string picture = folder() / "mine.png";
    // The picked file is a copy in the test's own folder.
    std::filesystem::copy_file(resources() / "doudizhuJV/x3/img_MyProfile_gift.png", picture);
    auto* page = open(MyProfileLayer::create());
    page->setInitUserInfo(store().m_MyUserInfo);
    tap("更换头像");
    // Plays the part of the host's picture chooser, which reports the path of the chosen file.
    hooks().hostResult("createavatarret", picture, "");
    // The game server is told after the upload, so once its request is there, the upload must be
    // among the web requests too.
    ASSERT_TRUE(until([&] { return requests(command::MODIFY_USER) > 0; }));
    EXPECT_EQ(server.web.requests(upload).at(0)["a"], "1001");
    const auto edits = server.last<GameServer::GameServerModifyUserInfoRequest>(command::MODIFY_USER);
    EXPECT_EQ(edits.kv(0).fieldname(), GameServer::enumUserInfoFieldNameAvatar);
    // The page shows the picked file itself and needs no download for it.
    EXPECT_EQ(allShown<RemotePicture>(*allShown<ControlAvatar>(*page).at(0)).at(0)->picture(), picture);
}

TEST_F(Profiles, TheTabsStayAliveAndCloseWithTheirPage) {
    open(MyInformationLayer::create());
    // The second round finds out whether a tab outlives being left.
    for (int round = 0; round < 2; ++round) {
        tap("道具");
        pass(0.3f);
        show("account-tabs-tools");
        EXPECT_FALSE(shows("更换头像"));
        tap("我的资料");
        pass(0.3f);
        show("account-tabs-profile");
        EXPECT_TRUE(shows("更换头像"));
    }
    tap(engine::Point{320, 50});
    EXPECT_FALSE(shows("我的资料"));
}

TEST_F(Profiles, ALogoutFromTheTabsAsksForAnAccount) {
    // With an account name in the settings, the logout must lead to the account dialog and not to
    // another login by itself.
    engine::Settings::shared().setString(UD_KEY_STR_ACCOUNT, "ming@example.com");
    open(MyInformationLayer::create());
    tap("退出登录");
    tap("确定");
    EXPECT_TRUE(sees("账号登录"));
    EXPECT_FALSE(store().m_bLoggedIn);
}
