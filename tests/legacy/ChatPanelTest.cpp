/*
 * Works the chat panel and the loudspeaker by taps and checks what arrives at the server.
 * sitDown() brings the player to a table, open() lays a fresh panel over it with the opener as its
 * delegate, and said() fetches the latest chat message. A panel reports its closing to the opener,
 * so the running count tells whether a tap closed it or left it open.
 */
#include "ChatContainerLayer.h"
#include "Game.h"
#include "GamePlayLayer.h"
#include "GameType.h"
#include "NetworkMsgSender.h"
#include "RootScene.h"
#include "SmallXiaolabaLayer.h"

using GameServer::GameServerTableChat;

namespace {

struct Opener : engine::Node, CQuickhatLayerDelegate {
    int closings = 0;
    void onChatContainerLayerDidClose() override { ++closings; }
};

class ChatPanel : public GameTest {
protected:
    void sitDown() {
        startOnline();
        sender().QuickStart(GAME_DOUDIZHU);
        // The request for a table is only sent above, so the test waits here for the table's
        // screen. A failed ASSERT leaves this function but not the test that called it.
        ASSERT_TRUE(until([] { return RootScene::sharedRootScene().currentAs<GamePlayLayer>(); }));
        pass(1);
    }
    void open(ChatTab tab) {
        auto* panel = ChatContainerLayer::create(tab);
        panel->delegate = opener.get();
        RootScene::sharedRootScene().currentLayer()->addChild(panel, 2000);
        pass(0.3f);
    }
    GameServerTableChat said() {
        // Gives the message time to reach the server before the latest one is read.
        pass(0.3f);
        return server.last<GameServerTableChat>(command::TABLE_CHAT);
    }

    static constexpr engine::Point fifthFace{568, 402}, lastFace{373, 268};  // at the top; at the end
    engine::Ref<Opener> opener = engine::make<Opener>();
};

TEST_F(ChatPanel, APhraseOrAFaceIsSentAndClosesIt) {
    sitDown();
    open(CHAT_TAB_TEXT);
    tap("聊天");
    show("legacy-chat-phrases");
    tap({568, 488});
    EXPECT_EQ(said().chattype(), GameServer::enumChatTypePhrase);
    EXPECT_EQ(opener->closings, 1);

    open(CHAT_TAB_TEXT);
    tap("表情");
    pass(0.3f);
    show("legacy-chat-faces");
    tap(fifthFace);
    EXPECT_EQ(said().chattype(), 1);
    EXPECT_EQ(said().msg(), "5");
    EXPECT_EQ(opener->closings, 2);

    for (const ChatTab tab : {CHAT_TAB_TEXT, CHAT_TAB_EMOTION}) {
        open(tab);
        // This point lies beside the panel. Each of the two taps closes it, which takes the count
        // from 2 to 4.
        tap({100, 400});
    }
    EXPECT_EQ(opener->closings, 4);
    EXPECT_FALSE(shows("表情"));
}

TEST_F(ChatPanel, ADragSendsNoFaceAndNeitherDoesWhoHasNoSeat) {
    sitDown();
    open(CHAT_TAB_EMOTION);
    // Scrolls the faces to their end, which is where lastFace lies, and the pause lets the list
    // come to rest. The drag begins on the faces, so a panel that took it for a tap would send
    // one.
    drag({373, 230}, {373, 900}, 1);
    pass(2);
    // -1 stands for no seat. The real number is put back below, where the same tap then does send
    // a face.
    const int seat = std::exchange(store().m_MyUserInfo.m_nSeatID, -1);
    tap(lastFace);
    EXPECT_TRUE(shows("请先坐下"));
    pass(0.3f);
    // Covers both the drag and the refused tap, as neither may have sent anything.
    EXPECT_EQ(requests(command::TABLE_CHAT), 0);

    store().m_MyUserInfo.m_nSeatID = seat;
    tap(lastFace);
    EXPECT_EQ(said().msg(), "22");
}

TEST_F(ChatPanel, TheLoudspeakerStaysOpenUntilTheLastOneIsSpent) {
    server.player().speakers = 2;
    sitDown();
    open(CHAT_TAB_EMOTION);
    tap("小喇叭");
    tap("点这里输入");
    type("三缺一");
    // The typed text has to survive a visit to the other tab, because it is sent without being
    // typed again.
    tap("聊天");
    tap("小喇叭");
    tap("发送");
    EXPECT_TRUE(until([&] { return shows("小明(1001):三缺一"); }, 2));
    EXPECT_GT(store().m_llXiaolabaSentTime, 0);

    tap("点这里输入");
    type(std::string(70, 'w'));
    tap("发送");
    EXPECT_TRUE(sees("小喇叭用完了", 2));
    // Of the 70 letters typed 64 arrive.
    EXPECT_EQ(server.last<GameServer::GameServerSetBroadcast>(command::LOUDSPEAKER).content(),
              std::string(64, 'w'));
    EXPECT_EQ(opener->closings, 0);
    show("legacy-chat-loudspeaker");
}

TEST_F(ChatPanel, TheLoudspeakerAloneCoversWhatLiesBelowUntilItIsToldNotTo) {
    startOnline();
    pass(0.5f);
    // Only the margin of its board lies over the button.
    const engine::Point button = find("K 2 A 斗地主")->worldBox().center();
    // The button's centre lies 3 units in from the board's side and, at 297 of 300, 3 from its
    // upper edge.
    auto* panel = SmallXiaolabaLayer::create({button - engine::Point{3, 297}, {400, 300}});
    RootScene::sharedRootScene().currentLayer()->addChild(panel, 50'000);
    // The covered case has to come first, since the tap that gets through opens another page.
    for (const bool covers : {true, false}) {
        panel->EnableTouchDelegate(covers);
        tap(button);
        pass(0.5f);
        EXPECT_EQ(shows("经典场"), !covers);
    }
}

}  // namespace
