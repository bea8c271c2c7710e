#pragma once

#include "MessageBoard.h"
#include "ModalLayer.h"
#include "RemotePicture.h"

// The picture of an activity in the middle of the screen. Until it has arrived,
// nothing is shown, and touches and the back key are for the screen below; then
// any touch closes it, and one on the picture leads on to the centre of activities.
class CActivityImage : public ModalLayer {
public:
    static CActivityImage* create(const SActivityMsg& activity);
    bool init(const SActivityMsg& activity);

    void keyBackClicked() override;
    bool ccTouchBegan(const engine::Touch& touch) override;

private:
    engine::Ref<RemotePicture> picture_;
};
