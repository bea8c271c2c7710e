/*
 * Shows the player's belongings as a grid of cells built from one table, items. An entry brings
 * its picture, its counter in the user's data and what a tap does: open an exchange or show the
 * bubble. Counts are read from the store at each redraw, first as they stand there and again after
 * each server answer. Once the server has answered, more of the empty kinds disappear.
 */
#include "CBackpack.h"

#include <algorithm>

#include "CDataManager.h"
#include "CLanguageManager.h"
#include "CouponExchange.h"
#include "Layout.h"
#include "NotificationNames.h"
#include "Palette.h"
#include "PhoneCreditExchange.h"
#include "Statistical.h"
#include "engine/Notifications.h"

using namespace engine;

// One kind of thing in the backpack.
struct BackpackItem {
    // When its cell is empty at a count of 0.
    enum class Hidden { never, onceConfirmed, atOnce };

    struct Explanation {
        const char *event = "", *purpose = "", *stock = "";  // the last two are text keys
        Point topLeft{};
    };

    const char *picture, *name;  // the name is a text key
    // A pointer to member, so that one function can read the counter of whichever item it is
    // given.
    int SuserFullInfo::* count;
    Hidden hidden;
    popView* (*exchange)();  // null: a tap explains it
    // Left empty where there is an exchange, because a tap then never gets to explain().
    Explanation explanation;
};

namespace {

using Hidden = BackpackItem::Hidden;

// The create functions return different pointer types and wouldn't fit the table's one function
// pointer; this wrapper converts the result to popView*.
template <class Exchange>
popView* open() {
    return Exchange::create();
}

// In the order of the cells.
// clang-format off
const BackpackItem items[] = {
    {"quendal/backpack_coupon.png", "didoda", &SuserFullInfo::m_nCoupon, Hidden::never, open<CouponExchange>, {}},
    {"quendal/backpack_buqian.png", "qdbuqianka", &SuserFullInfo::m_nSignCardCount, Hidden::atOnce,
     nullptr, {"gameonbuqianclick", "disqiandao", "disqiandao2", {238, 786}}},
    {"quendal/backpack_recordcard.png", "qdjipaiqi", &SuserFullInfo::m_nNoteCardDeviceLeftDays, Hidden::onceConfirmed,
     nullptr, {"gameonrecordcardclick", "disjipaiqi", "disjipaiqi1", {168, 786}}},
    {"quendal/backpack_naba.png", "qdlaba", &SuserFullInfo::m_nSpeakerCount, Hidden::onceConfirmed,
     nullptr, {"gameonnabaclick", "disnaba", "disnaba1", {93, 616}}},
    {"quendal/BestList_tt41.png", "qdcansaiquan", &SuserFullInfo::m_nCanSaiQuanCount, Hidden::atOnce,
     nullptr, {"gameonbuqianclick", "cansaijuan", "cansaijuan1", {238, 616}}},
    {"quendal/backpack_yiyuanjuan.png", "oneYuanTicket", &SuserFullInfo::m_nHuaFeiQuan, Hidden::onceConfirmed,
     open<PhoneCreditExchange>, {}},
};
// clang-format on

constexpr float columns[] = {163, 322, 482}, rows[] = {853, 683, 513};
constexpr VornImage furniture[] = {
    {"quendal/backpack_shelf.png", {322, 708}},
    {"quendal/backpack_greeter.png", {310, 252}},
    {"img_MainMenu_Background_down.png", {320, 69}},
};
constexpr VornImage safeButton{"quendal/backpack_safebox.png", {530, 160}};

constexpr VornText itemName{"", palette::cream, "Arial Bold", 23, {}, {66, 113}};  // on its picture
constexpr Size digit{15, 26};
constexpr Point countCorner{60, -61};  // its lower right one, from the middle of the cell
constexpr float widestCount = 120;

constexpr Size bubbleSize{386, 99};
constexpr VornText purposeLine{"", white, "Arial", 22, {}, {20, 66}};
constexpr VornText stockLine{"", palette::gold, "Arial", 22, {}, {20, 33}};

// Counts lie above the menu's buttons, an exchange covers the counts, and the bubble would cover
// even an exchange.
constexpr int countZ = 200, exchangeZ = 255, bubbleZ = 999;

int countOf(const BackpackItem& item) { return store().m_MyUserInfo.*item.count; }

}  // namespace

CBackpack* CBackpack::create() { return make<CBackpack>(); }

bool CBackpack::init() {
    if (!BackpackPage::init("quendal/backpack_title.png", NOTIFICATION_GOTO_MAINMENU)) return false;
    addRefreshButton();
    for (const VornImage& picture : furniture) addChild(makeImage(picture));
    addButton(safeButton.image, safeButton.position, [this] { onSafeBox(); });
    for (const float y : rows) {
        for (const float x : columns) {
            addChild(makeImage({"quendal/backpack_grid.png", {x, y}}));
            // The number of slots so far is the index of the next item. The six items fill the
            // rows at 853 and 683; the three cells at 513 get their grid picture and nothing else.
            // A tenth item would find no cell.
            if (slots_.size() < std::size(items)) addItem(items[slots_.size()], {x, y});
        }
    }
    addBubble();
    showCounts();
    return true;
}

// The slot and the button's action both keep a reference to the item, so it has to come from the
// static table, not from a temporary.
void CBackpack::addItem(const BackpackItem& item, Point place) {
    auto* count = AtlasLabel::create("", "quendal/backpack_numbers.png", digit.width, digit.height, '0');
    // Anchored at its lower right corner, so longer numbers grow to the left. In the cell at (163,
    // 853) that corner lies at (223, 792).
    count->setAnchor({1, 0});
    count->setPosition(place + countCorner);
    addChild(count, countZ);
    MenuItem* button = addButton(item.picture, place, [this, &item] { onItem(item); });
    Label* name = makeText(itemName);
    name->setText(localized(item.name));
    button->addChild(name, 1);
    slots_.push_back({item, button, count});
}

void CBackpack::addBubble() {
    bubble_ = NineSlice::create("quendal/backpack_tip.png", bubbleSize);
    // The anchor is the top left corner, which is what Explanation::topLeft gives.
    bubble_->setAnchor({0, 1});
    bubble_->setVisible(false);
    addChild(bubble_, bubbleZ);
    purpose_ = makeText(purposeLine);
    stock_ = makeText(stockLine);
    for (Label* line : {purpose_.get(), stock_.get()}) {
        line->setAnchor({0, 0.5f});
        bubble_->addChild(line);
    }
}

void CBackpack::onEnter() {
    BackpackPage::onEnter();
    registerTouch(this, 0, true);
    observe(this, NOTIFICATION_INFO_BAGGAGE, [this](const Payload&) { onServerBaggage(); });
    for (const auto answer :
         {NOTIFICATION_HUAFEIQUANBACKPACKUPTATE_EXCHANGE, NOTIFICATION_COUPONTOCHIPINBACKPACK_EXCHANGE}) {
        observe(this, answer, [this](const Payload&) { onExchangeAnswered(); });
    }
    for (const auto change : {NOTIFICATION_UPDATE_MYINFO, NOTIFICATION_PAYSUCCEEDED})
        observe(this, change, [this](const Payload&) { showCounts(); });
    // Asked last, when the observer for the answer is already in place.
    OnReFresh();
}

// ---- Counts ----------------------------------------------------------------

void CBackpack::showCounts() {
    for (const Slot& slot : slots_) {
        const int count = countOf(slot.item);
        const Hidden hidden = slot.item.hidden;
        // At a count of 0, coupons stay, onceConfirmed items stay until the server has answered,
        // and atOnce items go immediately. This keeps a stored 0 that may be out of date from
        // hiding them too early.
        slot.button->setVisible(count > 0 || hidden == Hidden::never ||
                                (hidden == Hidden::onceConfirmed && !areConfirmed_));
        slot.count->setText(count > 0 ? std::to_string(count) : "");
        // Shrinks wide numbers and never enlarges narrow ones: ten digits of 15 are 150 wide and
        // get 120 / 150 = 0.8, while up to eight digits keep a scale of 1.
        slot.count->setScale(widestCount / std::max(widestCount, slot.count->contentSize().width));
    }
}

void CBackpack::onServerBaggage() {
    // The bubble's stock line holds the count from the moment of the tap and may now be out of
    // date.
    bubble_->setVisible(false);
    // Set before the redraw, which relies on it to hide the items at 0. It stays set for the life
    // of the page.
    areConfirmed_ = true;
    showCounts();
}

void CBackpack::onExchangeAnswered() {
    onServerBaggage();
    // Redraws at once from the store, then asks the server for its own counts.
    OnReFresh();
}

// ---- Taps ------------------------------------------------------------------

void CBackpack::onItem(const BackpackItem& item) {
    if (!item.exchange) return explain(item);
    // Hidden first, since it would lie on top of the exchange.
    bubble_->setVisible(false);
    exchange_.show(item.exchange(), this, exchangeZ);
}

void CBackpack::explain(const BackpackItem& item) {
    const BackpackItem::Explanation& about = item.explanation;
    Statistical::AddUpACountevent(about.event);
    // The purpose text takes the item's name, the stock text its count. Both are filled in at the
    // tap and don't follow later changes.
    purpose_->setText(localized(about.purpose, localized(item.name)));
    stock_->setText(localized(about.stock, countOf(item)));
    bubble_->setPosition(about.topLeft);
    bubble_->setVisible(true);
}

bool CBackpack::ccTouchBegan(const Touch&) {
    // A touch that reaches the page itself puts the bubble away.
    bubble_->setVisible(false);
    return true;
}

void CBackpack::onSafeBox() {
    Statistical::AddUpACountevent("gamebtnSafeBoxclick");
    post(NOTIFICATION_GOTO_SAFEBOX);
}
