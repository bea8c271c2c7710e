#pragma once

#include "ScrollViewEx.h"
#include "engine/TableView.h"

class TableViewEx;

class TableViewExDataSource {
public:
    virtual engine::Size cellSizeForTable(TableViewEx* table) = 0;
    virtual engine::TableCell* tableCellAtIndex(TableViewEx* table, int index) = 0;
    virtual int numberOfCellsInTableView(TableViewEx* table) = 0;
};

class TableViewExDelegate : public ScrollViewExDelegate {
public:
    // This cell has come to rest in the middle; its number() is its index.
    virtual void tableCellAtCenter(TableViewEx*, engine::TableCell*) {}
};

// A list of equal cells that snaps to one of them and tells which. An upright
// one is filled from the bottom unless told otherwise.
class TableViewEx : public Snapping<engine::TableView>, public engine::TableViewSource {
public:
    enum class FillOrder { TopDown, BottomUp };

    static TableViewEx* create(TableViewExDataSource* source, engine::Size view,
                               Direction direction = Direction::Vertical);
    bool init(TableViewExDataSource* source, engine::Size view, Direction direction);

    void setTableDelegate(TableViewExDelegate* delegate) { setDelegate(delegate_ = delegate); }
    void setVerticalFillOrder(FillOrder order);
    FillOrder getVerticalFillOrder() const { return order_; }

    engine::TableCell* cellAtIndex(int index) const;  // null when out of sight
    // The source has changed at this index; one that the list doesn't have changes nothing.
    void updateCellAtIndex(int index);
    void insertCellAtIndex(int index) { updateCellAtIndex(index); }
    void removeCellAtIndex(int index);

    void ccTouchMoved(const engine::Touch& touch) override;

private:
    engine::Point beginning() const override;
    int numberOfCellsInTableView(engine::TableView*) override;
    engine::Size cellSizeForTable(engine::TableView*) override { return childSize(); }
    engine::TableCell* tableCellAtIndex(engine::TableView*, int row) override;
    void onMoveEnd(engine::Point offset) override;
    int turned(int index) const;

    engine::Weak<TableViewExDataSource> source_;
    engine::Weak<TableViewExDelegate> delegate_;
    FillOrder order_ = FillOrder::BottomUp;
    int count_ = 0;
};

// A list of the engine that doesn't notice a finger unless it moves sideways.
class MyTableView : public engine::TableView {
public:
    static MyTableView* create(engine::TableViewSource* source, engine::Size view);
    void ccTouchMoved(const engine::Touch& touch) override;
};

// A row that draws nothing of its own, as any row.
using CustomTableViewCell = engine::TableCell;
