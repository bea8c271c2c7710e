#pragma once

#include "engine/Label.h"
#include "engine/Sprite.h"

// The name of one board in the strip of the leaderboards, around its position.
class mycellex : public engine::Node {
public:
    // Ids before 1 and after 6 repeat the boards of the other end.
    static mycellex* create(int id);
    bool init(int id);
    int cellId() const { return id_; }

    void setCurrent(bool isCurrent);
    // A red dot while the board's reward waits.
    void updateBadge();

private:
    int id_ = 0;
    engine::Ref<engine::Sprite> ground_, badge_;
    engine::Ref<engine::Label> title_;
};
