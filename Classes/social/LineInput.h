#pragma once

#include <functional>
#include <string>

#include "engine/EditBox.h"
#include "engine/Menu.h"

// A box for one line with its send button. A text with a forbidden word stays in
// the box; any other is handed over, cut to the length of a line, and the box is
// emptied. It stands on its lower left corner.
class LineInput : public engine::Node {
public:
    static constexpr float height = 60;
    using Send = std::function<void(const std::string& line)>;

    static LineInput* create(float width, Send send);
    bool init(float width, Send send);

    engine::EditBox& field() const { return *box_; }
    void setEnabled(bool enabled);

private:
    void onSend();

    engine::Ref<engine::EditBox> box_;
    engine::Ref<engine::MenuItem> button_;
    Send send_;
};
