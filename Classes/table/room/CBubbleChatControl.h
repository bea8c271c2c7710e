#pragma once

#include <string>

#include "engine/Label.h"
#include "engine/Layer.h"
#include "engine/Sprite.h"

class CBubbleChatControlDelegated {
public:
    virtual void onBubbleChatControlClose(int /*id*/) {}
};

// What a player said, in a speech bubble beside his seat for five seconds.
class CBubbleChatControl : public engine::Layer {
public:
    // At a table of so many seats. What concerns no seat is said by the table itself,
    // which counts as the seat after the last, or as -1. Null where there is no such place.
    static CBubbleChatControl* Create(int seatCount, int screenSeat);
    bool init(int seatCount, int screenSeat);

    // A new text stays its full time.
    void ShowChatMsg(const std::string& text);

    // Told when the time is over; it then takes the bubble away.
    engine::Weak<CBubbleChatControlDelegated> delegate;

private:
    void OnShowChatMsgTimeout();

    engine::Ref<engine::NineSlice> ground_;
    engine::Ref<engine::Label> text_;
    engine::Point tail_;  // the middle of the side that stays while it grows
    bool growsLeft_ = false;
    int seat_ = 0;
};
