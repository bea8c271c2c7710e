/*
 * Makes a button from one picture and centres a caption on it, in a box that keeps off the edges:
 * a picture of 200 by 80 leaves 168 by 60.
 */
#include "CaptionButton.h"

#include "FittedLabel.h"

using namespace engine;

PictureItem* makeCaptionButton(std::string_view picture, std::string_view caption,
                               MenuItem::Callback callback) {
    auto* button = PictureItem::create(picture, "", "", std::move(callback));
    const Size size = button->contentSize();
    auto* label = FittedLabel::create(caption, 26, {size.width - 32, size.height - 20});
    label->setPosition({size.width / 2, size.height / 2 + 2});  // the shadow below belongs to the picture
    button->addChild(label);
    return button;
}
