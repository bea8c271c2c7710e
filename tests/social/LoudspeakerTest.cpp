/*
 * Checks the loudspeaker window of the lobby from both ends: the player sends lines from it, and
 * the server pushes lines into it. startWith() sets the stock in the server's books before the
 * login and then asks for it, so the count in the lobby comes from an answer.
 */
#include "NetworkMsgSender.h"
#include "SocialTest.h"
#include "uiutil.h"

namespace {

class Loudspeaker : public SocialTest {
protected:
    void open() {
        lobby().onControlBroadcastClicked();
        pass(0.1f);
    }
    void startWith(int loudspeakers) {
        server.player().speakers = loudspeakers;
        startOnline();
        sender().QueryUseInfo(server.player().id);
        settle();
    }
    void announce(const std::string& text) {
        GameServer::GameServerSetBroadcast line;
        line.set_open(true);
        line.set_broadcastid(0);
        line.set_interval(0);
        line.set_countdown(0);
        line.set_userid(2001);
        line.set_username("东方");
        line.set_content(text);
        // Lines that begin with the word for maintenance get type 1, all others the 100 of a
        // player's line.
        line.set_broadcasttype(text.starts_with("维护") ? 1 : 100);
        server.tell(command::LOUDSPEAKER, line);
    }
};

TEST_F(Loudspeaker, ALineCostsOneAndComesBack) {
    startWith(10);
    // From ten on the lobby shows 9+, and the exact number returns at nine.
    EXPECT_EQ(lobby().loudspeakerCount().text(), "9+");
    open();
    tap("发送");
    EXPECT_TRUE(shows("请先输入要说的话"));
    typeInto("点这里输入", "谁来一局");
    pressBack();
    EXPECT_FALSE(shows("小喇叭"));

    open();
    EXPECT_TRUE(shows("谁来一局")) << "what wasn't sent";
    tap("发送");
    EXPECT_FALSE(shows("小喇叭"));
    settle();
    EXPECT_EQ(server.player().speakers, 9);
    EXPECT_EQ(lobby().loudspeakerCount().text(), "9");
    // Removes the tip left by sending before the window is opened again.
    TipLayer::destoryTip();
    open();
    EXPECT_TRUE(shows("小明(1001):谁来一局"));
    EXPECT_TRUE(shows("点这里输入"));
    show("social-loudspeaker");
}

TEST_F(Loudspeaker, WithoutOneThePlayerOnlyReads) {
    startWith(0);
    uiutil::set_HA();
    open();
    // With none left the box must refuse the text, and sending must do nothing.
    typeInto("小喇叭用完了", "喂");
    tap("发送");
    EXPECT_EQ(TipLayer::current(), nullptr);
    EXPECT_FALSE(shows("喂"));

    for (int line = 1; line <= 30; ++line) announce("第" + std::to_string(line) + "次找人斗地主");
    announce("维护将在今晚十二点开始");
    EXPECT_TRUE(sees("维护将在"));
    // The newest line is in view and the first is not. The search can't mistake the tenth line for
    // it, as the digit must be followed by the counting word.
    EXPECT_FALSE(shows("第1次"));
    show("social-loudspeaker-across");

    // The banner takes lines away behind the list's back.
    store().m_vecXiaolabaHistory.clear();
    // Scrolling now asks for rows whose lines no longer exist, and the screen must still answer a
    // tap afterwards.
    drag({500, 200}, {500, 500});
    pass(2);
    tap({500, 300});
    EXPECT_NE(TipLayer::current(), nullptr);
}

}  // namespace
