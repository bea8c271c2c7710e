/*
 * Lays out the lobby's personal page from constant records and connects it to the editing logic of
 * PersonalCentre. init builds the controls and the strip; setInitUserInfo then adds the nickname
 * and the figures, which rewrite themselves from the store whenever the player's record changes.
 * The strip reports each movement through its moved callback, which keeps the portrait's name in
 * step. A swipe below the strip is measured between touch begin and touch end and becomes whole
 * steps of the same strip.
 */
#include "MyPersonalCenterLayerJV.h"

#include <cmath>

#include "CDataManager.h"
#include "CLanguageManager.h"
#include "NotificationNames.h"
#include "PageFrame.h"
#include "PlayerFacts.h"
#include "changeAccount.h"
#include "engine/Notifications.h"
#include "mycell.h"

using namespace engine;

namespace {

constexpr Color pale{209, 247, 255}, golden{255, 236, 159};

constexpr VornImage pictures[] = {
    {"common/img_mainmenu_er_title_bg.png", {320, 1093}}, {"img_Personal_title_words.png", {320, 1093}},
    {"img_Personal_scrollview_bg.png", {320, 873}},       {"img_Personal_AvatarNameBg.png", {320, 766}},
    {"img_Personal_info_heading.png", {320, 408}},        {"img_Personal_info_bg.png", {320, 218}},
    {"img_DidodaPurchase_DidodaIcon.png", {572, 227}},    {"img_MyPersonal_ticket.png", {572, 172}},
};
constexpr VornButton backButton{"img_mainmenu_erji_dating.png", "", "", {69, 1093}};
constexpr VornButton changeAccountButton{"bn_Personal_ChangeAccount.png", "", "", {510, 106}};
constexpr VornEdit nicknameBox{pale, "Nickname", "personalcenter/img_Empty10X10.png", {180, 42}, {517, 337}};
constexpr Point maleAt{144, 281}, femaleAt{243, 281};

// A value by the middle of its left edge.
constexpr VornText value(Color color, Point left, float width, float fontSize = 28) {
    // Records are placed by their centre, so half the width is added: the ID at left 129 with
    // width 210 gets its centre at 234.
    return {"", color, "Arial", fontSize, {width, 42}, {left.x + width / 2, left.y}};
}
constexpr VornText idText = value(pale, {129, 337}, 210), levelText = value(pale, {437, 281}, 160);
constexpr VornText chipsValue = value(golden, {129, 227}, 210), vouchersText = value(golden, {437, 227}, 110);
constexpr VornText resultsText = value(pale, {129, 172}, 210), ticketsText = value(golden, {437, 172}, 110);
constexpr VornText accountText = value({72, 191, 232}, {129, 107}, 275, 24);

// Both are told a little after the login.
std::string resultsOf(const SuserFullInfo& me) {
    constexpr int mostShown = 999;
    // One count above 999 is enough to leave the line empty; 999 itself is still shown. The line
    // fills by itself when the next update of the record brings smaller counts.
    return me.m_nWinCount <= mostShown && me.m_nLostCount <= mostShown ? PlayerFacts(me).results : "";
}

// Each figure pairs its place with the function that writes it. The lambdas capture nothing, so
// they convert to plain function pointers and the table can be constexpr.
constexpr struct {
    VornText record;
    std::string (*text)(const SuserFullInfo& me);
} figures[] = {
    {idText, [](const SuserFullInfo& me) { return std::to_string(me.m_uUserID); }},
    {levelText, [](const SuserFullInfo& me) { return PlayerFacts(me).level + localized("level"); }},
    {chipsValue, [](const SuserFullInfo& me) { return std::to_string(me.m_llScore); }},
    {vouchersText, [](const SuserFullInfo& me) { return std::to_string(me.m_nCoupon); }},
    {resultsText, resultsOf},
    {ticketsText, [](const SuserFullInfo& me) { return std::to_string(me.m_nCanSaiQuan); }},
};

constexpr VornText nameText{"", white, "Arial", 25, {180, 38}, {320, 766}};
// The window is 440 wide and the step 146, so the chosen cell stands at 220 and its neighbours at
// 74 and 366, with the outer parts of their cells near the edges.
constexpr PortraitStrip::Look stripLook{
    .view = {440, 200},
    .step = 146,
    .makeCell = [](const std::string& picture) -> Node* {
        auto* cell = mycell::create();
        cell->setMycellAvatar(picture);
        return cell;
    },
    .mark =
        [](Node& cell, bool chosen) {
            cell.setScale(chosen ? 1.0f : 0.7f);
            dynamic_cast<mycell&>(cell).SetMycellDark(chosen ? white : Color{166, 166, 166});
        }};

// In stage coordinates. It ends at a height of 765, below the strip's lower edge at 785, so the
// two don't compete for a touch.
constexpr Rect swipeArea{{0, 565}, {480, 200}};
constexpr float shortSwipe = 55, longSwipe = 165;

}  // namespace

MyPersonalCenterLayerJV* MyPersonalCenterLayerJV::create() { return make<MyPersonalCenterLayerJV>(); }

bool MyPersonalCenterLayerJV::init() {
    if (!PersonalCentre::init({{}, winSize})) return false;
    addHallGround(stage());
    for (const VornImage& picture : pictures) addImage(picture);
    addButton(backButton, [this] { closeLayer(); });
    addNickname(nicknameBox)->setFont("Arial", 26);
    addGender(maleAt, femaleAt);
    addText(accountText, Align::Left)->setText(store().m_strLoginAccount);
    addButton(changeAccountButton, [this] { onChangeAccount(); });
    myScrollViewInit();
    return true;
}

void MyPersonalCenterLayerJV::myScrollViewInit() {
    addStrip(stripLook, {.strip = {100, 785}, .left = {57, 885}, .right = {583, 885}, .save = {320, 670}});
    portraitName_ = addText(nameText);
    strip_->moved = [this] { ChangeAvatarName(strip_->chosen()); };
    // The strip has already shown its first portrait inside addStrip, before moved was set, so the
    // first name has to be written by hand. The label must exist by then.
    strip_->moved();
}

// A portrait's name stands under the name of its picture.
void MyPersonalCenterLayerJV::ChangeAvatarName(int portrait) {
    // The picture's file name is the key of the text. During a turn this is already the name of
    // the portrait that the strip is heading for.
    portraitName_->setText(localized(PortraitStrip::pictureOf(portrait)));
}

void MyPersonalCenterLayerJV::setInitUserInfo(const SuserFullInfo& user) {
    nickname_->setText(user.m_strNickName);
    for (const auto& [record, text] : figures) {
        auto* line = addText(record, Align::Left);
        // Reads the store at each call instead of keeping the user passed in, so a later update
        // shows the new figures.
        const auto write = [line, text](const Payload&) { line->setText(text(store().m_MyUserInfo)); };
        observe(line, NOTIFICATION_UPDATE_MYINFO, write);  // the page itself observes it already
        write({});
    }
}

bool MyPersonalCenterLayerJV::ccTouchBegan(const Touch& touch) {
    const Point place = stage().toNode(touch.location);
    // A touch that begins elsewhere leaves no start, and its end is then ignored. The page takes
    // the touch either way.
    swipeStart_ = swipeArea.contains(place) ? std::optional(place.x) : std::nullopt;
    return true;
}

void MyPersonalCenterLayerJV::ccTouchEnded(const Touch& touch) {
    if (!swipeStart_) return;
    const float way = stage().toNode(touch.location).x - *swipeStart_;
    // Each threshold passed adds one step: 55 or less gives 0, 100 gives 1 and 200 gives 2. A
    // swipe to the left turns the strip forward, one to the right back.
    const int steps = (std::abs(way) > shortSwipe) + (std::abs(way) > longSwipe);
    strip_->turn(way < 0 ? steps : -steps);
}

// Closing comes first: it sends the edits, which the logout would cut off.
void MyPersonalCenterLayerJV::onChangeAccount() {
    closeLayer();
    changeAccount();
}

void MyPersonalCenterLayerJV::tellClosed() {
    if (delegate) delegate->onMyPersonalCenterLayerDidClose();
}
