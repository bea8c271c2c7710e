/*
 * Checks the record of guideposts, a text file of a hundred lines with five points each, and the
 * tool that edits it on the screen. The fixture opens the tool and taps its buttons at fixed
 * points, and a tap elsewhere places the current post. saved() looks through a record of its own,
 * so it tells what was written and not what the open tool holds. The file in the test's folder
 * ties the two together.
 */
#include "Game.h"
#include "ToolSignInGuidepost.h"
#include "uiutil.h"

using namespace engine;

namespace {

class Guideposts : public GameTest {
protected:
    static constexpr Point save{88, 596}, hide{86, 450}, backward{240, 598}, forward{310, 598},
        leave{988, 596};
    const std::filesystem::path file = folder() / "SignInGuidePostCFG01.txt";

    void SetUp() override {
        start(6);
        uiutil::set_HA();
        open();
    }
    void open() {
        Director::shared().scene()->addChild(ToolSignInGuidepost::create("img_MainMenu_Background.jpg"));
    }
    bool isOpen() const { return shows("个位置"); }
    static Point saved(std::size_t post) {
        return SignInGuidepostRecord(ESignInMapType::first).getPoint(post, SignInGuidepostRecord::resType);
    }
};

}  // namespace

TEST(GuidepostRecord, WritesAHundredLinesAndReadsThemBack) {
    const Screen screen;
    SignInGuidepostRecord record(ESignInMapType::second);
    // Fractions are cut off towards zero, so this becomes 1,-2 in the fifth place of the first
    // line.
    record.modifyPoint({1.9f, -2.9f}, 0, 4);
    record.modifyPoint({3, 4}, 1, 0);
    record.modifyPoint({5, 6}, 99, 4);
    // The lines run from 0 to 99, so this point must vanish: the text still ends with 5,6 and has
    // 99 line breaks.
    record.modifyPoint({7, 8}, 100, 0);
    ASSERT_TRUE(record.saveConfigurationToFile());

    const auto file = screen.folder() / "SignInGuidePostCFG02.txt";
    const std::string text = files::read(file.string()).value();
    EXPECT_THAT(text, testing::StartsWith("0,0, 0,0, 0,0, 0,0, 1,-2\n3,4, 0,0,"));
    EXPECT_THAT(text, testing::EndsWith("0,0, 5,6"));
    EXPECT_EQ(std::ranges::count(text, '\n'), 99);

    record.reloadByMapType(ESignInMapType::second);
    EXPECT_EQ(record.getPoint(1, 0), (Point{3, 4}));
    EXPECT_EQ(record.getPoint(99, 4), (Point{5, 6}));

    // The numbers are paired in order, regardless of line breaks. The x and the empty field count
    // as 0 and make the second point 0,0. The 5 opens the third point, whose missing half is 0
    // too.
    files::write(file, "1,\r\n 2,x,,5");
    record.reloadByMapType(ESignInMapType::second);
    EXPECT_EQ(record.getPoint(0, 0), (Point{1, 2}));
    EXPECT_EQ(record.getPoint(0, 2), (Point{5, 0}));
}

TEST_F(Guideposts, ArePlacedMovedSavedAndFoundAgain) {
    // There is nothing before post 0, so this changes nothing and the first tap below places post
    // 0.
    tap(backward);
    // Each tap places a post and goes on to the next, so after posts 0 to 3 the tool stands at 4.
    for (const Point at : {Point{200, 200}, Point{400, 300}, Point{600, 220}, Point{800, 340}}) tap(at);
    EXPECT_TRUE(shows("修改第 4 个位置"));
    show("legacy-guideposts");
    tap(backward);
    tap(hide);
    tap(save);  // hidden, so the post goes there
    EXPECT_FALSE(std::filesystem::exists(file));
    // The same point saves this time, so the buttons have come back after the one post.
    tap(save);
    EXPECT_TRUE(shows("已保存"));
    EXPECT_EQ(saved(1), (Point{400, 300}));
    EXPECT_EQ(saved(3), save);

    tap(leave);
    EXPECT_FALSE(isOpen());
    open();
    EXPECT_THAT(captions(), testing::IsSupersetOf({"1", "2", "3", "修改第 0 个位置"}));
    EXPECT_THAT(captions(), testing::Not(testing::Contains("4")));
}

TEST_F(Guideposts, TheLastOneSavesAtOnce) {
    // More steps than there are posts: the tool has to stop at 99.
    for (int i = 0; i < 105; ++i) tap(forward);
    tap(Point{500, 100});
    // With no post to go on to, the tool stays at 99, so the second tap moves the same post.
    tap(Point{550, 110});
    EXPECT_TRUE(shows("修改第 99 个位置"));
    EXPECT_EQ(saved(99), (Point{550, 110}));
}

TEST_F(Guideposts, ClosingAsksAndLosesNothingToAFileThatCannotBeWritten) {
    // A folder that isn't empty takes the name of the file, so it can be neither opened for
    // writing nor simply replaced.
    std::filesystem::create_directories(file / "in the way");
    tap(Point{500, 100});
    tap(leave);
    tap("确定");
    EXPECT_TRUE(shows("没能保存"));
    EXPECT_FALSE(shows("已保存"));
    ASSERT_TRUE(isOpen());

    std::filesystem::remove_all(file);
    tap(leave);
    tap("确定");
    EXPECT_FALSE(isOpen());

    open();
    tap(Point{300, 100});
    tap(leave);
    // Cancelling closes the tool as well but drops the change, so post 0 keeps its earlier place.
    tap("取消");
    EXPECT_FALSE(isOpen());
    EXPECT_EQ(saved(0), (Point{500, 100}));
}

TEST_F(Guideposts, AnErrorSavesBeforeItCloses) {
    tap(Point{500, 100});
    // The tool is reached through its caption, whose parent it has to be. The cast throws if that
    // changes.
    dynamic_cast<ToolSignInGuidepost&>(*find("个位置")->parent()).saveGuidepostDataWithError();
    EXPECT_EQ(saved(0), (Point{500, 100}));
    tap("确定");
    EXPECT_FALSE(isOpen());
}

TEST_F(Guideposts, TestDataLiesInTheWindow) {
    ASSERT_TRUE(SignInGuidepostRecord(ESignInMapType::first).saveTestDataToFile());
    const Rect window{{}, Director::shared().windowSize()};
    // Starts at 1 because each post is compared with the one before it.
    for (std::size_t post = 1; post < SignInGuidepostRecord::pointCount(); ++post) {
        EXPECT_TRUE(window.contains(saved(post)) && saved(post) != saved(post - 1)) << post;
    }
}
