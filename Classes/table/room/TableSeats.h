#pragma once

#include "engine/Geometry.h"

// Where the server's seats stand on the screen. The server numbers them 0 to 2,
// and the turn goes from each to the one below. The player himself is always shown
// at screen seat 1, whoever plays before him at the left (2), and whoever plays
// after him at the right (0). -1 is no seat.
class TableSeats {
public:
    static constexpr int count = 3;
    static constexpr int right = 0, me = 1, left = 2;
    static constexpr int opponents[] = {right, left};

    // Where the portraits stand, by screen seat.
    static constexpr engine::Point portraitsAt[count] = {{1046, 509}, {88, 297}, {88, 509}};

    // Without a seat of his own the player sees the server's numbers.
    explicit TableSeats(int ownSeat = -1) : shift_(isSeat(ownSeat) ? me - ownSeat + count : 0) {}

    int ConvertSeatIdToGUISeatId(int seat) const { return isSeat(seat) ? (seat + shift_) % count : -1; }
    int GetLogicSeatFromUISeat(int screenSeat) const {
        return isSeat(screenSeat) ? (screenSeat + 2 * count - shift_) % count : -1;
    }

    // At a table of four, two on each side, the player's side is always that of screen seats 0 and 1.
    static constexpr int ConvertSeatIdToGUISeatIdForFishingOnline(int seat, int ownSeat) {
        return ownSeat < 2 ? seat : (seat + 2) % 4;
    }

    static constexpr bool isSeat(int seat) { return seat >= 0 && seat < count; }
    // The server's seat that has its turn before this one.
    static constexpr int before(int seat) { return isSeat(seat) ? (seat + 1) % count : -1; }

private:
    int shift_;
};
