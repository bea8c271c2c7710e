/*
 * Exercises controls for betting, take-in, hang-up, records, seats and cards: a test puts one on
 * the stage, taps or drags at fixed points, and checks the captions and what was reported back.
 * Bets and hang-up settings arrive as text in Listener; the take-in dialog, the record list and
 * the moving table report through callbacks given to them. One closing expectation may cover
 * several dialogs, so the order of the recorded entries matters.
 */
#include "CBetChips.h"
#include "CSitdownCfg.h"
#include "ClientGameServer/clientgameserver.pb.h"
#include "ControlTable.h"
#include "Format.h"
#include "HangUpSettingLayer.h"
#include "NotificationNames.h"
#include "OldStage.h"
#include "RecordListLayer.h"
#include "VornCardSuite.h"

using namespace engine;
using testing::ElementsAre;

namespace {

struct Listener : Object, CBetChipsDelegate, HangUpSettingLayerDelegate {
    std::vector<std::string> heard;

    void onBetChipsBet(std::int64_t amount) override { heard.push_back(std::to_string(amount)); }
    void onHangUpSettingLayerDidClose() override { heard.push_back("closed"); }
    void onHangUpSettingLayerDidOK(int add, int round) override {
        heard.push_back(format("%d %d", add, round));
    }
};

class OtherGames : public OldStage {
protected:
    const Ref<Listener> listener = new Listener;
};

TEST_F(OtherGames, ABetIsChosenInStepsAndConfirmed) {
    auto* bet = add(CBetChips::create(120, 1010, 50), {900, 60});
    bet->delegate = listener;
    tap("加注 120");
    // From 120 the amount goes to the next multiple of the step, 150. A drag of 10 units then adds
    // four steps of 50, to 350, and a long drag stops at the upper limit 1010, though it is no
    // multiple of 50.
    EXPECT_TRUE(shows("加注 150"));
    drag({900, 200}, {900, 210});
    EXPECT_EQ(bet->getCurrScore(), 350);
    show("legacy-bet");
    drag({900, 200}, {900, 600});
    tap("确定");
    EXPECT_FALSE(shows("确定"));

    bet->SetScore(500, 400, 10);
    bet->SetScore(700, 700, 10);
    for (int press = 0; press < 2; ++press) tap("加注 700");
    bet->SetShowHandState(9000);
    bet->SetBtnTitleString("全下");
    tap("全下");
    bet->Enabled(false);
    tap("全下");
    EXPECT_THAT(listener->heard, ElementsAre("1010", "700", "9000"));
}

TEST_F(OtherGames, TheTakeInStaysBetweenTheLeastAndWhatThePlayerHas) {
    constexpr Point more{686, 300}, less{450, 300};
    std::vector<std::int64_t> taken;
    const auto open = [&](std::int64_t least, std::int64_t most, std::int64_t owned) {
        return add(CSitdownCfg::create(least, most, owned,
                                       [&](auto* dialog) { taken.push_back(dialog->GetTakeInScore()); }));
    };
    open(1000, 50'000, 20'001);
    tap(more);
    tap(less);
    show("legacy-take-in");
    tap("确定");
    open(1000, 50'000, 90'000);
    drag({568, 248}, {0, 248});
    tap(less);
    tap("确定");
    open(1000, 1000, 5000);
    tap(less);
    tap("确定");
    // The new limits reach a dialog that is already open: the 5100 taken in lies above the 5000 it
    // was created with.
    open(1000, 5000, 5000)->SetScore(1000, 10'000, 10'000);
    tap(more);
    tap("确定");
    open(1000, 5000, 5000);
    tap({20, 20});
    EXPECT_FALSE(shows("确定"));
    // Five dialogs give four amounts, as the last was left by a touch near the window's corner.
    // 19'800 stays under the 20'001 owned, and pressing less at the least amount keeps 1000.
    EXPECT_THAT(taken, ElementsAre(19'800, 1000, 1000, 5100));
}

TEST_F(OtherGames, HangUpChoicesAreToldAfterTheClosing) {
    const auto open = [&](int bet, int rounds) {
        auto* settings = add(HangUpSettingLayer::create(bet, rounds));
        settings->setTitle("托管设置");
        settings->delegate = listener;
    };
    open(0, 0);
    tap("确定");
    open(3, 5);
    tap("最大");
    tap("一直托管");
    show("legacy-hang-up");
    tap("确定");
    open(1, 1);
    tap({20, 20});
    // A confirmed dialog reports its closing first and then its choice: 0 and 0 come back as 1 1,
    // the taps on 最大 and 一直托管 as 2 4. A touch outside brings the closing alone.
    EXPECT_THAT(listener->heard, ElementsAre("closed", "1 1", "closed", "2 4", "closed"));
}

TEST_F(OtherGames, TheRecordListShowsItsLastRowsWhenTold) {
    const Ref<RecordListLayer> list = RecordListLayer::create();
    int closings = 0;
    list->gone = [&] { ++closings; };
    add(list.get());
    std::vector<RecordListItem> records;
    for (int hand = 1; hand <= 9; ++hand) records.push_back({hand, hand + 6, hand % 2 == 0});
    list->SetData(records);
    // While the list is on the stage, SetData alone does not show the records; the notification
    // does. Of the nine, with second values 7 to 15, the first then drops out: 牛七 is missing and
    // 牛八 is there.
    EXPECT_FALSE(shows("牛八"));
    post(NOTIFICATION_BESTLIST_UPDATED);
    EXPECT_FALSE(shows("牛七"));
    for (const auto* hand : {"牛八", "没牛", "五小牛"}) EXPECT_TRUE(shows(hand)) << hand;
    show("legacy-records");
    tap({900, 300});
    EXPECT_TRUE(shows("对局记录"));
    tap({304, 578});
    EXPECT_FALSE(shows("对局记录"));
    EXPECT_EQ(closings, 1);

    list->SetData({{1, 0, true}});
    add(list.get());
    EXPECT_TRUE(shows("没牛") && !shows("牛八"));
    drag({166, 300}, {166, 500});
    pass(1);
    EXPECT_TRUE(shows("没牛"));
}

TEST_F(OtherGames, ATableShowsOnePlayerAtEachOfItsSeats) {
    EXPECT_FALSE(ControlTable::create(7));
    EXPECT_FALSE(ControlTableBaccarat::create(9));
    GameServer::TableInfo info;
    // Entry n holds seat n - 1, so tableuserinfo(10) is 玩家9, who later joins at seat 2. Seats -1
    // and 5 to 17 do not exist at a table of five and must be passed over.
    for (int seat = -1; seat < 18; ++seat) {
        auto& user = *info.add_tableuserinfo();
        user.set_seatid(seat);
        user.set_takeinscore(5000);
        user.mutable_basicinfo()->set_usernick(format("玩家%d", seat));
    }
    auto* table = add(ControlTable::create(5));
    table->setPos(0, false);
    table->setPlayerInfo(info);
    table->OnUserJoinTable(2, info.tableuserinfo(10).basicinfo(), 1);
    for (const int seat : {1, 1}) table->OnUserExitTable(seat);
    std::vector<int> arrived;
    table->onMoveEnd = [&](int id) { arrived.push_back(id); };
    table->setTableId(7);
    table->setPos(310, true);
    table->scaleUp();
    pass(0.6f);
    EXPECT_THAT(arrived, ElementsAre(7));
    auto names = captions();
    std::erase_if(names, [](const auto& text) { return !text.starts_with("玩家"); });
    EXPECT_THAT(names, testing::UnorderedElementsAre("玩家0", "玩家9", "玩家3", "玩家4"));

    store().m_nGameType = 33;
    add(ControlTableBaccarat::create(17), {885, 320})->setPlayerInfo(info);
    show("legacy-tables");
    table->clearTable();
    EXPECT_FALSE(shows("玩家"));
}

TEST_F(OtherGames, CardsAreDescribedAndLaidInARow) {
    // The high four bits choose the suit and the low four the rank: 0x3D is suit 3, rank 13, so
    // ♠K. Values outside this scheme, such as rank 0 or 14 in a plain suit, give an empty text.
    const std::map<int, std::string> words{{0x01, "♦A"}, {0x1A, "♣10"}, {0x3D, "♠K"}, {0x4E, "★j"},
                                           {0x4F, "★J"}, {0x00, ""},    {0x0E, ""},   {0x41, ""},
                                           {-1, ""},     {0x7F, ""}};
    for (const auto& [card, text] : words) EXPECT_EQ(getCardDescription(card), text) << card;

    Node* layer = add(Node::create());
    VornCardSuite row;
    row.init(layer, 4, 50, "hand");
    row.create();
    row.position = {500, 300};
    for (const int card : {0x01, 0x22, 0x33}) row.newCardValue(card);
    // Bits 0 and 2 turn up the first and third card; the second stays visible but reports -1.
    // Three cards 50 apart around x 500 lie at 450, 500 and 550, and the fourth place stays
    // hidden.
    row.update(0b101);
    std::vector<std::pair<int, float>> shown;
    for (const auto& card : layer->children()) {
        if (card->isVisible())
            shown.emplace_back(dynamic_cast<CMyCard&>(*card).GetICard(), card->position().x);
    }
    EXPECT_THAT(shown, ElementsAre(std::pair(0x01, 450), std::pair(-1, 500), std::pair(0x33, 550)));
}

}  // namespace
