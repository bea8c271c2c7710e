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

    void SetLBValue(std::int64_t myScore, std::int64_t seat0Score, std::int64_t seat2Score, int huoJian,
                    int zhaDan, int chunTian);

    void onOK();
    void onCancel() override;

private:
    engine::Ref<CImgNum> mine_, seat0_, seat2_, rocket_, bombs_, spring_;
};
