/*
 * Shows an activity's picture over the screen, but only if the avatar store already has its file;
 * otherwise init fails before anything is built.
 */
#include "CActivityImage.h"

#include <algorithm>

#include "CHttpAvatar.h"
#include "SettingsKeys.h"
#include "Web.h"
#include "engine/Director.h"
#include "engine/Sprite.h"

using namespace engine;

namespace {
constexpr float margin = 24;
}  // namespace

CActivityImage* CActivityImage::create(const SActivityMsg& activity, std::function<void()> tapped) {
    return make<CActivityImage>(activity, std::move(tapped));
}

bool CActivityImage::init(const SActivityMsg& activity, std::function<void()> tapped) {
    const std::string address = web::address(SERVICE_PICTURES, "/" + activity.m_strPicUrl);
    const std::string file = CHttpAvatar::ShareHttpAvatar().GetAvatarByUrl(address, PictureAddress::Whole);
    if (file.empty() || !ModalLayer::init(firstOfAll)) return false;
    tapped_ = std::move(tapped);

    auto* picture = Sprite::create(file);
    const Size own = picture->contentSize(), window = Director::shared().windowSize();
    // The smallest factor wins, so the picture keeps its shape, is never enlarged and leaves 24
    // free on each side: in a window 640 wide, a picture 1184 wide gets at most 592 / 1184 = 0.5.
    picture->setScale(
        std::min({1.0f, (window.width - 2 * margin) / own.width, (window.height - 2 * margin) / own.height}));
    picture->setPosition({window.width / 2, window.height / 2});
    addChild(picture);
    setPanel(picture);
    return true;
}

bool CActivityImage::ccTouchBegan(const Touch& touch) {
    // Asked while the picture still stands, before close.
    const bool isOnPicture = isInPanel(touch.location);
    close();
    if (isOnPicture && tapped_) tapped_();
    return true;
}
