#pragma once

#include <array>
#include <set>
#include <vector>

#include "engine/Label.h"
#include "engine/Node.h"

// The card counter: how many cards of each rank are still out, or have been played.
class RestCardView : public engine::Node {
public:
    static RestCardView* create();
    bool init() override;

    void ResetCard();  // the full deck again
    void PlayInCard(const std::vector<int>& cards);
    void onChangeRestCardButton();  // from one view to the other; it begins with those still out

private:
    void refresh();

    static constexpr int ranks = 15;
    std::set<int> remaining_;
    bool showsPlayed_ = false;
    engine::Ref<engine::Label> title_;
    std::array<engine::Ref<engine::Label>, ranks> counts_;
};
