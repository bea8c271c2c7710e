/*
 * Makes a picture button and adds the caption as its child, centred by the picture's own size and
 * then raised by 2.
 */
#include "makeGoldButton.h"

#include "Palette.h"

using namespace engine;

PictureItem* makeGoldButton(std::string_view caption, MenuItem::Callback callback) {
    auto* button =
        PictureItem::create("bn_Xiaolaba_Send_s01.png", "", "bn_Xiaolaba_Send_s03.png", std::move(callback));
    const Size size = button->contentSize();
    button->addChild(
        makeText({caption, palette::ink, "Arial Bold", 25, {}, {size.width / 2, size.height / 2 + 2}}));
    return button;
}
