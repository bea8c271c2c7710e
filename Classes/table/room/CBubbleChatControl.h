#pragma once

#include <string>

#include "CallbackInterfaces.h"
#include "engine/Label.h"
#include "engine/Layer.h"
#include "engine/Sprite.h"

// What a player said, in a speech bubble beside his seat for five seconds.
class CBubbleChatControl : public engine::Layer {
public:
    // What concerns no seat is said by the table itself.
    static constexpr int table = 3;

    static CBubbleChatControl* Create(int screenSeat);
    bool init(int screenSeat);

    // A new text stays its full time.
    void ShowChatMsg(const std::string& text);

    // Told when the time is over; it then takes the bubble away.
    engine::Weak<CBubbleChatControlDelegated> delegate;

private:
    engine::Ref<engine::NineSlice> ground_;
    engine::Ref<engine::Label> text_;
    int seat_ = 0;
};
