#pragma once

#include <functional>
#include <string>
#include <vector>

#include "PopupSlot.h"
#include "engine/Label.h"
#include "engine/TableView.h"

class ComboBoxTableViewLayer;

// A text with a button beside it that drops a list of other texts to choose from.
// It stands centred on its place, as large as its first text.
class ComboBox : public engine::Node {
public:
    struct Look {
        std::string background, button, buttonPressed, cellBackground;
        float fontSize = 0;
        float borderPix = 0;  // of the pictures, which doesn't stretch
        std::string font;
    };
    using Chosen = std::function<void(ComboBox* box)>;

    static ComboBox* create(std::string_view text, Look look, Chosen chosen = nullptr);
    bool init(std::string_view text, Look look, Chosen chosen);

    void setLabel(std::string_view text) { label_->setText(text); }
    const std::string& getLabel() const { return label_->text(); }

    // What the list offers, also while it is open. The two that count add to it,
    // and nothing for a step that leads nowhere.
    void setComboBoxDataList(std::vector<std::string> items);
    void setComboBoxDataFromContinuousInt(int from, int to, int step);
    void setComboBoxDataFromContinuousFloat(float from, float to, float step);
    void clearDataList() { setComboBoxDataList({}); }

    void onExit() override;

private:
    void touchUpInside();
    void updateOpenList();

    Look look_;
    Chosen chosen_;
    std::vector<std::string> items_;
    engine::Ref<engine::Label> label_;
    PopupSlot<ComboBoxTableViewLayer> list_;
};

// The dropped list, over all else. It stays until a row is chosen.
class ComboBoxTableViewLayer : public ModalLayer,
                               public engine::TableViewSource,
                               public engine::TableViewDelegate {
public:
    using Chosen = std::function<void(const std::string& item)>;

    static ComboBoxTableViewLayer* create(engine::Rect box, std::vector<std::string> items,
                                          const ComboBox::Look& look, Chosen chosen);
    bool init(engine::Rect box, std::vector<std::string> items, const ComboBox::Look& look, Chosen chosen);

    void reloadDataList(std::vector<std::string> items);

private:
    int numberOfCellsInTableView(engine::TableView*) override { return static_cast<int>(items_.size()); }
    engine::Size cellSizeForTable(engine::TableView*) override { return row_; }
    engine::TableCell* tableCellAtIndex(engine::TableView*, int row) override;
    void tableCellTouched(engine::TableView*, engine::TableCell* cell) override;

    std::vector<std::string> items_;
    ComboBox::Look look_;
    Chosen chosen_;
    engine::Rect box_;
    engine::Size row_;
    engine::Ref<engine::TableView> table_;
};
