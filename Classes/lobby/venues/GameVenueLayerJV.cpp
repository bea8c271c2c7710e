/*
 * Shows the lobby's venues as a paged grid and leads a touch on one of them into a game.
 * UpdateGameVenueLayer copies the list from the data store and lets the grid ask makeVenue for the
 * buttons. A touched button goes to onGameVenueTouch, which starts a lone place at once or opens
 * the chooser, whose choice comes back through start.
 */
#include "GameVenueLayerJV.h"

#include "CDataManager.h"
#include "CLanguageManager.h"
#include "GamePlace.h"
#include "Layout.h"
#include "LobbyHeights.h"
#include "NotificationNames.h"
#include "Statistical.h"
#include "TipLayer.h"
#include "engine/Notifications.h"

using namespace engine;

namespace {

// Swipes begin on the venues or in the row of dots; between them are buttons.
const PagedGrid::Look look{.columns = {142, 320, 497},
                           .rows = {735, 551, 364},
                           .ground = {{{0, 0}, {640, 38}}, {{0, 270}, {640, 560}}},
                           .dots = {240, 3}};

// At height 246 the row lies between the two swipe areas, which leave the heights from 38 to 270
// free.
constexpr Point hotSlots[] = {{95, 246}, {195, 246}, {295, 246}, {395, 246}};
constexpr float hotScale = 0.55f;

}  // namespace

GameVenueLayerJV* GameVenueLayerJV::create(Layer& lobby) { return make<GameVenueLayerJV>(lobby); }

bool GameVenueLayerJV::init(Layer& lobby) {
    if (!Layer::init()) return false;
    lobby_ = &lobby;
    addChild(makeImage({"img_GameVenue_Background.png", {320, 935}}));
    grid_ = PagedGrid::create(look);
    addChild(grid_);
    observe(this, NOTIFICATION_DOWNLOADSTART, [this](const Payload&) { onDownLoadStart(); });
    observe(this, NOTIFICATION_CHOOSETOPLAYGAME_OVER, [this](const Payload&) { download_.close(); });
    return true;
}

void GameVenueLayerJV::onDownLoadStart() {
    download_.show(GameDownLoadLayer::create(touched_), lobby_, aboveChooser)->setBlocksBackKey();
}

void GameVenueLayerJV::onCreateHotGame() {
    const auto touched = [this](const GamePlaceItemInfo& place, Point at) {
        touched_ = at;
        Statistical::AddUpACountevent("gameplace" + place.m_strName + "hot");
    };
    hotGames_.show(HotGameRow::create(hotSlots, hotScale, touched), this);
}

void GameVenueLayerJV::UpdateGameVenueLayer() {
    // The row of hot games goes too, so onCreateHotGame has to be called after this if the row is
    // to be seen.
    hotGames_.close();
    // The buttons keep just an index into this copy, so the list and the grid are always replaced
    // together.
    venues_ = store().m_Venues.all;
    grid_->show(venues_.size(), [this](std::size_t index) { return makeVenue(index); });
}

MenuItem* GameVenueLayerJV::makeVenue(std::size_t index) {
    return PictureItem::create(
        makePicture(venues_[index]), nullptr, nullptr,
        [this, index](MenuItem* button) { onGameVenueTouch(venues_[index], button->position()); });
}

void GameVenueLayerJV::onGameVenueTouch(const GameVenueInfo& venue, Point at) {
    if (venue.m_vecPlaces.size() == 1) return start(venue, venue.m_vecPlaces.front(), at);
    Statistical::AddUpACountevent("gamevenue" + venue.m_strName);
    if (venue.m_vecPlaces.empty()) return TipLayer::showNotice(localized("Coming Soon"));
    // The venue is captured by value: the parameter refers into venues_, which an update may
    // replace while the chooser is open.
    const auto chosen = [this, venue](const GamePlaceItemInfo& place, Point place_at) {
        start(venue, place, place_at);
    };
    chooser_.show(ChooseToPlayTheGameLayerJV::create(venue, at, chosen), lobby_, aboveVenues);
}

void GameVenueLayerJV::start(const GameVenueInfo& venue, const GamePlaceItemInfo& place, Point at) {
    // Set before the game starts, because onDownLoadStart reads it when a download is reported.
    touched_ = at;
    countGamePlace(place);
    startGamePlace(venue.m_nType, place);
}
