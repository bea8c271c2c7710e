/*
 * Acts as its own table source and delegate, and answers the table from the functions its owner
 * sets: count, touched and the filler kept by fillWith().
 */
#include "CellList.h"

using namespace engine;

CellList* CellList::create(Size view, Size cell, Direction direction) {
    return make<CellList>(view, cell, direction);
}

bool CellList::init(Size view, Size cell, Direction direction) {
    if (!TableView::init(this, view)) return false;
    cell_ = cell;
    setDirection(direction);
    setTableDelegate(this);
    return true;
}

void CellList::showFromStart() {
    reloadData();
    scrollToTop();
}

int CellList::numberOfCellsInTableView(TableView*) { return count ? static_cast<int>(count()) : 0; }

TableCell* CellList::tableCellAtIndex(TableView*, int index) {
    // The count is asked anew, so an index at or past a shrunken count gives null and doesn't
    // reach the filler.
    return cellAt_ && index < numberOfCellsInTableView(this) ? cellAt_(index) : nullptr;
}

void CellList::tableCellTouched(TableView*, TableCell* cell) {
    if (touched && cell->index() < numberOfCellsInTableView(this)) touched(cell->index());
}
