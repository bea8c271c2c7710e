#pragma once

#include <functional>

#include "engine/TableView.h"

// A list of equal cells that is told by three functions what it shows, for
// screens with several lists or with nothing to say about them.
//
//     list->count = [this] { return std::ssize(prizes_); };
//     list->fillWith<PrizeCell>([this](PrizeCell& cell, int index) { cell.setInfo(prizes_.at(index)); });
class CellList : public engine::TableView, public engine::TableViewSource, public engine::TableViewDelegate {
public:
    static CellList* create(engine::Size view, engine::Size cell, Direction direction = Direction::Vertical);
    bool init(engine::Size view, engine::Size cell, Direction direction);

    std::function<std::ptrdiff_t()> count;
    std::function<void(int index)> touched;

    // The cell is a new one or one that has left the view. The index is always
    // below count(): a row that has gone since the last reload stays blank.
    template <class Cell>
    void fillWith(std::function<void(Cell& cell, int index)> fill) {
        cellAt_ = [this, fill = std::move(fill)](int index) {
            auto* cell = dynamic_cast<Cell*>(dequeueCell());
            if (!cell) cell = engine::make<Cell>();
            fill(*cell, index);
            return cell;
        };
    }

    // For another content: reloads, and shows the first cell.
    void showFromStart();

    int numberOfCellsInTableView(TableView*) override;
    engine::Size cellSizeForTable(TableView*) override { return cell_; }
    engine::TableCell* tableCellAtIndex(TableView*, int index) override;
    void tableCellTouched(TableView*, engine::TableCell* cell) override;

private:
    engine::Size cell_;
    std::function<engine::TableCell*(int index)> cellAt_;
};
