/*
 * Puts the common parts on a page: a ground picture, a bar with a title and a back button, a note
 * for empty lists and the ground of the hall. The page and window variants share the same helpers
 * and differ in the size they pass, either the fixed upright winSize or the page's own. That size
 * decides both the places and which pictures are used.
 */
#include "PageFrame.h"

#include "Layout.h"
#include "Palette.h"

using namespace engine;

namespace {

// From the upper edge of the page.
constexpr float barDepth = 47, titleDepth = 44, backDepth = 43;
constexpr float backX = 69;

// A square counts as upright.
bool isAcross(Size size) { return size.width > size.height; }

void addGround(Layer& page, Size size) {
    page.addChild(
        makeImage({isAcross(size) ? "common/img_mainmenu_er_title_bg.jpg" : "common/img_mainmenu_erji_bg.png",
                   Rect{{}, size}.center()}));
}

void addBar(Layer& page, Size size, Node* title, std::string_view backButton, std::function<void()> back) {
    page.addChild(
        makeImage({isAcross(size) ? "common/img_title_bar_across.png" : "img_mainmenu_er_title_bg.png",
                   {size.width / 2, size.height - barDepth}}));
    title->setPosition({size.width / 2, size.height - titleDepth});
    page.addChild(title);
    // The callback gets the pressed item, which back has no use for.
    page.addChild(Menu::create({makeButton({backButton, "", "", {backX, size.height - backDepth}},
                                           [back = std::move(back)](auto*) { back(); })}));
}

}  // namespace

void addPageFrame(Layer& page, Node* title, std::string_view backButton, std::function<void()> back) {
    addGround(page, winSize);
    addTitleBar(page, title, backButton, std::move(back));
}

void addWindowFrame(Layer& page, Node* title, std::string_view backButton, std::function<void()> back) {
    // The page must have its final size by now, as nothing is moved later.
    addGround(page, page.contentSize());
    addBar(page, page.contentSize(), title, backButton, std::move(back));
}

Label* makeEmptyNote(std::string_view textKey, Point middle) {
    Label* note = makeText({textKey, palette::pale, "Arial", 26, {}, middle - Point{0, 80}});
    // A child of the note, so the two move together; x is half the text's width, which centres the
    // picture over it.
    note->addChild(makeImage({"common/img_nothing_yet.png", {note->contentSize().width / 2, 170}}));
    return note;
}

// One quarter, mirrored about the centre.
void addHallGround(Node& page) {
    // Each picture has a lower corner at the centre: 0 fills the upper left and 1, flipped, the
    // upper right. Turned by 180 degrees about that corner, 2 fills the lower right and 3 the
    // lower left.
    for (int quarter = 0; quarter < 4; ++quarter) {
        const bool isRight = quarter % 2;
        auto* picture = Sprite::create("img_MainMenu_Background.png");
        picture->setAnchor({isRight ? 0.0f : 1.0f, 0});
        picture->setFlipped(isRight, false);
        picture->setRotation(quarter < 2 ? 0 : 180);
        picture->setPosition({winSize.width / 2, winSize.height / 2});
        page.addChild(picture);
    }
}

void addTitleBar(Layer& page, Node* title, std::string_view backButton, std::function<void()> back) {
    addBar(page, winSize, title, backButton, std::move(back));
}
