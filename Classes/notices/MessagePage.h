#pragma once

#include "MessageBoard.h"
#include "engine/ScrollView.h"

// A notice or an activity with its whole text, which scrolls when it is long.
class MessagePage : public engine::ScrollView {
public:
    static constexpr engine::Size usualSize{616, 990};

    static MessagePage* create(const SSysNoticeMsg& notice, engine::Size size = usualSize);
    static MessagePage* create(const SActivityMsg& activity, engine::Size size = usualSize);
    bool init(const std::string& title, const std::string& content, engine::Node* mark, engine::Size size);
};
