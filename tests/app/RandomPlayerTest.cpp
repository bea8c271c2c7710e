// Whatever a player does, nothing breaks and he finds back to the lobby. For a
// longer search, run one of these with
//
//     RANDOM_PLAYER_SEED=100 RANDOM_PLAYER_STEPS=50000
//
// and with RANDOM_PLAYER_ALOUD=1 to read every step.

#include "RandomPlayer.h"

#include <cstdlib>
#include <iostream>

#include "Shop.h"

namespace {

int numberFrom(const char* variable, int otherwise) {
    const char* text = std::getenv(variable);
    return text ? std::atoi(text) : otherwise;
}

class AtRandom : public GameTest, public testing::WithParamInterface<int> {
protected:
    void play(int usualSeed, std::size_t leastScreens) {
        constexpr int outing = 400;  // steps from one way home to the next
        const int seed = numberFrom("RANDOM_PLAYER_SEED", usualSeed);
        const int steps = numberFrom("RANDOM_PLAYER_STEPS", 4 * outing);
        RandomPlayer somebody(*this, static_cast<unsigned>(seed));
        int done = 0;
        try {
            start(0);
            while (done < steps && !HasFailure()) {
                somebody.step();
                if (++done % outing == 0 || done == steps) somebody.goHome();
            }
        } catch (const std::exception& problem) {
            ADD_FAILURE() << problem.what();
            show("random-" + std::to_string(seed));
        }
        if (HasFailure()) std::cout << somebody.story();
        EXPECT_GE(somebody.seen().size(), leastScreens) << "he gets nowhere";
        std::cout << "Seed " << seed << ", " << done << " steps. He saw:";
        for (const auto& [name, times] : somebody.seen()) std::cout << ' ' << name << " (" << times << ')';
        std::cout << ", and paid " << ordersPaid() << " orders.\n";
    }

private:
    std::ptrdiff_t ordersPaid() {
        std::ptrdiff_t paid = 0;
        for (Account& account : server.accounts())
            paid += std::ranges::count(account.book<Orders>().all, true, &Orders::Order::isPaid);
        return paid;
    }
};

}  // namespace

TEST_P(AtRandom, WithServers) {
    useServer();
    server.greetsFirstLogin = true;
    play(GetParam(), 15);
}

INSTANTIATE_TEST_SUITE_P(Seeds, AtRandom, testing::Range(1, 7), testing::PrintToStringParamName());

TEST_F(AtRandom, WithoutAny) { play(7, 5); }
