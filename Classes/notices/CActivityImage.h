#pragma once

#include "MessageBoard.h"
#include "ModalLayer.h"

// The picture of an activity in the middle of the screen. Any touch closes it.
class CActivityImage : public ModalLayer {
public:
    // Null while the picture is on its way from the net; it is asked for here. A touch
    // on it leads on to `tapped`.
    static CActivityImage* create(const SActivityMsg& activity, std::function<void()> tapped);
    bool init(const SActivityMsg& activity, std::function<void()> tapped);

    bool ccTouchBegan(const engine::Touch& touch) override;

private:
    std::function<void()> tapped_;
};
