// The legacy part of the lobby.

#include <arpa/inet.h>
#include <sys/socket.h>
#include <unistd.h>

#include <future>

#include "CGameListManager.h"
#include "CMainMenuJV.h"
#include "FeedbackLayer.h"
#include "Game.h"
#include "GameTiles.h"
#include "OurGamesLayer.h"
#include "Questions.h"
#include "RootScene.h"
#include "ServerAnswers.h"
#include "TipLayer.h"
#include "XiaoMiHintInfomation.h"
#include "engine/Sprite.h"
#include "uiutil.h"

using namespace engine;
using testing::HasSubstr;

namespace {

// Gives the tests below one way to put a popup over whatever scene is running. Some open it after
// startOnline, because the popup asks the web or sends the player's data, and others after a plain
// start.
class LegacyLobby : public GameTest {
protected:
    // The scene keeps the popup alive and the returned pointer does not. A test that has to know
    // when the popup has gone holds it in a Weak, as the feedback test does.
    template <class Popup>
    Popup* open() {
        auto* popup = Popup::create();
        Director::shared().scene()->addChild(popup);
        return popup;
    }
};

// A mail server without TLS that takes one call and tells all that was said in it.
class MailSink {
public:
    // Leaves the port at zero, so that the system picks a free one, and reads it back for the
    // address. That address goes into SERVICE_MAIL, so the sink made last is the one the form
    // writes to.
    explicit MailSink(const std::string& host) {
        sockaddr_in place{.sin_family = AF_INET, .sin_addr = {inet_addr(host.c_str())}};
        socklen_t size = sizeof place;
        auto* any = reinterpret_cast<sockaddr*>(&place);
        EXPECT_EQ(bind(listener_, any, size) | listen(listener_, 1) | getsockname(listener_, any, &size), 0);
        Settings::shared().setString(SERVICE_MAIL,
                                     "smtp://" + host + ":" + std::to_string(ntohs(place.sin_port)));
        // From here another thread waits for the call, while the test goes on tapping in this one.
        heard_ = std::async(std::launch::async, [this] { return talk(accept(listener_, nullptr, nullptr)); });
    }
    // The future comes from std::async, so its destructor waits for the thread. The shutdown wakes
    // an accept that nobody has called. It then returns -1, the first recv in talk fails and the
    // thread ends.
    ~MailSink() {
        shutdown(listener_, SHUT_RDWR);
        close(listener_);
    }
    // Waits until the client has hung up, and can be called once only, because get empties the
    // future.
    std::string heard() { return heard_.get(); }

private:
    // Plays the server's side of SMTP, one answer for a complete line, and returns every byte the
    // client sent. It speaks first, since an SMTP client waits for the greeting.
    static std::string talk(int line) {
        const auto say = [line](std::string_view text) {
            send(line, text.data(), text.size(), MSG_NOSIGNAL);
        };
        std::string all, last;
        bool isInMail = false;
        say("220 sink\r\n");
        // Reading ends when the client closes the line (0) or on an error (-1).
        for (char letter = 0; recv(line, &letter, 1, 0) == 1;) {
            all += letter;
            if ((last += letter).back() != '\n') continue;
            // The lone dot ends the mail. The flag falls before the answers below are chosen, so
            // the dot itself gets its "250 ok" while the lines of the mail get none.
            if (isInMail && last == ".\r\n") isInMail = false;
            // The flag is raised at once, so DATA gets its 354 and not a "250 ok" on top of it.
            if (last == "DATA\r\n") say("354 go on\r\n"), isInMail = true;
            // The hyphen in "250-sink" says that another line follows, and that one offers AUTH
            // PLAIN. The credentials have no mark of their own and are known by their place: all
            // that was heard so far ends with "AUTH PLAIN" and then this line.
            if (last.starts_with("EHLO"))
                say("250-sink\r\n250 AUTH PLAIN\r\n");
            else if (last == "AUTH PLAIN\r\n")
                say("334 \r\n");
            else if (all.ends_with("AUTH PLAIN\r\n" + last))
                say("235 welcome\r\n");
            else if (!isInMail)
                say("250 ok\r\n");
            last.clear();
        }
        close(line);
        return all;
    }

    int listener_ = socket(AF_INET, SOCK_STREAM, 0);
    // Declared after the listener and so destroyed before it, when the destructor's body has
    // already ended the wait.
    std::future<std::string> heard_;
};

// Walks one form through three attempts: empty, to a server that must not get the password, and to
// one that may. The form and its text have to survive the first two.
TEST_F(LegacyLobby, FeedbackIsMailedWholeAndKeptWhenItCannotBe) {
    startOnline();
    Settings::shared().setString(UD_KEY_STR_ACCOUNT, "ming@mail.example");
    Settings::shared().setString(SERVICE_MAIL_ADDRESS, "support@game.example");
    Settings::shared().setString(SERVICE_MAIL_PASSWORD, "secret");
    const Weak<Node> form = open<FeedbackLayer>();
    tap("发送");
    EXPECT_TRUE(shows("请先描述"));
    pass(4);
    tap("请描述您遇到的问题");
    // The "%s" must arrive as it was typed, so the text can't be used as a format anywhere on its
    // way.
    type("出牌以后画面不动了 %s");
    type("，等了很久很久也没有人出牌，只好退出!!");
    // find gives the label that draws the text, and the edit box is two levels above it.
    const auto* box = dynamic_cast<EditBox*>(find("只好退出")->parent()->parent());
    // A text too long for the box is shown by its end, with dots for the rest. Three backspaces
    // take 出!! away, one whole character each although 出 has three bytes in UTF-8, and 动了 comes
    // into view at the front.
    EXPECT_EQ(box->text(), "... %s，等了很久很久也没有人出牌，只好退出!!");
    for (int i = 0; i < 3; ++i) Director::shared().typeKey(Director::Key::Backspace);
    EXPECT_EQ(box->text(), "...动了 %s，等了很久很久也没有人出牌，只好退");
    show("lobby-feedback");

    MailSink elsewhere("127.0.0.2");
    tap("发送");
    EXPECT_TRUE(shows("没有发送成功"));
    EXPECT_THAT(elsewhere.heard(), testing::Not(HasSubstr("AUTH"))) << "no password without TLS";

    MailSink here("127.0.0.1");
    tap("发送");
    EXPECT_TRUE(shows("已经发送"));
    // The form closes itself once the mail is out, which empties the weak pointer.
    EXPECT_FALSE(form);
    const std::string said = here.heard();
    // The mail holds the whole text, with the beginning that the box had replaced by dots. The
    // contact is the account from the settings, and the empty line after the subject ends the
    // headers.
    for (const auto* part :
         {"AUTH PLAIN", "RCPT TO:<support@game.example>", "charset=UTF-8\r\n",
          "Subject: Game Client Feedback\r\n\r\n", "\tUser ID: 1001\r\n\tContact: ming@mail.example\r\n",
          "\t出牌以后画面不动了 %s，等了很久很久也没有人出牌，只好退\r\n"}) {
        EXPECT_THAT(said, HasSubstr(part));
    }
}

// The button's height stands for the whole form. It is taken in world coordinates, so it counts
// whichever parent is moved.
TEST_F(LegacyLobby, TheFeedbackFormMakesRoomForAKeyboardOnTheScreen) {
    start();
    open<FeedbackLayer>();
    const auto height = [this] { return find("发送")->worldBox().center().y; };
    const float usual = height();
    // The keyboard goes after 0.3 s, while the form is still moving. The form must come back to
    // exactly where it began, so the way down can't be reckoned from the height it had reached.
    post(Director::keyboardChanged, true);
    pass(0.3f);
    post(Director::keyboardChanged, false);
    pass(0.6f);
    EXPECT_EQ(height(), usual) << "though it was still on its way up";
    post(Director::keyboardChanged, true);
    pass(0.6f);
    EXPECT_FLOAT_EQ(height(), usual + 149);
    show("lobby-feedback-raised");
}

TEST_F(LegacyLobby, OtherGamesAreFetchedOnceAndOpenInTheBrowser) {
    startOnline();
    auto* list = open<OurGamesLayer>();
    // Waits for the end of all requests too, so that the picture below isn't taken while something
    // is still loading.
    ASSERT_TRUE(until([] { return !store().m_vecOurGames.empty() && !httpIsBusy(); }));
    EXPECT_EQ(store().m_vecOurGames.size(), 2u) << "this game is not among them";
    pass(0.3f);
    show("lobby-more-games");
    tap({146, 520});
    EXPECT_THAT(host().asked.back(),
                testing::ElementsAre("openurlbybrowserview", "https://games.example/12"));
    tap({426, 520});
    EXPECT_TRUE(shows("敬请期待"));

    // The older lobby lies across.
    list->close();
    uiutil::set_HA();
    auto* across = open<OurGamesLayer>();
    // The list is still in the store, so the second opening shows no loading text and the count of
    // requests stays at one.
    EXPECT_FALSE(shows("加载中"));
    EXPECT_EQ(server.web.requests("/api/recommand_games").size(), 1u);
    pass(0.5f);
    EXPECT_TRUE(shows("更多好玩的游戏"));
    // Changes the title of a layer that is already open. The new text must replace the old one and
    // not lie beside it.
    across->initTitle();
    EXPECT_TRUE(shows("更多游戏") && !shows("更多好玩的游戏"));
    tap({426, 100});
    EXPECT_TRUE(shows("敬请期待"));
    TipLayer::destoryTip();
    show("lobby-more-games-across");
}

// The first layer is closed before its answer has come, so the second finds an empty store and
// asks as well. The first answer brings one game and the second is empty: the game stays, and no
// tip reports the failure.
TEST_F(LegacyLobby, AFailedRequestKeepsTheGamesThatAnEarlierOneBrought) {
    startOnline();
    int calls = 0;
    server.web.on("/api/recommand_games", [&](const WebRequest&) -> WebAnswer {
        return ++calls == 1 ? R"({"result": true, "data": [{"gameid": "12"}]})" : "";
    });
    open<OurGamesLayer>()->close();
    open<OurGamesLayer>();
    pass(1);
    EXPECT_EQ(calls, 2);
    EXPECT_EQ(store().m_vecOurGames.size(), 1u);
    EXPECT_EQ(TipLayer::current(), nullptr);
}

// The first two answers are a refusal and something that isn't JSON, and both are told as a
// failure. The third succeeds but has a number where the list should be, which counts as having no
// games. None of them fills the store, so the next opening asks again.
TEST_F(LegacyLobby, AnUnusableListOfGamesIsToldAndAskedForAgain) {
    startOnline();
    const std::pair<const char*, const char*> cases[] = {{R"({"result": false})", "获取游戏列表失败"},
                                                         {"[<html>", "获取游戏列表失败"},
                                                         {R"({"result": true, "data": 7})", "敬请期待"}};
    for (const auto& [answer, told] : cases) {
        server.web.on("/api/recommand_games", answer);
        auto* list = open<OurGamesLayer>();
        EXPECT_TRUE(sees(told, 2)) << answer;
        list->close();
    }
}

TEST_F(LegacyLobby, TheServiceHintKeepsTouchesFromTheLobby) {
    start();
    open<XiaoMiHintInfomation>();
    show("lobby-service-hint");
    // This touch hits the hint's text and no button. If it went through, the lobby below could
    // react and its offline button might be gone at the end.
    tap("支付没有完成");
    tap("确定");
    EXPECT_FALSE(shows("支付没有完成"));
    EXPECT_TRUE(shows("单机斗地主"));
}

TEST_F(LegacyLobby, TheHotGamesRestFromASecondAfterATap) {
    startOnline();
    pass(0.5f);
    // The layer with the games is a child of the main menu and is told directly to make the hot
    // games.
    for (const auto& part : RootScene::sharedRootScene().currentAs<CMainMenuJV>()->children()) {
        if (auto* venues = dynamic_cast<GameVenueLayerJV*>(part.get())) venues->onCreateHotGame();
    }
    show("lobby-hot-games");
    // Without an answer the player stays in the lobby and can tap the same game again.
    server.delay(command::ENTER_GAME, GamePeer::never);
    // Leaving aside what a tap itself takes, the taps come at 0, 0.5, 2.0 and 4.2 s. The second is
    // within a second of the first and still counts. The third comes 1.5 s after the second and is
    // ignored, and the fourth counts again.
    for (const auto& [asked, pause] : {std::pair{1, 0.5f}, {2, 1.5f}, {2, 2.2f}, {3, 0.5f}}) {
        tap("经典场");
        pass(pause);
        EXPECT_EQ(requests(command::ENTER_GAME), asked);
        questions().giveUpPlaces();  // else the same isn't asked again
    }
}

TEST_F(LegacyLobby, EveryTileOfAGameHasItsPictures) {
    start();
    const struct {
        SGameListItemInfo entry;
        const char* icon;
        int pictures;
    } tiles[] = {
        {{.m_nGameType = 97, .m_bOnline = true}, "Normal", 3},
        {{.m_nGameType = 97}, "Offline", 3},
        {{.m_nGameType = 98, .m_nGameTypeStatus = 1}, "Joy", 4},
        {{.m_nGameType = 99, .m_nGameTypeStatus = 2}, "Tournament", 4},
        {{.m_nGameType = 97, .m_bMoreGames = true}, "MoreGame", 3},
        {{.m_nGameType = 7, .m_nGameTypeStatus = 1}, "", 1},  // an unknown game has only its lock
    };
    // The number is how many of the named pictures really exist. A status other than zero adds
    // one: type 97 has three, types 98 and 99 with a status have four.
    for (const auto& [entry, icon, pictures] : tiles) {
        SGameListItemUIInfo look;
        getGameListItemInfo(entry, look);
        EXPECT_THAT(look.m_strImages[look.Icon], testing::HasSubstr(icon));
        EXPECT_EQ(std::ranges::count_if(look.m_strImages, engine::pictureExists), pictures) << icon;
    }
}

TEST(GameList, IsOrderedByKindAndHoldsEachTileOnce) {
    // One game in the login response makes the list behave as after a login. Clearing the response
    // further down brings back the state before it.
    store().answers->m_LoginResponse.add_gameinfo();
    const SGameListItemInfo quick{.m_bQuickStart = true}, more{.m_nGameType = 5, .m_bMoreGames = true};
    const SGameListItemInfo classic{.m_nGameType = 97, .m_bOnline = true}, offline{.m_nGameType = 97};
    const SGameListItemInfo locked{.m_nGameType = 98, .m_nGameTypeStatus = 1, .m_bOnline = true};
    const SGameListItemInfo unknown{.m_nGameType = 7, .m_bOnline = true, .m_nOrderOffset = -1};
    CGameListManager list;
    // Eight tiles go in out of order and six keys come out in rising order. The repeated classic
    // adds none, and one more tile gets no place.
    for (const auto& tile : {unknown, locked, more, offline, classic, quick, classic, {.m_nGameType = 65}})
        list.addGameInfo(tile);
    std::vector<std::int64_t> keys;
    // Past the last tile getGameInfo returns null, which ends the loop.
    for (int index = 0; const auto* tile = list.getGameInfo(index); ++index)
        keys.push_back(tile->m_nOrderKey);
    EXPECT_THAT(keys, testing::ElementsAre(256, 512, 8704, 13568, 16912, 65534));

    store().answers->m_LoginResponse.Clear();
    // The tile isn't marked as online and goes to the front, before the six that are already held.
    list.addGameInfo({.m_nGameType = 101});
    EXPECT_EQ(list.getGameInfo(0)->m_nGameType, 101) << "before the login the offline games come first";
}

}  // namespace
