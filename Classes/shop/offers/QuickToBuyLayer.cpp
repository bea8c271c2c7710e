/*
 * Offers a pack that holds the needed chips by itself: leastChips_ goes to offerChips() whole,
 * without taking off what the player has. The same amount serves as the balance at which the offer
 * closes, except for a top-up.
 */
#include "QuickToBuyLayer.h"

#include "CDataManager.h"
#include "FirstPayment.h"
#include "Statistical.h"

using namespace engine;

namespace {

// A hand may end while it is open, and the result then opens below it.
constexpr int touchPriority = ModalLayer::beforeMenus;

}  // namespace

QuickToBuyLayer* QuickToBuyLayer::create(std::int64_t leastChips, QTBLtype occasion) {
    return make<QuickToBuyLayer>(leastChips, occasion);
}

QuickToBuyLayer* QuickToBuyLayer::createForTopUp() {
    QuickToBuyLayer* offer = create(anyChips, QTBL_CHOOSE_ROOM);
    // Set after init() but before the layer is shown, which is in time because updataInfo() first
    // runs in onEnter().
    offer->isTopUp_ = true;
    return offer;
}

bool QuickToBuyLayer::init(std::int64_t leastChips, QTBLtype occasion) {
    leastChips_ = leastChips;
    occasion_ = occasion;
    return Offer::init({.panel = "common/img_mainmenu_erji_pop_newbg.png",
                        .title = "less chips",
                        .icon = {defaultProductPicture, {400, 321}},
                        .buy = {568, 191}},
                       touchPriority);
}

void QuickToBuyLayer::updataInfo() {
    // Must come first, since the picture and the top-up words are taken from the purchase_ it
    // fills.
    offerChips(leastChips_);
    icon_->load(pictureAddress(purchase_.product), PictureAddress::Whole);
    setdiscrible(occasion_ == QTBL_CHOOSE_ROOM ? localized("less %d chips choose room", leastChips_)
                                               : localized("less %d chips end game", leastChips_));
    if (isTopUp_) {
        settitle(localized("quicktitle"));
        setdiscrible(localized(openStep(purchase_.product.price) ? "quickdis1" : "quickdis"));
    }
}

// A top-up asks for anyChips only, which is 5, so without the first test nearly every update would
// close it.
bool QuickToBuyLayer::hasEnough() const { return !isTopUp_ && store().m_MyUserInfo.m_llScore >= leastChips_; }

void QuickToBuyLayer::onQTBLbuy() {
    Statistical::AddUpACountevent("QuickToBuyLayeronQTBLbuy");
    Offer::onQTBLbuy();
    // chooser_ holds the new layer only after the base method has shown it.
    chooser_->onGoZhifuBaoIfHaveIt();
}

void QuickToBuyLayer::tellClosed() {
    if (delegate) delegate->OnQuickToBuyLayerDidClose();
}
