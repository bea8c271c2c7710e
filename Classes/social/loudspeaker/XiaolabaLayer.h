#pragma once

#include "ModalLayer.h"

class XiaolabaLayerDelegate {
public:
    virtual void onXiaolabaLayerDidClose() {}
};

// The loudspeaker: what has been said to all players, and a box to say something
// oneself. Sending closes it. It fills the window, upright or across.
class XiaolabaLayer : public ModalLayer {
public:
    static XiaolabaLayer* create();
    bool init() override;

    engine::Weak<XiaolabaLayerDelegate> delegate;

    void closeLayer();
    void close() override { closeLayer(); }
};
