#pragma once

#include "CInformItemCellJV.h"
#include "CInformLayerJV.h"
#include "StagedPopup.h"

class CInformLayer;

class CInformLayerDelegate {
public:
    virtual void onInformLayerClosed(CInformLayer* /*board*/) {}
};

using CInformItemCell = CInformItemCellJV;

// The older board of notices or activities, the oldest on top. A row opens its
// whole text in place of the list, and the way back leads to the list first.
class CInformLayer : public StagedPopup, public engine::TableViewSource, public engine::TableViewDelegate {
public:
    static CInformLayer* create(EInformType type);
    bool init(EInformType type);
    engine::Weak<CInformLayerDelegate> delegate;

    void setShowType(EInformType type);
    // That of the list, or one more while a text is open.
    int getShowInformType() const { return type_ + (page_ ? 1 : 0); }

    void onBackClick();
    void keyBackClicked() override { onBackClick(); }

private:
    int numberOfCellsInTableView(engine::TableView*) override;
    engine::Size cellSizeForTable(engine::TableView*) override { return CInformItemCell::size; }
    engine::TableCell* tableCellAtIndex(engine::TableView*, int row) override;
    void tableCellTouched(engine::TableView*, engine::TableCell* cell) override;
    void tableCellHighlight(engine::TableView*, engine::TableCell* cell) override;
    void tableCellUnhighlight(engine::TableView*, engine::TableCell* cell) override;
    void showPage(MessagePage* page);  // null: the list

    EInformType type_ = INFORM_NOTICES;
    engine::Ref<FittedLabel> title_;
    engine::Ref<engine::MenuItem> toLobby_, toList_;
    engine::Ref<engine::TableView> table_;
    engine::Ref<MessagePage> page_;
};
