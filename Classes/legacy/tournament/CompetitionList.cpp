/*
 * Lays the rooms of the present game out as tiles, two to a table row, and reports the one that is
 * tapped. The table's callbacks name a whole cell, so the list notes where each touch begins and
 * later finds the tile under that point. Rooms are copied from the store on each update, and the
 * cells are built from that copy.
 */
#include "CompetitionList.h"

#include "addFitted.h"

using namespace engine;
using tournament::Room;
using tournament::text;

namespace {

constexpr VornImage ground{"img_GamePlay_Background.jpg", {568, 320}};
constexpr Size view{1136, 510}, rowSize{1136, 172};
// Middles of the two tiles in a row; 86 is half the row height of 172.
constexpr Point tilesAt[] = {{337, 86}, {806, 86}};

// From the middle of a tile.
constexpr VornText title{"", {252, 237, 148}, "Arial Bold", 24, {380, 50}, {0, 25}};
constexpr VornText fee{"", {175, 241, 255}, "Arial Bold", 20, {100, 50}, {-40, -25}};
constexpr VornText players{"", {3, 69, 127}, "Arial Bold", 20, {120, 50}, {80, -25}};
constexpr VornImage feeIcon{"competition/img_cpt_duv_bmf_spr.png", {-110, -25}};

// Null when the point lies beside or between the tiles, so such a touch neither highlights nor
// chooses.
CPTListCellItem* tileAt(const TableCell& cell, Point world) {
    for (const auto& child : cell.children()) {
        auto* tile = dynamic_cast<CPTListCellItem*>(child.get());
        if (tile && tile->ItemForTouch(world)) return tile;
    }
    return nullptr;
}

}  // namespace

CompetitionList* CompetitionList::create(Chosen chosen) { return make<CompetitionList>(std::move(chosen)); }

bool CompetitionList::init(Chosen chosen) {
    if (!Layer::init()) return false;
    chosen_ = std::move(chosen);
    addChild(makeImage(ground));
    addChild(table_ = TableView::create(this, view));
    table_->setTableDelegate(this);
    // Needs the table, which it reloads, so it comes after the table is made.
    UpdateRoomList();
    return true;
}

// The copy and the table change together: row count and room indices are both taken from rooms_,
// and a changed copy without a reload would leave old cells on show.
void CompetitionList::UpdateRoomList() {
    rooms_ = store().GetSupportTournamentGameRoomList(store().m_nGameType);
    table_->reloadData();
}

// The table tells only the row, so the list sees each touch before it.
void CompetitionList::onEnter() {
    Layer::onEnter();
    registerTouch(this, Menu::usualPriority, false);
}

bool CompetitionList::ccTouchBegan(const Touch& touch) {
    touched_ = touch.location;
    // The touch is only noted, not claimed, so that it still reaches the table.
    return false;
}

int CompetitionList::numberOfCellsInTableView(TableView*) {
    // Rounds up, so that an odd room gets its own row: 5 rooms give 6 / 2 = 3 rows, and none give
    // 1 / 2 = 0.
    return static_cast<int>((rooms_.size() + 1) / 2);
}

Size CompetitionList::cellSizeForTable(TableView*) { return rowSize; }

TableCell* CompetitionList::tableCellAtIndex(TableView*, int row) {
    auto* cell = TableCell::create();
    // Row 2 starts at room 4. With 5 rooms it stops after that one and leaves the right place
    // empty.
    for (auto room = 2 * static_cast<std::size_t>(row); const Point at : tilesAt) {
        if (room == rooms_.size()) break;
        auto* tile = CPTListCellItem::create(rooms_[room++]);
        tile->setPosition(at);
        cell->addChild(tile);
    }
    return cell;
}

void CompetitionList::tableCellHighlight(TableView*, TableCell* cell) {
    if (auto* tile = tileAt(*cell, touched_)) tile->ShowShadow(true);
}

void CompetitionList::tableCellUnhighlight(TableView*, TableCell* cell) {
    // Clears both tiles, wherever the touch was. The cast to a reference throws for any other kind
    // of child, so cells may hold nothing but tiles.
    for (const auto& child : cell->children()) dynamic_cast<CPTListCellItem&>(*child).ShowShadow(false);
}

void CompetitionList::tableCellTouched(TableView*, TableCell* cell) {
    // What counts is where the finger went down. The callback gets a reference into the tile, good
    // only as long as the tile lives.
    if (const auto* tile = tileAt(*cell, touched_)) chosen_(tile->room());
}

// ---- A tile ----------------------------------------------------------------

CPTListCellItem* CPTListCellItem::create(const Room& room) { return make<CPTListCellItem>(room); }

bool CPTListCellItem::init(const Room& room) {
    room_ = room;
    addChild(ground_ = Sprite::create("doudizhu/img_MatchList_TableView_BackGround_bisai.png"));
    addChild(makeImage(feeIcon));
    if (!room.m_nClosed) {
        addFitted(*this, title,
                  text("duvCPTRoomListTitle_jindou", room.m_nTitleArgs[0], room.m_nTitleArgs[1]));
        addFitted(*this, fee, std::to_string(room.m_llSignUpFee), Align::Left);
        addFitted(*this, players, text("duvCPTRoomListJindou_people", room.m_nPlayersToStart));
    }
    // Comes after the texts so as to lie over them, and stays hidden until the tile is
    // highlighted.
    addChild(shadow_ = Sprite::create("img_matchddz_bg_bisai.png"));
    ShowShadow(false);
    return true;
}
