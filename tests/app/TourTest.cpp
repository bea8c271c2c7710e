/*
 * Walks the tour repeatedly in one running game, to see that the screens it leaves are freed and
 * that hasty clicking leads to the same screens.
 */
#include "Tour.h"

#include "Sight.h"

namespace {

class Tour : public GameTest {
protected:
    // How many of all screens so far are still in memory afterwards.
    std::size_t walkRound() {
        for (const tour::Stop& stop : tour::stops()) {
            try {
                tour::goTo(*this, stop);
            } catch (...) {
                show("tour-lost");
                throw;
            }
            // Weak references do not keep the layers alive, so a freed one reads as null. The list
            // grows over the rounds, so earlier screens are counted again.
            opened.emplace_back(Sight::now().layers.back());
        }
        pass(5);
        return std::ranges::count_if(opened, [](const auto& layer) { return layer.get() != nullptr; });
    }

    std::vector<engine::Weak<engine::Node>> opened;
};

}  // namespace

TEST_F(Tour, LeadsThroughAllScreensAndLeavesNoneBehind) {
    useServer();
    start(tour::secondsToLogIn);
    for (int round = 0; round < 2; ++round) EXPECT_EQ(walkRound(), 1U) << "only the last lobby lives";
}

TEST_F(Tour, LeadsThroughTheSameScreensWithDoubleAndTripleClicks) {
    useServer();
    start(tour::secondsToLogIn);
    for (clicks = 2; clicks <= 3; ++clicks) walkRound();
}
