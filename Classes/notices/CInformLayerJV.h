#pragma once

#include <functional>

#include "MessagePage.h"
#include "engine/Label.h"
#include "engine/TableView.h"

enum EInformType { INFORM_NOTICES = 1, INFORM_ACTIVITIES = 3 };

// The system notices or the activities that the game server has told, the
// newest on top. It follows the data store.
class CInformLayerJV : public engine::Layer,
                       public engine::TableViewSource,
                       public engine::TableViewDelegate {
public:
    // Gets what the player has touched, as a page.
    using Opened = std::function<void(MessagePage* page)>;

    static CInformLayerJV* create(EInformType type, engine::Size size, Opened opened);
    bool init(EInformType type, engine::Size size, Opened opened);
    void onEnter() override;

    int numberOfCellsInTableView(engine::TableView*) override;
    engine::Size cellSizeForTable(engine::TableView*) override;
    engine::TableCell* tableCellAtIndex(engine::TableView*, int row) override;
    void tableCellTouched(engine::TableView*, engine::TableCell* cell) override;
    void tableCellHighlight(engine::TableView*, engine::TableCell* cell) override;
    void tableCellUnhighlight(engine::TableView*, engine::TableCell* cell) override;

private:
    void onReload();

    EInformType type_ = INFORM_NOTICES;
    Opened opened_;
    engine::Ref<engine::TableView> table_;
    engine::Ref<engine::Label> none_;  // says so when there are no rows
};
