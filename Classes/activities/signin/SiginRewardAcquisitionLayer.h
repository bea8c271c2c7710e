#pragma once

#include <cstddef>
#include <functional>

#include "SignIn.h"
#include "SignInMonth.h"
#include "engine/Menu.h"

// The kinds of thing that a box holds, as the server numbers them.
enum class w_siginfo { chips = 0, loudspeaker = 1, vouchers = 2 };

// What one box of the sign-in calendar holds, and whether it is out of reach, to be
// claimed or claimed. It lies on the calendar's reward area, and stays until the
// calendar removes it.
class SiginRewardAcquisitionLayer : public engine::Layer {
public:
    static SiginRewardAcquisitionLayer* create(TabProductdays box);
    bool init(TabProductdays box);

    // The player wants the box. The calendar asks for it, since the answer may come under another tab.
    std::function<void()> claim;

    // A bubble that explains a kind of thing, at the first or the second item; the
    // next touch takes it away.
    void showProductHint(w_siginfo kind, std::size_t place);

    void onEnter() override;
    bool ccTouchBegan(const engine::Touch& touch) override;

private:
    bool addItem(const SiginGiftTypeAndCount& item, std::size_t slot);
    void addStates();
    void getSiginReward();
    void refreshState();

    TabProductdays box_{};
    engine::Ref<engine::Menu> menu_;
    // Null for a box that the server hasn't described.
    engine::Ref<engine::Node> claimButton_, notReached_, claimed_;
};
