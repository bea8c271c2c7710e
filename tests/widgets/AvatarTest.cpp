// What an avatar can wear beyond name and chips.

#include "ControlAvatar.h"
#include "NotificationNames.h"
#include "SuserFullInfo.h"
#include "WidgetsTest.h"
#include "engine/Notifications.h"

using namespace engine;

namespace {

// Taps on an avatar made here are counted in `clicks`, so a test can tell whether a touch reached
// the avatar or something it wears. `addRing` comes before `ShowTiming` in the tests, as the ring
// is what displays the time.
struct Avatar : WidgetsTest {
    ControlAvatar* addAvatar(Point place) {
        auto* avatar =
            ControlAvatar::create("img_Personal_portrait_1.png", "doudizhu/img_Player_MyAvatarBackground.png",
                                  [this](auto*) { ++clicks; });
        avatar->setNickName("小明");
        return add(avatar, place);
    }
    static ProgressBar* addRing(ControlAvatar& avatar) {
        auto* ring = ProgressBar::create("img_Player_TimingRing.png", ProgressBar::Kind::Radial);
        avatar.setProgressTimer(ring);
        return ring;
    }
    int clicks = 0;
};

}  // namespace

TEST_F(Avatar, MarksGoByThemselvesButAChallengeStays) {
    auto* avatar = addAvatar(center);
    avatar->AddLosersp();
    avatar->AddWinsp(true);
    // Both marks were added at once, and the later one has already displaced the earlier. It is
    // still there after 3.9 seconds and gone after 4.1.
    screen.pass(1);
    EXPECT_FALSE(screen.shows("输了"));
    screen.pass(2.9f);
    EXPECT_TRUE(screen.shows("赢了"));
    screen.pass(0.2f);
    EXPECT_FALSE(screen.shows("赢了"));

    avatar->AddWinsp(true, true);
    EXPECT_TRUE(screen.shows("赢家"));

    int challenges = 0;
    avatar->setPKTarget([&](auto*) { ++challenges; });
    avatar->AddPKsp();
    // Longer than the four seconds after which the other marks go. The tap then belongs to the
    // challenge alone and must not count as a click on the avatar too.
    screen.pass(5);
    screen.tap("比牌");
    EXPECT_EQ(std::pair(clicks, challenges), std::pair(0, 1));
    avatar->RemovePKsp();
    screen.tap(center);
    EXPECT_EQ(std::pair(clicks, challenges), std::pair(1, 1));
}

TEST_F(Avatar, ARingTellsOfHalfTimeAndOfItsEndOnceEach) {
    int told = 0;
    observe(stage, NOTIFICATION_TIMING_TIMEOUT, [&](const Payload&) { ++told; });
    auto* avatar = addAvatar(center);
    const auto* ring = addRing(*avatar);
    for (const int seconds : {3, 7, 30}) {
        told = 0;
        avatar->ShowTiming(seconds, 100);
        // Past the half but short of the end, so one notice is due. Of 30 seconds 18 are gone,
        // which leaves 40 of the 100. The full time that follows runs well past the end, where a
        // repeated notice would show as a third.
        screen.pass(0.6f * static_cast<float>(seconds));
        EXPECT_EQ(told, 1) << seconds;
        EXPECT_NEAR(avatar->getProgressValue(), 40, 4);
        screen.pass(static_cast<float>(seconds));
        EXPECT_EQ(told, 2) << seconds;
        EXPECT_EQ(ring->color(), (Color{255, 0, 0}));
    }
}

TEST_F(Avatar, WearsBadgesVouchersAndACounter) {
    stage->addChild(ColorLayer::create({20, 90, 75}, 255));
    auto *rich = addAvatar({120, 800}), *broke = addAvatar({320, 800}), *counted = addAvatar({520, 800});
    rich->setScore(52'000);
    rich->AddCoupon(3);
    rich->UpdateCoupon(12);
    rich->AddIdentitysp(2, std::vector<SFlagInfo>(9), false);
    broke->setScoreStr("观战中");
    broke->AddGZYZsp();
    addRing(*broke);
    broke->ShowTiming(10, 60);
    counted->AddIdentitysp(4, {}, true);
    counted->createNewAvatarBg("img_Player_MoneyCounter.png", {});
    counted->setOtherAvartar();
    counted->setNewUserName("东方");
    // The longest amount goes first, so that the shorter one has digits to clear away. They are
    // captions of their own, and 123456 has no 7, so a 7 on the screen would be a leftover.
    counted->setNewUserScore(INT64_MAX);
    counted->setNewUserScore(123'456);
    screen.pass(1);
    screen.show("widgets-avatars");
    EXPECT_THAT(screen.captions(), testing::IsSupersetOf({"12", "观战中", "全押", "东方", "6"}));
    EXPECT_EQ(std::ranges::count(screen.captions(), "徽"), 3) << "four badges at most";
    EXPECT_EQ(std::ranges::count(screen.captions(), "7"), 0) << "digits of the amount before";

    rich->DeleteCoupon();
    broke->setScore(0);
    // Takes away the children except those with the tags listed, and the name is not among these.
    counted->RemoveChildExpectTag({10000});
    for (const char* gone : {"12", "观战中", "东方"}) EXPECT_FALSE(screen.shows(gone)) << gone;
}
