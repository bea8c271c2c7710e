#include "HotGameRow.h"

#include <utility>

#include "CDataManager.h"
#include "GamePlace.h"

using namespace engine;

namespace {
constexpr float restBegins = 1, restEnds = 4;  // seconds after a tap
}

HotGameRow* HotGameRow::create(std::span<const Point> slots, float scale, Touched touched) {
    return make<HotGameRow>(slots, scale, std::move(touched));
}

bool HotGameRow::init(std::span<const Point> slots, float scale, Touched touched) {
    slots_ = slots;
    buttonScale_ = scale;
    touched_ = std::move(touched);
    addChild(menu_ = Menu::create());
    showGames();
    return true;
}

void HotGameRow::showGames() {
    menu_->removeAllChildren();
    const auto& games = store().m_Venues.hot;
    for (std::size_t slot = 0; slot < slots_.size() && slot < games.size(); ++slot) {
        auto* button = PictureItem::create(
            makePicture(games[slot]), nullptr, nullptr,
            [this, place = games[slot]](MenuItem* item) { onGameVenueTouchHot(place, item->position()); });
        button->setPosition(slots_[slot]);
        button->setScale(buttonScale_);
        menu_->add(button);
    }
}

void HotGameRow::onGameVenueTouchHot(const GamePlaceItemInfo& place, Point at) {
    if (isResting_) return;
    if (!isScheduled("rest")) {
        scheduleOnce("rest", restBegins, [this] { isResting_ = true; });
        scheduleOnce("wake", restEnds, [this] { isResting_ = false; });
    }
    touched_(place, at);
    startHotGame(place);
}
