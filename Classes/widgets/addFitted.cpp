#include "addFitted.h"

#include "CLanguageManager.h"

FittedLabel* addFitted(engine::Node& parent, const VornText& record, engine::Align align) {
    auto* label =
        FittedLabel::create(localized(record.text), record.fontSize, record.box, align, record.font);
    label->setColor(record.color);
    place(label, record);
    parent.addChild(label);
    return label;
}
