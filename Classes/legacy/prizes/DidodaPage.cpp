/*
 * Draws the bar and background shared by two full screens and keeps the two balances up to date. A
 * derived page calls init with its own tab, puts its content into space() and says in onOtherTab
 * what a tap on the other tab does. The labels are made in init and filled in onEnter, so init
 * must have succeeded before the page is entered.
 */
#include "DidodaPage.h"

#include "CDataManager.h"
#include "CaptionButton.h"
#include "Format.h"
#include "NotificationNames.h"
#include "PrizeSpace.h"
#include "addFitted.h"
#include "engine/Notifications.h"

using namespace engine;

namespace {

constexpr VornImage ground[] = {{"img_Didoda_Background.png", {568, 320}},
                                {"img_Didoda_TitleBar.png", {568, 594}}};
constexpr VornButton backButton{"img_mallback_s01.png", "", "", {1062, 597}};
constexpr float barMiddle = 598;
constexpr float chipsX = 44, vouchersX = 280, exchangeTabX = 606, historyTabX = 838;
constexpr VornText balance{"", white, "Arial Bold", 24, {170, 36}, {105, barMiddle}};  // from its icon

}  // namespace

bool DidodaPage::init(Tab own) {
    // The history is opened over the shop, so it takes a priority of its own instead of the usual
    // one.
    if (!ModalLayer::init(own == Tab::exchange ? usualPriority : beforeThePrizeShop, 255)) return false;
    setClosesOnBackKey();
    space_ = addPrizeSpace(*this);
    for (const VornImage& picture : ground) space_->addChild(makeImage(picture));
    chips_ = addBalance("img_DidodaPurchase_JindouIcon.png", chipsX);
    vouchers_ = addBalance("img_DidodaPurchase_DidodaIcon.png", vouchersX);
    space_->addChild(Menu::create({makeTab("Exchange", exchangeTabX, own == Tab::exchange),
                                   makeTab("My Zezizu", historyTabX, own == Tab::history),
                                   makeButton(backButton, [this](auto*) { close(); })}));
    return true;
}

FittedLabel* DidodaPage::addBalance(std::string_view icon, float x) {
    space_->addChild(makeImage({icon, {x, barMiddle}}));
    // The label's place is counted from the icon: with the icon at 44 its centre is at 149, with
    // the icon at 280 at 385.
    return addFitted(*space_, shifted(balance, {x, 0}), Align::Left);
}

MenuItem* DidodaPage::makeTab(std::string_view captionKey, float x, bool isOwn) {
    return makeCaptionButton({isOwn ? "bn_Didoda_TabOpen.png" : "bn_Didoda_Tab.png", {x, barMiddle - 2}},
                             captionKey, [this, isOwn](auto*) {
                                 // The tab of the page that is already open has a button too, but
                                 // a tap on it does nothing.
                                 if (!isOwn) onOtherTab();
                             });
}

void DidodaPage::onEnter() {
    ModalLayer::onEnter();
    observe(this, NOTIFICATION_UPDATE_MYINFO, [this](const Payload&) { onMyInfoUpdated(); });
    // The notification tells only of later changes; without this call the balances would stay
    // blank until the first one.
    onMyInfoUpdated();
}

void DidodaPage::onMyInfoUpdated() {
    // m_llScore must stay a 64-bit value to match %lld, as m_nCoupon must stay an int for %d.
    chips_->setText(format(" %lld", store().m_MyUserInfo.m_llScore));
    vouchers_->setText(format(" %d", store().m_MyUserInfo.m_nCoupon));
}
