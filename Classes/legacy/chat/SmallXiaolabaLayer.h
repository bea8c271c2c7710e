#pragma once

#include "engine/Node.h"

// The loudspeaker as a tab of the chat panel. Unlike XiaolabaLayer it wraps long
// lines and stays open after sending.
class SmallXiaolabaLayer : public engine::Node {
public:
    static SmallXiaolabaLayer* create(engine::Rect area);
    bool init(engine::Rect area);
};
