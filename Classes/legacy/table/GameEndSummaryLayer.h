#pragma once

#include "OlderResultPanel.h"

class GameEndSummaryLayerDelegate {
public:
    virtual void onGameEndSummaryLayerDidOK() {}
    virtual void onGameEndSummaryLayerDidCancel() {}
};

// The older result of a classic hand. It shows what it is given and tells which button was pressed.
class GameEndSummaryLayer : public OlderResultPanel {
public:
    static GameEndSummaryLayer* create();
    bool init() override;
    engine::Weak<GameEndSummaryLayerDelegate> delegate;

    void onOK();
    void onCancel() override;
};
