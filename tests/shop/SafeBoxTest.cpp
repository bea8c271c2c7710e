/*
 * Plays deposits and withdrawals through the screen and compares three things: the captions, the
 * client's figures and the server's account. A test opens the box, picks a form with ask() and
 * then fills and confirms it with send(), which relies on the caption ask() stored. The guest
 * starts with 50000 chips in hand and 3000 in the box. Later tests delay answers or cut the line,
 * to see that each amount moves once and each message names the right action.
 */
#include <filesystem>

#include "Game.h"
#include "engine/EditBox.h"

using testing::IsSupersetOf;

namespace {

constexpr engine::Point amountBox{320, 738}, passwordBox{320, 650};

class SafeBox : public GameTest {
protected:
    void open() {
        startOnline();
        tap("背包");
        tap("保险箱");
        pass(0.5f);
    }

    // Opens the form of that button.
    void ask(const char* button) {
        tap(button);
        // The form's confirming button has the same caption as the one that opened it, so send()
        // needs a call of ask() before it.
        confirm_ = button;
    }
    void send(const std::string& amount, const std::string& password) {
        retype(amountBox, amount);
        retype(passwordBox, password);
        tap(confirm_);
        pass(0.5f);
    }

    // This is the server's own account. Changes made here reach the client only through the
    // server's answers.
    Account& books = server.player();

private:
    void retype(engine::Point place, const std::string& text) {
        // The boxes are found as siblings of the caption for the current chips, so a form must be
        // open.
        for (const auto& child : find("当前金豆")->parent()->children()) {
            auto* box = dynamic_cast<engine::EditBox*>(child.get());
            // Typing adds to what is there, so an amount offered or left from the last attempt has
            // to go first.
            if (box && box->worldBox().contains(place)) box->setText("");
        }
        tap(place);
        type(text);
    }

    std::string confirm_;
};

TEST_F(SafeBox, MovesAmountsBeyondThirtyTwoBitsInAndOut) {
    // The sums exceed 32 bits on the way: 9000000000 less 5000000000 leaves 4000000000, and the
    // box grows from 3000 to 5000003000.
    books.chips = 9'000'000'000;
    open();
    EXPECT_THAT(captions(), IsSupersetOf({"9000000000", "3000"}));
    show("safe-hub");
    ask("存入");
    show("safe-deposit");
    send("5000000000", books.password);
    EXPECT_THAT(captions(), IsSupersetOf({"您成功存入", "5000000000", "4000000000"}));
    show("safe-result");
    tap("大厅");  // lies under the message
    tap("确定");
    pass(0.5f);
    EXPECT_THAT(captions(), IsSupersetOf({"4000000000", "5000003000"}));

    ask("取出");
    show("safe-withdrawal");
    // The space and the character after the digits must be dropped, leaving 3000000000.
    send(" 3000000000个", books.password);
    EXPECT_THAT(captions(), IsSupersetOf({"您成功取出", "3000000000"}));
    pressBack();
    pass(0.5f);
    EXPECT_THAT(captions(), IsSupersetOf({"7000000000", "2000003000"}));
    EXPECT_EQ(books.chips, 7'000'000'000);
    EXPECT_EQ(books.safeChips, 2'000'003'000);
    pressBack();
    EXPECT_TRUE(shows("背包") && shows("兑换券"));
}

TEST_F(SafeBox, SaysWhatIsWrongAndMovesNothing) {
    open();
    // Changed after the login, so that only the box's own check meets it.
    books.password = "open sesame";
    ask("取出");
    const struct {
        const char *amount, *password, *tip;
    } cases[] = {
        {"", "", "请输入金豆数量"},
        {"5", "", "请输入密码"},
        {"5", "open barley", "密码不正确"},
        {"many", "open sesame", "现在不能进行此操作"},
        {"3001", "open sesame", "金豆不足"},
        {"-5", "open sesame", "现在不能进行此操作"},
        {"99999999999999999999999", "open sesame", "金豆不足"},
    };
    for (const auto& [amount, password, tip] : cases) {
        send(amount, password);
        EXPECT_TRUE(shows(tip)) << amount;
        EXPECT_FALSE(shows("open"));
        // Lets the tip fade. Some cases expect the same words as others and would otherwise pass
        // on an old tip.
        pass(4);
    }
    // Refusing connections before hanging up keeps the client from coming straight back.
    server.takesConnections = false;
    server.hangUp();
    ASSERT_TRUE(until([] { return !store().m_bLoggedIn; }));
    send("5", "open sesame");
    EXPECT_TRUE(shows("连不上服务器"));
    // Of the seven cases the two with an empty box stop in the client, and the attempt without a
    // line sends nothing, which leaves five.
    EXPECT_EQ(requests(command::SAFE_BOX), 5);
    EXPECT_EQ(books.safeChips, 3000);
    EXPECT_EQ(store().m_MyUserInfo.m_llScore, 50'000);

    // Looks through every regular file the client has written, since the typed password must not
    // end up on disk.
    for (const auto& file : std::filesystem::recursive_directory_iterator(folder())) {
        if (!file.is_regular_file()) continue;
        EXPECT_THAT(engine::files::read(file.path().string()).value_or(""),
                    Not(testing::HasSubstr("sesame")));
    }
}

TEST_F(SafeBox, OffersThePasswordAndNamesALateAnswerRightly) {
    books.chips = 200'000;
    open();
    server.delay(command::SAFE_BOX, 2);
    // The first tap opens the form and the second confirms it with the amount and password it
    // offers. 100000 join the 3000 in the box.
    tap("存入");
    tap("存入");
    // Leaves the deposit unanswered and opens the withdrawal. The late answer must still be called
    // a deposit.
    pressBack();
    tap("取出");
    ASSERT_TRUE(sees("确定"));
    EXPECT_TRUE(shows("您成功存入"));
    EXPECT_EQ(books.safeChips, 103'000) << "with that of the guest's login";

    tap("确定");
    books.password = "open sesame";
    store().changeaccountinfo("ali", books.password);
    tap("取出");
    tap("取出");
    EXPECT_TRUE(sees("您成功取出"));
}

TEST_F(SafeBox, ASlowServerMovesEachAmountOnceAndAnswersTheLatestWish) {
    open();
    books.password = "open sesame";
    server.delay(command::SAFE_BOX, 3);
    ask("存入");
    // Three wishes go out before the first answer is back. The refusal of the first must not be
    // shown, and the repeated 1000 may move only once: 3000 becomes 4000.
    for (const char* password : {"open barley", "open sesame", "open sesame"}) send("1000", password);
    EXPECT_FALSE(sees("密码不正确", 2.5f));
    ASSERT_TRUE(sees("您成功存入"));
    pass(3);
    EXPECT_EQ(books.safeChips, 4000);

    tap("确定");
    // With no answer at all, the form has to give up by itself within nine seconds.
    server.delay(command::SAFE_BOX, GamePeer::never);
    ask("取出");
    send("1000", books.password);
    EXPECT_TRUE(sees("服务器没有回应", 9));
}

// The answer to a deposit got lost with the line.
TEST_F(SafeBox, WorksAgainAndTellsTheTruthAfterTheLineWasCut) {
    open();
    ask("存入");
    // The slow line still holds the answer when it is cut: the server has booked the 1000, but the
    // client has not heard of it.
    server.lineDelay = 1;
    send("1000", books.password);
    server.hangUp();
    server.lineDelay = 0;
    pass(4);
    // This press only brings the connection back. The 500 move with the next one, so the box ends
    // at 3000 + 1000 + 500 = 4500.
    send("500", books.password);
    ASSERT_TRUE(until([] { return store().m_bLoggedIn; })) << "the press has connected";
    EXPECT_TRUE(sees("49000"));
    send("500", books.password);
    EXPECT_TRUE(sees("您成功存入"));
    tap("确定");
    EXPECT_TRUE(sees("4500"));

    server.hangUp();
    pass(1);
    books.password = "changed elsewhere";
    tap(engine::Point{594, 1093});
    EXPECT_TRUE(sees("账号登录")) << "he is asked for his new password";
}

}  // namespace
