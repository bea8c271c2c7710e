/*
 * Runs the sign-in calendar page: the month, the run of days, the button for today or for a missed
 * day, and the four reward tabs. What it shows comes from the store through thisMonth. Clicks only
 * send requests, and notifications redraw the page once the store has changed. refreshSiginInfo
 * redraws all but the open box, which setCurrentTab builds anew. The ring around today delays the
 * redraw after a sign-in until its animation ends.
 */
#include "SignatureLayer.h"

#include <algorithm>
#include <cstdint>
#include <string>

#include "CDataManager.h"
#include "CLanguageManager.h"
#include "Layout.h"
#include "NetworkMsgSender.h"
#include "NotificationNames.h"
#include "Palette.h"
#include "SpeedinessBuyLayer.h"
#include "TipLayer.h"
#include "addFitted.h"
#include "engine/Action.h"
#include "engine/Notifications.h"
#include "needServer.h"

using namespace engine;

namespace {

constexpr float dim = 120;
constexpr Point pagePlace{0, 10};
constexpr int purchaseZ = 120;

// Drawn in this order, so each picture lies over those before it.
constexpr VornImage pictures[] = {
    {"quendal/img_Signature_background.png", {320, 566}},
    {"quendal/img_Signature_Calendarbackground.png", {320, 778}},
    {"quendal/img_Signature_daysground.png", {321, 912}},
    {"quendal/img_Signature_Sigkuang_bg.png", {320, 562}},
    {"quendal/imgSignatureLayer_reward.png", {320, 428}},
    {"quendal/img_SignatureLayer_rewardbg.png", {320, 266}},
    {"quendal/img_SignatureLayer_Chests.png", {102, 266}},
};
constexpr VornButton closeButton{"quendal/bn_Signature_Close_s01.png", "", "", {600, 992}};
constexpr VornButton signInButton{"quendal/bn_sigin_button_s01.png", "", "", {496, 560}};
// Shares its place with the sign-in button; refreshSiginInfo shows one of the two.
constexpr VornButton makeUpButton{"quendal/bn_Retroactive_Sigin_Button_s01.png", "", "", {496, 560}};
constexpr VornText infoLine{"", palette::cream, "Arial Bold", 23, {330, 76}, {230, 562}};

constexpr VornText runCaption{"Continuous Sigin", {122, 191, 234}, "Arial Bold", 23, {}, {92, 480}};
constexpr VornText runDays{"", palette::gold, "Arial Bold", 25, {}, {562, 480}};
constexpr VornImage progressGround{"quendal/img_SignatureLayer_progressbg.png", {336, 479}};
constexpr Point barOnGround{3, 12.7f};
constexpr VornText prompt{"warm prompt", palette::muted, "Arial", 20, {}, {320, 152}};

// In the order of the boxes: the index of a caption is also that of its tab and its box.
constexpr VornText tabCaptions[signInBoxes] = {
    {"five days reward", palette::cream, "Arial Bold", 22, {}, {110, 378}},
    {"ten days reward", palette::cream, "Arial Bold", 22, {}, {250, 378}},
    {"fifteen days reward", palette::cream, "Arial Bold", 22, {}, {390, 378}},
    {"full moon reward", palette::cream, "Arial Bold", 22, {}, {530, 378}},
};
constexpr Point tabBelowCaption{0, -4};
constexpr Point rewardPlace{160, 206};

// The calendar
constexpr Point firstCell{102, 869};
constexpr Size cell{73, 44}, digit{14, 26};
constexpr Color dayToCome{19, 99, 160};

// The inverse of indexOf: index 0 is the five-day box, whose value is 1.
constexpr TabProductdays boxAt(std::size_t index) { return static_cast<TabProductdays>(index + 1); }

Point placeOf(int day, const SignInMonth& month) {
    // The weekday of the first shifts all days, and rows go down from the top. If the first is a
    // Wednesday, 3, the 10th has index 12, so column 5 and row 1, at {467, 825}.
    const int index = month.getcalendar() + day - 1, column = index % 7, row = index / 7;
    return firstCell + Point{cell.width * static_cast<float>(column), -cell.height * static_cast<float>(row)};
}

SignInMonth thisMonth() {
    const SignInState& state = store().m_SignIn;
    // The server's date counts only while connected and if it exists. Otherwise the device's clock
    // decides what today is, with the signed days still taken from the store.
    const auto told = store().m_bServerConneted_v() ? serverDate(state) : std::nullopt;
    return {told ? *told : deviceDate(), static_cast<std::uint32_t>(state.signedDays)};
}

std::int64_t makeUpsLeft() {
    const SignInState& state = store().m_SignIn;
    // Subtracts in 64 bits so that extreme values can't overflow, and never goes below zero: 3
    // allowed and 5 used leave 0.
    return std::max<std::int64_t>(0, std::int64_t{state.makeUpsAllowed} - state.makeUpsUsed);
}

}  // namespace

// ---- What it is made of ----------------------------------------------------

SignatureLayer* SignatureLayer::create(TabProductdays firstTab) { return make<SignatureLayer>(firstTab); }

bool SignatureLayer::init(TabProductdays firstTab) {
    if (!ModalLayer::init(usualPriority, dim)) return false;
    setClosesOnBackKey();
    // The round trip turns a value that names no box into the first box, so a tab is always
    // selected.
    tab_ = boxAt(indexOf(firstTab));
    page_ = Node::create();
    page_->setPosition(pagePlace);
    addChild(page_);
    for (const VornImage& picture : pictures) page_->addChild(makeImage(picture));
    // The days have a node of their own, so that showCalendar can clear them without touching the
    // rest of the page. The ring is added after it and lies above the numbers.
    days_ = Node::create();
    page_->addChild(days_);
    ring_ = Sprite::create("quendal/img_Signature_runasquan.png");
    ring_->setVisible(false);
    page_->addChild(ring_);
    addButtons();
    addTabs();
    addProgress();
    // Needs the info line, both buttons, the run and the bar, so it comes after all of them are
    // made.
    refreshSiginInfo();

    // Opens the first box after a second, unless setCurrentTab has run before and cancelled this.
    scheduleOnce("startup", 1, [this] { setCurrentTab(tab_); });
    listenToServer();
    if (store().m_bLoggedIn) sender().GetSignInMapInfo(myId());  // it may be another day by now
    // The calendar still appears, by the device's date.
    if (!serverDate(store().m_SignIn)) TipLayer::showNotice(localized("Sigin no calendar"));
    return true;
}

void SignatureLayer::listenToServer() {
    observe(this, NOTIFICATION_SIGIN_CALENDAR, [this](const Payload&) {
        refreshSiginInfo();
        // The open box read its items only once, so it is built again from the new data. Before
        // the first box opens there is nothing to rebuild, and under the purchase offer a new box
        // would get in the way of its touches.
        if (reward_ && !purchase_) setCurrentTab(tab_);
    });
    observe(this, NOTIFICATION_SIGIN_SUCCUEED_UPDATA, [this](const Payload&) {
        // While the ring is visible, its last step does the refresh.
        if (!ring_->isVisible()) refreshSiginInfo();
    });
    // A purchase can change the number of cards, which only the info line shows.
    observe(this, NOTIFICATION_PAYSUCCEEDED, [this](const Payload&) { showInfo(thisMonth()); });
}

void SignatureLayer::addButtons() {
    signIn_ = makeButton(signInButton, [this](auto*) { clickSiginbutton(); });
    makeUp_ = makeButton(makeUpButton, [this](auto*) { showVipZhiFuInterface(); });
    menu_ = Menu::create({makeButton(closeButton, [this](auto*) { close(); }), signIn_, makeUp_});
    page_->addChild(menu_);

    info_ = addFitted(*page_, infoLine, Align::Left);
}

void SignatureLayer::addTabs() {
    for (std::size_t i = 0; i < tabs_.size(); ++i) {
        tabs_[i] =
            ToggleItem::create({PictureItem::create("quendal/img_SignatureLayer_Tabs.png", "", "", {}),
                                PictureItem::create("quendal/img_SignatureLayer_Tabsup.png", "", "", {})},
                               [this, i](auto*) { setCurrentTab(boxAt(i)); });
        tabs_[i]->setPosition(tabCaptions[i].position + tabBelowCaption);
        // The menu must exist by now, so addButtons runs before this. The caption goes on the page
        // after the menu and so lies over its tab.
        menu_->add(tabs_[i]);
        page_->addChild(makeText(tabCaptions[i]));
    }
}

void SignatureLayer::addProgress() {
    progress_ = ProgressBar::create("quendal/img_Sigin_colormenber.png");
    // Anchored at its left end, so that the left edge stays put on the ground.
    progress_->setAnchor({0, 0.5f});
    progress_->setPosition(barOnGround);
    Sprite* ground = makeImage(progressGround);
    ground->addChild(progress_);
    run_ = makeText(runDays);
    for (Node* part : std::initializer_list<Node*>{ground, makeText(runCaption), run_, makeText(prompt)}) {
        page_->addChild(part);
    }
}

// ---- What it shows ---------------------------------------------------------

void SignatureLayer::refreshSiginInfo() {
    const SignInMonth month = thisMonth();
    showCalendar(month);
    showInfo(month);
    const bool isSigned = month.getCurentdaySigin();
    // Must come before the visibility changes below, since it looks for the moment when the
    // make-up button appears. A quick second tap on the same spot was meant for the free sign-in,
    // not for a card.
    if (isSigned && !makeUp_->isVisible()) makeUp_->rest();  // it takes the place of the free one
    signIn_->setVisible(!isSigned);
    makeUp_->setVisible(isSigned);

    const int run = month.getcontinuousSigindays();
    run_->setText(std::to_string(run) + localized("days"));
    // The share of the whole month: a run of 6 in a month of 30 days gives 20.
    progress_->setPercentage(100 * static_cast<float>(run) / static_cast<float>(month.GetMonthDays()));
}

void SignatureLayer::showCalendar(const SignInMonth& month) {
    days_->removeAllChildren();
    for (int day = 1; day <= month.GetMonthDays(); ++day) {
        const Point at = placeOf(day, month);
        if (month.isSigned(day)) days_->addChild(makeImage({"quendal/img_Signature_gou.png", at}));
        auto* number = AtlasLabel::create(std::to_string(day), "quendal/img_MatchList_YesSig.png",
                                          digit.width, digit.height, '0');
        number->setAnchor({0.5f, 0.5f});
        number->setPosition(at);
        // Only days after today get this colour; today looks like the days before it.
        if (day > month.today()) number->setColor(dayToCome);
        days_->addChild(number);
    }
    for (std::size_t i = 0; i < signInBoxes; ++i) {
        // A box that can't be reached this month has no day and gets no chest.
        if (const auto day = month.dayOf(boxAt(i))) {
            days_->addChild(makeImage({"quendal/img_sigin_baoxiang.png", placeOf(*day, month)}));
        }
    }
    // The ring isn't among the cleared days, so it is moved here to follow a change of date.
    ring_->setPosition(placeOf(month.today(), month));
}

void SignatureLayer::showInfo(const SignInMonth& month) {
    if (month.getCurentdaySigin()) {
        const int cards = store().m_MyUserInfo.m_nSignCardCount;
        return info_->setText(localized("Current buqian card", cards, makeUpsLeft()));
    }
    auto rewards = store().m_SignIn.dailyRewards;
    // Works on a copy, so the store keeps its list. Any other length is shown as two zeros, which
    // also keeps the indexes below in range.
    if (rewards.size() != 2) rewards = {0, 0};
    info_->setText(localized("Today buqian card", rewards[0], rewards[1]));
}

// A ring closes around today. What the server answers meanwhile is shown after it.
void SignatureLayer::runasimgCirl() {
    // A ring still running is cut off together with its refresh; the new one brings its own.
    ring_->stopAllActions();
    ring_->setScale(1.5f);
    ring_->setOpacity(0);
    ring_->setVisible(true);
    ring_->runAction(
        sequence({fadeIn(0.2f), scaleTo(0.5f, 1), hide(), call([this] { refreshSiginInfo(); })}));
}

void SignatureLayer::setCurrentTab(TabProductdays tab) {
    // A tab chosen within the first second must not be replaced by the delayed start.
    unschedule("startup");
    tab_ = tab;
    // Sets all four, the tapped one too, so that exactly one tab looks selected.
    for (std::size_t i = 0; i < tabs_.size(); ++i) tabs_[i]->setSelectedIndex(boxAt(i) == tab);
    auto* reward = SiginRewardAcquisitionLayer::create(tab);
    // Keeps the tab by value, so the box asks for itself whatever tab_ becomes later.
    reward->claim = [this, tab] { requestBox(tab); };
    reward->setPosition(rewardPlace);
    reward_.show(reward, page_);
}

// ---- What the player does --------------------------------------------------

void SignatureLayer::clickSiginbutton() {
    needServer(EGTEnterGameType::none, "gamebtnSiginclick", [this] {
        // Checked in the callback, just before sending, so a day that is already signed starts no
        // ring and no request.
        if (thisMonth().getCurentdaySigin()) return;
        // Starts before the request goes out, so that the answer finds the ring visible and waits
        // for it.
        runasimgCirl();
        sender().SignInRequestNew(myId(), signInForToday);
    });
}

void SignatureLayer::showVipZhiFuInterface() {
    if (clicksOnAndOn()) return;  // each card takes a click of its own
    makeUp_->rest();
    // With a card in hand the click spends it; without one it leads to the offer to buy.
    if (store().m_MyUserInfo.m_nSignCardCount > 0) return makeUpDay();
    // A box that opened later would take touches through the offer.
    if (!reward_) setCurrentTab(tab_);
    purchase_.show(SpeedinessBuyLayer::create(), this, purchaseZ);
}

void SignatureLayer::makeUpDay() {
    needServer(EGTEnterGameType::none, "gamebtnRetroactiveclick", [] {
        // The button shows only once today is signed, so a gap found here lies on an earlier day.
        // The request names no day, and each refusal has its own notice.
        if (!thisMonth().hasUnsignedDay()) return TipLayer::showNotice(localized("Current no sigin days"), 3);
        if (makeUpsLeft() > 0) return sender().SignInRequestNew(myId(), signInForMissedDay);
        TipLayer::showNotice(localized("The current month buqian times Inadequate"), 1);
    });
}

void SignatureLayer::requestBox(TabProductdays box) {
    // Sends the box's own value, 1 to 4, not its index from 0.
    needServer(EGTEnterGameType::none, "",
               [box] { sender().SignInGetRewardRequest(myId(), static_cast<int>(box)); });
}

void SignatureLayer::close() {
    // The delegate is optional, and hears of it before the base class closes the layer.
    if (delegate) delegate->onSignatureLayerDidClose();
    ModalLayer::close();
}
