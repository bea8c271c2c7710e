/*
 * Shows a long list while holding cells only for the rows in sight. reloadData asks the source for
 * all sizes, adds them up to the rows' ends and restores the scroll position; showRows, also
 * called on every scroll, puts away cells that left the view and asks the source for those that
 * came in. Cells put away wait for dequeueCell, through which the source can fill them anew.
 * Touches find their row by the same ends, and the delegate hears of it only if that row has a
 * cell.
 */
#include "engine/TableView.h"

#include <algorithm>
#include <map>
#include <optional>
#include <utility>

namespace engine {

TableCell* TableCell::create() { return make<TableCell>(); }

// There is always one more end than there are rows, so ends.back() is the whole length even of an
// empty list. Source and delegate are held weakly and may go before the table does.
struct TableView::Rows {
    Weak<TableViewSource> source;
    Weak<TableViewDelegate> delegate;
    std::vector<float> ends{0};           // of each row, from the top or the left; the first is the start
    std::map<int, Ref<TableCell>> shown;  // null: a blank row
    std::vector<Ref<TableCell>> spare;    // hidden ones
    std::optional<Direction> direction;   // in which they were last laid out
    // Counts the runs of showRows, so that one can notice that another ran inside of it.
    int walks = 0;
    int pressed = -1;

    int count() const { return static_cast<int>(ends.size()) - 1; }
    float start(int index) const { return ends.at(static_cast<std::size_t>(index)); }
    float end(int index) const { return start(index + 1); }
    // The row at this distance from the start, or -1.
    int at(float distance) const {
        // With ends 0, 30 and 80, a distance of 30 is already in row 1, while 80 or anything below
        // 0 gives -1.
        const auto next = std::ranges::upper_bound(ends, distance);
        return next == ends.end() ? -1 : static_cast<int>(next - ends.begin()) - 1;
    }

    void put(Ref<TableCell> cell) {
        if (!cell) return;
        // Only hidden: a cell that was on show stays a child of the container.
        cell->setVisible(false);
        spare.push_back(std::move(cell));
    }

    void tell(void (TableViewDelegate::*what)(TableView*, TableCell*), TableView* table, int index) const {
        // Null for -1, for a row out of sight and for a blank one; then nobody is told.
        TableCell* cell = table->cellAtIndex(index);
        if (cell && delegate) (delegate.get()->*what)(table, cell);
    }
};

TableView::TableView() : rows_(std::make_unique<Rows>()) {}
// Defined here because Rows must be complete where its owner destroys it.
TableView::~TableView() = default;

TableView* TableView::create(TableViewSource* source, Size view) { return make<TableView>(source, view); }

bool TableView::init(TableViewSource* source, Size view) {
    if (!ScrollView::init(view, nullptr)) return false;
    rows_->source = source;
    setDirection(Direction::Vertical);
    return true;
}

void TableView::setTableDelegate(TableViewDelegate* delegate) { rows_->delegate = delegate; }

void TableView::onEnter() {
    ScrollView::onEnter();
    // Without a direction nothing was laid out yet. A reload before entering counts, and so does
    // an earlier visit.
    if (!rows_->direction) reloadData();
}

// ---- Rows

void TableView::reloadData() {
    auto& rows = *rows_;
    // True on the first load as well, since an empty optional equals no direction.
    const bool beginsAnew = std::exchange(rows.direction, direction()) != direction();
    // Taken before measure() changes the scroll size, as offset and beginning must belong to the
    // same layout.
    const Point passed = along(contentOffset() - beginning());
    // The map is emptied first and its cells become spare, so the source can reuse them for the
    // new rows.
    for (auto& [index, cell] : std::exchange(rows.shown, {})) rows.put(std::move(cell));
    measure();
    shiftTo(beginsAnew ? beginning() : held(beginning() + passed));
    showRows();
}

Point TableView::beginning() const { return {0, minOffset().y}; }

void TableView::measure() {
    auto& rows = *rows_;
    rows.ends = {0};
    float broadest = 0;
    const int count = rows.source ? rows.source->numberOfCellsInTableView(this) : 0;
    // Rows out of sight are measured too, since each place depends on all rows before it. The
    // source is checked each time because it may go away during a call.
    for (int index = 0; index < count && rows.source; ++index) {
        const Size size = rows.source->tableCellSizeForIndex(this, index);
        rows.ends.push_back(rows.ends.back() + (isAcross() ? size.width : size.height));
        broadest = std::max(broadest, isAcross() ? size.height : size.width);
    }
    const float length = rows.ends.back();
    setScrollSize(isAcross() ? Size{length, broadest} : Size{broadest, length});
}

void TableView::scrolled() { showRows(); }

void TableView::showRows() {
    auto& rows = *rows_;
    const int walk = ++rows.walks;
    const float scale = container()->scaleX();
    // From the start of the list to the edge of the view, in scaled units. Upright, y grows
    // upwards: a length of 500 in a view of 200 at offset -250 has passed 50.
    const float passed =
        isAcross() ? -contentOffset().x : rows.ends.back() * scale + contentOffset().y - viewSize().height;
    const float from = passed / scale;
    const float to = from + (isAcross() ? viewSize().width : viewSize().height) / scale;

    // Done before the source is asked, so that cells just freed can serve the rows coming in. A
    // row that merely touches an edge counts as out of sight.
    std::erase_if(rows.shown, [&](auto& row) {
        if (rows.end(row.first) > from && rows.start(row.first) < to) return false;
        rows.put(std::move(row.second));
        return true;
    });
    // Pulled beyond its start, the list has a negative `from` and begins with row 0.
    for (int index = std::max(0, rows.at(std::max(0.0f, from))); index < rows.count(); ++index) {
        if (rows.start(index) >= to || !rows.source) break;
        if (rows.shown.contains(index)) continue;
        const Ref<TableCell> cell = rows.source->tableCellAtIndex(this, index);
        // The source scrolled or reloaded the list just now: that has shown all.
        if (walk != rows.walks) return rows.put(cell);
        // A null cell is noted too, or the source would be asked for the blank row again at every
        // scroll.
        rows.shown[index] = cell;
        if (cell) showRow(index, *cell);
    }
    // Some sources never take a spare one.
    while (rows.spare.size() > rows.shown.size() + 1) {
        // A reference of its own keeps the cell alive between leaving the list and leaving the
        // container.
        const auto oldest = rows.spare.front();
        rows.spare.erase(rows.spare.begin());
        container()->removeChild(oldest);
    }
}

void TableView::showRow(int index, TableCell& cell) {
    const auto& rows = *rows_;
    const Size all = container()->contentSize();
    const float start = rows.start(index), end = rows.end(index);
    cell.index_ = index;
    cell.setAnchorUsed(false);
    cell.setContentSize(isAcross() ? Size{end - start, all.height} : Size{all.width, end - start});
    // Rows count from the top but y from the bottom: in a height of 500, a row from 0 to 40 lies
    // at 460.
    cell.setPosition(isAcross() ? Point{start, 0} : Point{0, all.height - end});
    cell.setVisible(true);
    container()->addChild(&cell);
}

TableCell* TableView::dequeueCell() {
    auto& spare = rows_->spare;
    if (spare.empty()) return nullptr;
    // The cell put away last goes out first, while showRows discards from the other end.
    const auto cell = spare.back();
    spare.pop_back();
    return cell;
}

TableCell* TableView::cellAtIndex(int index) const {
    const auto row = rows_->shown.find(index);
    return row == rows_->shown.end() ? nullptr : row->second.get();
}

void TableView::scrollToTop() { setContentOffset(beginning()); }

// ---- Touches

bool TableView::ccTouchBegan(const Touch& touch) {
    if (!ScrollView::ccTouchBegan(touch)) return false;
    if (isDragging()) return true;
    const Point place = container()->toNode(touch.location);
    // Turns the height above the bottom into a distance from the top; beyond the last row this is
    // -1.
    rows_->pressed = rows_->at(isAcross() ? place.x : rows_->ends.back() - place.y);
    rows_->tell(&TableViewDelegate::tableCellHighlight, this, rows_->pressed);
    return true;
}

void TableView::ccTouchMoved(const Touch& touch) {
    ScrollView::ccTouchMoved(touch);
    // A drag gives the row up, so the end of the touch won't report it as touched.
    if (isDragging()) unpress();
}

void TableView::ccTouchEnded(const Touch& touch) {
    const int index = unpress();
    ScrollView::ccTouchEnded(touch);
    if (index >= 0 && isMeant(*this)) rows_->tell(&TableViewDelegate::tableCellTouched, this, index);
}

void TableView::ccTouchCancelled(const Touch& touch) {
    unpress();
    ScrollView::ccTouchCancelled(touch);
}

int TableView::unpress() {
    // Cleared before the delegate hears of it, so a second call has nothing left to tell.
    const int index = std::exchange(rows_->pressed, -1);
    rows_->tell(&TableViewDelegate::tableCellUnhighlight, this, index);
    return index;
}

}  // namespace engine
