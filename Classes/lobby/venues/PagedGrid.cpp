/*
 * Lays buttons out on pages and turns the pages by a swipe or a tap on a dot. A turn puts a second
 * menu, neighbour_, beside shown_: drag moves both with the finger, settle slides them to rest and
 * swaps them if the page has turned, and land removes the one left over. The methods show, turnTo
 * and ccTouchBegan call land first, so two turns never overlap.
 */
#include "PagedGrid.h"

#include <algorithm>
#include <cmath>

#include "Layout.h"
#include "engine/Action.h"

using namespace engine;

namespace {

constexpr float slack = 20;  // a finger that moves less taps
constexpr float dotGap = 20, dotReach = 40;
constexpr float turnSeconds = 0.2f;

}  // namespace

PagedGrid* PagedGrid::create(Look look) { return make<PagedGrid>(std::move(look)); }

bool PagedGrid::init(Look look) {
    look_ = std::move(look);
    // The empty menu lets the other methods use shown_ without a null check before the first show.
    shown_ = Menu::create();
    return Layer::init();
}

void PagedGrid::show(std::size_t count, MakeButton makeButton) {
    // The page of a turn still under way was made from the old buttons, so it goes first.
    land();
    shown_->removeFromParent();
    // Count, page and maker are set before the first page and the dots are built from them.
    count_ = count;
    page_ = 0;
    makeButton_ = std::move(makeButton);
    shown_ = CreateGameBtnWithPage(0);
    createPagePoint();
}

// Its touches come through the grid, which can't tell before the finger moves
// whether it taps or swipes.
Menu* PagedGrid::CreateGameBtnWithPage(std::size_t page) {
    auto* menu = Menu::create();
    const std::size_t first = page * buttonsOnPage();
    // With 3 columns and 3 rows, page 1 of 11 buttons holds indexes 9 and 10; index 10 is slot 1,
    // thus column 1 of row 0.
    for (std::size_t index = first; index < std::min(count_, first + buttonsOnPage()); ++index) {
        const std::size_t slot = index - first, columns = look_.columns.size();
        auto* button = makeButton_(index);
        button->setPosition({look_.columns[slot % columns], look_.rows[slot / columns]});
        menu->add(button);
    }
    addChild(menu);
    unregisterTouch(menu);
    return menu;
}

void PagedGrid::onEnter() {
    Layer::onEnter();
    unregisterTouch(shown_);
    registerTouch(this, Menu::usualPriority, true);
}

// ---- Dots ------------------------------------------------------------------

void PagedGrid::createPagePoint() {
    for (const auto& dot : dots_) dot->removeFromParent();
    dots_.clear();
    // Rounds up: 10 buttons at 9 a page make (10 + 8) / 9 = 2 pages. No buttons still make one
    // page, so after show nextPage never divides by zero.
    const std::size_t pages = std::max<std::size_t>(1, (count_ + buttonsOnPage() - 1) / buttonsOnPage());
    // Centres the row: 3 dots around x = 240 begin at 240 - 20 * 2 / 2 = 220.
    const float left = look_.dots.x - dotGap * static_cast<float>(pages - 1) / 2;
    for (std::size_t page = 0; page < pages; ++page) {
        auto* dot =
            makeImage({"img_game_point.png", {left + dotGap * static_cast<float>(page), look_.dots.y}});
        dot->setVisible(pages > 1);
        addChild(dot);
        dots_.emplace_back(dot);
    }
    setPagePointLight();
}

void PagedGrid::setPagePointLight() {
    for (std::size_t page = 0; page < dots_.size(); ++page) {
        dots_[page]->setPicture(page == page_ ? "img_game_point_light.png" : "img_game_point.png");
    }
}

bool PagedGrid::tapDot(Point place) {
    const auto distance = [place](const auto& dot) { return std::abs(dot->position().x - place.x); };
    const auto nearest = std::ranges::min_element(dots_, {}, distance);
    // The page count is tested first, as there are no dots before the first show and nearest would
    // then point at nothing.
    if (getTotalPage() < 2 || std::abs(place.y - look_.dots.y) > dotReach || distance(*nearest) > dotReach)
        return false;
    turnTo(static_cast<std::size_t>(nearest - dots_.begin()));
    return true;
}

// ---- Turning ---------------------------------------------------------------

void PagedGrid::turnTo(std::size_t page) {
    land();
    if (page == page_ || page >= getTotalPage()) return;
    bringNeighbour(page, page > page_ ? 1 : -1);
    // Puts the coming page one width aside, so that its slide has a place to start from.
    drag(0);
    settle(true);
}

std::size_t PagedGrid::nextPage(int direction) const {
    // The total is added before 1 is taken away because the numbers are unsigned: from page 0 of 3
    // back is (0 + 3 - 1) % 3 = 2.
    return direction > 0 ? (page_ + 1) % getTotalPage() : (page_ + getTotalPage() - 1) % getTotalPage();
}

void PagedGrid::bringNeighbour(std::size_t page, int direction) {
    // Compares sides and not page numbers: with two pages the same page comes from either side.
    // When the finger crosses its starting point, the neighbour is made anew for the other side.
    if (neighbour_ && direction == direction_) return;
    if (neighbour_) neighbour_->removeFromParent();
    direction_ = direction;
    neighbourPage_ = page;
    neighbour_ = CreateGameBtnWithPage(page);
}

// Both pages move along, the coming one a window's width ahead.
void PagedGrid::drag(float distance) {
    shown_->setPosition({distance, 0});
    // With a width of 640, direction 1 and distance -100, the shown page stands at -100 and the
    // coming one at 540.
    neighbour_->setPosition({distance + static_cast<float>(direction_) * contentSize().width, 0});
}

void PagedGrid::settle(bool turned) {
    const float side = static_cast<float>(direction_) * contentSize().width;
    if (turned) {
        std::swap(shown_, neighbour_);
        page_ = neighbourPage_;
        setPagePointLight();
    }
    shown_->runAction(easeOut(moveTo(turnSeconds, {0, 0})));
    // After a turn neighbour_ is the old page, which leaves on the side opposite to the one the
    // new page came from. Without a turn it is the page that was coming, and it goes back to its
    // own side.
    neighbour_->runAction(
        sequence({easeOut(moveTo(turnSeconds, {turned ? -side : side, 0})), call([this] { land(); })}));
}

// Ends a turn that is still under way.
void PagedGrid::land() {
    // The flag falls together with the neighbour, so while it is set neighbour_ isn't null, which
    // settle relies on.
    isDragged_ = false;
    if (!neighbour_) return;
    neighbour_->removeFromParent();
    neighbour_ = nullptr;
    // Stopped before the page is put in place, else the slide would go on moving it.
    shown_->stopAllActions();
    shown_->setPosition({0, 0});
}

// ---- Touches ---------------------------------------------------------------

bool PagedGrid::ccTouchBegan(const Touch& touch) {
    // Ending the turn first lets the touch meet the buttons where they come to rest.
    land();
    if (!isShownAt(touch.location)) return false;
    const Point place = toNode(touch.location);
    const bool canSwipe = getTotalPage() > 1 && std::ranges::any_of(look_.ground, [place](const Rect& area) {
                              return area.contains(place);
                          });
    // The menu is asked first, so a button gets its press even where a swipe might begin.
    return shown_->ccTouchBegan(touch) || canSwipe;
}

void PagedGrid::ccTouchMoved(const Touch& touch) {
    const float distance = touch.location.x - touch.start.x;
    // Slack counts only until the drag begins; after that the pages follow the finger even back to
    // its start.
    if (!isDragged_ && (getTotalPage() < 2 || std::abs(distance) <= slack))
        return shown_->ccTouchMoved(touch);
    // Takes the press away from the button, which must not fire when the swipe ends.
    if (!isDragged_) shown_->ccTouchCancelled(touch);
    isDragged_ = true;
    const int direction = distance < 0 ? 1 : -1;
    bringNeighbour(nextPage(direction), direction);
    drag(distance);
}

void PagedGrid::ccTouchEnded(const Touch& touch) {
    // A drag that ends within 20 of its start slides back: 15 returns, 21 turns.
    if (std::exchange(isDragged_, false)) return settle(std::abs(touch.location.x - touch.start.x) > slack);
    if (tapDot(toNode(touch.location))) return;
    shown_->ccTouchEnded(touch);
}

void PagedGrid::ccTouchCancelled(const Touch& touch) {
    if (std::exchange(isDragged_, false)) return settle(false);
    shown_->ccTouchCancelled(touch);
}
