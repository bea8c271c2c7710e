/*
 * Builds a leaderboard's list and draws its rows. makeList gives the list a filler that asks
 * entryAt for the data of an index and hands it to fill, which lays out one row by the columns in
 * Look. makePlace serves fill, but can also draw a place outside a list.
 */
#include "RankRow.h"

#include "CImgNum.h"
#include "Format.h"
#include "Layout.h"
#include "addFitted.h"

using namespace engine;

namespace {

constexpr float fontSize = 28, textHeight = 42;
constexpr float gap = 6, rightMargin = 12;

}  // namespace

CellList* RankRow::makeList(Rect area, const Look& look, std::function<Entry(int index)> entryAt) {
    auto* list = CellList::create(area.size, look.size);
    list->setPosition(area.origin);
    list->fillWith<RankRow>(
        [look, entryAt = std::move(entryAt)](RankRow& row, int index) { row.fill(look, entryAt(index)); });
    return list;
}

Node* RankRow::makePlace(int place) {
    if (place < 1 || place > crownedPlaces) return CImgNum::create(place, ENumImgCorlor::BestList);
    return Sprite::create(format("newlayer/img_BestList_Table_Crown%d.png", place));
}

void RankRow::fill(const Look& look, const Entry& entry) {
    // A row can be filled again for another index, so what it showed before has to go first.
    removeAllChildren();
    const float y = look.size.height / 2;
    Node* place = makePlace(entry.place);
    place->setPosition({look.placeX, y});
    addChild(place);
    Sprite* icon = makeImage({entry.icon, {look.iconX, y}});
    addChild(icon);

    // Centres a text box between two x positions: from 100 to 300 it is 200 wide around 200.
    const auto addText = [&](std::string_view text, Color color, float left, float right) {
        addFitted(*this, {"", color, "Arial", fontSize, {right - left, textHeight}, {(left + right) / 2, y}},
                  text, Align::Left);
    };
    // Both texts are bounded by the icon's edges, so the icon must be placed before them.
    addText(entry.name, entry.nameColor, look.nameLeft, icon->box().left() - gap);
    addText(entry.value, white, icon->box().right() + gap, look.size.width - rightMargin);

    addChild(makeStretched({look.separator, {look.size.width / 2, 1}}, look.size.width));
}
