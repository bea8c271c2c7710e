#include "CSure2BuyGift.h"

#include "Amount.h"
#include "CDataManager.h"
#include "CLanguageManager.h"
#include "CaptionButton.h"
#include "ClientGameServer/clientgameserver.pb.h"
#include "NetworkMsgSender.h"
#include "Palette.h"
#include "RemotePicture.h"
#include "SettingsKeys.h"
#include "Utility.h"
#include "Web.h"
#include "addFitted.h"

using namespace engine;

namespace {

constexpr Size frame{88, 88};
constexpr Point pictureAt{-96, 108};  // all places from the middle of the panel
constexpr VornText nameLine{"", palette::cream, "Arial Bold", 26, {204, 34}, {66, 126}};
constexpr VornText priceLine{"", palette::gold, "Arial Bold", 24, {204, 32}, {66, 90}};
constexpr float rowHeight = 68;
constexpr const char* mainButton = "bn_Sure2BuyGift_BuyGift2User_s01.png";
constexpr const char* secondButton = "bn_Sure2BuyGift_BuyGift2All_s01.png";

// What the player may spend: chips that lie on the table don't count.
std::int64_t chipsToSpend() {
    const bool chipsOnTable = store().m_nGameType >= 1 && store().m_nGameType <= 3;
    return store().m_MyUserInfo.m_llScore - (chipsOnTable ? store().m_MyUserInfo.m_llTakeInScore : 0);
}

// The store goes on holding the seats of a table that the player has left.
std::vector<std::uint64_t> playersAtTable() {
    std::vector<std::uint64_t> players;
    if (store().m_MyUserInfo.m_nTableID == -1) return players;
    for (const auto& [seat, user] : store().m_mapMyTableUserInfo) players.push_back(user.m_uUserID);
    return players;
}

std::int64_t priceForAll(std::int64_t price) { return product(price, std::ssize(playersAtTable())); }

}  // namespace

CSure2BuyGift* CSure2BuyGift::create(const GameServer::GiftInfo& gift) { return make<CSure2BuyGift>(gift); }

bool CSure2BuyGift::init(const GameServer::GiftInfo& gift) {
    if (gift.id() < 0 || !ModalLayer::init(beforePopups)) return false;
    giftId_ = gift.id();
    price_ = gift.price();

    auto* ground = Sprite::create("img_SitdownCfg_bg.png");
    addChild(ground);
    setPanel(ground);
    setClosesOutside(true);
    auto* picture = RemotePicture::create("img_MyProfile_gift.png", frame);
    picture->setPosition(pictureAt);
    if (!gift.picurl().empty())
        picture->load(web::address(SERVICE_PORTRAITS, gift.picurl()), PictureAddress::Whole);
    addChild(picture);
    addFitted(*this, nameLine, localized(gift.name()), Align::Left);
    addFitted(*this, priceLine, std::to_string(price_), Align::Left);

    const bool isAtTable = !playersAtTable().empty();
    float y = isAtTable ? 10.0f : -30.0f;
    buyToUser_ = addBuyButton(mainButton, "Buy Gift", price_, {0, y}, [this] { BuyGiftToUser(receiver_); });
    if (isAtTable) {
        buyToAll_ =
            addBuyButton(secondButton, "But Gift to all", priceForAll(price_), {0, y -= rowHeight}, [this] {
                for (const std::uint64_t user : playersAtTable()) BuyGiftToUser(user);
            });
    }
    setBuyEnableByGameType();
    addButton(
        makeCaptionButton("bn_Sure2BuyGift_Cancel_s01.png", localized("Cancel"), [this](auto*) { close(); }),
        {0, y - rowHeight});
    return true;
}

MenuItem* CSure2BuyGift::addBuyButton(const char* picture, const char* caption, std::int64_t price,
                                      Point place, std::function<void()> buy) {
    const std::string text = localized(caption) + " (" + Utility::GetSimlpStrOfWholeNum(price) + ")";
    auto* button = makeCaptionButton(picture, text, [this, buy = std::move(buy)](auto*) {
        buy();
        close();
    });
    addButton(button, place);
    return button;
}

void CSure2BuyGift::setBuyToAllEnable(bool enabled) {
    if (buyToAll_) buyToAll_->setEnabled(enabled);
}

void CSure2BuyGift::setBuyEnableByGameType() {
    setBuyToUserEnable(chipsToSpend() >= price_);
    setBuyToAllEnable(chipsToSpend() >= priceForAll(price_));
}

void CSure2BuyGift::addButton(MenuItem* button, Point place) {
    auto* menu = Menu::create({button});
    menu->setPosition(place);
    addChild(menu);
}

void CSure2BuyGift::BuyGiftToUser(std::uint64_t receiver) {
    sender().ButGift(myId(), receiver, giftId_, price_);
}

void CSure2BuyGift::close() {
    ModalLayer::close();
    if (delegate) delegate->onSure2BuyGiftClose();
}
