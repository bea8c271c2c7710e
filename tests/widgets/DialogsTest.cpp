// What dialogs do with touches and answers, and what awkward texts do to them.
#include "CDataManager.h"
#include "CDoraMsgBox.h"
#include "CKickTips.h"
#include "CMenuItemCombineButton.h"
#include "ConfirmationLayer.h"
#include "CurtainDownMsg.h"
#include "Loading.h"
#include "PopupSlot.h"
#include "StagedPopup.h"
#include "WidgetsTest.h"

using namespace engine;
using testing::ElementsAre;

namespace {

// The screen below the dialogs: notes its own taps and what it is told.
class Opener : public Layer, public ConfirmationLayerDelegate {
public:
    // Dialog answers and touches that got past the dialogs go into the same list, so comparing it
    // checks their order and also that nothing else happened.
    std::vector<std::string> heard;
    std::function<void()> onOK;

    bool ccTouchBegan(const Touch&) override {
        heard.push_back("tapped");
        return true;
    }
    void keyBackClicked() override { heard.push_back("back"); }
    void onConfirmationLayerDidClose() override { heard.push_back("closed"); }
    void onConfirmationLayerDidOK(void* question) override {
        // The opener gets back the number that was given to `create`, carried in a pointer that is
        // never followed. A question created without one answers `ok 0`.
        heard.push_back("ok " + std::to_string(reinterpret_cast<std::intptr_t>(question)));
        if (onOK) onOK();
    }
    void onConfirmationLayerDidCancel(void*) override { heard.push_back("cancel"); }
    void onConfirmationLayerDidCloseQD(void*) override { heard.push_back("other user"); }
};

class Dialogs : public WidgetsTest {
protected:
    Dialogs() {
        opener->init();
        add(opener.get());
        // The opener claims every touch that reaches it, so a `tapped` in the list means that no
        // dialog took that touch first.
        registerTouch(opener.get(), -128, true);
        opener->setKeypadEnabled(true);
    }

    // Must be declared before `heard`, which is a reference into it. Holding it here also keeps
    // the opener alive when the stage lets go of it.
    const Ref<Opener> opener = new Opener;
    std::vector<std::string>& heard = opener->heard;
};

TEST_F(Dialogs, AQuestionTellsItsOpenerWhichButtonWasPressed) {
    const struct {
        CFTL_STATUS kind;
        const char* button;
        const char* answer;
    } cases[] = {
        {CFTL_OK, "确定", "ok 7"},
        {CFTL_CANCEL, "取消", "cancel"},
        {CFTL_OK_CANCEL, "确定", "ok 7"},
        {CFTL_OK_CANCEL, "取消", "cancel"},
        {CFTL_BACK_KEY, "确定", "ok 7"},
        {CFTL_BACK_KEY, "切换账号", "other user"},
        {CFTL_CONFIRM_ONLY, "确定", "cancel"},
    };
    for (const auto& [kind, button, answer] : cases) {
        heard.clear();
        add(ConfirmationLayer::create(kind, "真的吗？", opener, 7));
        // A tap beside the question must neither close it nor reach the opener. Either would add
        // an entry before `closed` or take the button away.
        screen.tap(Point{20, 20});
        screen.tap(button);
        EXPECT_THAT(heard, ElementsAre("closed", answer)) << button;
        EXPECT_FALSE(screen.shows("真的吗？"));
    }
}

TEST_F(Dialogs, MayTakeTheWholeScreenAlongInTheirOwnCallback) {
    add(ConfirmationLayer::create(CFTL_OK, "回大厅", opener));
    // Turning the screen clears away what is on it, including the dialog whose callback is still
    // running.
    opener->onOK = [&] { lie(Director::Orientation::Landscape); };
    screen.tap("确定");
    EXPECT_TRUE(screen.captions().empty());

    screen.pass(0.5f);
    auto* box = add(CDoraMsgBox::create(MSGBOX_OK), center);
    box->setMsg("换桌");
    box->setOKCallBack([&](CDoraMsgBox* sender) {
        sender->close();
        lie(Director::Orientation::Portrait);
        // The box has been closed and its screen cleared by now, yet it must stay alive until its
        // callback returns.
        EXPECT_EQ(sender->getMsgString(), "换桌");
    });
    screen.tap("确定");
    EXPECT_TRUE(screen.captions().empty());
}

TEST_F(Dialogs, AMessageCallsBackForTheButtonThatWasPressed) {
    // In the box for quitting, the button that leaves is the OK and the one that goes on is the
    // cancel.
    const struct {
        EDoraMsgBoxType kind;
        const char *button, *answer;
    } cases[] = {
        {MSGBOX_OK, "确定", "ok"},
        {MSGBOX_OK_CANCEL, "确定", "ok"},
        {MSGBOX_OK_CANCEL, "取消", "cancel"},
        {MSGBOX_QUIT, "继续", "cancel"},
        {MSGBOX_QUIT, "退出", "ok"},
    };
    for (const auto& [kind, button, answer] : cases) {
        heard.clear();
        auto* box = add(CDoraMsgBox::create(kind), center);
        box->setOKCallBack([&](auto*) { heard.push_back("ok"); });
        box->setCancelCallBack([&](auto*) { heard.push_back("cancel"); });
        box->setOKCallBack(nullptr);  // changes nothing
        screen.tap(button);
        EXPECT_THAT(heard, ElementsAre(answer)) << button;
        EXPECT_TRUE(screen.captions().empty());
    }
}

TEST_F(Dialogs, AMessageClosesOnATouchOutsideOnlyWhenTold) {
    auto* box = add(CDoraMsgBox::create(MSGBOX_OK_CANCEL), center);
    box->setMsg("继续等待？");
    screen.tap(Point{20, 20});
    EXPECT_TRUE(screen.shows("继续等待？"));
    box->setTouchOutToClose(true);
    screen.tap(center);
    EXPECT_TRUE(screen.shows("继续等待？"));
    // The tap that closes the box is used up by it, so the list stays empty. Only the next one at
    // the same place reaches the opener.
    screen.tap(Point{20, 20});
    EXPECT_FALSE(screen.shows("继续等待？"));
    EXPECT_TRUE(heard.empty());
    screen.tap(Point{20, 20});
    EXPECT_THAT(heard, ElementsAre("tapped"));
}

// From the top: a waiting tip, a message box, a question, the screen's menu.
TEST_F(Dialogs, TheOneOnTopGetsTheTouch) {
    // `what` is copied into the callback because the parameter is gone by the time a button is
    // tapped.
    const auto tapped = [&](const char* what) { return [&, what](auto*) { heard.push_back(what); }; };
    add(Menu::create({CMenuItemCombineButton::create("bn_Confirmation_OK.png", "bn_Confirmation_OK.png", "",
                                                     tapped("menu"))}),
        center + Point{0, -90});
    add(ConfirmationLayer::create(CFTL_OK, "问题", opener));
    auto* box = add(CDoraMsgBox::create(MSGBOX_OK), center);
    box->setMsg("消息");
    box->setOKCallBack(tapped("message"));
    TipLayer::showWait("请稍候", 3);

    // A point at which the buttons of the box, the question and the menu all lie on top of each
    // other, so that only their order decides. The tip takes the first tap. Once its 3 seconds are
    // over, each of the three taps removes or presses the next one down.
    const Point allButtons = center + Point{0, -70};
    screen.tap(allButtons);
    EXPECT_TRUE(heard.empty());
    screen.pass(3);
    for (int i = 0; i < 3; ++i) screen.tap(allButtons);
    EXPECT_THAT(heard, ElementsAre("message", "closed", "ok 0", "menu"));
}

// A message box wants touches sooner than a question, and of equals the later one does.
TEST_F(Dialogs, OneThatLiesHiddenTakesNoTouchWhateverItsPriority) {
    // By priority the box would get the touch, and of the two questions the later one. But the box
    // lies at 3 and the later question at 4, both behind the one at 5, which must win. The
    // question behind has no opener, so its text still being there is what shows that it was not
    // pressed.
    auto* box = add(CDoraMsgBox::create(MSGBOX_OK), center);
    box->setOKCallBack([&](auto*) { heard.push_back("message"); });
    box->setZ(3);
    stage->addChild(ConfirmationLayer::create(CFTL_OK, "在前面", opener), 5);
    stage->addChild(ConfirmationLayer::create(CFTL_OK, "在后面", nullptr), 4);

    screen.tap(center + Point{0, -70});
    EXPECT_THAT(heard, ElementsAre("closed", "ok 0"));
    EXPECT_TRUE(screen.shows("在后面"));
}

// As in the shop, which is a pop-up itself.
TEST_F(Dialogs, OfTwoInsideAThirdTheOneInFrontGetsTheTouch) {
    auto* page = make<ModalLayer>();
    stage->addChild(page);
    // Both share the page's place on the stage, so only their order within the page, 5 against 4,
    // tells which is in front. The one behind is again added last, to make sure that being later
    // does not decide.
    page->addChild(ConfirmationLayer::create(CFTL_OK, "在前面", opener), 5);
    page->addChild(ConfirmationLayer::create(CFTL_OK, "在后面", nullptr), 4);

    screen.tap(center + Point{0, -70});
    EXPECT_THAT(heard, ElementsAre("closed", "ok 0"));
    EXPECT_TRUE(screen.shows("在后面"));
}

TEST_F(Dialogs, TheBackKeyReachesTheOpenerOnceItsPopupsAreClosed) {
    PopupSlot<ModalLayer> first, second;
    const auto open = [&](PopupSlot<ModalLayer>& slot) {
        auto* popup = make<ModalLayer>();
        popup->setClosesOnBackKey();
        slot.show(popup, opener);
    };
    // Three pop-ups are opened, but one is replaced and one closed, so a single one is left. The
    // first press of the back key closes it, and the second must reach the opener. A replaced
    // pop-up that still listened for the key would take that second press.
    open(first);
    open(first);  // in place of the one before
    open(second);
    second.close();
    EXPECT_TRUE(first);
    screen.pressBack();
    EXPECT_FALSE(first);
    EXPECT_TRUE(heard.empty());
    screen.pressBack();
    EXPECT_THAT(heard, ElementsAre("back"));
}

TEST_F(Dialogs, ATipLastsAsLongAsItsKindSays) {
    // A fading tip without a time of its own, be it 0 seconds or `untimed`, lasts 3 seconds. One
    // that does not fade stays until it is taken away. Touches are held back only by tips that
    // block and do not fade.
    const struct {
        int seconds;
        bool blocks, fades, untimed;
        float life;  // 0: until it is taken away
        bool swallows;
    } cases[] = {
        {0, true, true, false, 3, false},     {8, true, true, true, 3, false},
        {5, true, true, false, 5, false},     {2, true, false, false, 2, true},
        {20, false, false, false, 20, false}, {8, true, false, true, 0, true},
        {0, true, false, false, 0, true},
    };
    for (const auto& [seconds, blocks, fades, untimed, life, swallows] : cases) {
        heard.clear();
        screen.pass(0.5f);  // since the last tap
        // This one would stay for good, so the new tip has to displace it.
        TipLayer::showTip("旧的", 0, true, false, false);
        TipLayer::showTip("新的", seconds, blocks, fades, untimed);
        EXPECT_FALSE(screen.shows("旧的"));
        screen.tap(center);
        EXPECT_EQ(heard.empty(), swallows) << seconds;
        // A tip of 5 seconds is looked for at 4.9 and again at 5.1. One without an end must still
        // be there after nearly a minute.
        screen.pass((life ? life : 60) - 0.1f);
        EXPECT_TRUE(TipLayer::current()) << seconds;
        if (life)
            screen.pass(0.2f);
        else
            TipLayer::destoryTip();
        EXPECT_FALSE(TipLayer::current()) << seconds;
    }
    // There is no tip left here; taking one away must be allowed all the same.
    TipLayer::destoryTip();
}

TEST_F(Dialogs, TheFirstLobbyIsCoveredForTwoSeconds) {
    Loading::coverFirstLobby();
    screen.pass(1.5f);
    EXPECT_TRUE(screen.shows("加载中"));
    screen.show("loading");
    screen.tap(center);
    EXPECT_TRUE(heard.empty());
    // Held by a `Ref` so that its parent can still be asked for if the tap should remove it. The
    // cover has to keep the tap from the button.
    const Ref<Node> notice = add(CDoraMsgBox::create(MSGBOX_OK), center);
    screen.tap("确定");
    EXPECT_TRUE(notice->parent()) << "nobody has seen it yet";
    notice->removeFromParent();
    screen.pass(0.5f);
    EXPECT_FALSE(screen.shows("加载中"));
    // A second call covers nothing, so the tap goes through at once.
    Loading::coverFirstLobby();
    screen.tap(center);
    EXPECT_THAT(heard, ElementsAre("tapped"));
}

TEST_F(Dialogs, ABannerComesAndGoes) {
    CurtainDownMsg::showMsg("第一条");
    screen.pass(1.1f);
    EXPECT_TRUE(screen.shows("第一条"));
    CurtainDownMsg::showMsg("第二条");
    screen.pass(1.1f);
    EXPECT_FALSE(screen.shows("第一条"));
    EXPECT_TRUE(screen.shows("第二条"));
    // The banner takes no touches, so even a tap right on it belongs to the screen below.
    screen.tap("第二条");
    EXPECT_THAT(heard, ElementsAre("tapped"));
    screen.pass(3);
    EXPECT_FALSE(screen.shows("第二条"));
}

TEST_F(Dialogs, NothingIsLeftAskewWhenTheWindowTurns) {
    using enum Director::Orientation;
    Loading::coverFirstLobby();
    TipLayer::showNotice("连接中");
    const auto* popup = add(make<StagedPopup>(Rect{{100, 50}, {400, 300}}));
    for (const auto side : {Landscape, Portrait}) {
        CurtainDownMsg::showMsg("第一条");
        screen.pass(1.1f);
        Director::shared().setOrientation(side);
        // Hardly any time passes, so what is checked next is the effect of the turn itself and not
        // of something running out.
        screen.pass(0.05f);
        const Rect window{{}, Director::shared().windowSize()};
        EXPECT_EQ(screen.find("连接中")->worldBox().center(), window.center());
        // The pop-up was laid out in a rectangle from (100, 50) with size 400 by 300. Its middle
        // is (100 + 200, 50 + 150) = (300, 200), and this point must be in the middle of the
        // window whichever way that lies.
        EXPECT_EQ(popup->stage().toWorld({300, 200}), window.center());
        EXPECT_FALSE(screen.shows("第一条"));
        EXPECT_FALSE(screen.shows("加载中"));
    }
}

TEST_F(Dialogs, AwkwardTextsStayWithinTheirDialogs) {
    // Percent signs that would go wrong if the text were used as a format, a word of 400 letters
    // with no place to break, and nine short lines that need height.
    const std::string texts[] = {"", "%s %d %", "100%", std::string(400, 'W'),
                                 "一\n二\n三\n四\n五\n六\n七\n八\n九"};
    for (const auto& text : texts) {
        auto* box = add(CDoraMsgBox::create(MSGBOX_OK), center);
        // The long text comes first so that the box must shrink again, and nothing of the earlier
        // layout may remain.
        box->setMsg("先长后短：" + std::string(3000, 'x'));
        box->setMsg(text);
        EXPECT_EQ(box->getMsgString(), text);
        const Node* ok = screen.find("确定");
        ASSERT_TRUE(ok);
        if (const Node* message = text.empty() ? nullptr : screen.find(text)) {
            EXPECT_LE(ok->worldBox().top(), message->worldBox().bottom());
        }
        screen.tap(*ok);

        SuserFullInfo kicker;
        kicker.m_strNickName = text;
        add(CKickTips::create(kicker));
        // The notice shows at most 12 bytes of a name, so the 400 letters have to be looked for in
        // their shortened form.
        EXPECT_TRUE(text.empty() || screen.shows(cutToBytes(text, 12)));
        screen.tap("确定");
    }
    EXPECT_TRUE(screen.captions().empty());
}

TEST_F(Dialogs, ATextMuchTooLongForItsPlaceEndsInDots) {
    auto* label = add(FittedLabel::create(std::string(3000, 'W'), 20, {200, 28}));
    EXPECT_THAT(label->text(), testing::MatchesRegex("W+…"));
    // Measured at size 12 and not at the 20 asked for: the shortened text has to fit the width of
    // 200 at that smaller size.
    EXPECT_LE(Label::create(label->text(), "Arial Bold", 12)->contentSize().width, 200);
    label->setText("短");
    EXPECT_EQ(label->text(), "短");
    EXPECT_GT(FittedLabel::create("短", 40, {200, 0})->contentSize().height, 40) << "free in its height";
}

TEST_F(Dialogs, ANoticeOfAKickIsReplacedByTheNextOne) {
    SuserFullInfo first, second;
    first.m_strNickName = "甲";
    second.m_strNickName = "乙";
    add(CKickTips::create(first));
    auto* notice = add(CKickTips::create(second));
    notice->setBtnVipCallBack([&] { heard.push_back("shop"); });
    EXPECT_FALSE(screen.shows("甲"));
    for (const bool enabled : {false, true}) {
        // While disabled, the button neither calls back nor closes the notice. Enabled, it does
        // both, so `shop` is heard once for two taps.
        notice->setVIPEnable(enabled);
        screen.tap("成为 VIP");
        EXPECT_EQ(screen.shows("乙"), !enabled);
    }
    EXPECT_THAT(heard, ElementsAre("shop"));
}

}  // namespace
