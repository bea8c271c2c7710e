#pragma once

#include <functional>
#include <string_view>

#include "engine/Label.h"
#include "engine/Node.h"

// The head line of a tournament table: time, signal and battery, the player's
// place among the others, and the room. The corner with the time also serves the
// landlord's cards; a tap there swaps the two.
class TournamentHeader : public engine::Node {
public:
    static TournamentHeader* create(std::function<void(bool shown)> showLandlordCards);
    bool init(std::function<void(bool shown)> showLandlordCards);

    void showStatus(bool shown);
    void showRank(int place, int players);
    void showRoom(std::string_view text);

private:
    void buildStatus();
    void buildRoom();
    void changeheadtime();
    void changeheadstatus();

    std::function<void(bool)> showLandlordCards_;
    engine::Ref<engine::Node> status_, room_;
    engine::Ref<engine::Label> time_, place_, players_, roomName_;
};
