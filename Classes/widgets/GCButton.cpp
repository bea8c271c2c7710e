/*
 * Builds a menu around a single picture item and hangs the title and the badge on that item, so
 * they move with it. Each touch handler lets Menu update the item first and then reads its
 * selected state to set the height of the title.
 */
#include "GCButton.h"

#include "engine/Sprite.h"

using namespace engine;

namespace {
// Finds the badge on the item again, so no field has to hold it.
constexpr int badgeTag = 200;
}

GCButton* GCButton::CreateWithFile(const std::string& normal, const std::string& selected,
                                   const std::string& disabled, MenuItem::Callback callback,
                                   bool clickEffect) {
    return make<GCButton>(normal, selected, disabled, std::move(callback), clickEffect);
}

bool GCButton::init(const std::string& normal, const std::string& selected, const std::string& disabled,
                    MenuItem::Callback callback, bool clickEffect) {
    // The press is shown by shrinking only if there is no separate pressed picture.
    shrinks_ = clickEffect && (selected.empty() || selected == normal);
    auto* pressed = Sprite::create(selected.empty() ? normal : selected);
    if (shrinks_) pressed->setScale(1, 0.95f);
    item_ = PictureItem::create(Sprite::create(normal), pressed,
                                Sprite::create(disabled.empty() ? normal : disabled), std::move(callback));
    return Menu::init({item_.get()});
}

void GCButton::SetButtonTitleWithFile(const std::string& picture) {
    setTitle(Sprite::create(picture), 0.5f, 1);
}

void GCButton::setTitle(Node* title, float share, int z) {
    if (title_) title_->removeFromParent();
    title_ = title;
    title_->setAnchor({0.5f, 0});
    const Size size = item_->contentSize();
    // The anchor is at the middle of the foot, so y is the lower edge: a title 30 high on an item
    // 80 high stands at 25. When pressed, it shrinks towards that edge.
    title_->setPosition({size.width * share, (size.height - title_->contentSize().height) / 2});
    item_->addChild(title_, z);
}

void GCButton::SetTab_NewShow(bool show, const std::string& picture, Point place) {
    // The old badge goes first, so repeated calls leave one badge at most, and hiding needs
    // nothing more.
    item_->removeChildByTag(badgeTag);
    if (!show) return;
    auto* badge = Sprite::create(picture);
    badge->setPosition(place);
    item_->addChild(badge, 100, badgeTag);
}

void GCButton::UpdateTitleStatus() {
    if (title_ && shrinks_) title_->setScale(1, item_->isSelected() ? 0.9f : 1.0f);
}

bool GCButton::ccTouchBegan(const Touch& touch) {
    const bool claimed = Menu::ccTouchBegan(touch);
    // Must follow the call to Menu, or the title would take the state from before the touch.
    UpdateTitleStatus();
    return claimed;
}

void GCButton::ccTouchMoved(const Touch& touch) {
    Menu::ccTouchMoved(touch);
    UpdateTitleStatus();
}

void GCButton::ccTouchEnded(const Touch& touch) {
    Menu::ccTouchEnded(touch);
    UpdateTitleStatus();
}

void GCButton::ccTouchCancelled(const Touch& touch) {
    Menu::ccTouchCancelled(touch);
    UpdateTitleStatus();
}

// ---- What no screen asks for

GCButton* GCButton::CreateWithFrameFile(const std::string& normal, const std::string& selected,
                                        const std::string& disabled, MenuItem::Callback callback) {
    return CreateWithFile(normal, selected, disabled, std::move(callback));
}

void GCButton::SetButtonTitleWithLabel(Node* label, float share) { setTitle(label, share, 1); }

void GCButton::SetButtonBgWithFile(const std::string& picture, Point offset) {
    // The picture takes the title's slot, replacing what was there, and -1 puts it behind the
    // item's own content. The offset counts from the centred place that setTitle gives it.
    setTitle(Sprite::create(picture), 0.5f, -1);
    title_->setPosition(title_->position() + offset);
}
