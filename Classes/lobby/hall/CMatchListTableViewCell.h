#pragma once

#include <array>
#include <vector>

#include "HallRooms.h"
#include "engine/TableView.h"

// A row of the hall: two rooms side by side.
class CMatchListTableViewCell : public engine::TableCell {
public:
    static constexpr engine::Size rowSize{941, 129};
    static constexpr int roomsInRow = 2;

    static CMatchListTableViewCell* create();

    // Side 0 is the left one. Without a room it stays empty.
    void showRoom(int side, const SMatchListItemInfo* room);
    void setLit(int side, bool isLit);
    // The side that a place on the screen belongs to; -1 between two rows.
    int sideAt(engine::Point world) const;

    // Pictures of numbers, for lists that draw their own.
    void addNumImg(engine::Node* picture);
    void cleanNumImg();

private:
    struct Side {
        engine::Ref<engine::Node> tile, light;
    };
    std::array<Side, roomsInRow> sides_;
    std::vector<engine::Ref<engine::Node>> numbers_;
};
