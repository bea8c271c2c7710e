/*
 * Shows the contents of one sign-in box and its state, both read from the store. The items are
 * drawn once in init, while the state is refreshed on each sign-in or reward notification. A tap
 * on the claim button only calls the owner's callback; the button changes when the store does.
 * Tapping an item opens a hint bubble, of which there is at most one, found by its tag.
 */
#include "SiginRewardAcquisitionLayer.h"

#include <algorithm>
#include <string>

#include "CDataManager.h"
#include "CLanguageManager.h"
#include "Layout.h"
#include "NotificationNames.h"
#include "Palette.h"
#include "addFitted.h"
#include "engine/Notifications.h"

using namespace engine;

namespace {

constexpr Rect touchArea{{0, 0}, {230, 101}};

// The x positions of the items. Their number also limits how many items init shows.
constexpr float slots[] = {50, 148, 246};
constexpr float pictureY = 86;
constexpr VornText itemName{"", palette::pale, "Arial Bold", 19, {96, 30}, {0, 36}};
constexpr VornText itemCount{"", palette::gold, "Arial Bold", 22, {96, 30}, {0, 8}};
constexpr float voucherScale = 0.8f;
constexpr Point statePlace{362, 60};

constexpr int bubbleTag = 5000;
constexpr Size bubbleSize{339, 52};
constexpr Point bubblePlace{130, -49};
constexpr VornText bubbleText{"", palette::gold, "Arial Bold",
                              22, {315, 36},     {bubbleSize.width / 2, bubbleSize.height / 2}};

}  // namespace

SiginRewardAcquisitionLayer* SiginRewardAcquisitionLayer::create(TabProductdays box) {
    return make<SiginRewardAcquisitionLayer>(box);
}

bool SiginRewardAcquisitionLayer::init(TabProductdays box) {
    if (!Layer::init()) return false;
    box_ = box;
    const auto& bags = store().m_SignIn.boxes.at(indexOf(box));
    // Without a description the layer stays empty but valid. The state parts remain null, and
    // since addStates also registers the observers, refreshState can't run on them.
    if (bags.empty()) return true;

    menu_ = Menu::create();
    addChild(menu_);
    // Only the first bag is shown.
    const auto& items = bags.front().items;
    for (std::size_t slot = 0; slot < std::min(items.size(), std::size(slots)); ++slot) {
        // The first thing without a picture ends the row, so whatever follows it is left out too.
        if (!addItem(items[slot], slot)) break;
    }
    addStates();
    return true;
}

// False for a thing that has no picture.
bool SiginRewardAcquisitionLayer::addItem(const SiginGiftTypeAndCount& item, std::size_t slot) {
    const bool isChips = item.type == static_cast<int>(w_siginfo::chips);
    if (!isChips && item.type != static_cast<int>(w_siginfo::vouchers)) return false;

    const std::string picture =
        isChips ? format("quendal/img_Sigin_jindou%d.png", indexOf(box_) + 1) : "quendal/backpack_coupon.png";
    const float x = slots[slot];
    menu_->add(
        makeButton({picture, "", "", {x, pictureY}, isChips ? 1 : voucherScale}, [this, isChips](auto*) {
            isChips ? showProductHint(w_siginfo::chips, 0) : showProductHint(w_siginfo::vouchers, 1);
        }));

    addFitted(*this, shifted(itemName, {x, 0}), isChips ? localized("Chips") : localized("didoda"));
    addFitted(*this, shifted(itemCount, {x, 0}), std::to_string(item.count));
    return true;
}

void SiginRewardAcquisitionLayer::addStates() {
    claimed_ = makeImage({"quendal/img_SiginReward_Awarded.png", statePlace});
    notReached_ = makeImage({"quendal/img_Signature_PullDown_Enable.png", statePlace});
    claimButton_ = makeButton({"quendal/bn_Signature_PullDown_s01.png", "", "", statePlace},
                              [this](auto*) { getSiginReward(); });
    addChild(claimed_);
    addChild(notReached_);
    menu_->addChild(claimButton_);
    // The three parts lie on one spot, so this must run before they are seen together.
    refreshState();

    // An answer may be about another box, so the store tells how this one stands.
    observe(this, NOTIFICATION_SIGIN_SUCCUEED_UPDATA, [this](const Payload&) { refreshState(); });
    observe(this, NOTIFICATION_SIGIN_REWARD_UPDATA, [this](const Payload&) { refreshState(); });
}

void SiginRewardAcquisitionLayer::refreshState() {
    // Both masks keep one bit for each box from bit 0, so the fifteen-day box, index 2, is tested
    // with 4.
    const int bit = 1 << indexOf(box_);
    const bool isClaimed = store().m_SignIn.collectedBoxes & bit;
    const bool isReached = store().m_SignIn.availableBoxes & bit;
    // Exactly one part is visible. Claimed wins over reached, so a box with both bits set offers
    // no button.
    claimed_->setVisible(isClaimed);
    claimButton_->setVisible(!isClaimed && isReached);
    notReached_->setVisible(!isClaimed && !isReached);
}

void SiginRewardAcquisitionLayer::getSiginReward() {
    removeChildByTag(bubbleTag);
    // The owner sets the callback after create, so it may still be empty.
    if (claim) claim();
}

void SiginRewardAcquisitionLayer::showProductHint(w_siginfo kind, std::size_t place) {
    // Removing the old bubble first keeps the tag unique, so one removal is enough everywhere
    // else.
    removeChildByTag(bubbleTag);
    auto* bubble = NineSlice::create("quendal/backpack_tip.png", bubbleSize);
    bubble->setPosition(bubblePlace);
    addChild(bubble, 1, bubbleTag);

    // The arrow is a child of the bubble, so the item's x is turned into the bubble's own
    // coordinates. This needs the bubble's final position, which is why it is set above.
    const float itemX = slots[place == 0 ? 0 : 1] - bubble->box().left();
    bubble->addChild(makeImage({"quendal/img_Sigin_hint_jiantou.png", {itemX, bubbleSize.height + 6}}));
    const std::string text = kind == w_siginfo::chips         ? localized("Sigin chips hint")
                             : kind == w_siginfo::loudspeaker ? localized("Sigin Speak hint")
                                                              : localized("Sigin copon hint");
    addFitted(*bubble, bubbleText, text);
}

void SiginRewardAcquisitionLayer::onEnter() {
    registerTouch(this, Menu::usualPriority, true);
    Layer::onEnter();
}

bool SiginRewardAcquisitionLayer::ccTouchBegan(const Touch& touch) {
    // Goes for a touch anywhere, before the area is tested; only the result depends on where the
    // touch was.
    removeChildByTag(bubbleTag);
    return touchArea.contains(toNode(touch.location));
}
