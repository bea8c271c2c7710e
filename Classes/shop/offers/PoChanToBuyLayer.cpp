/*
 * Offers chips to a player who has run too low for his table. It fixes a target balance when it is
 * made and compares the current balance with it at each update, so chips that arrive meanwhile
 * shrink the pack offered or end the offer. The optional link leaves for a cheaper room instead.
 */
#include "PoChanToBuyLayer.h"

#include "Amount.h"
#include "CDataManager.h"
#include "NetworkMsgSender.h"
#include "Statistical.h"

using namespace engine;

namespace {

constexpr VornText lowerHallLink{"qudijichang", {58, 218, 232}, "黑体", 22, {170, 48}, {366, 193}};

}  // namespace

PoChanToBuyLayer* PoChanToBuyLayer::create(std::int64_t lowerHall, int gameType, std::int64_t leastChips) {
    Statistical::AddUpACountevent("pochantobuylayer");
    return make<PoChanToBuyLayer>(lowerHall, gameType, leastChips);
}

bool PoChanToBuyLayer::init(std::int64_t lowerHall, int gameType, std::int64_t leastChips) {
    gameType_ = gameType;
    enoughChips_ = leastChips;
    // leastChips is what the player must gain, and this turns it into a balance to reach. With
    // 3000 chips and 10000 to gain, the target is 13000; once 4000 have come, updataInfo() looks
    // for a pack of 6000.
    increase(enoughChips_, store().m_MyUserInfo.m_llScore);
    if (!Offer::init({.panel = "common/img_mainmenu_erji_pop_newbg.png",
                      .title = "pochangtitle",
                      .icon = {defaultProductPicture, {380, 321}},
                      .buy = {568, 191}})) {
        return false;
    }
    // The value is only compared with noLowerHall; the request for the room is made with
    // gameType_.
    if (lowerHall == noLowerHall) return true;
    addFitted(*this, lowerHallLink);
    // The label takes no taps itself, so an item of the same size is laid over it and added to the
    // offer's menu.
    auto* link = MenuItem::create([this](auto*) { onGoToLowHall(); });
    link->setContentSize(lowerHallLink.box);
    place(link, lowerHallLink);
    menu_->add(link);
    return true;
}

void PoChanToBuyLayer::removed() {
    store().m_bIgnoreLeaveAnswers = false;
    Offer::removed();
}

void PoChanToBuyLayer::updataInfo() {
    std::int64_t lacking = enoughChips_;
    decrease(lacking, store().m_MyUserInfo.m_llScore);
    setdiscrible(localized("ninde %lld buzhuyi", store().m_MyUserInfo.m_llScore));
    offerChips(lacking);
}

bool PoChanToBuyLayer::hasEnough() const { return store().m_MyUserInfo.m_llScore >= enoughChips_; }

void PoChanToBuyLayer::onQTBLbuy() {
    Statistical::AddUpACountevent("pochantobuylayeronbuy");
    Offer::onQTBLbuy();
}

void PoChanToBuyLayer::onGoToLowHall() {
    closeLayer();
    sender().PoChangStart(gameType_);
}
