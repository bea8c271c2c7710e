/*
 * Builds a dialog that shows a gift with its name and price and offers it for one receiver or for
 * everybody in the table's user map. init() keeps id and price, adds the buttons and then enables
 * those the player's chips can pay for. Each purchase goes out as one message per receiver, and
 * every button closes the dialog after its action.
 */
#include "CSure2BuyGift.h"

#include "CDataManager.h"
#include "CLanguageManager.h"
#include "ClientGameServer/clientgameserver.pb.h"
#include "NetworkMsgSender.h"
#include "RemotePicture.h"
#include "Utility.h"
#include "engine/Label.h"

using namespace engine;

namespace {

void addText(Node* parent, const std::string& text, float size, Point place) {
    auto* label = Label::create(text, "Arial", size);
    label->setPosition(place);
    parent->addChild(label);
}

std::int64_t playersAtTable() {
    return static_cast<std::int64_t>(CDataManager::sharedDataManager().m_mapMyTableUserInfo.size());
}

}  // namespace

CSure2BuyGift* CSure2BuyGift::create(const GameServer::GiftInfo& gift) { return make<CSure2BuyGift>(gift); }

bool CSure2BuyGift::init(const GameServer::GiftInfo& gift) {
    // The id is tested first, so a gift with a negative one is refused before the layer is set up.
    if (gift.id() < 0 || !ModalLayer::init(-138)) return false;
    giftId_ = gift.id();
    price_ = gift.price();

    auto* ground = Sprite::create("img_SitdownCfg_bg.png");
    addChild(ground);
    setPanel(ground);
    setClosesOutside(true);
    auto* picture = RemotePicture::create("img_Empty10X10.png", {64, 64});
    picture->setPosition({0, 58});
    picture->load(gift.picurl());
    addChild(picture);
    addText(this, localized(gift.name()), 18, {0, 14});
    addText(this, std::to_string(price_), 18, {0, -6});

    // receiver_ is read at the press, so setUserID() may follow create(); until then it is 0. With
    // nobody in the map this button stands alone in the middle, otherwise it moves left to make
    // room.
    forUser_ =
        addButton("bn_Sure2BuyGift_BuyGift2User_s01.png", "Buy Gift", Utility::GetSimlpStrOfWholeNum(price_),
                  {playersAtTable() ? -50.0f : 0.0f, -36}, [this] { BuyGiftToUser(receiver_); });
    if (const auto players = playersAtTable()) {
        forAll_ = addButton(
            "bn_Sure2BuyGift_BuyGift2User_s01.png", "But Gift to all",
            Utility::GetSimlpStrOfWholeNum(price_ * players), {50, -36}, [this] {
                for (const auto& [seat, user] : CDataManager::sharedDataManager().m_mapMyTableUserInfo) {
                    BuyGiftToUser(user.m_uUserID);
                }
            });
    }
    addButton("bn_Sure2BuyGift_Cancel_s01.png", "Cancel", "", {0, -76}, nullptr);
    // This needs price_ and forUser_, so it comes after the buttons.
    setBuyEnableByGameType();
    return true;
}

MenuItem* CSure2BuyGift::addButton(const std::string& picture, const std::string& caption,
                                   const std::string& price, Point place, std::function<void()> action) {
    auto* button = PictureItem::create(picture, picture, picture, [this, action = std::move(action)](auto*) {
        if (action) action();
        close();
    });
    const Size size = button->contentSize();
    // With a price the caption moves 7 up and the price 7 down from the middle; without one the
    // caption is centred.
    const float lift = price.empty() ? 0 : 7;
    addText(button, localized(caption), 14, {size.width / 2, size.height / 2 + lift});
    if (!price.empty()) addText(button, "(" + price + ")", 12, {size.width / 2, size.height / 2 - lift});
    auto* menu = Menu::create({button});
    menu->setPosition(place);
    addChild(menu);
    return button;
}

void CSure2BuyGift::setBuyToAllEnable(bool enabled) {
    if (forAll_) forAll_->setEnabled(enabled);
}

void CSure2BuyGift::setBuyEnableByGameType() {
    const auto& store = CDataManager::sharedDataManager();
    std::int64_t chips = store.m_MyUserInfo.m_llScore;
    // In game types 1 to 3 the chips taken in don't count. With 5000 chips, 2000 of them taken in,
    // 3000 are left: a price of 1000 can be paid for one player, but not for four, which takes
    // 4000.
    if (store.m_nGameType >= 1 && store.m_nGameType <= 3) chips -= store.m_MyUserInfo.m_llTakeInScore;
    setBuyToUserEnable(chips >= price_);
    setBuyToAllEnable(chips >= price_ * playersAtTable());
}

void CSure2BuyGift::BuyGiftToUser(std::uint64_t receiver) {
    NetworkMsgSender::sharedNetworkMsgSender().ButGift(
        CDataManager::sharedDataManager().m_MyUserInfo.m_uUserID, receiver, giftId_, price_);
}

void CSure2BuyGift::close() {
    ModalLayer::close();
    if (delegate) delegate->onSure2BuyGiftClose();
}
