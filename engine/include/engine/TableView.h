#pragma once

#include <vector>

#include "engine/ScrollView.h"

namespace engine {

class TableView;

// One row of a table view.
class TableCell : public Node {
public:
    static TableCell* create();
    int index() const { return index_; }

private:
    friend class TableView;
    int index_ = -1;
};

class TableViewSource {
public:
    virtual ~TableViewSource() = default;
    virtual int numberOfCellsInTableView(TableView* table) = 0;
    virtual Size cellSizeForTable(TableView* table) = 0;
    virtual Size tableCellSizeForIndex(TableView* table, int) { return cellSizeForTable(table); }
    virtual TableCell* tableCellAtIndex(TableView* table, int index) = 0;  // null: a blank row
};

class TableViewDelegate {
public:
    virtual ~TableViewDelegate() = default;
    virtual void tableCellTouched(TableView*, TableCell*) {}  // a tap, no drag
    virtual void tableCellHighlight(TableView*, TableCell*) {}
    virtual void tableCellUnhighlight(TableView*, TableCell*) {}
};

// A list that builds only the rows one can see. Vertical lists run from the
// top down.
class TableView : public ScrollView {
public:
    static TableView* create(TableViewSource* source, Size view);
    bool init(TableViewSource* source, Size view);

    void setTableDelegate(TableViewDelegate* delegate);
    // Builds the visible rows at once and keeps the place, unless the list runs
    // another way by now. The first time it comes by itself when the list enters the
    // scene.
    void reloadData();
    // A row that left the window, to be filled again; null when there is none.
    // It keeps its children, and stays hidden in the list until then.
    TableCell* dequeueCell();
    TableCell* cellAtIndex(int index) const;  // null when off screen
    void scrollToTop();

    void onEnter() override;
    bool ccTouchBegan(const Touch& touch) override;
    void ccTouchMoved(const Touch& touch) override;
    void ccTouchEnded(const Touch& touch) override;
    void ccTouchCancelled(const Touch& touch) override;

protected:
    TableView();
    ~TableView() override;
    void scrolled() override;
    virtual Point beginning() const;  // the offset that shows the first row

private:
    template <class T, class... Args>
    friend T* make(Args&&... args);
    void measure();
    void showRows();
    void showRow(int index, TableCell& cell);
    bool isAcross() const { return direction() == Direction::Horizontal; }
    int unpress();
    struct Rows;
    std::unique_ptr<Rows> rows_;
};

}  // namespace engine
