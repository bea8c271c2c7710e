#include "addHallTitleBar.h"

#include <string>

#include "CMenuItemCombineButton.h"
#include "Layout.h"

using namespace engine;

namespace {

constexpr VornImage titleBar{"doudizhu/img_GameplayDUV_Titlebar.png", {568, 603}};
constexpr struct {
    const char* picture;
    Point place;
    bool leadsBack = false;
} buttons[] = {
    {"bn_GamePlay_ChatTexas", {348, 606}},
    {"doudizhu/bn_GamePlayDUV_JiPaiQi", {436, 606}},
    {"doudizhu/bn_MainMenu_Settings", {697, 606}},
    {"bn_Hall_Back", {788, 606}, true},
};
constexpr Color captionColor{166, 237, 255};
constexpr VornText captions[] = {
    {"Difen", captionColor, "Arial Bold", 19, {65, 26}, {543, 620}},
    {"Beishu", captionColor, "Arial Bold", 19, {65, 26}, {543, 596}},
};

}  // namespace

void addHallTitleBar(Node* screen, const std::function<void()>& back, int z) {
    screen->addChild(makeImage(titleBar), z);
    auto* menu = Menu::create({});
    for (const auto& record : buttons) {
        const std::string picture = record.picture;
        auto* button = CMenuItemCombineButton::create(picture + "_s01.png", picture + "_s01.png",
                                                      picture + "_s03.png", [back](auto*) { back(); });
        button->setPosition(record.place);
        button->setEnabled(record.leadsBack);
        menu->add(button);
    }
    screen->addChild(menu, z);
    for (const VornText& caption : captions) screen->addChild(makeText(caption, Align::Left), z);
}
