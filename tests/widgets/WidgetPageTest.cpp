// Pages with every widget and dialog, for people to look at: ./check --pictures
#include "CDataManager.h"
#include "CDoraMsgBox.h"
#include "CKickTips.h"
#include "CMenuItemCombineButton.h"
#include "CSure2BuyGift.h"
#include "CaptionButton.h"
#include "ClientGameServer/clientgameserver.pb.h"
#include "CombinationButton.h"
#include "ConfirmationLayer.h"
#include "ControlAvatar.h"
#include "ControlBroadcast.h"
#include "CurtainDownMsg.h"
#include "GCButton.h"
#include "WidgetsTest.h"

using namespace engine;

namespace {

// Fifteen characters, to see how a widget copes with a name that may not fit.
constexpr auto longName = "独孤求败的第十八代传人也叫独孤";
// Holds every digit from 0 to 9 once, so one number shows a colour's whole set of digits; it is
// also too large for 32 bits.
constexpr std::int64_t tenDigits = 9'876'543'210;

class WidgetPage : public WidgetsTest {
protected:
    // The base constructor has already set up a bare stage; this starts another one with the
    // background on it.
    WidgetPage() { lieOnFelt(Director::Orientation::Portrait); }

    // Call this before adding widgets, since lie replaces the stage and whatever was added earlier
    // stays on the old one. The background goes on first so that later nodes lie above it, and it
    // uses the centre that lie has just worked out for this orientation.
    void lieOnFelt(Director::Orientation orientation) {
        lie(orientation);
        auto* ground = Sprite::create("common/img_mainmenu_erji_bg.png");
        ground->fitInto(Director::shared().windowSize());
        add(ground, center);
    }

    // The item is wrapped in a menu of its own, and it is the menu that gets the position. Calling
    // selected() directly gives the pressed look without a touch, so it can stay for the picture.
    MenuItem* button(MenuItem* item, Point place, bool enabled = true, bool pressed = false) {
        if (!enabled) item->setEnabled(false);
        if (pressed) item->selected();
        add(Menu::create({item}), place);
        return item;
    }
};

TEST_F(WidgetPage, ButtonsAndNumbers) {
    // The normal picture is passed twice, so only the disabled state gets a different file.
    const auto combined = [](const std::string& normal, const std::string& disabled) {
        return CMenuItemCombineButton::create(normal, normal, disabled, nullptr);
    };
    // One column for each state: 0 is normal at x 120, 1 is pressed at 320 and 2 is disabled at
    // 520. The two buttons added without a menu are only told whether they are enabled, so their
    // first two columns are set up alike.
    for (int state = 0; state < 3; ++state) {
        const float x = 120 + 200.0f * static_cast<float>(state);
        const bool enabled = state != 2, pressed = state == 1;
        button(combined("bn_Confirmation_OK.png", "bn_Confirmation_Cancel.png"), {x, 1060}, enabled, pressed);
        auto* captioned = combined("bn_Confirmation_OK_s01.png", "bn_Confirmation_OK_s03.png");
        captioned->addStatusImg("img_Payment_price_num_duihuanjuan.png",
                                "img_Payment_price_num_duihuanjuan.png",
                                "img_Payment_price_num_duihuanjuan.png");
        button(captioned, {x, 980}, enabled, pressed);
        button(makeCaptionButton("bn_Confirmation_Cancel_s01.png", "写上去的字", nullptr), {x, 900}, enabled,
               pressed);

        auto* menuButton =
            add(GCButton::CreateWithFile("bn_Confirmation_OK_s01.png", "", "", nullptr), {x, 820});
        menuButton->SetButtonTitleWithFile("img_White_Bean.png");
        menuButton->SetTab_NewShow(true, "img_MainMenu_ActivityNew.png", {160, 58});
        menuButton->SetButtonEnabled(enabled);

        auto* alone =
            add(CombinationButton::create("bn_Confirmation_OK_s01.png", "bn_Confirmation_OK_s01.png",
                                          "bn_Confirmation_OK_s03.png", nullptr),
                {x, 740});
        alone->addCoverImg("img_White_Bean.png", "img_White_Bean.png", "img_White_Bean.png", {});
        alone->setEnabled(enabled);
    }

    float y = 670;
    // Two colours share a row, even ones on the left and odd ones on the right, and y drops only
    // after the right one. Twelve colours fill six rows, so y goes from 670 to 310, where the next
    // numbers continue. The cast needs 0 to 11 to be valid colours.
    for (int color = 0; color < 12; ++color) {
        const bool right = color % 2;
        add(CImgNum::create(tenDigits, static_cast<ENumImgCorlor>(color)), {right ? 490.0f : 175.0f, y})
            ->setScale(0.8f);
        if (right) y -= 60;
    }
    auto* gain = add(CImgNum::create(), {160, y});
    // Zero with a sign requested is the odd case here, as it is neither a gain nor a loss; the
    // price beside it covers a negative number with a unit.
    gain->SetNum(0, ENumImgCorlor::Gold, "", NumCentered, NumSigned);
    auto* price = add(CImgNum::create(), {480, y});
    price->SetNum(-50, ENumImgCorlor::HollowGreen, "yuan");
    const char* units[] = {"duihuanjuan", "bean", "wang"};
    for (int unit = 0; unit < 3; ++unit) {
        auto* amount = add(CImgNum::create(), {120.0f + 200 * static_cast<float>(unit), y - 60});
        amount->SetNum(128, ENumImgCorlor::White, units[unit]);
    }
    screen.show("widgets-buttons");
    EXPECT_TRUE(screen.shows("确定"));
}

TEST_F(WidgetPage, Players) {
    // Returns the avatar itself, so that a caller can chain one more state onto it after it is on
    // the stage.
    const auto avatar = [&](Point place, const std::string& name, std::int64_t chips) {
        auto* player = ControlAvatar::create1("img_Personal_portrait_3.png",
                                              "doudizhu/img_Player_MyAvatarBackground.png",
                                              "doudizhu/img_Player_MyAvatarBackgroundx_1.png", nullptr);
        player->setNickName(name);
        player->setScore(chips);
        return add(player, place);
    };
    // This row covers the extremes: no chips, a long name with ten digits, and an empty name with
    // a negative score.
    avatar({110, 1000}, "小明", 0);
    avatar({320, 1000}, longName, tenDigits);
    avatar({530, 1000}, "", -500);
    avatar({110, 780}, "离线的人", 1200)->ShowOffLinesp(true);
    avatar({320, 780}, "灰色", 1200)->setGrey(true);
    avatar({530, 780}, "不能点", 1200)->setEnabled(false);
    // The kind is also passed as the score, so each avatar in the picture carries the number of
    // its background.
    for (int kind = 0; kind < 4; ++kind) {
        avatar({90.0f + 153 * static_cast<float>(kind), 560}, "边框", kind)->setBackground(kind, kind);
    }
    // The ticker below is created with an empty text, so this single entry, set beforehand, is the
    // message there is to show. It is long compared with the 360 wide ticker.
    CDataManager::sharedDataManager().m_vecXiaolabaHistory = {
        {1, "恭喜独孤求败在大奖赛中赢得一万兑换券，再接再厉，明天还有更多奖品等着你"}};
    auto* ticker = add(ControlBroadcast::create({"", white, "Arial", 24, {360, 0}}), {40, 380});
    ticker->setBackground("img_RoundCornerBackground.png");
    screen.pass(1);
    screen.show("widgets-players");
    EXPECT_TRUE(screen.shows("离线"));
}

struct Dialog {
    const char* name;
    Director::Orientation orientation;
    // A function and not a finished node, because the dialog must be built after the window has
    // been turned and the new stage is up.
    std::function<Node*()> create;
    const char* shows;
    // When false, the dialog is placed at the origin instead of the centre of the window.
    bool standsAtCenter = true;
};

SuserFullInfo kicker(const std::string& name) {
    SuserFullInfo player;
    player.m_strNickName = name;
    return player;
}

Node* messageBox(EDoraMsgBoxType kind, const std::string& text) {
    auto* box = CDoraMsgBox::create(kind);
    box->setMsg(text);
    return box;
}

// Numbered sentences joined without line breaks, so the dialog has to wrap them itself; lines(2)
// gives items 1 and 2 in one run, and a count of 0 gives an empty text.
std::string lines(int count) {
    std::string text;
    for (int i = 1; i <= count; ++i)
        text += "第" + std::to_string(i) + "条：请大家文明游戏，不要在聊天里骂人。";
    return text;
}

// Fills the shared store before creating the dialog. The store outlives each dialog, so the seats
// are cleared first, or players from an earlier call would still be counted. The 5000 chips cover
// one gift at 2000 but not three, which come to 6000.
Node* gift(int players) {
    auto& store = CDataManager::sharedDataManager();
    store.m_MyUserInfo.m_llScore = 5000;
    store.m_MyUserInfo.m_nTableID = 1;
    store.m_mapMyTableUserInfo.clear();
    // Indexing the map creates the entry, so seats 0 to players - 1 each get a blank player.
    for (int seat = 0; seat < players; ++seat) store.m_mapMyTableUserInfo[seat] = {};
    GameServer::GiftInfo info;
    info.set_id(1);
    info.set_name("玫瑰花");
    info.set_price(2000);
    return CSure2BuyGift::create(info);
}

TEST_F(WidgetPage, Dialogs) {
    constexpr auto upright = Director::Orientation::Portrait, across = Director::Orientation::Landscape;
    // Texts grow from one line to 70 sentences to try the dialogs at different heights. The name
    // serves both as the failure message and as the end of the picture's name, so it has to be
    // unique.
    const Dialog dialogs[] = {
        {"ok", upright, [] { return ConfirmationLayer::create(CFTL_OK, "密码已经发到您的手机上", nullptr); },
         "确定", false},
        {"ok-cancel", upright,
         [] {
             return ConfirmationLayer::create(CFTL_OK_CANCEL, "您正在使用移动网络，\n确定要下载吗？",
                                              nullptr);
         },
         "取消", false},
        {"long", across, [] { return ConfirmationLayer::create(CFTL_OK_CANCEL, lines(6), nullptr); }, "确定",
         false},
        {"back-key", upright,
         [] { return ConfirmationLayer::create(CFTL_BACK_KEY, "确定要退出游戏吗？", nullptr); }, "切换账号",
         false},
        {"message", upright, [] { return messageBox(MSGBOX_OK, "系统将于今晚十二点维护"); }, "确定"},
        {"message-both", across, [] { return messageBox(MSGBOX_QUIT, "确定要退出吗？"); }, "继续"},
        {"message-long", across, [] { return messageBox(MSGBOX_OK_CANCEL, lines(12)); }, "取消"},
        {"message-scrolls", upright, [] { return messageBox(MSGBOX_OK, lines(70)); }, "确定"},
        {"kicked", across, [] { return CKickTips::create(kicker("小明")); }, "成为 VIP", false},
        {"kicked-long", across, [] { return CKickTips::create(kicker(longName)); }, "成为 VIP", false},
        {"gift", across, [] { return gift(0); }, "购买礼物"},
        {"gift-table", across, [] { return gift(3); }, "送给全桌"},
    };
    // Every dialog gets a fresh stage. Several rows expect the same text, such as 确定, and a dialog
    // left over from an earlier row could otherwise satisfy the check. The centre is read after
    // the turn because it differs between the orientations.
    for (const Dialog& dialog : dialogs) {
        lieOnFelt(dialog.orientation);
        add(dialog.create(), dialog.standsAtCenter ? center : Point{});
        screen.pass(0.1f);
        EXPECT_TRUE(screen.shows(dialog.shows)) << dialog.name;
        screen.show(std::string("dialog-") + dialog.name);
    }
}

// Both messages are raised by static calls and not put on the stage with add. The second pair
// follows in the same scene with longer texts, and is only pictured, not checked.
TEST_F(WidgetPage, TipsAndBanner) {
    TipLayer::showNotice("网络错误！");
    CurtainDownMsg::showMsg("恭喜 独孤求败 在奖池中赢得 8,000 金豆！");
    screen.pass(1.2f);
    EXPECT_TRUE(screen.shows("网络错误！"));
    screen.show("tip");
    TipLayer::showNotice(
        "您的金豆不足，不能进入这个房间。您可以到商城购买金豆，或者先到低一级的房间里碰碰运气。");
    CurtainDownMsg::showMsg(lines(3));
    screen.pass(1.2f);
    screen.show("tip-long");
}

}  // namespace
