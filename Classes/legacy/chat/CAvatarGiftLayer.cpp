/*
 * Shows a gift button beside each seated player and lets presents fly from giver to receiver. Seat
 * notifications add and remove buttons, while answers about users and gifts fill gifts_ (user to
 * gift) and pictures_ (gift to address). seated_ links a user to a screen position, and the
 * position gives the button's tag. A present stays in presents_ until it lands or is called off;
 * if its picture isn't there yet, it waits for the download, whose notification leads to
 * refresh().
 */
#include "CAvatarGiftLayer.h"

#include <algorithm>

#include "CDataManager.h"
#include "CHttpAvatar.h"
#include "CLanguageManager.h"
#include "ClientGameServer/clientgameserver.pb.h"
#include "Layout.h"
#include "NetworkMsgData.h"
#include "NetworkMsgSender.h"
#include "NotificationNames.h"
#include "SettingsKeys.h"
#include "TipLayer.h"
#include "Web.h"
#include "engine/Action.h"
#include "engine/Services.h"
#include "leadingNumber.h"

using namespace engine;
using namespace GameServer;

namespace {

constexpr Size space{568, 320};
constexpr float pictureScale = 0.5f;  // pictures are drawn for a window twice as large
constexpr std::string_view buyPicture = "img_BuyGift_normal.png";
constexpr float flightSeconds = 0.5f;

// Beside each seat, by its position on the screen.
constexpr Point fiveSeats[] = {{360, 274}, {447, 143}, {235, 70}, {121, 143}, {210, 274}};
constexpr Point sixSeats[] = {{390, 282}, {429, 149}, {381, 63}, {207, 66}, {138, 149}, {178, 282}};
constexpr Point nineSeats[] = {{360, 274}, {448, 237}, {447, 143}, {366, 71}, {235, 71},
                               {133, 71},  {121, 143}, {120, 237}, {210, 274}};
constexpr Point ownPlace{237, 63};

constexpr struct {
    int firstGame, lastGame;
    std::span<const Point> places;
} tables[] = {{1, 3, fiveSeats}, {129, 129, fiveSeats}, {49, 49, sixSeats}, {1, 3, nineSeats}};

std::span<const Point> placesAt(int gameType, int seatCount) {
    // Both the game type and the number of seats must fit: type 2 with nine seats passes over the
    // first entry, which has five, and takes the last, while type 49 with five seats finds nothing
    // and gets an empty span.
    for (const auto& [firstGame, lastGame, places] : tables) {
        if (gameType >= firstGame && gameType <= lastGame && seatCount == std::ssize(places)) return places;
    }
    return {};
}

// Empty for a gift without a picture.
std::string addressOf(const GiftInfo& gift) {
    return gift.picurl().empty() ? "" : web::address(SERVICE_PORTRAITS, gift.picurl());
}

// Whatever its size, a gift is as large as the button to buy one.
void fitGift(Node& gift, Size picture) {
    const Size button = pictureSize(buyPicture);
    // Width and height are scaled separately, so proportions may change. With a button picture of
    // 80 x 80, a gift of 160 x 80 gets the scales 0.25 and 0.5 and appears as 40 x 40.
    gift.setScale(pictureScale * button.width / picture.width, pictureScale * button.height / picture.height);
}

}  // namespace

CAvatarGiftLayer* CAvatarGiftLayer::create(CAvatarGiftLayerDeletaged* table, int gameType, int seatCount) {
    return make<CAvatarGiftLayer>(table, gameType, seatCount);
}

bool CAvatarGiftLayer::init(CAvatarGiftLayerDeletaged* table, int gameType, int seatCount) {
    if (!Layer::init()) return false;
    table_ = table;
    places_ = placesAt(gameType, seatCount);
    stage_ = Node::create();
    fitIntoWindow(stage_, space);
    addChild(stage_);
    menu_ = Menu::create();
    stage_->addChild(menu_);
    // Seats the players who are at the table already, which needs places_, stage_ and menu_ to be
    // set.
    ConvertUIpos();
    observeGifts();
    observeSeats();
    return true;
}

void CAvatarGiftLayer::observeGifts() {
    for (const auto name : {NOTIFICATION_QUERYUSERINFO_RESPONSE, NOTIFICATION_UPDATE_MYINFO}) {
        listen<GameServerQueryUserInfoResponse>(this, name,
                                                [this](const auto& answer) { learnGift(answer); });
    }
    listen<QueryGiftInfoByIDResponse>(this, NOTIFICATION_QUERYGIFT_RESPONSE, [this](const auto& answer) {
        if (answer.result() != enumResultSuccess) return;
        // An empty address is remembered too, so QuerGiftByID() doesn't ask again for a gift
        // without a picture.
        pictures_[answer.giftid()] = addressOf(answer.giftinfo());
        refreshPicture(addressOf(answer.giftinfo()));
    });
    observe(this, NOTIFICATION_AVATAR_DOWNLOAD_SUCESS, [this](const Payload& payload) {
        if (const auto* download = payload.as<DownloadInfo>()) refreshPicture(download->url);
    });
    listen<BuyGiftResponse>(this, NOTIFICATION_BUYGIFT_RESPONSE, [this](const auto& answer) {
        if (answer.result() != enumResultSuccess) return TipLayer::showNotice(localized("Buy Gift fail"));
        PresentToUser(answer.useridfrom(), answer.useridto(), answer.giftinfo());
    });
}

void CAvatarGiftLayer::observeSeats() {
    observe(this, NOTIFICATION_GAMESERVER_ENTERSEAT_RESPONSE,
            [this](const Payload&) { CreateAvatarGift(myId()); });
    listen<GameServerEnterSeatBC>(this, NOTIFICATION_GAMESERVER_ENTERSEAT_BC, [this](const auto& news) {
        CreateAvatarGift(news.basicuserinfo().userid());
    });
    listen<GameServerLeaveSeatResponse>(this, NOTIFICATION_GAMESERVER_LEAVESEAT_RESPONSE,
                                        [this](const auto& answer) {
                                            if (answer.result() == enumResultSuccess)
                                                RemoveAvatarGift(answer.userid());
                                        });
    listen<GameServerLeaveSeatBC>(this, NOTIFICATION_GAMESERVER_LEAVESEAT_BC,
                                  [this](const auto& news) { RemoveAvatarGift(news.userid()); });
    observe(this, NOTIFICATION_GAMECLIENT_GAMESTART_READY, [this](const Payload&) { ConvertUIpos(); });
}

// ---- Seats -----------------------------------------------------------------

// False for a player who isn't on the screen.
bool CAvatarGiftLayer::seat(std::uint64_t user) {
    const int position = table_ ? table_->getUIposFromUserID(user) : -1;
    if (!isLawful(position)) return false;
    // A user has one position and a position one user. So the button at his former place goes,
    // then the one at the new place, and whoever was listed there is forgotten.
    if (seated_.contains(user)) menu_->removeChildByTag(firstButtonTag + seated_[user]);
    menu_->removeChildByTag(firstButtonTag + position);
    std::erase_if(seated_, [position](const auto& other) { return other.second == position; });
    // This must follow the erasure, which would otherwise remove the new entry as well.
    seated_[user] = position;
    auto* button = makeButton({buyPicture, "img_BuyGift_selected.png", "", placeOf(position), pictureScale},
                              [this](MenuItem* tapped) {
                                  if (table_) table_->onAvatarGiftItemClick(tapped);
                              });
    menu_->add(button, 0, firstButtonTag + position);
    return true;
}

PictureItem* CAvatarGiftLayer::buttonAt(int position) const {
    // Null also for a lawful position where nobody has a button, so callers must check.
    return isLawful(position) ? menu_->childAs<PictureItem>(firstButtonTag + position) : nullptr;
}

void CAvatarGiftLayer::CreateAvatarGift(std::uint64_t user) {
    if (seat(user)) QuerGiftByUser(user);
}

void CAvatarGiftLayer::CreateAvatarGift(std::uint64_t user, int gift) {
    if (!seat(user)) return;
    gifts_[user] = gift;
    QuerGiftByID(gift);
}

void CAvatarGiftLayer::RemoveAvatarGift(std::uint64_t user) {
    gifts_.erase(user);
    // extract() removes the entry and still yields the position, which is needed for the button
    // and for presents bound there.
    const auto left = seated_.extract(user);
    if (!left) return;
    menu_->removeChildByTag(firstButtonTag + left.mapped());
    // The loop runs over a copy because callOff() erases from presents_. Only presents for the one
    // who left are called off; his own to others fly on.
    for (const auto& [flight, gift] : std::map(presents_)) {
        if (flight.to == left.mapped()) callOff(flight);
    }
}

// Unlike ConvertUIpos(), this also forgets who holds what and the picture addresses.
void CAvatarGiftLayer::RemoveAll() {
    while (!presents_.empty()) callOff(presents_.begin()->first);
    menu_->removeAllChildren();
    seated_.clear();
    gifts_.clear();
    pictures_.clear();
}

// A present on its way would land at whoever sits there now; its receiver has it already.
void CAvatarGiftLayer::ConvertUIpos() {
    while (!presents_.empty()) callOff(presents_.begin()->first);
    // gifts_ and pictures_ are kept, so the gifts already known are drawn again without asking the
    // server.
    menu_->removeAllChildren();
    seated_.clear();
    for (const auto& [seat, user] : store().m_mapMyTableUserInfo) CreateAvatarGift(user.m_uUserID);
}

void CAvatarGiftLayer::ChangeMyAvatarGiftPos(bool own, int position) {
    if (auto* button = buttonAt(position)) button->setPosition(own ? ownPlace : placeOf(position));
}

// ---- Who holds what --------------------------------------------------------

void CAvatarGiftLayer::QuerGiftByUser(std::uint64_t user) {
    const auto held = gifts_.find(user);
    // For an unknown gift the server is asked about the user, and its answer continues in
    // learnGift().
    held == gifts_.end() ? sender().QueryUseInfo(user) : QuerGiftByID(held->second);
}

void CAvatarGiftLayer::QuerGiftByID(int gift) {
    pictures_.contains(gift) ? refresh(gift) : sender().QueryGift(gift);
}

void CAvatarGiftLayer::learnGift(const GameServerQueryUserInfoResponse& answer) {
    const int gift = leadingNumber<int>(answer.detailuserinfo().gift());
    // A number below 1 is ignored, and whatever gifts_ already holds for the user stays.
    if (gift < 1) return;
    gifts_[answer.basicuserinfo().userid()] = gift;
    QuerGiftByID(gift);
}

void CAvatarGiftLayer::refreshPicture(const std::string& url) {
    // Several gifts may share one address, so the search doesn't stop at the first match.
    for (const auto& [gift, picture] : pictures_) {
        if (picture == url) refresh(gift);
    }
}

void CAvatarGiftLayer::refresh(int gift) {
    for (const auto& [user, position] : seated_) {
        const auto isBoundHere = [to = position](const auto& present) { return present.first.to == to; };
        const auto held = gifts_.find(user);
        if (held == gifts_.end() || held->second != gift) continue;
        // gifts_ names a new present before it has landed. A seat that still expects one is left
        // alone, or the gift would show on the button too early.
        if (std::ranges::none_of(presents_, isBoundHere)) SetGiftImg(position, gift);
    }
    // Starts the presents that were waiting for this picture; one that has a child under its tag
    // is flying already. The copy is needed because MoveGift() may land a present at once and
    // erase it.
    for (const auto& [flight, present] : std::map(presents_)) {
        if (present == gift && !stage_->getChildByTag(flight.tag())) MoveGift(flight, gift);
    }
}

// Empty while the picture is on its way.
std::string CAvatarGiftLayer::fileOf(int gift) const {
    // at() throws for an unknown gift, so pictures_ must have an entry before anyone asks for the
    // file.
    return CHttpAvatar::ShareHttpAvatar().GetAvatarByUrl(pictures_.at(gift), PictureAddress::Whole);
}

void CAvatarGiftLayer::SetGiftImg(int position, int gift) {
    auto* button = buttonAt(position);
    const std::string file = fileOf(gift);
    // Without a file the button keeps its present look until refresh() comes here again after the
    // download.
    if (!button || file.empty()) return;
    auto* picture = Sprite::create(file);
    button->setPictures(picture, nullptr, nullptr);
    fitGift(*button, picture->contentSize());
}

// ---- Presents --------------------------------------------------------------

void CAvatarGiftLayer::PresentToUser(std::uint64_t from, std::uint64_t to, const GiftInfo& gift) {
    if (!seated_.contains(from) || !seated_.contains(to)) {
        return log("CAvatarGiftLayer::PresentToUser( Error unlawful UserID, Check fromUserID and toUserID )");
    }
    const Flight flight{seated_[from], seated_[to]};
    // Of several presents for one player he keeps the last.
    for (const auto& [earlier, present] : std::map(presents_)) {
        // A waiting present for the same receiver is dropped, and so is one on the same route,
        // whose tag the new one needs. One already flying from another seat may land, since the
        // new one lands after it.
        if (earlier.to == flight.to && (earlier == flight || !stage_->getChildByTag(earlier.tag())))
            callOff(earlier);
    }
    // The receiver holds the gift from this moment, so calling off the flight later costs him
    // nothing.
    presents_[flight] = gifts_[to] = gift.id();
    pictures_[gift.id()] = addressOf(gift);
    MoveGift(flight, gift.id());
}

void CAvatarGiftLayer::MoveGift(Flight flight, int gift) {
    // A gift to oneself has no way to fly and goes straight onto the button.
    if (flight.from == flight.to) return land(flight);
    const std::string file = fileOf(gift);
    // The present stays in presents_, and refresh() calls this method again once the picture is
    // there.
    if (file.empty()) return;
    auto* present = makeImage({file, placeOf(flight.from)});
    fitGift(*present, present->contentSize());
    stage_->addChild(present, 1, flight.tag());
    present->runAction(
        sequence({moveTo(flightSeconds, placeOf(flight.to)), call([this, flight] { land(flight); })}));
}

void CAvatarGiftLayer::land(Flight flight) {
    // The gift has to be read before callOff() erases the entry. If its file is still missing, the
    // erased entry lets refresh() draw it on the button later.
    SetGiftImg(flight.to, presents_.at(flight));
    callOff(flight);
}

void CAvatarGiftLayer::callOff(Flight flight) {
    // The flight is passed by value because callers hand over the key of the very entry that is
    // erased here, and it is still needed for the tag.
    presents_.erase(flight);
    stage_->removeChildByTag(flight.tag());
}
