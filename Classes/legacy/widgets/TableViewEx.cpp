#include "TableViewEx.h"

#include <cmath>

using namespace engine;

TableViewEx* TableViewEx::create(TableViewExDataSource* source, Size view, Direction direction) {
    return make<TableViewEx>(source, view, direction);
}

bool TableViewEx::init(TableViewExDataSource* source, Size view, Direction direction) {
    if (!TableView::init(this, view)) return false;
    source_ = source;
    setDirection(direction);
    return true;
}

Point TableViewEx::beginning() const {
    return direction() == Direction::Horizontal ? Point{offsetOfFirstCell(), 0} : Snapping::beginning();
}

// The engine counts rows from the top: turns an index into its row, and a row into its index.
int TableViewEx::turned(int index) const {
    return order_ == FillOrder::BottomUp && direction() != Direction::Horizontal ? count_ - 1 - index : index;
}

int TableViewEx::numberOfCellsInTableView(TableView*) {
    if (source_) setChildSize(source_->cellSizeForTable(this));
    return count_ = source_ ? source_->numberOfCellsInTableView(this) : 0;
}

TableCell* TableViewEx::tableCellAtIndex(TableView*, int row) {
    TableCell* made = source_ ? source_->tableCellAtIndex(this, turned(row)) : nullptr;
    if (made) made->setNumber(turned(row));
    return made;
}

TableCell* TableViewEx::cellAtIndex(int index) const { return TableView::cellAtIndex(turned(index)); }

void TableViewEx::setVerticalFillOrder(FillOrder order) {
    if (std::exchange(order_, order) != order && count_ > 0) reloadData();
}

void TableViewEx::updateCellAtIndex(int index) {
    if (source_ && index >= 0 && index < source_->numberOfCellsInTableView(this)) reloadData();
}

void TableViewEx::removeCellAtIndex(int index) {
    if (cellAtIndex(index)) reloadData();
}

void TableViewEx::ccTouchMoved(const Touch& touch) {
    const Point way = touch.location - touch.previous;
    if (std::fabs(way.x) >= 2 && std::fabs(way.y) >= 2) Snapping::ccTouchMoved(touch);
}

void TableViewEx::onMoveEnd(Point offset) {
    if (!delegate_ || cell().width <= 0 || cell().height <= 0) return;
    const Point middle = Rect{offset * -1, viewSize()}.center();
    const int row = direction() == Direction::Horizontal
                        ? static_cast<int>(middle.x / cell().width)
                        : count_ - 1 - static_cast<int>(middle.y / cell().height);
    if (TableCell* centred = TableView::cellAtIndex(row)) delegate_->tableCellAtCenter(this, centred);
}

MyTableView* MyTableView::create(TableViewSource* source, Size view) {
    return make<MyTableView>(source, view);
}

void MyTableView::ccTouchMoved(const Touch& touch) {
    if (std::fabs(touch.location.x - touch.previous.x) >= 1) TableView::ccTouchMoved(touch);
}
