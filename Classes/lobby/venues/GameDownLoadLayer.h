#pragma once

#include "ModalLayer.h"
#include "engine/Sprite.h"

// Shows how far the phone is with another game's download, over the picture that
// the player touched. The lobby waits meanwhile; the layer leaves by itself.
class GameDownLoadLayer : public ModalLayer {
public:
    static GameDownLoadLayer* create(engine::Point touched);
    bool init(engine::Point touched);

private:
    void onUpdateLoadProgress(float percent);
    engine::Ref<engine::ProgressBar> left_;
};
