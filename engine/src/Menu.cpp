/*
 * Turns touches on a layer into presses of the items among its children. A touch that begins on an
 * item selects it, sliding off and back unselects and selects it again, and lifting the finger
 * over it may run its activate(). Ending, cancelling, a new touch and leaving the scene all go
 * through letGo(), which empties pressed_ first. Items show their state with child nodes: a
 * picture item swaps or shades its pictures, a toggle shows one of several items and passes its
 * state on to all of them.
 */
#include "engine/Menu.h"

#include <algorithm>

#include "engine/Services.h"
#include "engine/Sprite.h"

namespace engine {
namespace {

constexpr double slowDoubleClick = 0.7;  // seconds at most

constexpr Color pressedShade{190, 190, 190};
constexpr Color disabledShade{120, 120, 120};

// Puts a picture into the middle of the item it belongs to, below whatever is
// added to the item later.
void center(Node& item, Node* picture) {
    if (!picture) return;
    if (picture->parent() != &item) item.addChild(picture, -1);
    const Size room = item.contentSize(), size = picture->contentSize();
    const Point anchor = picture->anchor();
    // The position is where the anchor stands, so an anchor off the middle shifts it. In an item
    // 100 wide, a picture 40 wide with its anchor at 0 goes to 50 - 20 = 30 and covers 30 to 70.
    picture->setPosition(
        {room.width / 2 + (anchor.x - 0.5f) * size.width, room.height / 2 + (anchor.y - 0.5f) * size.height});
}

Color shaded(Color color, Color by) {
    const auto part = [](int a, int b) { return static_cast<std::uint8_t>(a * b / 255); };
    return {part(color.r, by.r), part(color.g, by.g), part(color.b, by.b)};
}

}  // namespace

// ---- Items

MenuItem* MenuItem::create(Callback callback) { return make<MenuItem>(std::move(callback)); }

bool MenuItem::init(Callback callback) {
    // alignInRow and alignInColumn count on this: they place an item by its middle.
    setAnchor({0.5f, 0.5f});
    callback_ = std::move(callback);
    return true;
}

void MenuItem::setEnabled(bool enabled) { enabled_ = enabled; }

void MenuItem::rest() { restsUntil_ = clock::now() + slowDoubleClick; }
bool MenuItem::isResting() const { return clock::now() < restsUntil_; }

// The callback may put another one in its place.
void MenuItem::activate() {
    if (const Callback callback = callback_) callback(this);
}

PictureItem* PictureItem::create(std::string_view normal, std::string_view pressed, std::string_view disabled,
                                 Callback callback) {
    const auto picture = [](std::string_view name) { return name.empty() ? nullptr : Sprite::create(name); };
    return create(picture(normal), picture(pressed), picture(disabled), std::move(callback));
}

PictureItem* PictureItem::create(Node* normal, Node* pressed, Node* disabled, Callback callback) {
    return make<PictureItem>(normal, pressed, disabled, std::move(callback));
}

bool PictureItem::init(Node* normal, Node* pressed, Node* disabled, Callback callback) {
    MenuItem::init(std::move(callback));
    setPictures(normal, pressed, disabled);
    return true;
}

void PictureItem::setPictures(Node* normal, Node* pressed, Node* disabled) {
    // The old normal picture gets its own colour back while normal_ still points to it; later,
    // plain_ would land on the new one.
    if (std::exchange(shaded_, false)) normal_->setColor(plain_);
    const Ref<Node> fresh[] = {normal, pressed, disabled};
    for (const auto& old : {normal_, pressed_, disabled_}) {
        // A picture used again must stay a child, since removeChild would also end its timers and
        // actions.
        if (std::ranges::find(fresh, old) == std::end(fresh)) removeChild(old);
    }
    normal_ = normal;
    pressed_ = pressed;
    disabled_ = disabled;
    // Comes before center(), which reads this size. Without a normal picture the old size stays.
    if (normal) setContentSize(normal->contentSize());
    for (Node* picture : {normal, pressed, disabled}) center(*this, picture);
    refresh();
}

void PictureItem::setEnabled(bool enabled) {
    MenuItem::setEnabled(enabled);
    refresh();
}

void PictureItem::selected() {
    MenuItem::selected();
    refresh();
}

void PictureItem::unselected() {
    MenuItem::unselected();
    refresh();
}

void PictureItem::setColor(Color color) {
    MenuItem::setColor(color);
    // The new colour replaces the one in plain_; otherwise refresh() would put the old one back.
    shaded_ = false;
    for (Node* picture : {normal_.get(), pressed_.get(), disabled_.get()}) {
        if (picture) picture->setColor(color);
    }
    refresh();
}

void PictureItem::setOpacity(float opacity) {
    MenuItem::setOpacity(opacity);
    // Node::visit hands no opacity down to children, so each picture is told.
    for (Node* picture : {normal_.get(), pressed_.get(), disabled_.get()}) {
        if (picture) picture->setOpacity(opacity);
    }
}

// Shows the picture of the state it is in, or the normal one in another shade.
void PictureItem::refresh() {
    Node* special = !isEnabled() ? disabled_ : isSelected() ? pressed_ : nullptr;
    Node* shown = special ? special : normal_.get();
    for (Node* picture : {normal_.get(), pressed_.get(), disabled_.get()}) {
        if (picture) picture->setVisible(picture == shown);
    }
    if (!normal_) return;
    // Takes the last shade off before plain_ is read again; otherwise shades would pile up, white
    // going to 190 and then to 141.
    if (std::exchange(shaded_, false)) normal_->setColor(plain_);
    if (special || (isEnabled() && !isSelected())) return;
    plain_ = normal_->color();
    shaded_ = true;
    normal_->setColor(shaded(plain_, isEnabled() ? pressedShade : disabledShade));
}

LabelItem* LabelItem::create(Node* label, Callback callback) {
    return make<LabelItem>(label, nullptr, nullptr, std::move(callback));
}

ToggleItem* ToggleItem::create(std::vector<MenuItem*> states, Callback callback) {
    return make<ToggleItem>(std::move(states), std::move(callback));
}

bool ToggleItem::init(std::vector<MenuItem*> states, Callback callback) {
    MenuItem::init(std::move(callback));
    for (MenuItem* state : states) {
        // Nulls are left out and don't count: of {a, null, b}, index 1 is b.
        if (state) states_.emplace_back(state);
    }
    setSelectedIndex(0);
    return true;
}

void ToggleItem::setSelectedIndex(int index) {
    if (index < 0 || index >= static_cast<int>(states_.size())) return;
    index_ = index;
    const auto& shown = states_[static_cast<std::size_t>(index)];
    setContentSize(shown->contentSize());
    for (const auto& state : states_) {
        // The first call makes the states children of the toggle. The size must be set by then, as
        // center() reads it.
        center(*this, state);
        state->setVisible(state == shown);
    }
}

void ToggleItem::setEnabled(bool enabled) {
    MenuItem::setEnabled(enabled);
    // Hidden states are told too, so that one shown later already looks right. The same goes for
    // pressing, colour and opacity.
    for (const auto& state : states_) state->setEnabled(enabled);
}

void ToggleItem::selected() {
    MenuItem::selected();
    for (const auto& state : states_) state->selected();
}

void ToggleItem::unselected() {
    MenuItem::unselected();
    for (const auto& state : states_) state->unselected();
}

void ToggleItem::setColor(Color color) {
    MenuItem::setColor(color);
    for (const auto& state : states_) state->setColor(color);
}

void ToggleItem::setOpacity(float opacity) {
    MenuItem::setOpacity(opacity);
    for (const auto& state : states_) state->setOpacity(opacity);
}

void ToggleItem::activate() {
    // Moves on before the callback, which so finds the new index. Of three states, 2 is followed
    // by 3 % 3 = 0. The shown state's own callback isn't run.
    if (!states_.empty()) setSelectedIndex((index_ + 1) % static_cast<int>(states_.size()));
    MenuItem::activate();
}

// ---- The menu

Menu* Menu::create(std::vector<MenuItem*> items) { return make<Menu>(std::move(items)); }

bool Menu::init(std::vector<MenuItem*> items) {
    if (!Layer::init()) return false;
    for (MenuItem* item : items) addChild(item);
    return true;
}

void Menu::setTouchPriority(int priority, bool swallow) {
    priority_ = priority;
    swallow_ = swallow;
    if (isRunning()) registerTouch(this, priority, swallow);
}

void Menu::onEnter() {
    registerTouch(this, priority_, swallow_);
    Layer::onEnter();
}

void Menu::onExit() {
    Layer::onExit();
    letGo(false);
}

void Menu::alignInRow(float gap) {
    // Starts at -gap because n items have n - 1 gaps. Widths 40 and 60 with a gap of 10 make 110,
    // so left starts at -55 and the middles come to -35 and 25.
    float width = -gap;
    for (const auto& item : children()) width += item->box().size.width + gap;
    float left = -width / 2;
    for (const auto& item : children()) {
        const float size = item->box().size.width;
        item->setPosition({left + size / 2, 0});
        left += size + gap;
    }
}

void Menu::alignInColumn(float gap) {
    float height = -gap;
    for (const auto& item : children()) height += item->box().size.height + gap;
    float top = height / 2;
    for (const auto& item : children()) {
        const float size = item->box().size.height;
        item->setPosition({0, top - size / 2});
        top -= size + gap;
    }
}

namespace {

bool isOn(const MenuItem& item, Point world) {
    return Rect{{}, item.contentSize()}.contains(item.toNode(world));
}

}  // namespace

// The uppermost one.
MenuItem* Menu::itemAt(Point world) const {
    // Children are sorted in drawing order, so a walk from the end meets the uppermost first.
    // Hidden and disabled items let the touch through to those below them.
    for (auto child = children().rbegin(); child != children().rend(); ++child) {
        auto* item = dynamic_cast<MenuItem*>(child->get());
        if (item && item->isVisible() && item->isEnabled() && isOn(*item, world)) return item;
    }
    return nullptr;
}

bool Menu::isRestingAt(Point world) const {
    const MenuItem* item = enabled_ && isShownAt(world) ? itemAt(world) : nullptr;
    return item && item->isResting();
}

bool Menu::ccTouchBegan(const Touch& touch) {
    if (!enabled_ || !isShownAt(touch.location)) return false;
    letGo(false);
    pressed_ = itemAt(touch.location);
    if (pressed_) pressed_->selected();
    return pressed_;
}

void Menu::ccTouchMoved(const Touch& touch) {
    // Nothing to do while the look fits the place. pressed_ stays when the finger slides off, so
    // that it can come back.
    if (!pressed_ || pressed_->isSelected() == isOn(*pressed_, touch.location)) return;
    if (pressed_->isSelected()) {
        pressed_->unselected();
    } else {
        pressed_->selected();
    }
}

void Menu::ccTouchEnded(const Touch& touch) { letGo(pressed_ && isOn(*pressed_, touch.location)); }

void Menu::ccTouchCancelled(const Touch&) { letGo(false); }

// Lets go of the pressed item; a tap also does what the item is for, unless it
// was taken away under the finger.
void Menu::letGo(bool tapped) {
    // pressed_ is emptied first and the item kept by a Ref, since unselected() and the callback
    // may run code that removes the item or calls letGo() again.
    const Ref<MenuItem> item = std::exchange(pressed_, nullptr);
    if (!item) return;
    if (item->isSelected()) item->unselected();
    // Looked at after unselected(), which may have changed it. isMeant is asked only for a tap on
    // an item that passes.
    const bool isThere = enabled_ && item->parent() == this && item->isEnabled() && item->isShown();
    if (tapped && isThere && (isMeant(*item) || item->isHarmless())) item->activate();
}

}  // namespace engine
