#include "Loading.h"

#include <utility>

#include "CDataManager.h"
#include "CarrierBilling.h"
#include "Layout.h"
#include "ModalLayer.h"
#include "NotificationNames.h"
#include "PageFrame.h"
#include "engine/Action.h"
#include "engine/Director.h"
#include "engine/Notifications.h"
#include "onWindowTurn.h"

using namespace engine;

namespace {
constexpr int aboveAllScreens = 0x7FFFFFFE;
constexpr VornImage gameName{"img_MainMenu_GameName.png", {320, 930}, 1.4f};
}  // namespace

void Loading::coverFirstLobby() {
    if (std::exchange(store().m_bShowLoadingOnLobby, false)) {
        Director::shared().scene()->addChild(create(), aboveAllScreens);
    }
}

void Loading::Time2InitMM() { startCarrierBilling(); }

Loading* Loading::create() { return make<Loading>(); }

bool Loading::init() {
    if (!Layer::init()) return false;
    setKeypadEnabled(true);
    setTouchPriorityBelow(ModalLayer::firstOfAll);  // a pop-up: none that opens below it gets ahead
    addHallGround(*this);
    addChild(makeImage(gameName));

    auto* word = Sprite::create("loading/loading1.png");
    auto* light = Sprite::create("loading/loading11.png");
    for (Sprite* picture : {word, light}) {
        placeAt(picture, {0, 1}, this, {0, 1}, {87, -320});
        addChild(picture);
    }
    light->runAction(pulse(2));

    auto* table = Sprite::create("loading/loading2.png");
    placeAt(table, {0, 0}, this, {0, 0}, {});
    addChild(table);
    return true;
}

void Loading::onEnter() {
    registerTouch(this, ModalLayer::firstOfAll, true);
    Layer::onEnter();
    scheduleOnce("done", 2, [this] { removeFromParent(); });
    // The login may lead straight back to an unfinished hand.
    onWindowTurn(*this, [this](Size) { removeFromParent(); });
}

void Loading::keyBackClicked() { post(NOTIFICATION_GOTO_MAINMENU); }
