#pragma once

#include "CLanguageManager.h"
#include "FittedLabel.h"
#include "Layout.h"

// The colours of texts on the shop's dark grounds.
namespace shopColor {
inline constexpr engine::Color plain{255, 244, 214}, quiet{207, 227, 216}, amount{255, 230, 163};
}

// Names and prices come from the web service in any length, so their labels keep
// within the record's box.
inline FittedLabel* addFitted(engine::Node& parent, const VornText& record,
                              engine::Align align = engine::Align::Center) {
    auto* label =
        FittedLabel::create(localized(record.text), record.fontSize, record.box, align, record.font);
    label->setColor(record.color);
    place(label, record);
    parent.addChild(label);
    return label;
}
