/*
 * Drives table popups, chat bubbles and a side strip with simulated touches and passing time, then
 * compares what is on the stage with fixed expectations. Owner implements the popups' delegate
 * interfaces and appends a word to heard for each callback, so one list shows both which callbacks
 * came and in which order. open() puts a popup on the stage and connects it to the fixture's
 * owner. As heard grows through a whole test, a later expectation repeats the earlier words unless
 * the list was taken out in between.
 */
#include "CBubbleChatControl.h"
#include "CCardTypeTipLayer.h"
#include "CMobelNotice.h"
#include "CaptionButton.h"
#include "GameEndSummaryLayer.h"
#include "GameEndSummaryLayerHLDDZ.h"
#include "GamePlayMainMenuLayer.h"
#include "GameType.h"
#include "MJsideLayer.h"
#include "OldStage.h"

using namespace engine;
using testing::ElementsAre;

namespace {

struct Owner : Object,
               GameEndSummaryLayerDelegate,
               DouDiZhuGameEndSummaryLayerDelegate,
               GamePlayMainMenuLayerDelegate,
               CardTypeTipLayerDelegate,
               CMobelNoticeDelegate {
    std::vector<std::string> heard;

    void onGameEndSummaryLayerDidOK() override { heard.push_back("ok"); }
    void onGameEndSummaryLayerDidCancel() override { heard.push_back("cancel"); }
    // The cancel callbacks share one word, and so do the closing ones, so heard does not tell
    // which popup spoke; a test knows it from the popup it has open.
    void onDouDiZhuGameEndSummaryLayerDidCancel() override { heard.push_back("cancel"); }
    void onDouDiZhuGameEndSummaryLayerMingPaiStart() override { heard.push_back("show"); }
    void onGamePlayMainMenuLayerDidClose() override { heard.push_back("closed"); }
    void onGamePlayMainMenuLayerRise() override { heard.push_back("rise"); }
    void onCardTypeTipLayerDidClose() override { heard.push_back("closed"); }
    void onMobelNoticeClosed() override { heard.push_back("closed"); }
};

class OlderTable : public OldStage {
protected:
    template <class Popup>
    Popup* open() {
        auto* popup = add(make<Popup>());
        popup->delegate = owner.get();
        return popup;
    }
    // What the rows of digits on a panel read.
    static std::vector<std::string> numbers(const Node& panel) {
        std::vector<std::string> all;
        for (const auto& child : panel.children()) {
            const auto* row = dynamic_cast<const CImgNum*>(child.get());
            // A row without child nodes is left out, so a cleared number shortens the list instead
            // of adding an empty string. The order is that of the child nodes, not of places on
            // the screen.
            if (row && !row->children().empty()) all.push_back(row->text());
        }
        return all;
    }

    const Ref<Owner> owner = new Owner;
};

TEST_F(OlderTable, TheClassicResultCountsDownToCancelButNotOffline) {
    auto* result = open<GameEndSummaryLayer>();
    result->SetLBValue(1, 1, 1, 1, 1, 1);
    result->SetLBValue(-1234, 5'000'000'000, 0, 2, 12, 0);
    result->ShowTiming(3);
    pass(1.5f);
    EXPECT_THAT(numbers(*result), ElementsAre("2", "-1234", "5000000000", "0", "12", "0"));
    result->SetLBValue(-1200, 600, 600, 1, 2, 0);
    show("legacy-classic-result");
    // Together 3.1 seconds have passed, just over the 3 asked for, so the cancel has come without
    // a tap, and setting new values has not restarted the countdown.
    pass(1.6f);
    EXPECT_THAT(owner->heard, ElementsAre("cancel"));

    store().m_bOfflineMode = true;
    open<GameEndSummaryLayer>()->ShowTiming(1);
    pass(3);
    tap("再来");
    EXPECT_THAT(owner->heard, ElementsAre("cancel", "ok"));
}

TEST_F(OlderTable, TheRobbingResultTellsAllCountsAndHoldsThePlayerInATournament) {
    // The Ref keeps the result alive after 离开, so its rows can still be read.
    const Ref<GameEndSummaryLayerLZDDZ> result = open<GameEndSummaryLayerLZDDZ>();
    result->SetNickName("小明", "东方", "南宫");
    result->SetIsDizhuWin(true);
    result->SetLBValue(2400, -1200, -1200, 0, 3, -1, 12, 1, 2);
    result->ShowTiming(15);
    // Ten numbers went in and nine rows come out: 15 from the timing, then the values in order
    // without the sixth, -1.
    EXPECT_THAT(numbers(*result), ElementsAre("15", "2400", "-1200", "-1200", "0", "3", "12", "1", "2"));
    EXPECT_FALSE(shows("农民胜利"));
    show("legacy-robbing-result");
    tap("离开");
    EXPECT_THAT(numbers(*result), ElementsAre("12", "1", "2")) << "no score is left for a second showing";

    store().m_nGameType = GAME_TOURNAMENT_ZAVARU;
    open<GameEndSummaryLayerHLDDZ>();
    // In the tournament this tap adds nothing: the one cancel in heard comes from the first
    // result.
    tap("离开");
    tap("明牌开始");
    EXPECT_THAT(owner->heard, ElementsAre("cancel", "show"));
}

TEST_F(OlderTable, AMenuTellsItsClosingBeforeItsEntry) {
    struct Corner : GamePlayMainMenuLayer {
        bool init() override {
            GamePlayMainMenuLayer::init();
            auto* rise = makeCaptionButton("bn_Confirmation_OK_s01.png", "站起", [this](auto*) { onRise(); });
            rise->setPosition({100, 100});
            addChild(Menu::create({rise}));
            return true;
        }
        // Decides which touches leave the menu open: the one at x 250 does, the one at 600 closes
        // it.
        bool isTouchInside(const Touch& touch) const override { return touch.location.x < 300; }
    };
    open<Corner>();
    tap({250, 500});
    show("legacy-table-menu");
    tap("站起");
    open<Corner>();
    tap({600, 300});
    EXPECT_THAT(owner->heard, ElementsAre("closed", "rise", "closed"));
}

TEST_F(OlderTable, PanelsCloseOnATouchBesideThem) {
    const auto look = [&](const char* picture, Point inside) {
        show(picture);
        tap(inside);
        EXPECT_THAT(owner->heard, testing::IsEmpty()) << picture;
        tap({1100, 300});
        // Taking the list out leaves heard empty, which the next panel's first check relies on.
        EXPECT_THAT(std::exchange(owner->heard, {}), ElementsAre("closed")) << picture;
    };
    open<CCardTypeTipLayerTexas>();
    EXPECT_TRUE(shows("皇家同花顺"));
    look("legacy-poker-hands", {360, 300});
    open<CCardTypeTipLayerZUD>();
    look("legacy-three-card-hands", {200, 300});
    auto* notice = add(CMobelNotice::create());
    notice->delegate = owner.get();
    notice->setMsg("今晚十二点停机维护，请提前结束牌局。");
    look("legacy-notice", {568, 300});
}

TEST_F(OlderTable, EverySeatOfEveryTableHasABubbleWithinTheWindow) {
    const auto said = [&](int seats, int seat, const std::string& text) {
        auto* bubble = add(CBubbleChatControl::Create(seats, seat));
        bubble->ShowChatMsg(text);
        const Rect box = bubble->children().front()->worldBox();
        bubble->removeFromParent();
        return box;
    };
    const std::string endless = "一" + std::string(100, '\n') + std::string(5000, 'W');
    for (const int seats : {2, 3, 4, 5, 6, 9}) {
        // The last seat number equals the number of seats, so a table of 3 is asked for seats 0 to
        // 3, and seat 4 must give no bubble.
        for (int seat = 0; seat <= seats; ++seat) {
            const Rect box = said(seats, seat, endless);
            EXPECT_TRUE(box.left() > -1 && box.bottom() > -1 && box.right() < 1137 && box.top() < 641)
                << "seat " << seat << " of " << seats;
        }
        EXPECT_FALSE(CBubbleChatControl::Create(seats, seats + 1));
    }
    EXPECT_FALSE(CBubbleChatControl::Create(7, 0));
    EXPECT_FLOAT_EQ(said(3, -1, "好").right(), 986);
    EXPECT_FLOAT_EQ(said(5, 1, "好").right(), 783);
    store().m_nGameType = 113;
    // The same seat's bubble ends 65 units further left for this game type, at 718 instead of 783.
    EXPECT_FLOAT_EQ(said(5, 1, "好").right(), 718);
}

TEST_F(OlderTable, TheSideStripSlidesInAndOut) {
    const Node& strip = *add(MJsideLayer::create())->children().back();
    tap({30, 320});
    pass(0.2f);
    // Slid out, the strip starts at the window's left edge; slid in, it ends there, so nothing of
    // it is left in view.
    EXPECT_EQ(strip.box().left(), 0);
    show("legacy-side-strip");
    tap({150, 320});
    pass(0.2f);
    EXPECT_EQ(strip.box().right(), 0);
}

}  // namespace
