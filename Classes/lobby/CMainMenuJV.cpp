#include "CMainMenuJV.h"

#include "engine/Director.h"
#include "engine/Sprite.h"

using namespace engine;

bool CMainMenuJV::init() {
    if (!Layer::init()) return false;
    addBackground();
    return true;
}

// One quarter, mirrored about the centre.
void CMainMenuJV::addBackground() {
    const Size window = Director::shared().windowSize();
    for (int quarter = 0; quarter < 4; ++quarter) {
        auto* picture = Sprite::create("img_MainMenu_Background.png");
        picture->setAnchor({quarter % 2 ? 0.0f : 1.0f, 0});
        picture->setFlipped(quarter % 2, false);
        picture->setRotation(quarter < 2 ? 0 : 180);
        picture->setPosition({window.width / 2, window.height / 2});
        addChild(picture);
    }
}
