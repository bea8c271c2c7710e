/*
 * Plays the message centre and the chat through the screen: accounts on the test server write
 * lines or ask for friendship, the player opens the centre from the lobby, and taps, typing and
 * drags follow. Results are read in three places that have to agree: the captions shown, the
 * unread count of inbox() and the Circle records on the server. What is sent before startOnline()
 * waits for the login, what is sent after it arrives while the screens are in use.
 */
#include "MsgCenterRows.h"
#include "SocialTest.h"
#include "uiutil.h"

using testing::ElementsAre;

namespace {

class MessageCentre : public SocialTest {
protected:
    // Settling first lets requests under way be answered, so the screen opens on what the server
    // has sent so far.
    void open() {
        settle();
        lobby().onShowMessageCenter();
        pass(0.1f);
    }
    // The button in the row that shows this name.
    engine::Point buttonBeside(std::string_view name, std::size_t index) const {
        // The buttons stand in a Menu that is a sibling of the name's label, so the search goes
        // over the children of their common parent. A row without a Menu gives the default Point.
        for (const auto& part : find(name)->parent()->children()) {
            if (dynamic_cast<engine::Menu*>(part.get()))
                return part->children().at(index)->worldBox().center();
        }
        return {};
    }
    // Places in a row's Menu: deny and accept belong to a request, remove to a conversation, so 0
    // stands for two things.
    static constexpr std::size_t deny = 0, accept = 1, remove = 0;
};

TEST_F(MessageCentre, WhatCameWhileThePlayerWasAwayWaitsForHim) {
    Account &wang = aFriend("老王"), &moon = stranger("小月"), &tiger = stranger("东北虎"),
            &nine = stranger("九妹");
    for (const char* text : {"在吗？", "今晚八点老地方，三缺一，就等你了"})
        writeLine(server, wang, server.player(), text);
    for (Account* asking : {&moon, &tiger}) askAsFriend(server, *asking, server.player());
    startOnline();
    friends().request_my_friends();
    open();
    // Two lines of 老王 and two requests.
    EXPECT_EQ(inbox().unreadCount(), 4);
    askAsFriend(server, nine, server.player());
    EXPECT_TRUE(sees("九妹"));
    EXPECT_TRUE(shows("金豆:50000"));
    show("social-requests");

    tap(buttonBeside("小月", accept));
    tap(buttonBeside("九妹", deny));
    settle();
    // 老王 was a friend before, so 小月 comes second; the denied 九妹 is in neither list.
    EXPECT_THAT(circle().friends, ElementsAre(wang.id, moon.id));
    EXPECT_THAT(circle().requests, ElementsAre(tiger.id));
    EXPECT_TRUE(friends().isFriend(moon.id));
    // 4 and the request of 九妹 make 5, less the two answered: two lines and the request of 东北虎.
    EXPECT_EQ(inbox().unreadCount(), 3);

    // Opening the conversation reads both of its lines, which leaves the request.
    tap("老王");
    EXPECT_EQ(inbox().unreadCount(), 1);
    typeInto("点这里输入", "好，不见不散");
    tap("发送");
    // Her line comes while the conversation with 老王 is open: her row appears, her text must not.
    writeLine(server, moon, server.player(), "谢谢");
    EXPECT_TRUE(sees("小月"));
    EXPECT_FALSE(shows("谢谢"));
    EXPECT_EQ(wang.book<Circle>().lines.at(0).msg(), "好，不见不散");
    show("social-chat");

    // Closed, it reads nothing; it opens again where it was left.
    pressBack();
    writeLine(server, wang, server.player(), "别迟到");
    settle();
    // The request, the line of 小月 and this new one.
    EXPECT_EQ(inbox().unreadCount(), 3);
    uiutil::set_HA();
    open();
    EXPECT_TRUE(shows("别迟到"));
    show("social-chat-across");
    // Reopening has read 别迟到, so 3 became 2; removing the conversation takes its unread line
    // along.
    tap(buttonBeside("小月", remove));
    EXPECT_EQ(inbox().unreadCount(), 1);
    EXPECT_TRUE(shows("东北虎"));
}

TEST_F(MessageCentre, ARequestThatComesUnderTheFingerIsNotAccepted) {
    Account &moon = stranger("小月"), &tiger = stranger("东北虎");
    askAsFriend(server, moon, server.player());
    startOnline();
    open();
    // The point is taken before the second request exists, as a finger aims at what it sees.
    const engine::Point button = buttonBeside("小月", accept);
    server.later(0.2, [&] { askAsFriend(server, tiger, server.player()); });
    // Starting and ending at one point makes this a held press, and the request due after 0.2
    // comes before the finger lifts.
    drag(button, button, 1);
    settle();
    EXPECT_TRUE(shows("东北虎"));
    EXPECT_FALSE(circle().friends.contains(tiger.id));
}

TEST_F(MessageCentre, ALineIsCheckedAndCutBetweenCharacters) {
    Account& wang = aFriend("老王");
    startOnline();
    openFriends();
    tap("消息");
    // Nothing has been typed yet; the count of one line below shows that this tap sends nothing.
    tap("发送");
    std::string line;
    // 21 characters of three bytes make 63 bytes, and 呀 would make 66. What arrives ends after the
    // 63rd byte, with no part of a character behind it.
    for (int count = 0; count < 21; ++count) line += "好";
    typeInto("点这里输入", line + "呀");
    tap("发送");
    typeInto("点这里输入", "你个傻逼");
    tap("发送");
    EXPECT_TRUE(shows("含有敏感词汇"));
    // The refused line is still shown, so it isn't lost to the player.
    EXPECT_TRUE(shows("你个傻逼"));
    settle();
    ASSERT_EQ(wang.book<Circle>().lines.size(), 1u);
    EXPECT_EQ(wang.book<Circle>().lines[0].msg(), line);

    tap("大厅");
    EXPECT_FALSE(shows("我的好友")) << "the friends screen below goes with it";
}

TEST_F(MessageCentre, WhateverOthersWriteIsHarmlessText) {
    const std::string texts[] = {"", "%s%n%s%lld", std::string(60'000, 'W'), std::string(4000, '\n') + "底",
                                 "半个\xE5\xA5 \xFF\xFE字"};
    startOnline();
    Account& writer = aFriend("老王");
    for (const std::string& text : texts) {
        // The sizes 0, 10, 60000, 4003 and 14 differ, which keeps the account names apart while
        // the nicknames carry the texts.
        aFriend("friend" + std::to_string(text.size())).nickname = text;
        Account& asking = stranger("stranger" + std::to_string(text.size()));
        asking.nickname = text;
        askAsFriend(server, asking, server.player());
        writeLine(server, writer, server.player(), text);
    }
    const auto expectShortLines = [&] {
        for (const std::string& caption : captions()) {
            EXPECT_LT(caption.size(), 400u);
            EXPECT_EQ(caption.find('\n'), caption.npos);
        }
    };
    openFriends();
    expectShortLines();
    show("social-friends-bad-names");
    tap("聊天");
    EXPECT_TRUE(shows(": %s%n%s%lld"));
    tap(": WWW");
    ASSERT_NE(TipLayer::current(), nullptr);
    expectShortLines();
    show("social-chat-bad-lines");
    tap(findNode<UserListTableViewCell>()->toWorld({42, 48}));  // the system's row
    expectShortLines();
}

TEST_F(MessageCentre, TenThousandLinesCostOnlyTheRowsInSight) {
    Account& wang = aFriend("老王");
    for (int line = 1; line <= 10'000; ++line)
        writeLine(server, wang, server.player(), "第" + std::to_string(line) + "句");
    startOnline();
    // So many lines may take longer than settle() allows, hence the wait for the full count.
    ASSERT_TRUE(until([] { return inbox().unreadCount() == 10'000; }));
    open();
    tap(std::to_string(wang.id));
    ASSERT_TRUE(shows("第10000句"));
    // Two steps up from the label is the node that holds the rows. It is kept because the label
    // itself may be gone after the drag.
    engine::Node* rows = find("第10000句")->parent()->parent();
    drag({450, 900}, {450, 150});
    pass(2);
    EXPECT_FALSE(shows("第10000句"));
    EXPECT_LT(rows->children().size(), 32u);
}

}  // namespace
