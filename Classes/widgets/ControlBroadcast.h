#pragma once

#include <string>

#include "Layout.h"
#include "engine/Layer.h"

class ControlBroadcast;

class ControlBroadcastDelegate {
public:
    virtual void onControlBroadcastClicked(ControlBroadcast*) {}
};

// A strip with the newest loudspeaker message; a new one slides in from below.
// It reports a touch, so that the screen can open the whole list.
class ControlBroadcast : public engine::Layer {
public:
    // The record tells the font, how wide the text may be, and what stands
    // there before the first message.
    static ControlBroadcast* create(const VornText& text);
    bool init(const VornText& text);

    void setBackground(const std::string& picture);
    void setDelegate(ControlBroadcastDelegate* delegate) { delegate_ = delegate; }
    void setEnabled(bool enabled) { enabled_ = enabled; }
    void testMsg();  // a message that is too long, to look at

    void onEnter() override;
    bool ccTouchBegan(const engine::Touch& touch) override;

private:
    void onBroadcastUpdate();
    void updateMsg(const std::string& text, engine::Color color);

    engine::Weak<ControlBroadcastDelegate> delegate_;
    engine::Ref<engine::Sprite> background_;
    engine::Ref<engine::ClipNode> box_;
    engine::Ref<engine::Label> incoming_, outgoing_;
    bool enabled_ = true;
};
