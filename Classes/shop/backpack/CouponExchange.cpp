/*
 * Leads the player through three pages that replace one another in the same pop-up: phone credit
 * or chips, how many coupons, and a summary to confirm. The stepper on the second page writes
 * coupons_, which the check, the summary and the final request then read. Going back rebuilds the
 * earlier page from nothing instead of uncovering it.
 */
#include "CouponExchange.h"

#include <cstdint>

#include "CDataManager.h"
#include "CLanguageManager.h"
#include "NetworkMsgSender.h"
#include "NotificationNames.h"
#include "Palette.h"
#include "SettingsKeys.h"
#include "Utility.h"
#include "engine/Notifications.h"
#include "engine/Services.h"

using namespace engine;

namespace {

constexpr int couponsPerStep = 100;
constexpr std::int64_t chipsPerStep = 2500;
constexpr Color red{220, 30, 20}, onVeil{222, 236, 244};

// The choice.
constexpr VornImage choicePanel{"img_keyBackInMainJV_bg.png", {320, 681}};
constexpr VornText question{"coupon exchange choice", palette::ink, "Arial Bold", 30, {}, {320, 714}};
constexpr VornButton creditButton{"quendal/backpack_duihuanquan_presenthuafei_s01.png", "", "", {202, 622}};
constexpr VornButton chipsButton{"quendal/backpack_duihuanquan_presentjindou_s01.png", "", "", {438, 622}};
constexpr VornButton closeButton{"img_loginlist_login_close.png", "", "", {565, 826}};

// The amount.
constexpr VornText caption{"conversion", black, "Arial", 30, {}, {52, 846}};
constexpr VornText chipsGained{"", {255, 120, 1}, "Arial Bold", 30, {}, {166, 846}};
constexpr VornText rate{"payAttentionTo 100 to 2500", black, "Arial", 22, {}, {320, 672}};
constexpr VornText warning{"exangefailfornotenough100", red, "Arial", 24, {}, {320, 618}};

// The summary.
constexpr VornText summaryCaption{"successExCoupon", black, "Arial", 30, {}, {200, 767}};
constexpr VornText summaryChips{"", red, "Arial Bold", 30, {}, {274, 767}};
constexpr VornText summaryCost{"", black, "Arial", 28, {}, {320, 700}};
constexpr VornText summaryNote{"checkInfoToCheckCoupon", onVeil, "Arial", 26, {}, {320, 378}};

int couponsOwned() { return store().m_MyUserInfo.m_nCoupon; }

// Divides first, in whole numbers, so that full steps alone count: 300 coupons give 300 / 100 *
// 2500 = 7500. The product is 64 bits wide because chipsPerStep is.
std::string chipsFor(int coupons) {
    return localized("howmuchJindou", coupons / couponsPerStep * chipsPerStep);
}

}  // namespace

CouponExchange* CouponExchange::create() { return make<CouponExchange>(); }

bool CouponExchange::init() {
    if (!ExchangePopup::init()) return false;
    initUIChooseExangeLayer();
    return true;
}

// ---- Phone credit or chips -------------------------------------------------

void CouponExchange::initUIChooseExangeLayer() {
    turnPage();
    add(makeImage(choicePanel));
    addText(question);
    add(Menu::create({makeButton(creditButton, [this](auto*) { toPresentExangeHuaFei(); }),
                      makeButton(chipsButton, [this](auto*) { initUIShouldExangeLayer(); }),
                      makeButton(closeButton, [this](auto*) { close(); })}));
}

void CouponExchange::toPresentExangeHuaFei() {
    // Saved and flushed before the notification goes out, so that whoever answers it by reading
    // the setting finds it there.
    Settings::shared().setBool(EXCHANGE_FROM_BACKPACK, true);
    Settings::shared().flush();
    close();
    post(NOTIFICATION_GOTO_MAINMENU);
}

// ---- How many chips --------------------------------------------------------

void CouponExchange::initUIShouldExangeLayer() {
    turnToSheet();
    addText(caption, Align::Left);
    Label* chips = addText(chipsGained, Align::Left);
    // This runs once while the row is being built, so coupons_ goes back to 100 whenever the page
    // is made, also after Back on the summary. The label has to exist by then, which is why it is
    // added first.
    addPayment("wheelexchange", couponsPerStep, couponsOwned(), [this, chips](int coupons) {
        coupons_ = coupons;
        chips->setText(chipsFor(coupons));
    });
    addText(rate);
    warning_ = addText(warning);
    warning_->setVisible(false);
    addOKAndBack([this] { toEnsureInDuihuanquan(); }, "Cancel", [this] { initUIChooseExangeLayer(); });
}

void CouponExchange::toEnsureInDuihuanquan() {
    // The stepper offers its first step even to a player who owns less. With 40 coupons it shows
    // 100, and 40 < 100 brings up the warning and keeps the page. The number owned is read again
    // here, so a change since the page was built counts.
    if (couponsOwned() < coupons_) return warning_->setVisible(true);
    initUIHaveExangeLayer();
}

// ---- The summary -----------------------------------------------------------

void CouponExchange::initUIHaveExangeLayer() {
    turnToSheet();
    addWhiteCover();
    addText(summaryCaption, Align::Left);
    addText(summaryChips, chipsFor(coupons_), Align::Left);
    addText(summaryCost, localized("expendCoupon", coupons_));
    addText(summaryNote);
    addOKAndBack([this] { toEndEnsureInDuihuanquan(); }, "Back", [this] { initUIShouldExangeLayer(); });
}

void CouponExchange::toEndEnsureInDuihuanquan() {
    // The result goes back to finish, which shows a notice on false. The popup closes either way,
    // so coupons_ has to be read in here, before that.
    finish(
        [this] { return sender().ExchangeCoupon2ChipRequestAAA(myId(), coupons_, Utility::getGameType()); });
}
