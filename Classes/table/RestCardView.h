#pragma once

#include <array>
#include <vector>

#include "engine/Label.h"
#include "engine/Layer.h"

// The card counter: how many cards of each rank are still out.
class RestCardView : public engine::Layer {
public:
    static RestCardView* create();
    bool init() override;

    void ResetCard();  // the full deck again
    void PlayInCard(const std::vector<int>& cards);

private:
    void refresh();

    std::vector<int> remaining_;
    std::array<engine::Ref<engine::Label>, 15> counts_;
};
