// What holds the screens together, through the real program.

#include "AudioManager.h"
#include "Commands.h"
#include "DouDiZhuGameEndSummaryLayer.h"
#include "Game.h"
#include "HttpServer.h"
#include "NetworkClient.h"
#include "NetworkMsgData.h"
#include "Nodes.h"
#include "NotificationNames.h"
#include "OwnHand.h"
#include "RootScene.h"
#include "ServerAnswers.h"
#include "Tour.h"
#include "VersionSwitchManager.h"
#include "changeAccount.h"

using engine::Director;
using Orientation = engine::Director::Orientation;

namespace {

class Shell : public GameTest {
protected:
    // A failed ASSERT leaves only this helper, and the test that called it goes on.
    void sitDownAlone() {
        tap("单机斗地主");
        pass(0.5f);
        tap("开始");
        // The others may bid first, so his first question can be either for a bid or for a card.
        ASSERT_TRUE(until([&] { return player.isAskedForBid() || player.isAskedToPlay(); }));
    }
    void sitDownOnline() {
        // Set before the start, so that the login leads straight to a seat.
        store().setEGTtype(EGTEnterGameType::quickStart);
        startOnline();
        ASSERT_TRUE(until([&] { return store().m_MyUserInfo.m_nSeatID >= 0; }));
        pass(0.5f);
    }
    static Orientation window() { return Director::shared().orientation(); }
    static engine::Node* screen() { return RootScene::sharedRootScene().currentLayer(); }
    // No time passes here unless meanwhile lets it.
    static void lookAway(const std::function<void()>& meanwhile = [] {}) {
        Director::shared().enterBackground();
        meanwhile();
        Director::shared().enterForeground();
    }
};

}  // namespace

TEST_F(Shell, TheWindowTurnsWithTheScreen) {
    start();
    EXPECT_EQ(window(), Orientation::Portrait);
    sitDownAlone();
    EXPECT_EQ(window(), Orientation::Landscape);
    pressBack();
    tap("确定");
    EXPECT_EQ(window(), Orientation::Portrait);
    EXPECT_TRUE(shows("单机斗地主"));
}

TEST_F(Shell, AScreenThatCannotBeShownLeavesThePlayerWhereHeIs) {
    start();
    const auto* lobby = screen();
    // Neither the screen nor the window may change: a window turned before the failure was noticed
    // would lie wrong for the lobby that stays.
    store().m_nGameType = 65;  // of another program
    engine::post(NOTIFICATION_GOTO_HALL);
    EXPECT_EQ(screen(), lobby);
    EXPECT_EQ(window(), Orientation::Portrait);
}

TEST_F(Shell, MusicAndVoicesComeBackAfterTheTableDoes) {
    using engine::audio::isMusicPlaying;
    start();
    sitDownAlone();
    ASSERT_TRUE(isMusicPlaying());
    lookAway([] { EXPECT_FALSE(isMusicPlaying()); });
    // Three seconds pass in all, but only 1.5 since the second return. The music is still silent,
    // so the wait starts again with every return.
    pass(1.5f);
    lookAway();  // begins to count anew
    pass(1.5f);
    EXPECT_FALSE(isMusicPlaying());
    // From here until the music plays the history must stay empty, although the hand goes on
    // meanwhile.
    engine::audio::clearHistory();
    player.playHand(0, [] { return isMusicPlaying(); });
    EXPECT_TRUE(engine::audio::history().empty()) << "no voice before the music";
    EXPECT_TRUE(AudioManager::sharedAudioManager().m_bVoiceResumed);

    engine::post(NOTIFICATION_GOTO_MAINMENU);
    // Started by hand, so that there is music which the return could wrongly bring back.
    AudioManager::sharedAudioManager().playBackgroundMusic("doudizhuvoice/doudizhubgmusic.mp3");
    lookAway();
    pass(3);
    EXPECT_FALSE(isMusicPlaying()) << "the lobby stays silent";
}

TEST_F(Shell, ReturnsToARunningHandWhenThePlayerComesBack) {
    sitDownOnline();
    player.playHand(3, [&] { return player.isAskedToPlay(); });
    lookAway([&] { server.hangUp(); });
    // First the loss has to be noticed. Without this wait the next one could be satisfied by the
    // old login and the old table.
    ASSERT_TRUE(until([&] { return !store().m_bLoggedIn; }));
    EXPECT_TRUE(until([&] { return store().m_bLoggedIn && player.isAskedToPlay(); }));
    EXPECT_EQ(window(), Orientation::Landscape);
    pass(1);
    show("returned");
}

TEST_F(Shell, WhoLogsOutAsHisHandCallsHimBackGetsNoDeadTable) {
    sitDownOnline();
    player.playHand(3, [&] { return player.isAskedToPlay(); });
    // Holding back this one answer stops the return halfway, with the request sent and nothing
    // heard. Then the delay is lifted and a single server step sends the answer off.
    server.delay(command::RETURN_TO_GAME, GamePeer::never);
    server.hangUp();
    ASSERT_TRUE(until([&] { return requests(command::RETURN_TO_GAME) == 1; }));
    server.delay(command::RETURN_TO_GAME, 0);
    server.step();
    NetworkClient::sharedNetworkClient().update(0);  // the answer is read, but not yet told
    // Comes exactly between reading the answer and acting on it. What was read for the old login
    // must not open a table over the login form.
    changeAccount();
    EXPECT_TRUE(sees("注册账号", 5));
    EXPECT_EQ(window(), Orientation::Portrait);
}

TEST_F(Shell, ATableKeepsItsWidthBelowTheShop) {
    sitDownOnline();
    // The distance from the first card to the last; the caller takes its absolute value, so the
    // direction in which they lie doesn't matter.
    const auto handWidth = [] {
        const auto cards = allShown<CMyCard>(*findNode<OwnHand>());
        return cards.back()->position().x - cards.front()->position().x;
    };
    RootScene::sharedRootScene().showMallLayerJV(MALL_TAB_TOOLS);
    // Long enough for the hand to be dealt while the upright shop covers the table. More than 800
    // between the outer cards shows that they were laid out for the wide window all the same.
    pass(10);
    pressBack();
    EXPECT_GT(std::abs(handWidth()), 800) << "as it was dealt meanwhile";

    RootScene::sharedRootScene().showMallLayerJV(MALL_TAB_TOOLS);
    // The whole hand is played out behind the shop, hence the long limit. The result must fill the
    // window as it lies after the shop has closed.
    ASSERT_TRUE(until([] { return findNode<DouDiZhuGameEndSummaryLayer>() != nullptr; }, 900));
    pressBack();
    show("result-after-the-shop");
    EXPECT_EQ(findNode<DouDiZhuGameEndSummaryLayer>()->contentSize(), Director::shared().windowSize());
}

TEST_F(Shell, TellsWhoKickedThePlayerOutAndLeadsToTheShop) {
    sitDownOnline();
    tour::getKicked(*this);
    ASSERT_TRUE(sees("南宫 将您请出了牌桌"));
    show("kicked-out");

    tap("成为 VIP");
    EXPECT_TRUE(shows("道具"));
    EXPECT_EQ(window(), Orientation::Portrait);
    // The table comes up below the shop, so the window turns only when back uncovers it.
    engine::post(NOTIFICATION_GOTO_GAMEPLAY_DOUDIZHU);
    EXPECT_EQ(window(), Orientation::Portrait) << "the shop stays in front of a wide screen that follows";
    pressBack();
    EXPECT_EQ(window(), Orientation::Landscape);

    tour::getKicked(*this);
    ASSERT_TRUE(sees("南宫 将您请出了牌桌"));
    // The message was made over a wide table and must move into view when the lobby turns the
    // window.
    engine::post(NOTIFICATION_GOTO_MAINMENU);
    pass(0.1f);
    EXPECT_TRUE(shows("南宫 将您请出了牌桌")) << "in the middle of the upright window";
    show("kicked-out-lobby");
    pressBack();
    EXPECT_TRUE(shows("确定要退出游戏吗？") && !shows("请出了牌桌")) << "it hides no question";
    tap(engine::Point{565, 713});  // the question's close mark
    RootScene::sharedRootScene().showMallLayerJV(MALL_TAB_CHIPS);
    RootScene::sharedRootScene().showMallLayerJV(MALL_TAB_TOOLS);
    // A single press must suffice; were the shops stacked, the first would still show its tabs.
    pressBack();
    EXPECT_FALSE(shows("道具")) << "the second has replaced the first";
    EXPECT_EQ(window(), Orientation::Portrait);
}

TEST_F(Shell, LooksForChipsThatWerePaidFor) {
    startOnline();
    server.tell(command::KICKED_BY_OTHER_LOGIN, envelope(command::LOGIN));  // the body says nothing
    pass(0.3f);
    lookAway([&] { server.hangUp(); });
    ASSERT_TRUE(until([] { return !store().m_bLoggedIn; }));
    ASSERT_TRUE(until([] { return store().m_bLoggedIn; })) << "back on this phone";
    pass(1);
    // The count so far is kept in the lambda, so asked() starts from zero here whatever the login
    // has already requested.
    const auto asked = [&, before = requests(command::QUERY_USER)] {
        return requests(command::QUERY_USER) - before;
    };
    const auto passes = [this](int seconds) {
        for (int i = 0; i < seconds; ++i) pass(1);
    };
    engine::post(NOTIFICATION_ORDER_QUERY, std::string("order 1"));
    passes(35);
    // Three queries within 35 seconds of the first order; in the 120 seconds after the second come
    // nine more, twelve in all.
    EXPECT_EQ(asked(), 3);
    engine::post(NOTIFICATION_ORDER_QUERY, std::string("order 2"));
    passes(120);
    EXPECT_EQ(asked(), 3 + 9);
}

TEST_F(Shell, AsksTheWebServiceWhatThereIs) {
    HttpServer web;
    web.on("/downconfigversionx", {.body = "1000007"});
    web.on("/api/check1", {.body = "1"});
    // Set before the start, so that the program's first questions already go to this server. The
    // answers come over a real connection, hence the waiting below.
    engine::Settings::shared().setString(SERVICE_WEB, web.url(""));
    start();
    EXPECT_TRUE(until([] { return store().m_strGameVenueVersion == "1000007"; }));
    EXPECT_TRUE(until([] { return VersionSwitchManager::sharedVersionSwitchManager().isAdWallEnabled(); }));
}
