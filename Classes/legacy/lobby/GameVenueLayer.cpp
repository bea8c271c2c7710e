/*
 * Lays out up to eight venue buttons above a row of hot games, and opens a chooser for the places
 * of a touched venue. The position of the place touched last is kept in touched_, because the
 * start of a download arrives later as a notification that is handled without one. The download
 * display then opens there, and closes when the choosing is over.
 */
#include "GameVenueLayer.h"

#include "CLanguageManager.h"
#include "GamePlace.h"
#include "LobbyHeights.h"
#include "NotificationNames.h"
#include "Statistical.h"
#include "TipLayer.h"
#include "engine/Notifications.h"

using namespace engine;

namespace {

constexpr Point venueSlots[] = {{336, 484}, {490, 484}, {644, 484}, {798, 484},
                                {336, 344}, {490, 344}, {644, 344}, {798, 344}};
constexpr Point hotSlots[] = {{336, 190}, {490, 190}, {644, 190}, {798, 190}};
constexpr float venueScale = 0.8f, hotScale = 0.9f;

void GameVenueStatistics(const GameVenueInfo& venue) {
    constexpr const char* events[] = {"gamevenuedoudizhu", "gamevenuemajiang", "gamevenuepuke",
                                      "gamevenuedanji"};
    // The type is the index into the events; types outside 0 to 3 aren't counted.
    if (venue.m_nType >= 0 && venue.m_nType < std::ssize(events))
        Statistical::AddUpACountevent(events[venue.m_nType]);
}

}  // namespace

GameVenueLayer* GameVenueLayer::create() { return make<GameVenueLayer>(); }

bool GameVenueLayer::init() {
    if (!Layer::init()) return false;
    auto* line = Sprite::create("common/img_menu_line.png");
    line->setPosition({568, 270});
    addChild(line);
    addChild(menu_ = Menu::create());
    hotGames_ = HotGameRow::create(hotSlots, hotScale, [this](const GamePlaceItemInfo& place, Point at) {
        touched_ = at;
        countGamePlace(place, "hot");
    });
    addChild(hotGames_);
    // Needs menu_, so it can't run before the menu is made.
    onCreateVenue();
    observe(this, NOTIFICATION_DOWNLOADSTART, [this](const Payload&) { onDownLoadStart(); });
    observe(this, NOTIFICATION_CHOOSETOPLAYGAME_OVER, [this](const Payload&) { download_.close(); });
    return true;
}

void GameVenueLayer::UpdateGameVenueLayer() {
    onCreateVenue();
    hotGames_->showGames();
}

void GameVenueLayer::onCreateVenue() {
    // Clears the old buttons first, since this runs again at every update. Venues beyond the
    // eighth get no button.
    menu_->removeAllChildren();
    const auto& venues = store().m_Venues.all;
    for (std::size_t slot = 0; slot < std::size(venueSlots) && slot < venues.size(); ++slot) {
        // Holds a copy of the venue, so the button doesn't depend on the store's list, which can
        // be read anew while it is on the screen.
        auto* button = PictureItem::create(
            makePicture(venues[slot]), nullptr, nullptr,
            [this, venue = venues[slot]](MenuItem* item) { onGameVenueTouch(venue, item->position()); });
        button->setPosition(venueSlots[slot]);
        button->setScale(venueScale);
        menu_->add(button);
    }
}

void GameVenueLayer::onDownLoadStart() {
    // Without a touched place there is no spot to open at, so a download begun elsewhere shows
    // nothing here.
    if (touched_) download_.show(GameDownLoadLayer::create(*touched_), parent(), aboveChooser);
}

void GameVenueLayer::onGameVenueTouch(const GameVenueInfo& venue, Point at) {
    // Counted before the check for places, so a touch on an empty venue counts too.
    GameVenueStatistics(venue);
    if (venue.m_vecPlaces.empty()) return TipLayer::showNotice(localized("Coming Soon"));
    // Copies the type and not the reference: the venue belongs to the button's callback, which a
    // rebuilt menu can drop while the chooser is still open.
    const auto chosen = [this, type = venue.m_nType](const GamePlaceItemInfo& place, Point placeAt) {
        touched_ = placeAt;
        Statistical::AddUpACountevent("gameplace" + place.m_strName);
        startGamePlace(type, place);
    };
    chooser_.show(ChooseToPlayTheGameLayer::create(venue, at, chosen), parent(), aboveVenues);
}
