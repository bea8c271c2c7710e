// One press of the back key does one thing, however the lobby's pop-ups lie.

#include "Game.h"
#include "NotificationNames.h"

namespace {

class LobbyBackKey : public GameTest {
protected:
    // Starts the game before each test, so the tests begin in the lobby.
    LobbyBackKey() { start(); }

    void openChooser() {
        tap("K 2 A 斗地主");
        pass(0.5f);
    }
    // What is left of chooser, download question, notice and exit question.
    std::string afterBack() {
        pressBack();
        pass(0.5f);
        std::string open;
        // The result follows the order of this list, not the order in which the pop-ups lie. An
        // empty string means that none of the four is open.
        for (const auto* caption : {"经典场", "下载", "维护", "退出"}) {
            if (shows(caption)) open += std::string(open.empty() ? "" : " ") + caption;
        }
        return open;
    }
};

}  // namespace

TEST_F(LobbyBackKey, WaitsForTheAnswerAboutADownload) {
    openChooser();
    show("lobby-places");
    // Back is pressed twice because neither press may close the question or the chooser beneath
    // it; only the answer does.
    engine::post(NOTIFICATION_MOBILENETWORKDOWNLOAD);
    EXPECT_EQ(afterBack(), "经典场 下载");
    EXPECT_EQ(afterBack(), "经典场 下载");
    tap("取消");
    EXPECT_EQ(afterBack(), "");
    EXPECT_EQ(afterBack(), "退出");
}

TEST_F(LobbyBackKey, PassesByAPictureThatHasNotArrived) {
    // The message names no picture, so back must go to the chooser and not be spent on something
    // that can't be seen.
    store().addActivityMsg({.m_nType = IMPORTANT_MESSAGE});
    engine::post(NOTIFICATION_GOTACTIVITY_IMPORTENT);
    openChooser();
    EXPECT_EQ(afterBack(), "");
    EXPECT_EQ(afterBack(), "退出");
}

TEST_F(LobbyBackKey, ReachesTheLobbyUnderAnImportantNotice) {
    store().addSystemNoticeMsg({.m_nType = IMPORTANT_MESSAGE, .m_strContent = "今晚维护"});
    engine::post(NOTIFICATION_SYSTEMNOTICE_IMPORTENT);
    EXPECT_EQ(afterBack(), "维护 退出");
    tap("确定");
    EXPECT_TRUE(engine::Director::shared().isQuitting()) << "the question on top takes the taps";
}
