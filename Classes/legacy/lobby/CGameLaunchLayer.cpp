/*
 * Shows one centred picture and, 0.7 seconds after the layer enters, posts a notification; what
 * comes next is up to whoever listens for it.
 */
#include "CGameLaunchLayer.h"

#include "Layout.h"
#include "NotificationNames.h"
#include "engine/Notifications.h"

using namespace engine;

namespace {

constexpr VornImage splash{"img_GameLaunch_Background.png", {winSize.width / 2, winSize.height / 2}};
constexpr float shownFor = 0.7f;  // seconds

// Weak, so that this pointer doesn't keep a splash alive once the scene has let it go.
Weak<CGameLaunchLayer> latest;

}  // namespace

CGameLaunchLayer* CGameLaunchLayer::create() {
    latest = make<CGameLaunchLayer>();
    return latest.get();
}

CGameLaunchLayer* CGameLaunchLayer::shareInstance() { return latest ? latest.get() : create(); }

bool CGameLaunchLayer::init() {
    if (!Layer::init()) return false;
    addChild(makeImage(splash));
    return true;
}

void CGameLaunchLayer::onEnter() {
    Layer::onEnter();
    scheduleOnce("finished", shownFor, [] { post(NOTIFICATION_GAMELAUNCH_FINISHED); });
}
