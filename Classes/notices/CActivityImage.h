#pragma once

#include "MessageBoard.h"
#include "ModalLayer.h"
#include "RemotePicture.h"

// The picture of an activity in the middle of the screen. Until it has arrived,
// nothing is shown, and touches are for the screen below; then any touch closes it.
class CActivityImage : public ModalLayer {
public:
    static CActivityImage* create(const SActivityMsg& activity);
    bool init(const SActivityMsg& activity);

    // What a touch on the picture leads on to.
    void setCallBack(std::function<void()> tapped) { tapped_ = std::move(tapped); }

    bool ccTouchBegan(const engine::Touch& touch) override;

private:
    engine::Ref<RemotePicture> picture_;
    std::function<void()> tapped_;
};
