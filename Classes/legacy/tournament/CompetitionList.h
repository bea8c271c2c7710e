#pragma once

#include <functional>
#include <vector>

#include "TournamentRooms.h"
#include "engine/TableView.h"

// The tournament rooms of the present game, two in a row.
class CompetitionList : public engine::Layer,
                        public engine::TableViewSource,
                        public engine::TableViewDelegate {
public:
    using Chosen = std::function<void(const tournament::Room& room)>;

    static CompetitionList* create(Chosen chosen);
    bool init(Chosen chosen);

    // Shows what the store has now, and keeps its place.
    void UpdateRoomList();

    void onEnter() override;
    bool ccTouchBegan(const engine::Touch& touch) override;

private:
    int numberOfCellsInTableView(engine::TableView*) override;
    engine::Size cellSizeForTable(engine::TableView*) override;
    engine::TableCell* tableCellAtIndex(engine::TableView*, int row) override;
    void tableCellHighlight(engine::TableView*, engine::TableCell* cell) override;
    void tableCellUnhighlight(engine::TableView*, engine::TableCell* cell) override;
    void tableCellTouched(engine::TableView*, engine::TableCell* cell) override;

    Chosen chosen_;
    std::vector<tournament::Room> rooms_;
    engine::Ref<engine::TableView> table_;
    engine::Point touched_;
};

// The tile of one room; that of a closed one is blank.
class CPTListCellItem : public engine::Node {
public:
    static CPTListCellItem* create(const tournament::Room& room);
    bool init(const tournament::Room& room);

    const tournament::Room& room() const { return room_; }
    bool ItemForTouch(engine::Point world) const { return ground_->worldBox().contains(world); }
    void ShowShadow(bool shown) { shadow_->setVisible(shown); }

private:
    tournament::Room room_;
    engine::Ref<engine::Node> ground_, shadow_;
};
