#include "PageFrame.h"

#include "Layout.h"

using namespace engine;

void addPageFrame(Layer& page, Node* title, std::string_view backButton, std::function<void()> back) {
    page.addChild(makeImage({"common/img_mainmenu_erji_bg.png", {320, 568}}));
    page.addChild(makeImage({"img_mainmenu_er_title_bg.png", {320, 1089}}));
    title->setPosition({320, 1092});
    page.addChild(title);
    auto* button = makeButton({backButton, "", "", {69, 1093}}, [back = std::move(back)](auto*) { back(); });
    page.addChild(Menu::create({button}));
}
