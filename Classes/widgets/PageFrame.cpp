#include "PageFrame.h"

#include "Layout.h"

using namespace engine;

void addPageFrame(Layer& page, Node* title, std::string_view backButton, std::function<void()> back) {
    page.addChild(makeImage({"common/img_mainmenu_erji_bg.png", {320, 568}}));
    addTitleBar(page, title, backButton, std::move(back));
}

// One quarter, mirrored about the centre.
void addHallGround(Node& page) {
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
    page.addChild(makeImage({"img_mainmenu_er_title_bg.png", {320, 1089}}));
    title->setPosition({320, 1092});
    page.addChild(title);
    auto* button = makeButton({backButton, "", "", {69, 1093}}, [back = std::move(back)](auto*) { back(); });
    page.addChild(Menu::create({button}));
}
