#pragma once

#include <functional>

#include "ModalLayer.h"

// What the player has won on a board in its last period, and the button that claims
// it. Any other touch closes it without a claim.
class BestListAward : public ModalLayer {
public:
    static BestListAward* create(int board);
    bool init(int board);

    std::function<void()> claim;  // the player wants it

    bool ccTouchBegan(const engine::Touch& touch) override;

private:
    void OnBack();
};
