/*
 * Checks when a login is sent, with which account, and what follows from its success or failure.
 * Some tests script the server's answer with answerWith, which also keeps the requests for
 * comparison, and others let the test server answer by itself. The usual course is to start, cut
 * the line with hangUp, and press a button that needs the server. That makes the client connect
 * and log in again, and the pressed button's wish is then carried out, kept or dropped. Repeated
 * logins are counted, as a server that refuses or hangs up must not be asked without end.
 */
#include "Commands.h"
#include "FastHash.h"
#include "Game.h"
#include "NetworkClient.h"
#include "NetworkMsgSender.h"
#include "NotificationNames.h"
#include "Secrets.h"
#include "ServerAnswers.h"

namespace {

// The server answers logins with this result, and what they said is kept.
class Login : public GameTest {
protected:
    // Replaces the handler for logins, so a test may call it again for another result. The result
    // and the flag are copied into the handler, while isUpdateOffered is read at each login and
    // can be changed later. The player's data go along only with result 0. It also makes the
    // server known, which has to happen before the client connects.
    void answerWith(int result, bool isHandUnfinished = false) {
        server.on<GameServer::LoginRequest>(command::LOGIN, [=, this](const auto& request) {
            logins.push_back(request);
            GameServer::LoginResponse answer;
            answer.set_result(result);
            answer.set_offline2online(isHandUnfinished);
            if (isUpdateOffered) answer.set_update(2);
            if (result == 0) *answer.mutable_basicuserinfo() = server.player().basicInfo();
            server.tell(command::answerTo(command::LOGIN), answer);
        });
        useServer();
    }
    // In the order of their arrival, over all connections of the test.
    std::vector<GameServer::LoginRequest> logins;
    bool isUpdateOffered = false;
};

}  // namespace

TEST_F(Login, MakesTheSameGuestOfAPhoneEachTime) {
    answerWith(0);
    start();
    ASSERT_TRUE(until([&] { return store().m_bLoggedIn; }));
    server.hangUp();
    ASSERT_TRUE(until([&] { return !store().m_bLoggedIn; }));
    // Nothing is logged in at this point, so opening the shop needs a new login.
    tap("商城");
    ASSERT_TRUE(until([&] { return logins.size() == 2; }));
    EXPECT_EQ(logins[0].logintype(), GameServer::enumLoginTypeRegister);
    // The guest's password is the hash of the account with seed 0, in decimal. It can be worked
    // out again on the same phone, and so the two requests are equal byte for byte.
    EXPECT_EQ(logins[0].password(), std::to_string(fasthash64(logins[0].account(), 0)));
    EXPECT_EQ(logins[0].SerializeAsString(), logins[1].SerializeAsString());

    const auto& settings = engine::Settings::shared();
    EXPECT_EQ(settings.getString(UD_KEY_STR_LOGINTYPE), "guest");
    EXPECT_EQ(settings.getDouble(UD_KEY_STR_UNIID), 1001);
    const auto stored = settings.getString(UD_KEY_STR_PASSWORD);
    // The stored password is locked, and the account is needed to unlock it.
    EXPECT_TRUE(secrets::isLocked(stored));
    EXPECT_EQ(secrets::unlock(stored, logins[0].account()), logins[0].password());
}

TEST_F(Login, IsMadeUpForAfterAnOfflineGame) {
    server.takesConnections = false;
    answerWith(0);
    start();
    tap("单机斗地主");
    ASSERT_TRUE(sees("开始"));
    server.takesConnections = true;
    // The line comes up during the offline game, but no login is sent then. The return to the
    // lobby has to make up for it.
    NetworkClient::sharedNetworkClient().connect();
    ASSERT_TRUE(until([&] { return store().m_bGameServerConnected; }));
    store().endOfflinePlay();
    engine::post(NOTIFICATION_GOTO_MAINMENU);
    EXPECT_TRUE(until([&] { return store().m_bLoggedIn; }));
}

TEST_F(Login, BringsTheBackpackAndTheGamesOnOffer) {
    // Puts the backpack into the login answer and offers games in the newer list only. Two are
    // sent and one is counted afterwards, so not every type is taken over.
    server.atLogin.push_back([this](GameServer::LoginResponse& answer) {
        *answer.mutable_baggageinfo() = server.player().baggageInfo();
        answer.clear_gameinfo();
        for (const int type : {500, 18}) {
            auto* game = answer.add_newgameinfo();
            game->set_gametype(type);
            game->set_gametypestatus(0);
        }
    });
    // The requests that could bring the same numbers stay unanswered, so what is checked can only
    // come from the login.
    server.delay(command::BAGGAGE, GamePeer::never);
    server.delay(command::QUERY_USER, GamePeer::never);
    startOnline();
    const auto& me = store().m_MyUserInfo;
    EXPECT_EQ(me.m_llCofferChips, server.player().safeChips);
    EXPECT_EQ(me.m_nSignCardCount, server.player().signCards);
    EXPECT_EQ(me.m_nSpeakerCount, server.player().speakers);
    EXPECT_EQ(store().GetGameInfoSize(), 1);
}

TEST_F(Login, LeadsBackToAnUnfinishedHandBeforeAWish) {
    answerWith(0, true);
    // The wish stands before the login, which would normally use it up. The unfinished hand goes
    // first, and the wish must still be there afterwards.
    store().setEGTtype(EGTEnterGameType::mall);
    start();
    ASSERT_TRUE(until([] { return store().m_bLoggedIn; }));
    EXPECT_EQ(store().getEGTtype(), EGTEnterGameType::mall) << "it waits for the next login";
}

TEST_F(Login, TakesTheAccountUsedLast) {
    // Keeps the start from logging in before the list of accounts has been filled.
    server.takesConnections = false;
    answerWith(0);
    start();
    // The first entry is the one used last, and the login has to take it. With an account at hand
    // no guest is registered.
    store().m_Accounts.list = {{"xiaoming", "secret"}, {"other", "word"}};
    server.takesConnections = true;
    tap("商城");
    ASSERT_TRUE(until([&] { return store().m_bLoggedIn; }));
    EXPECT_EQ(logins[0].logintype(), GameServer::enumLoginTypeAccount);
    EXPECT_EQ(logins[0].account() + " " + logins[0].password(), "xiaoming secret");
}

TEST_F(Login, TellsWhyItFailed) {
    // A known reason is told after one try. The unknown result 77 is tried three times, but only
    // once if the answer offers an update.
    const struct {
        int result;
        const char* tip;
        std::size_t tries;
        bool withUpdate = false;
    } cases[] = {{1, "账号不存在", 1},
                 {2, "密码不正确", 1, true},
                 {9, "注册的账号太多", 1},
                 {77, "", 1, true},
                 {77, "", 3}};
    start();
    for (const auto& [result, tip, tries, withUpdate] : cases) {
        isUpdateOffered = withUpdate;
        logins.clear();
        answerWith(result);
        tap("商城");
        EXPECT_TRUE(until([&] { return logins.size() == tries; })) << result;
        // Leaves time for a try too many, which the second count would show.
        pass(0.5f);
        EXPECT_TRUE(shows(tip)) << result;
        EXPECT_EQ(logins.size(), tries) << result;
        // The form comes up so that the player can correct his data. With result 77 and an update
        // he can't help it that way, and it stays away.
        EXPECT_EQ(shows("账号登录"), result != 77 || !withUpdate) << result;
        if (shows("账号登录")) tap(engine::Point{578, 851});  // closes that dialog
        // The next case needs a fresh connection, or its tap would send no login.
        server.hangUp();
        pass(4);
    }
    EXPECT_TRUE(server.web.requests("/product/get_productlist_normaly").empty()) << "for nobody";
}

TEST_F(Login, ChangesTheAccount) {
    answerWith(0);
    start();
    ASSERT_TRUE(until([&] { return store().m_bLoggedIn; }));
    pressBack();
    tap("切换账号");
    EXPECT_TRUE(until([&] { return !store().m_bLoggedIn; }));
    EXPECT_TRUE(until([&] { return store().m_eAccountRequest == AccountRequest::none; }));
    pass(1);
    // Leaving the account must not lead to an automatic login with the same one. The single
    // request is the one from the start.
    EXPECT_EQ(logins.size(), 1) << "the player chooses first";
}

// There was no line when the lobby came up.
TEST_F(Login, BringsWhatThePlayerCannotAskFor) {
    // The failed check leaves the wheel out of the lobby. It is asked for again with the next
    // connection, which brings "1" and the wheel.
    server.web.on("/api/check1", {"", 500});
    server.takesConnections = false;
    useServer();
    start();
    tap("商城");
    ASSERT_TRUE(sees("连不上服务器"));
    EXPECT_FALSE(shows("转盘"));

    server.web.on("/api/check1", "1");
    server.takesConnections = true;
    // Connects without a tap, so there is no new wish. The shop pressed earlier must not open,
    // because its failure has already been told.
    sender().ConnectDispatch();
    EXPECT_TRUE(sees("转盘"));
    pass(1);
    EXPECT_FALSE(shows("道具")) << "he has been told that the shop can't open";
}

TEST_F(Login, OpensWhatWasPressedAsTheLineWasCut) {
    startOnline();
    const engine::Point shop = find("商城")->worldBox().center();
    // Moves the press from 0 to 10 frames after the cut, the last about 0.17 s later. The client
    // may or may not have noticed the loss by then, and the shop has to open either way.
    for (int frames = 0; frames < 12; frames += 2) {
        pass(1);
        server.hangUp();
        pass(static_cast<float>(frames) / 60);
        drag(shop, shop, 0);
        EXPECT_TRUE(sees("道具")) << frames;
        pressBack();
    }
}

TEST_F(Login, IsNotSentAgainAndAgainToAServerThatThenHangsUp) {
    startOnline();
    // Takes a caption or a point, presses there on a cut line and says whether the failure was
    // told. In the 22 seconds after the press exactly one login may be sent.
    const auto presses = [&](const auto& button) {
        server.hangUp();
        pass(1);
        const auto before = requests(command::LOGIN);
        tap(button);
        pass(2);
        const bool isTold = shows("连不上服务器");
        pass(20);
        EXPECT_EQ(requests(command::LOGIN) - before, 1);
        return isTold;
    };
    // Added after the first login, so that one keeps its line. The delay of 0 puts the hang-up
    // after the answer, and the client gets a success and then loses the connection.
    server.atLogin.push_back([&](auto&) { server.later(0, [&] { server.hangUp(); }); });
    EXPECT_TRUE(presses("商城"));
    engine::post(NOTIFICATION_GOTO_BAGGAGE);
    presses(engine::Point{594, 1093});
}

TEST_F(Login, IsNotSentAgainWhenARefusalEndsTheLine) {
    useServer();
    server.on<GameServer::LoginRequest>(command::LOGIN, [this](const auto&) {
        GameServer::LoginResponse refusal;
        refusal.set_result(2);
        server.tell(command::answerTo(command::LOGIN), refusal);
        // The refusal goes out first and the line is cut after it. The client must take this as a
        // refused login, not as a lost connection worth another try.
        server.later(0, [&] { server.hangUp(); });
    });
    // Twenty seconds are long enough for a repeated login to show up in the count.
    start(20);
    EXPECT_EQ(requests(command::LOGIN), 1);
    EXPECT_TRUE(shows("账号登录")) << "he can correct it";
}

TEST_F(Login, OpensNothingThatHeHasTurnedAwayFrom) {
    // In each of these ways the shop is pressed and then left before the login succeeds. They
    // return nothing because an ASSERT inside leaves the function with a plain return.
    const std::pair<const char*, std::function<void()>> ways[] = {
        {"he reads the notices",
         [this] {
             // The login stays without an answer, so the wish is still waiting when he goes to the
             // notices. The answers come again before he returns to the lobby.
             server.delay(command::LOGIN, GamePeer::never);
             tap("商城");
             pass(1);
             tap("公告");
             server.hangUp();
             pass(1);
             server.delay(command::LOGIN, 0);
             tap("大厅");
         }},
        {"he closes the form",
         [this] {
             // Changes the password on the server and keeps the right one, so the login is refused
             // and the form comes up. It is put back later, so that the last login can succeed.
             const std::string password = std::exchange(server.player().password, "changed");
             tap("商城");
             ASSERT_TRUE(sees("账号登录"));
             tap(engine::Point{578, 851});
             server.player().password = password;
             sender().ConnectDispatch();
         }},
        {"he closes the registration",
         [this] {
             const std::string password = std::exchange(server.player().password, "changed");
             tap("商城");
             ASSERT_TRUE(sees("账号登录"));
             tap("注册账号");
             pass(1);
             server.player().password = password;
             // Leaves the registration, and this alone must lead to a login with the account as it
             // was.
             tap(engine::Point{320, 1100});
         }},
    };
    startOnline();
    for (const auto& [what, turnAway] : ways) {
        pass(1);
        server.hangUp();
        pass(1);
        turnAway();
        // The login has to succeed first. Without it the shop would stay closed anyway, and the
        // check below would prove nothing.
        ASSERT_TRUE(until([] { return store().m_bLoggedIn; })) << what;
        pass(1);
        EXPECT_FALSE(shows("道具")) << what;
    }
}
