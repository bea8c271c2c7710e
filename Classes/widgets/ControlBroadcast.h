#pragma once

#include <string>

#include "CallbackInterfaces.h"
#include "engine/Label.h"
#include "engine/Layer.h"
#include "engine/Sprite.h"

// A strip with the newest loudspeaker message; a new one slides in from below.
// It reports a touch, so that the screen can open the whole list.
class ControlBroadcast : public engine::Layer {
public:
    static ControlBroadcast* create(float textWidth, const std::string& font, float fontSize);
    bool init(float textWidth, const std::string& font, float fontSize);

    void setBackground(const std::string& picture);
    void setDelegate(ControlBroadcastDelegate* delegate) { delegate_ = delegate; }
    void setEnabled(bool enabled) { enabled_ = enabled; }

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
