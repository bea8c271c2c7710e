#pragma once

#include <vector>

#include "CDataManager.h"
#include "engine/TableView.h"

// The lines of the loudspeaker as a list that follows the newest one. A tap on a
// line shows it whole. It stands on its lower left corner.
class LoudspeakerHistory : public engine::Node,
                           public engine::TableViewSource,
                           public engine::TableViewDelegate {
public:
    enum class LongLines { Cut, Wrapped };

    // New lines are looked for every so many seconds; 0 for every frame.
    static LoudspeakerHistory* create(engine::Size size, LongLines longLines, float pause);
    bool init(engine::Size size, LongLines longLines, float pause);

    void onEnter() override;

private:
    struct Row {
        XiaolabaHistoryItem line;
        float height = 0;
    };

    void time2ReloadData();
    float heightOf(const std::string& text) const;

    int numberOfCellsInTableView(engine::TableView*) override;
    engine::Size cellSizeForTable(engine::TableView*) override;
    engine::Size tableCellSizeForIndex(engine::TableView*, int index) override;
    engine::TableCell* tableCellAtIndex(engine::TableView*, int index) override;
    void tableCellTouched(engine::TableView*, engine::TableCell* cell) override;

    engine::Ref<engine::TableView> table_;
    // A copy: the banner takes lines out of the data store without telling.
    std::vector<Row> rows_;
    LongLines longLines_ = LongLines::Cut;
    bool dirty_ = true;
};
