/*
 * Builds the head line and keeps it up to date: the clock by a timer of one second, rank and room
 * by calls from outside. The status group shares its corner with the landlord's cards, which this
 * node doesn't own; it reaches them through the callback given to create. Whether the status is
 * visible is the only record of which of the two is shown.
 */
#include "TournamentHeader.h"

#include "Format.h"
#include "Layout.h"
#include "engine/Services.h"
#include "localTime.h"

using namespace engine;

namespace {

constexpr VornText timeText{"", {204, 240, 253}, "黑体", 28, {80, 42}, {380, 584}};
constexpr VornText placeText{"", {255, 232, 116}, "Arial", 26, {80, 42}, {558, 582}};
constexpr VornText playersText{"", {180, 227, 245}, "Arial", 26, {80, 42}, {640, 582}};
constexpr VornText roomText{"", {70, 172, 214}, "Arial", 24, {537, 36}, {568, 512}};
constexpr VornImage status[] = {{"bisai/wire_3_bs.png", {350, 554}}, {"bisai/ele_1_bs.png", {390, 554}}};
constexpr VornImage line{"bisai/line_bs.png", {358, 512}};
constexpr VornImage corner{"bisai/head_button_bs.png", {350, 560}};

}  // namespace

TournamentHeader* TournamentHeader::create(std::function<void(bool shown)> showLandlordCards) {
    return make<TournamentHeader>(std::move(showLandlordCards));
}

bool TournamentHeader::init(std::function<void(bool shown)> showLandlordCards) {
    showLandlordCards_ = std::move(showLandlordCards);
    buildStatus();

    addChild(place_ = makeText(placeText, Align::Right));
    addChild(players_ = makeText(playersText, Align::Left));
    buildRoom();
    return true;
}

// A title between two lines.
void TournamentHeader::buildRoom() {
    room_ = Node::create();
    room_->addChild(roomName_ = makeText(roomText));
    auto *left = makeImage(line), *right = makeImage(line);
    // Mirrors the left line about the title's middle: 2 * 568 - 358 = 778, so both stand 210 away
    // from it. The half turn makes the picture point the other way.
    right->setPosition({2 * roomText.position.x - line.position.x, line.position.y});
    right->setRotation(180);
    room_->addChild(left);
    room_->addChild(right);
    // Hidden until showRoom brings a text, else two lines would stand around nothing.
    room_->setVisible(false);
    addChild(room_);
}

void TournamentHeader::buildStatus() {
    status_ = Node::create();
    status_->addChild(time_ = makeText(timeText, Align::Left));
    for (const VornImage& image : status) status_->addChild(makeImage(image));
    addChild(status_);
    // Fills in the time at once, without waiting for the first tick of the timer.
    changeheadtime();
    schedule("changeheadtime", 1, [this](float) { changeheadtime(); });

    // Can be seen only while a finger holds it.
    auto* idle = Node::create();
    auto* held = Sprite::create(corner.image);
    // The idle state draws nothing, so it has to borrow the size of the held picture to cover the
    // same corner.
    idle->setContentSize(held->contentSize());
    auto* button = PictureItem::create(idle, held, nullptr, [this](auto*) { changeheadstatus(); });
    button->setColor({255, 128, 128});
    button->setPosition(corner.position);
    addChild(Menu::create({button}), 1);
}

void TournamentHeader::changeheadtime() {
    const std::tm local = localTime();
    time_->setText(format("%02d:%02d", local.tm_hour, local.tm_min));
}

// Doesn't call back: whoever uses this from outside has to show or hide the cards himself.
void TournamentHeader::showStatus(bool shown) { status_->setVisible(shown); }

void TournamentHeader::changeheadstatus() {
    // The cards come when the status goes. With the status visible, cards is true: the status is
    // hidden and the callback gets true; the next tap does the reverse.
    const bool cards = status_->isVisible();
    showStatus(!cards);
    showLandlordCards_(cards);
}

void TournamentHeader::showRank(int place, int players) {
    place_->setText(std::to_string(place));
    // The slash belongs to this label. The place is aligned right and this one left, so 3 and 120
    // meet as "3/120" however many digits they have.
    players_->setText(format("/%d", players));
}

void TournamentHeader::showRoom(std::string_view text) {
    roomName_->setText(text);
    room_->setVisible(!text.empty());
}
