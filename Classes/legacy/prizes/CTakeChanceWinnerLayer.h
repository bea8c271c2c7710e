#pragma once

#include <vector>

#include "engine/Label.h"

// The panel of the lottery's latest winners: as many as fit, the newest lowest. It
// stands with its centre at its position.
class CTakeChanceWinnerLayer : public engine::Node {
public:
    static CTakeChanceWinnerLayer* create();
    bool init() override;
    void onEnter() override;
    void removed() override;

    // For letting the lines run like a ticker.
    void onMoveAllItem(float up);
    void onMoveAllItem();  // by one line
    void removeAllItem();
    void removeItemOutSize();
    void swapItemPosition();
    static bool isItemInSize(const engine::Node* line);
    bool isItemWillOutSize(const engine::Node& line, engine::Size added) const;

private:
    void onUpdataWinner();

    std::vector<engine::Ref<engine::Label>> lines_;
    float usedHeight_ = 0;
};
