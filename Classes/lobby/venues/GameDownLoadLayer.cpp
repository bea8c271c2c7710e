#include "GameDownLoadLayer.h"

#include <cstdlib>

#include "Layout.h"
#include "NotificationNames.h"
#include "engine/Notifications.h"

using namespace engine;

namespace {

constexpr float least = 8;       // percent; the phone reports less while it still asks for the file
constexpr float all = 100.001f;  // a trace of the bar stays to the end

}  // namespace

GameDownLoadLayer* GameDownLoadLayer::create(Point touched) { return make<GameDownLoadLayer>(touched); }

bool GameDownLoadLayer::init(Point touched) {
    if (!ModalLayer::init(firstOfAll)) return false;
    const Point place = touched - Point{0, 20};
    addChild(makeImage({"img_GameDownLoadLayer_loadbg.png", place}));
    left_ = ProgressBar::create("img_GameDownLoadLayer_loadbar.png");
    left_->setPosition(place);
    addChild(left_);
    onUpdateLoadProgress(least);

    observe(this, NOTIFICATION_DOWNLOADUPDATE, [this](const Payload& payload) {
        onUpdateLoadProgress(std::strtof(payload.text().c_str(), nullptr));
    });
    observe(this, NOTIFICATION_DOWNLOADOVER, [this](const Payload&) { close(); });
    observe(this, NOTIFICATION_DOWNLOADRELOAD, [this](const Payload&) { close(); });
    observe(this, NOTIFICATION_NETWORKDISABLED, [this](const Payload&) { close(); });
    return true;
}

// The bar empties.
void GameDownLoadLayer::onUpdateLoadProgress(float percent) {
    if (percent >= least) left_->setPercentage(all - percent);
}
