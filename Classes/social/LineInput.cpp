/*
 * Lays out a text box beside its send button and passes what was typed through lineToSend() before
 * the owner's callback gets it.
 */
#include "LineInput.h"

#include "Layout.h"
#include "TypedLine.h"
#include "makeGoldButton.h"

using namespace engine;

LineInput* LineInput::create(float width, Send send) { return make<LineInput>(width, std::move(send)); }

bool LineInput::init(float width, Send send) {
    constexpr float gap = 6;
    send_ = std::move(send);
    setContentSize({width, height});
    setAnchorUsed(false);

    // The button comes first because its left edge decides how wide the box can be.
    button_ = makeGoldButton("Send", [this](auto*) { onSend(); });
    placeAt(button_, {1, 0.5f}, this, {1, 0.5f}, {});
    addChild(Menu::create({button_}));

    const Rect area{{0, gap}, {button_->box().left() - gap, height - gap}};
    addGround(*this, "img_text_chat_input_background.png", area);
    box_ = makeEdit({black, "Click here and input", "img_Empty10X10.png", area.size, area.center()});
    box_->setMaxLength(longestLine);
    addChild(box_);
    return true;
}

void LineInput::setEnabled(bool enabled) {
    box_->setEnabled(enabled);
    button_->setEnabled(enabled);
}

void LineInput::onSend() {
    const auto line = lineToSend(box_->text());
    // Nothing came back because of a forbidden word; the player has already been told by then.
    if (!line) return;
    // Emptied before the callback runs, so a text that the callback puts into the box isn't wiped
    // out.
    box_->setText("");
    send_(*line);
}
