/*
 * Stacks portrait, frame, optional identity frame, name and chips around one centre and keeps them
 * in step. init() makes the parts and the setters only change them, so it must have run first. The
 * frame's size becomes the content size, which is also the area that takes touches. Colour and
 * opacity are handed on to all children.
 */
#include "ControlAvatar.h"

#include <cmath>
#include <utility>

#include "CDataManager.h"
#include "engine/Menu.h"
#include "engine/Services.h"

using namespace engine;

namespace {

constexpr int firstPortrait = -2, lastPortrait = 7;

// Where the parts stand, from the portrait's centre.
constexpr Point nameAt{0, 66}, offlineAt{0, 66};
constexpr float chipsY = -68, digitWidth = 14;
constexpr float iconScale = 0.8f, iconY = chipsY - 2;  // its shadow is a part of it
constexpr Size nameBox{149, 31};

std::string frameName(const char* kind, int type) {
    // Type 0 adds no number: kind "x" with type 3 ends in "Backgroundx_3.png", an empty kind with
    // type 0 in "Background.png".
    return "doudizhu/img_Player_MyAvatarBackground" + std::string(kind) +
           (type ? "_" + std::to_string(type) : "") + ".png";
}

}  // namespace

std::string portraitName(int index) {
    int number = chance::number(0, 5);
    // Index 0 to 9 maps to portrait -2 to 7. For -1 neither test holds and the random 0 to 5
    // stays; any other index draws from all ten.
    if (index >= 0 && index <= 9) number = index - 2;
    if (index > 9 || index < -1) number = chance::number(firstPortrait, lastPortrait);
    return "img_Personal_portrait_" + std::to_string(number) + ".png";
}

ControlAvatar* ControlAvatar::create(const std::string& portrait, const std::string& frame,
                                     Callback callback) {
    return create1(portrait, frame, "", std::move(callback));
}

ControlAvatar* ControlAvatar::create1(const std::string& portrait, const std::string& frame,
                                      const std::string& identity, Callback callback) {
    return make<ControlAvatar>(portrait, frame, identity, std::move(callback));
}

bool ControlAvatar::init(const std::string& portrait, const std::string& frame, const std::string& identity,
                         Callback callback) {
    if (!Layer::init()) return false;
    callback_ = std::move(callback);

    // Kept as a member because AddIdentitysp() returns to it from the compact frame.
    firstFrame_ = frame.empty() ? portrait : frame;
    frame_ = Sprite::create(firstFrame_);
    addChild(frame_, 2);
    portrait_ = RemotePicture::create(portrait);
    portrait_->setPosition({0, 2});
    addChild(portrait_, 1);
    if (!identity.empty()) {
        identity_ = Sprite::create(identity);
        identity_->setPosition({0, 1});
        identity_->setVisible(false);
        addChild(identity_, 2);
    }
    setContentSize(frame_->contentSize());
    addLabels();
    return true;
}

void ControlAvatar::addLabels() {
    name_ = FittedLabel::create("", 22, nameBox);
    name_->setPosition(nameAt);
    chipsIcon_ = Sprite::create("img_DidodaPurchase_JindouIcon.png");
    chipsIcon_->setScale(iconScale);
    chips_ = CImgNum::create();
    addChild(name_, 4);
    addChild(chips_, 3);
    addChild(chipsIcon_, 100);
    ShowScore(false);
}

void ControlAvatar::setAvatarWithUrl(const std::string& path, int, int index) {
    if (store().m_bOfflineMode) {
        setAvatarWithFullPath(path);
    } else {
        portrait_->showFile(portraitName(index));
    }
}

void ControlAvatar::setAvatarWithFullPath(const std::string& path) { portrait_->showFile(path); }

void ControlAvatar::setBackground(int frameType, int identityKind) {
    // Without an identity frame, or with either number outside 0 to 3, nothing changes, not even
    // the plain frame. Identity 0 hides the second frame.
    if (!identity_ || frameType < 0 || frameType > 3 || identityKind < 0 || identityKind > 3) return;
    frame_->setPicture(frameName("", frameType));
    identity_->setVisible(identityKind != 0);
    if (identityKind) identity_->setPicture(frameName("x", identityKind));
}

void ControlAvatar::setNickName(const std::string& name) {
    name_->setText(Utility::shortCutString(name, 0, 10));
    name_->setVisible(true);
}

// The icon and the number stand together in the middle.
void ControlAvatar::setScore(std::int64_t chips) {
    // The member is emptied before ShowScore() runs below, which hides the digits as long as a
    // text stands in their place.
    if (const auto text = std::exchange(scoreText_, nullptr)) text->removeFromParent();
    chips_->SetNum(chips, ENumImgCorlor::Blue);
    // GetAllImgWidth() leaves out the first digit, so digitWidth adds it again. With an icon 40
    // wide as drawn and a width of 56, the digits are centred at 20 and the icon at -35. Together
    // they reach from -55 to 55.
    const float icon = chipsIcon_->contentSize().width * iconScale, digits = chips_->GetAllImgWidth();
    chips_->setPosition({icon / 2, chipsY});
    chipsIcon_->setPosition({-(digits + digitWidth) / 2, iconY});
    ShowScore(true);
}

void ControlAvatar::ShowScore(bool shown) {
    chipsIcon_->setVisible(shown);
    chips_->setVisible(shown && !scoreText_);
    if (scoreText_) scoreText_->setVisible(shown);
}

void ControlAvatar::ShowOffLinesp(bool offline) {
    // The sign is made the first time it is needed. It shares its place with the name, so only one
    // of the two is visible.
    if (offline && !offline_) {
        offline_ = Sprite::create("img_GamePlay_OffLine_DUV.png");
        offline_->setPosition(offlineAt);
        addChild(offline_, 100);
    }
    if (offline_) offline_->setVisible(offline);
    name_->setVisible(!offline);
}

void ControlAvatar::setGrey(bool grey) {
    grey_ = grey;
    setColor(grey ? Color{150, 150, 150} : white);
}

void ControlAvatar::setEnabled(bool enabled) {
    enabled_ = enabled;
    // Only the portrait is dimmed; ccTouchBegan() refuses touches by enabled_.
    portrait_->setOpacity(enabled ? 255 : 128);
}

void ControlAvatar::setColor(Color color) {
    Layer::setColor(color);
    // Each child gets the colour itself, so a colour given to one part alone, as by
    // setNickNameColor(), is replaced.
    for (const auto& part : children()) part->setColor(color);
}

void ControlAvatar::setOpacity(float opacity) {
    Layer::setOpacity(opacity);
    for (const auto& part : children()) part->setOpacity(opacity);
}

void ControlAvatar::onEnter() {
    registerTouch(this, Menu::usualPriority, true);
    Layer::onEnter();
}

bool ControlAvatar::ccTouchBegan(const Touch& touch) {
    const Point place = toNode(touch.location);
    const Size size = contentSize();
    // The place counts from the centre, so a frame 100 wide takes touches from -50 to 50.
    if (!enabled_ || !isShown() || std::abs(place.x) > size.width / 2 || std::abs(place.y) > size.height / 2)
        return false;
    // The challenge callback goes first only while the mark is worn and a callback is set. The
    // touch is taken even if there is nobody to tell.
    if (const Callback& told = isChallenged_ && challenge_ ? challenge_ : callback_) told(this);
    return true;
}
