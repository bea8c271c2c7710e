/*
 * Checks the older rank lists, from the reading of the web's answers to the rows on the screen.
 * webRanks::read() is tried on its own with odd input, while the other tests open a list over the
 * running program and find rows by their values. Lists are kept for a while, in memory and on the
 * disk, so the tests count requests, move the clock or empty the store to learn where a list came
 * from.
 */
#include "BestListDDZXLayer.h"
#include "BestListLayerJV.h"
#include "CImgNum.h"
#include "Game.h"
#include "Leaderboards.h"
#include "NotificationNames.h"
#include "Web.h"
#include "WebRanks.h"
#include "uiutil.h"

using namespace engine;

namespace {

class OlderRanks : public GameTest {
protected:
    void SetUp() override { startOnline(); }

    template <class Layer>
    Layer* open(Layer* layer) {
        Director::shared().scene()->addChild(layer);
        return layer;
    }
    // What stands first in the row of a value: a crown's picture, or a number.
    std::string placeOf(const std::string& value) const {
        // The row is the parent of the value's label, and its first child is the place. Putting
        // another child in front of it breaks this, and the cast below throws if that child is
        // neither a number nor a sprite.
        Node* place = find(value)->parent()->children().front();
        const auto* number = dynamic_cast<CImgNum*>(place);
        return number ? number->text() : dynamic_cast<Sprite&>(*place).picture();
    }
};

struct Opener : Object, BestListLayerDelegate {
    int closed = 0;
    void onBestListLayerDidClose() override { ++closed; }
};

}  // namespace

TEST(WebRanks, ReadsAnswersOfAnyShape) {
    // The result has to be the number 1, so "1" as text fails too. The last answer nests its rows
    // one level deeper than the false asks for.
    for (const char* bad : {"", "[1]", "7", R"({"result": 0, "data": []})", R"({"result": "1", "data": []})",
                            R"({"result": 1})", R"({"result": 1, "data": {"data": []}})"}) {
        EXPECT_FALSE(webRanks::read(bad, {"id", false})) << bad;
    }
    // The other way round: true asks for the nested form, and a plain list is refused.
    EXPECT_FALSE(webRanks::read(R"({"result": 1, "data": []})", {"id", true}));

    // The 7 is no row and the second one has no usable id, so both are dropped. Places are counted
    // before that, which leaves the third row at 3. Its value doesn't fit into 32 bits and has to
    // come out in full.
    const auto rows = webRanks::read(R"({"result": 1, "data": [7, {"id": [], "nickname": "a", "value": "1"},
                                         {"id": "x", "nickname": "b", "value": 5000000000}]})",
                                     {"id", false});
    ASSERT_EQ(rows.value().size(), 1u);
    EXPECT_EQ(rows->front().place, 3);
    EXPECT_EQ(rows->front().value, "5000000000");
    EXPECT_FALSE(webRanks::findOwn(*rows)) << "although the own id is 0 before the login";
}

TEST_F(OlderRanks, TheChipsListLeavesThePlayerOutAndIsKeptForHalfAnHour) {
    uiutil::set_HA();
    const Ref<Opener> opener = new Opener;
    const auto visit = [&] {
        open(BestListLayer::create())->delegate = opener.get();
        ASSERT_TRUE(sees("98650000"));
        EXPECT_FALSE(shows("87688888")) << "his own row";
        EXPECT_THAT(placeOf("78920000"), testing::HasSubstr("Crown3"));
        EXPECT_EQ(placeOf("71745454"), "4");
        show("legacy-rank-list");
        pressBack();
    };
    visit();
    // The second visit follows at once and must do without a request.
    visit();
    ASSERT_EQ(server.web.requests("/api/rank").size(), 1u);
    EXPECT_EQ(server.web.requests("/api/rank").front().body, "type=1");
    // Moves the clock by 1800 seconds, half an hour, so that the kept list is too old.
    clock::setWallTime(clock::wallTime() + 1800);
    visit();
    EXPECT_EQ(server.web.requests("/api/rank").size(), 2u);
    EXPECT_EQ(opener->closed, 3);
}

TEST_F(OlderRanks, TheUprightListMarksVipsAndLeadsToTheShop) {
    server.account(2001)->vipLevel = 1;
    server.web.on("/api/rank",
                  R"({"result": 1, "data": [{"id": "2002", "nickname": "南宫", "value": "900000"},
        {"id": "2001", "nickname": "东方", "value": "80000"}, {"id": "3", "nickname": "西门", "value": "7000"},
        {"id": "4", "nickname": "一个长得无论如何也写不下的名字", "value": "600"}]})");
    pass(0.5f);
    // This is 2^32 + 7, so a score cut to 32 bits would show as 7.
    store().m_MyUserInfo.m_llScore = 4'294'967'303;
    open(BestListLayerJV::create());
    ASSERT_TRUE(sees("未上榜"));
    EXPECT_TRUE(shows("4294967303"));
    // The list itself doesn't say who is a VIP. The name takes its colour once that is known, so
    // the test waits for it.
    EXPECT_TRUE(until([&] { return find("东方")->color() == webRanks::vipName; }, 2));
    EXPECT_EQ(find("南宫")->color(), webRanks::usualName);
    show("legacy-rank-list-upright");

    const Ref<Opener> watcher = new Opener;
    int shops = 0;
    observe(watcher, NOTIFICATION_OPEN_MALL, [&](const Payload&) { ++shops; });
    tap("商城");
    EXPECT_EQ(shops, 1);
    EXPECT_FALSE(shows("我的成绩"));
}

TEST_F(OlderRanks, TheThreeTabsComeFromTheWebAndThenFromTheDisk) {
    // The lists open on the last of these tabs, so the loop ends by returning to it from another.
    const std::pair<const char*, const char*> tabs[] = {
        {"赢豆榜", "12860000"}, {"充值榜", "3280"}, {"金豆", "98650000"}};
    const auto visit = [&] {
        open(BestListDDZXLayer::create(ProductTabX::totalChips));
        ASSERT_TRUE(sees("98650000"));
        for (const auto& [tab, best] : tabs) {
            tap(tab);
            EXPECT_TRUE(sees(best)) << tab;
        }
        // All requests have to be through before the list closes, since the next visits count on
        // what they stored.
        until([] { return !httpIsBusy(); });
        show("legacy-rank-tabs");
        tap(Point{320, 10});
        EXPECT_FALSE(shows("我的成绩"));
    };
    visit();
    // An answer is stored under the MD5 of its address, so a changed address means a new file.
    EXPECT_TRUE(std::filesystem::exists(folder() / web::md5(server.web.url("/api/payrank"))));

    // Bad answers replace nothing, so a third visit finds the lists too.
    server.web.on("/api/rank", {"", 500});
    server.web.on("/api/scorerank", R"({"result": 0})");
    server.web.on("/api/payrank", "<html>");
    for (int twice = 0; twice < 2; ++twice) {
        // Empties the lists in memory, so what the visit shows has to come from the disk.
        store().m_vecTabBestList = {};
        visit();
    }
}

TEST_F(OlderRanks, ALateAnswerLandsInItsOwnTab) {
    server.book<Leaderboards>() = {.rows = 30, .ownLastPlace = 99};
    // The answer for the first tab is held back for 2 seconds. By then the player looks at the
    // second tab, whose own request has failed, so anything that appears there came from the wrong
    // list.
    server.web.delay("/api/scorerank", 2);
    server.web.on("/api/payrank", {"", 500});
    open(BestListDDZXLayer::create(ProductTabX::totalChips));
    tap("赢豆榜");
    tap("充值榜");
    ASSERT_TRUE(until([] { return !httpIsBusy(); }));
    pass(2);
    EXPECT_FALSE(shows("我的成绩"));
    EXPECT_TRUE(storedList(ProductTabX::moneyPaid).empty());

    tap("赢豆榜");
    // The late answer has been kept for its own tab and shows as soon as the player returns.
    EXPECT_THAT(captions(), testing::IsSupersetOf({"未上榜", "12860000", "不抢白不"}));
    ASSERT_TRUE(until([] { return !httpIsBusy(); }));
    // Five drags are more than enough to reach the end of the list.
    for (int i = 0; i < 5; ++i) drag({320, 100}, {320, 800});
    pass(2);
    // The server has 30 rows, but the list ends with the 20th.
    EXPECT_EQ(placeOf("3810370"), "20");
    EXPECT_FALSE(shows("3674285")) << "the 21st";
}
