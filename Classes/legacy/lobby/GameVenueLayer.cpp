#include "GameVenueLayer.h"

#include "CLanguageManager.h"
#include "GamePlace.h"
#include "NotificationNames.h"
#include "Statistical.h"
#include "TipLayer.h"
#include "engine/Notifications.h"

using namespace engine;

namespace {

constexpr int aboveVenues = 200, aboveChooser = 201;

constexpr Point venueSlots[] = {{336, 484}, {490, 484}, {644, 484}, {798, 484},
                                {336, 344}, {490, 344}, {644, 344}, {798, 344}};
constexpr Point hotSlots[] = {{336, 190}, {490, 190}, {644, 190}, {798, 190}};
constexpr float venueScale = 0.8f, hotScale = 0.9f;
constexpr float restSeconds = 4;  // of the hot games after a touch

constexpr const char* venueEvents[] = {"gamevenuedoudizhu", "gamevenuemajiang", "gamevenuepuke",
                                       "gamevenuedanji"};

}  // namespace

GameVenueLayer* GameVenueLayer::create() { return make<GameVenueLayer>(); }

bool GameVenueLayer::init() {
    if (!Layer::init()) return false;
    auto* line = Sprite::create("common/img_menu_line.png");
    line->setPosition({568, 270});
    addChild(line);
    addChild(menu_ = Menu::create());
    observe(this, NOTIFICATION_DOWNLOADSTART, [this](const Payload&) {
        if (touched_) download_.show(GameDownLoadLayer::create(*touched_), parent(), aboveChooser);
    });
    UpdateGameVenueLayer();
    return true;
}

void GameVenueLayer::UpdateGameVenueLayer() {
    menu_->removeAllChildren();
    const Venues& venues = store().m_Venues;
    for (std::size_t slot = 0; slot < std::size(venueSlots) && slot < venues.all.size(); ++slot) {
        const Point at = venueSlots[slot];
        addButton(makePicture(venues.all[slot]), at, venueScale,
                  [this, venue = venues.all[slot], at] { onGameVenueTouch(venue, at); });
    }
    for (std::size_t slot = 0; slot < std::size(hotSlots) && slot < venues.hot.size(); ++slot) {
        const Point at = hotSlots[slot];
        addButton(makePicture(venues.hot[slot]), at, hotScale,
                  [this, place = venues.hot[slot], at] { onGameVenueTouchHot(place, at); });
    }
}

void GameVenueLayer::addButton(Node* picture, Point at, float scale, std::function<void()> touched) {
    auto* button = PictureItem::create(picture, nullptr, nullptr, [touched](auto*) { touched(); });
    button->setPosition(at);
    button->setScale(scale);
    menu_->add(button);
}

void GameVenueLayer::onGameVenueTouch(const GameVenueInfo& venue, Point at) {
    if (venue.m_nType >= 0 && venue.m_nType < std::ssize(venueEvents))
        Statistical::AddUpACountevent(venueEvents[venue.m_nType]);
    if (venue.m_vecPlaces.empty()) return TipLayer::showNotice(localized("Coming Soon"));
    const auto chosen = [this, type = venue.m_nType](const GamePlaceItemInfo& place, Point placeAt) {
        touched_ = placeAt;
        Statistical::AddUpACountevent("gameplace" + place.m_strName);
        startGamePlace(type, place);
    };
    chooser_.show(ChooseToPlayTheGameLayer::create(venue, at, chosen), parent(), aboveVenues);
}

void GameVenueLayer::onGameVenueTouchHot(const GamePlaceItemInfo& place, Point at) {
    if (std::exchange(isResting_, true)) return;
    scheduleOnce("rest", restSeconds, [this] { isResting_ = false; });
    touched_ = at;
    countGamePlace(place, "hot");
    startHotGame(place);
}
