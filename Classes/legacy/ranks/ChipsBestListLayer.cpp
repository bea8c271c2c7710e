/*
 * Builds the page of one tab from the list in the store, with the player's own line above the
 * table. It asks for nothing itself: BestListDDZXLayer stores the rows first and creates a new
 * page when others arrive. The player is looked for in all the rows while the table stops at
 * mostRows, so someone in place 25 of a longer list still sees his place in the own line.
 */
#include "ChipsBestListLayer.h"

#include <algorithm>
#include <string>

#include "CDataManager.h"
#include "Layout.h"
#include "RankRow.h"
#include "WebRanks.h"
#include "addFitted.h"

using namespace engine;

namespace {

constexpr std::ptrdiff_t mostRows = 20;
constexpr Rect list{{0, 44}, {640, 806}};
constexpr RankRow::Look rowLook{{640, 106}, 66, 140, 436, "newlayer/img_BestList_MyInfor_Bg_line.png"};

constexpr float ownY = 904;
constexpr VornText ownCaption{"BestListMyself", webRanks::usualName, "Arial", 28, {199, 42}, {240, ownY}};
constexpr VornText ownValue{"", white, "Arial", 28, {168, 42}, {544, ownY}};
constexpr VornImage unlisted{"quendal/img_BestListDX_norank.png", {66, ownY}};

std::string_view iconOf(ProductTabX tab) {
    return tab == ProductTabX::moneyPaid ? "quendal/img_BestList_buyRmb.png" : "img_GamePlayBar_Chips.png";
}

}  // namespace

std::vector<BestListXinfo>& storedList(ProductTabX tab) {
    // Entry 0 belongs to the id with the value 1. The reference is to the store itself, which lets
    // BestListDDZXLayer replace the list through it.
    return store().m_vecTabBestList.at(static_cast<std::size_t>(tab) - 1);
}

ChipsBestListLayer* ChipsBestListLayer::create(ProductTabX tab) { return make<ChipsBestListLayer>(tab); }

bool ChipsBestListLayer::init(ProductTabX tab) {
    // none is turned away here, before storedList would look for an entry it doesn't have.
    if (tab == ProductTabX::none || !Layer::init()) return false;
    tab_ = tab;
    // Must come before addOwnLine, which searches these rows for the player.
    rows_ = storedList(tab);
    addOwnLine();
    CellList* table = RankRow::makeList(list, rowLook, [this](int index) -> RankRow::Entry {
        const BestListXinfo& row = rows_.at(static_cast<std::size_t>(index));
        return {row.place, row.nickname, webRanks::nameColor(row), iconOf(tab_), row.value};
    });
    // A list of 35 rows shows 20, one of 7 shows 7.
    table->count = [this] { return std::min(std::ssize(rows_), mostRows); };
    addChild(table);
    return true;
}

void ChipsBestListLayer::addOwnLine() {
    const SuserFullInfo& me = store().m_MyUserInfo;
    Label* caption = makeText(ownCaption, Align::Left);
    if (me.m_nVipLevel != 0) caption->setColor(webRanks::vipName);
    addChild(caption);

    const BestListXinfo* own = webRanks::findOwn(rows_);
    Node* marker = own ? RankRow::makePlace(own->place) : makeImage(unlisted);
    marker->setPosition(unlisted.position);
    addChild(marker);

    // Of a player who isn't listed, only the chips are known.
    if (!own && tab_ != ProductTabX::totalChips) return;
    addChild(makeImage({iconOf(tab_), {rowLook.iconX, ownY}}));
    // Without a row of his own the player can get here only on the chips tab, where his record
    // supplies the amount.
    addFitted(*this, ownValue, own ? own->value : std::to_string(me.m_llScore), Align::Left);
}
