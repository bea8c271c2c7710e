#include "CActivityImage.h"

#include <algorithm>

#include "SettingsKeys.h"
#include "Web.h"
#include "engine/Director.h"

using namespace engine;

namespace {
constexpr float margin = 24;
}  // namespace

CActivityImage* CActivityImage::create(const SActivityMsg& activity) {
    return make<CActivityImage>(activity);
}

bool CActivityImage::init(const SActivityMsg& activity) {
    if (!ModalLayer::init(firstOfAll)) return false;
    const Size window = Director::shared().windowSize();
    picture_ = RemotePicture::create("img_Empty10X10.png");
    picture_->setPosition({window.width / 2, window.height / 2});
    addChild(picture_);
    setPanel(picture_);
    picture_->arrived = [this, window] {
        const Size own = picture_->contentSize();
        picture_->setScale(std::min(
            {1.0f, (window.width - 2 * margin) / own.width, (window.height - 2 * margin) / own.height}));
    };
    picture_->load(web::address(SERVICE_PICTURES, "/" + activity.m_strPicUrl), PictureAddress::Whole);
    return true;
}

bool CActivityImage::ccTouchBegan(const Touch& touch) {
    if (!picture_->isLoaded()) return false;
    const bool isOnPicture = isInPanel(touch.location);
    close();
    if (isOnPicture && tapped_) tapped_();
    return true;
}
