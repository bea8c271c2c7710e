/*
 * Shows the login and VIP rewards in a pop-up, with one button to accept and one for more chips.
 * The longer create() sets the amounts and the way to the shop on a layer that init has already
 * built; the shorter one leaves them to the opener. Each button runs its callback, if there is
 * one, and then closes the layer. Apart from that, onPurchaseFirst starts the purchase of the
 * first direct product.
 */
#include "CoinGiftLayer.h"

#include <algorithm>

#include "AudioManager.h"
#include "CLanguageManager.h"
#include "CMenuItemCombineButton.h"
#include "CZhiFuMgr.h"
#include "CZhiFuOper.h"
#include "Layout.h"
#include "Palette.h"
#include "Utility.h"

using namespace engine;

namespace {

// Kept free at the left and the right of the panel in a narrow window.
constexpr float margin = 16;

// On the panel.
constexpr Point titleAt{350, 406}, captionAt{200, 266}, loginRewardAt{460, 266}, vipRewardAt{460, 186};
constexpr VornText vipCaption{"VIP reward", palette::cream, "Arial Bold", 26, {}, {200, 186}};
constexpr Point okAt{220, 84}, moreAt{480, 84};
constexpr const char *goldPill = "bn_SitdownCfg_OK_s01.png", *bluePill = "bn_GamePlay_OperationTexas_s01.png";
constexpr float buttonScale = 1.4f;

// The ways to pay that it knows.
constexpr int directPayTypes[] = {1, 2, 3, 5, 6, 9, 10, 11, 12, 13, 14, 16, 17, 18, 27, 33};

// Words on pictures stand in Chinese until another language has its own.
std::string inMyLanguage(std::string_view name) {
    // The language is passed twice because some names have it in the folder as well as in the
    // file: for zhcn, "%s/bn_CoinGift_OK_Words_%s_s01.png" becomes
    // "zhcn/bn_CoinGift_OK_Words_zhcn_s01.png". A name with a single place uses just the first.
    const std::string language = CLanguageManager::sharedCLanguageManager().getCurrentLanguage();
    const std::string own = format(name, language, language);
    return pictureExists(own) ? own : format(name, "zhcn", "zhcn");
}

// The row starts as an empty node; showAmount places the digits around its origin and can clear
// them without touching the rest of the panel.
Node* addRow(Node& panel, Point place) {
    auto* row = Node::create();
    row->setPosition(place);
    panel.addChild(row);
    return row;
}

}  // namespace

CoinGiftLayer* CoinGiftLayer::create() { return make<CoinGiftLayer>(); }

CoinGiftLayer* CoinGiftLayer::create(std::int64_t loginReward, std::int64_t vipReward,
                                     std::function<void()> openShop) {
    CoinGiftLayer* gift = create();
    gift->setLoginReward(loginReward);
    gift->setVipReward(vipReward);
    // openShop is called without a test, and an empty std::function throws when called, so the
    // caller must pass a real one.
    gift->setMoreCallback([openShop = std::move(openShop)](auto*) { openShop(); });
    return gift;
}

bool CoinGiftLayer::init() {
    if (!ModalLayer::init(beforePopups, usualDim)) return false;
    const Size window = contentSize();
    auto* panel = makeImage({"img_CoinGift_Background.png", {window.width / 2, window.height / 2}});
    // Only ever shrinks: a panel 700 wide in a window of 568 gets 536 / 700, about 0.77, while in
    // a wide window it stays at 1.
    panel->setScale(std::min(1.0f, (window.width - 2 * margin) / panel->contentSize().width));
    addChild(panel);
    setPanel(panel);
    setClosesOutside(true);

    panel->addChild(makeImage({inMyLanguage("img_CoinGift_Title_%s.png"), titleAt}));
    panel->addChild(makeImage({inMyLanguage("img_CoinGift_LoginRewards_%s.png"), captionAt}));
    panel->addChild(makeText(vipCaption));
    loginReward_ = addRow(*panel, loginRewardAt);
    vipReward_ = addRow(*panel, vipRewardAt);
    panel->addChild(Menu::create(
        {makeAnswer(goldPill, inMyLanguage("%s/bn_CoinGift_OK_Words_%s_s01.png"), okAt, ok_),
         makeAnswer(bluePill, inMyLanguage("%s/bn_CoinGift_MoreChips_Words_%s_s01.png"), moreAt, more_)}));
    return true;
}

// The callback is a member, which the opener sets later.
MenuItem* CoinGiftLayer::makeAnswer(const std::string& pill, const std::string& caption, Point place,
                                    const Callback& callback) {
    // The capture refers to the caller's object, not to a copy, so a callback set later is still
    // found. It must therefore be a member that lives as long as the button; a local would dangle.
    auto* button = CMenuItemCombineButton::create(pill, pill, pill, [this, &callback](auto*) {
        // The callback runs before the closing, while the layer it is given is still open. Without
        // one the button just closes.
        if (callback) callback(this);
        closeLayer();
    });
    button->addStatusImg(caption, caption, caption);
    button->setPosition(place);
    button->setScale(buttonScale);
    return button;
}

void CoinGiftLayer::onEnter() {
    ShopPopup::onEnter();
    AudioManager::sharedAudioManager().playEffect("table_move_chip.mp3");
}

// Centred on the row's place.
void CoinGiftLayer::showAmount(Node& row, std::int64_t chips) {
    // Clears the digits of an earlier amount, so that setting it again does not draw over them.
    row.removeAllChildren();
    const std::string text = format("$%lld", chips);
    // Counted in digit widths: "$500" has four characters, so the columns are -1.5, -0.5, 0.5 and
    // 1.5, which lie evenly about 0.
    float column = (1 - static_cast<float>(text.size())) / 2;
    for (const char character : text) {
        auto* digit = Sprite::create(Utility::getNumImg(character, ENumImgCorlor::Gold));
        // Each picture is placed by its own width, so the spacing is even as long as they are all
        // equally wide.
        digit->setPosition({column++ * digit->contentSize().width, 0});
        row.addChild(digit);
    }
}

void CoinGiftLayer::onPurchaseFirst() {
    // front() must not be called on an empty list.
    if (products().direct.empty()) return;
    // A copy, so that the purchase does not depend on the list staying as it is.
    const ProductInfoNew first = products().direct.front();
    // A product whose way of paying is not in the list is passed over without a message.
    if (std::ranges::count(directPayTypes, first.payType) > 0) payments().purchase(first);
}

void CoinGiftLayer::tellClosed() {
    // The delegate is optional, so closing works without a listener.
    if (delegate) delegate->onCoinGiftLayerDidClose();
}
