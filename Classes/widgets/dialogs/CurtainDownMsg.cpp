#include "CurtainDownMsg.h"

#include "addFitted.h"
#include "engine/Action.h"
#include "engine/Director.h"
#include "engine/Sprite.h"
#include "onWindowTurn.h"

using namespace engine;

namespace {

constexpr int aboveEverything = 0x7FFFFFFF;
constexpr float height = 54;
constexpr Color textColor{189, 255, 16};

Weak<CurtainDownMsg> shown;

}  // namespace

void CurtainDownMsg::showMsg(const std::string& text, float downTime, float stayTime, float upTime) {
    destoryMsg();
    auto* banner = make<CurtainDownMsg>(text, downTime, stayTime, upTime);
    shown = banner;
    if (Node* scene = Director::shared().scene()) scene->addChild(banner, aboveEverything);
}

void CurtainDownMsg::destoryMsg() {
    if (CurtainDownMsg* banner = shown) banner->removeFromParent();
    shown = nullptr;
}

bool CurtainDownMsg::init(const std::string& text, float downTime, float stayTime, float upTime) {
    if (!Layer::init()) return false;
    const Size window = Director::shared().windowSize();
    const Point hidden{window.width / 2, window.height + height / 2 + 2};
    const Point down{window.width / 2, window.height - height / 2};

    auto* panel = NineSlice::create("img_GamePlay_CurtainDown_Msg.png", {window.width, height});
    addFitted(
        *panel,
        {"", textColor, "Arial Bold", 25, {window.width - 40, height - 8}, {window.width / 2, height / 2}},
        text);
    panel->setPosition(hidden);
    addChild(panel, aboveEverything);
    panel->runAction(sequence(
        {moveTo(downTime, down), delay(stayTime), moveTo(upTime, hidden), call([] { destoryMsg(); })}));
    onWindowTurn(*this, [](Size) { destoryMsg(); });  // its edge is gone
    return true;
}
