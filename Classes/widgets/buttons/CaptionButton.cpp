/*
 * Builds buttons and tabs with their words written over a picture. The picture item comes first,
 * since the caption's box, its place and, for buttons, the font size are worked out from the
 * item's size. The colour of a caption depends on the picture's name for a button and on the state
 * for a tab.
 */
#include "CaptionButton.h"

#include <algorithm>

#include "CLanguageManager.h"
#include "FittedLabel.h"
#include "Palette.h"

using namespace engine;

namespace {

// Captions are light, which these pictures wouldn't carry.
constexpr std::string_view goldButtons[] = {
    "bn_Confirmation_OK_s01.png", "bn_SitdownCfg_OK_s01.png", "bn_DidodaPurchase_Exchange.png",
    "bn_Sure2BuyGift_BuyGift2User_s01.png", "quendal/backpack_yiyuanGreenBar_s01.png"};

// Written a little above the middle, since the shadow below belongs to the picture.
FittedLabel* addCaption(MenuItem& button, std::string_view caption, float fontSize, float lift) {
    // A picture of 200 by 80 leaves the caption 168 by 60, and a lift of 2 puts it at (100, 42).
    const Size size = button.contentSize();
    auto* label = FittedLabel::create(caption, fontSize, {size.width - 32, size.height - 20});
    label->setPosition({size.width / 2, size.height / 2 + lift});
    button.addChild(label);
    return label;
}

}  // namespace

PictureItem* makeCaptionButton(std::string_view picture, std::string_view caption,
                               MenuItem::Callback callback) {
    auto* button = PictureItem::create(picture, "", "", std::move(callback));
    // The font grows with the picture: a height of 80 gives (80 - 12) / 2 = 34.
    const float halfThePill = (button->contentSize().height - 12) / 2;
    // The name must match an entry of goldButtons exactly, folder included; a name that isn't
    // listed gets the cream caption.
    addCaption(*button, caption, halfThePill, 2)
        ->setColor(std::ranges::count(goldButtons, picture) ? palette::ink : palette::cream);
    return button;
}

PictureItem* makeCaptionButton(const VornImage& record, std::string_view captionKey,
                               MenuItem::Callback callback) {
    PictureItem* button = makeCaptionButton(record.image, localized(captionKey), std::move(callback));
    place(button, record);
    return button;
}

ToggleItem* makeTab(std::string_view caption, MenuItem::Callback callback) {
    // Makes one state of the tab. It has no callback of its own, since the toggle around both
    // states takes the caller's.
    const auto state = [&](const char* picture, Color color, float lift) {
        auto* tab = PictureItem::create(picture, "", "", nullptr);
        addCaption(*tab, caption, 31, lift)->setColor(color);
        return tab;
    };
    // The order is a rule for callers: index 0 is the open look and index 1 the closed one.
    return ToggleItem::create({state("quendal/shangcheng_tab2.png", {255, 240, 192}, 0),
                               state("quendal/shangcheng_tab1.png", palette::muted, 5)},
                              std::move(callback));
}
