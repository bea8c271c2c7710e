#include "ChooseToPlayTheGameLayerJV.h"

#include <algorithm>

#include "GamePlace.h"
#include "Layout.h"
#include "NotificationNames.h"
#include "engine/Action.h"
#include "engine/Notifications.h"

using namespace engine;

namespace {

// From the panel's upper edge to the middle of each row.
constexpr float rows[] = {98, 275};
constexpr float panelBelowVenue = 105;  // from the picture's middle to the panel's upper edge
constexpr float lowestPanel = 14;       // the room that is left below it
constexpr float step = 0.06f;           // between two places that fly out

float panelHeight(std::size_t places) { return places < 5 ? 197 : places < 9 ? 389 : 408; }

}  // namespace

ChooseToPlayTheGameLayerJV* ChooseToPlayTheGameLayerJV::create(const GameVenueInfo& venue, Point at,
                                                               Chosen chosen) {
    return make<ChooseToPlayTheGameLayerJV>(venue, at, std::move(chosen));
}

bool ChooseToPlayTheGameLayerJV::init(const GameVenueInfo& venue, Point at, Chosen chosen) {
    if (!ModalLayer::init()) return false;
    venue_ = venue;
    SetFatherPos(at);
    chosen_ = std::move(chosen);
    setClosesOutside(true);
    setClosesOnBackKey();

    const float height = panelHeight(venue.m_vecPlaces.size());
    const float top = std::max(at.y - panelBelowVenue, height + lowestPanel);
    addPanel(at, top, height);
    addPlaces(top, height);
    observe(this, NOTIFICATION_STARTMYAPP, [this](const Payload&) { close(); });
    return true;
}

void ChooseToPlayTheGameLayerJV::addPanel(Point at, float top, float height) {
    auto* shade = NineSlice::create("img_CTPTG_zhezhao.png", contentSize());
    shade->setAnchor({0, 0});
    addChild(shade);
    auto* picture = makePicture(venue_);
    picture->setPosition(at);
    addChild(picture);
    auto* panel = NineSlice::create("img_CTPTG_Background.png",
                                    {pictureSize("img_CTPTG_Background.png").width, height});
    panel->setAnchor({0.5f, 1});
    panel->setPosition({contentSize().width / 2, top});
    addChild(panel);
    setPanel(panel);
    addChild(makeImage({"img_CTPTG_PointingUp.png", {at.x, top + 7}}));
}

void ChooseToPlayTheGameLayerJV::addPlaces(float top, float height) {
    const float middle = contentSize().width / 2;
    const PagedGrid::Look look{.columns = {middle - 213, middle - 71, middle + 71, middle + 213},
                               .rows = {top - rows[0], top - rows[1]},
                               .ground = {{{0, top - height}, {2 * middle, height}}},
                               .dots = {middle, top - height + 24}};
    places_ = PagedGrid::create(look);
    addChild(places_);
    places_->show(venue_.m_vecPlaces.size(), [this](std::size_t index) {
        const GamePlaceItemInfo& place = venue_.m_vecPlaces[index];
        return PictureItem::create(makePicture(place), nullptr, nullptr,
                                   [this, &place](MenuItem* button) { chosen_(place, button->position()); });
    });
}

void ChooseToPlayTheGameLayerJV::flyOut() {
    float wait = 0;
    for (const auto& button : places_->buttons()) {
        const Point place = button->position();
        button->setPosition({father_.x, place.y + 44});
        button->setScale(0.3f);
        button->setOpacity(0);
        button->runAction(
            sequence({delay(wait += step), together({moveTo(step, place), scaleTo(step, 1), fadeIn(step)})}));
    }
}

void ChooseToPlayTheGameLayerJV::onEnter() {
    ModalLayer::onEnter();
    flyOut();
    post(NOTIFICATION_CHOOSETOPLAYGAME_START);
}

void ChooseToPlayTheGameLayerJV::onExit() {
    ModalLayer::onExit();
    post(NOTIFICATION_CHOOSETOPLAYGAME_OVER);
}
