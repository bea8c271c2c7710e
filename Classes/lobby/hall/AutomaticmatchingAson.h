#pragma once

#include <vector>

#include "HallRooms.h"
#include "ModalLayer.h"

// Tells a player that he has too many chips for the room he chose, and offers
// him the one that fits them best. The server's answer is for the hall.
class AutomaticmatchingAson : public ModalLayer {
public:
    static AutomaticmatchingAson* create();
    bool init() override;

private:
    void SortEnterGameRetResponseCell() { rooms_ = SortEnterGameResponseCell(); }
    void isOk();

    std::vector<SMatchListItemInfo> rooms_;
};
