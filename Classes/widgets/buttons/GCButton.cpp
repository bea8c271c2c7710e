/*
 * A menu with a single item: the menu gets the touches, and the item holds the state pictures, the
 * callback and whatever is laid over them. Title and label are children of the item and not of its
 * pictures, so they don't follow a flattened pressed picture by themselves. Each touch method
 * therefore lets Menu do its work first and then calls UpdateTitleStatus to match them to the
 * item's selection.
 */
#include "GCButton.h"

#include "engine/Sprite.h"

using namespace engine;

namespace {
constexpr int badgeTag = 200;
constexpr float pressedHeight = 0.9f;
}  // namespace

GCButton* GCButton::CreateWithFile(const std::string& normal, const std::string& selected,
                                   const std::string& disabled, MenuItem::Callback callback,
                                   bool clickEffect) {
    return make<GCButton>(normal, selected, disabled, std::move(callback), clickEffect);
}

bool GCButton::init(const std::string& normal, const std::string& selected, const std::string& disabled,
                    MenuItem::Callback callback, bool clickEffect) {
    clickEffect_ = clickEffect;
    // An empty or equal name means that one picture serves both states, so the press has to be
    // shown by flattening.
    hasOnePicture_ = selected.empty() || selected == normal;
    pressed_ = Sprite::create(selected.empty() ? normal : selected);
    if (clickEffect_ && hasOnePicture_) pressed_->setScale(1, 0.95f);
    // Built from sprites rather than names, so pressed_ can still be scaled later. An empty
    // disabled name falls back to the normal picture.
    item_ = PictureItem::create(Sprite::create(normal), pressed_,
                                Sprite::create(disabled.empty() ? normal : disabled), std::move(callback));
    return Menu::init({item_.get()});
}

void GCButton::SetButtonTitleWithFile(const std::string& picture) {
    put(title_, Sprite::create(picture), 0.5f, 1);
}

// Puts a part on the item in place of what the slot held. The anchor at its lower middle keeps the
// foot of the part still when UpdateTitleStatus flattens it.
void GCButton::put(Ref<Node>& slot, Node* fresh, float share, int z) {
    if (slot) slot->removeFromParent();
    slot = fresh;
    slot->setAnchor({0.5f, 0});
    const Size size = item_->contentSize();
    // On an item of 200 by 80, a part 30 high with a share of 0.5 stands at (100, 25).
    slot->setPosition({size.width * share, (size.height - slot->contentSize().height) / 2});
    item_->addChild(slot, z);
}

void GCButton::SetTab_NewShow(bool show, const std::string& picture, Point place) {
    // Removed in either case, so showing twice replaces the badge instead of stacking a second
    // one.
    item_->removeChildByTag(badgeTag);
    if (!show) return;
    auto* badge = Sprite::create(picture);
    badge->setPosition(place);
    // The depth of 100 keeps it above title and label, which use 1.
    item_->addChild(badge, 100, badgeTag);
}

void GCButton::UpdateTitleStatus() {
    // With a separate pressed picture, or without the click effect, the parts keep their scale.
    if (!clickEffect_ || !hasOnePicture_) return;
    for (Node* part : {title_.get(), label_.get()}) {
        if (part) part->setScale(1, item_->isSelected() ? pressedHeight : 1.0f);
    }
}

bool GCButton::ccTouchBegan(const Touch& touch) {
    // Must run before the update, which reads the selection that the menu sets; the answer is kept
    // to be returned afterwards.
    const bool claimed = Menu::ccTouchBegan(touch);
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

// ---- Legacy ----------------------------------------------------------------

GCButton* GCButton::CreateWithFrameFile(const std::string& normal, const std::string& selected,
                                        const std::string& disabled, MenuItem::Callback callback) {
    auto* button = CreateWithFile(normal, selected, disabled, std::move(callback));
    // Equal names get the same 0.9 as the titles in place of the scale from init; an empty
    // selected name keeps what init gave.
    if (button && selected == normal) button->pressed_->setScale(1, pressedHeight);
    return button;
}

void GCButton::SetButtonTitleWithLabel(Node* label, float share) { put(label_, label, share, 1); }

void GCButton::SetButtonBgWithFile(const std::string& picture, Point offset) {
    // Shares the slot of the title, so setting one removes the other. The depth of -1 puts it
    // below parts that use 1.
    put(title_, Sprite::create(picture), 0.5f, -1);
    // Counted from the centred place that put has just set, so the order matters.
    title_->setPosition(title_->position() + offset);
}
