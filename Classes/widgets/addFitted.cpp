/*
 * Turns a text record into a label bound to the record's box, with its font, colour and place. The
 * form without a text looks up the record's key and calls the other.
 */
#include "addFitted.h"

#include "CLanguageManager.h"

FittedLabel* addFitted(engine::Node& parent, const VornText& record, engine::Align align) {
    return addFitted(parent, record, localized(record.text), align);
}

FittedLabel* addFitted(engine::Node& parent, const VornText& record, std::string_view text,
                       engine::Align align) {
    auto* label = FittedLabel::create(text, record.fontSize, record.box, align, record.font);
    label->setColor(record.color);
    place(label, record);
    parent.addChild(label);
    return label;
}
