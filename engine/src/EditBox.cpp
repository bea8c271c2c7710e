/*
 * A text field in which at most one box at a time is edited. A touch that ends inside begins the
 * editing, makes the box's State the text focus and puts the caret at the nearest place; from then
 * on typed text and keys reach State through the Director. Each change of text or caret ends in
 * layout(), which places label, placeholder and caret anew from the text, the caret's byte offset
 * and the style. The delegate hears of typing and of the beginning and end of editing.
 */
#include "engine/EditBox.h"

#include <algorithm>
#include <cmath>
#include <limits>

#include "Focus.h"
#include "Text.h"
#include "engine/Sprite.h"

namespace engine {
namespace {

constexpr float margin = 10;  // between the ground's sides and the text
constexpr float caretWidth = 2;
constexpr float blinkSeconds = 0.5f;

int characters(std::string_view text) {
    return static_cast<int>(std::ranges::count_if(text, startsCharacter));
}

// Goes back at least one byte, then on to where a character starts. At 0 it stays there, so
// Backspace at the beginning erases nothing.
std::size_t previousCharacter(std::string_view text, std::size_t at) {
    if (at > 0) --at;
    while (at > 0 && !startsCharacter(text[at])) --at;
    return at;
}

// Shared by all boxes, and changed together with the text focus.
EditBox* edited = nullptr;

}  // namespace

struct EditBox::State : TextFocus {
    explicit State(EditBox& owner) : box(owner) {}

    EditBox& box;
    Weak<EditBoxDelegate> delegate;
    std::string text;
    // Must lie where a character starts or at the end of the text, or typing would split a
    // character.
    std::size_t caretAt = 0;  // in bytes
    TextStyle style{"Arial", 24};
    Mode mode = Mode::Any;
    // In characters, not bytes; 0 sets no limit.
    int maxLength = 0;
    int priority = -128;
    bool multiline = false, enabled = true;

    Ref<ClipNode> window;
    Ref<Label> label, placeholder;
    Ref<ColorLayer> caret;

    float textWidthLimit() const { return box.contentSize().width - 2 * margin; }
    std::string shown(std::size_t length) const;
    Point placeOf(std::size_t at) const;
    std::size_t nearest(Point world) const;
    void layout();

    void insert(std::string_view typed);
    void erase(std::size_t from, std::size_t to);
    void moveCaret(std::size_t at);
    void changed();

    void type(std::string_view typed) override { insert(typed); }
    void key(Director::Key key) override;
    void touchElsewhere(Point world) override {
        // A touch inside is left to ccTouchEnded(), which moves the caret.
        if (!contains(world)) box.endEditing();
    }
    Rect area() const override { return caret->worldBox(); }
    bool contains(Point world) const { return Rect{{}, box.contentSize()}.contains(box.toNode(world)); }
};

// ---- How it looks

// The beginning of the text as the player sees it.
std::string EditBox::State::shown(std::size_t length) const {
    const auto part = text.substr(0, length);
    if (mode != Mode::Password) return part;
    std::string dots;
    // One dot for each character, however many bytes that has, so offsets into the text don't fit
    // the dots.
    for (int i = characters(part); i > 0; --i) dots += "●";
    return dots;
}

// The lower end of a caret there, from the text's upper left corner.
Point EditBox::State::placeOf(std::size_t at) const {
    // The '|' stands where the caret would, so that the line breaks fall as they do with something
    // there. It is taken off again before the width is measured.
    const auto before = breakText(shown(at) + '|', style, multiline ? textWidthLimit() : 0);
    auto line = before.lines.back();
    line.pop_back();
    return {textWidth(line, style), -before.size.height};
}

std::size_t EditBox::State::nearest(Point world) const {
    // Counted from the label's upper left corner, as placeOf() does.
    const Point place = label->toNode(world) - Point{0, label->contentSize().height};
    std::size_t best = 0;
    float least = std::numeric_limits<float>::max();
    for (std::size_t at = 0;; at = nextCharacter(text, at)) {
        const Point caretPlace = placeOf(at);
        const float rows = std::fabs(caretPlace.y + style.size / 2 - place.y) / style.size;
        // The row outweighs any usual distance sideways. At size 24, a touch 10 above or below a
        // caret's middle gives 0.42 rows, which counts as the same row; 20 gives 0.83, which
        // becomes a whole row and costs 10000.
        const float distance = std::fabs(caretPlace.x - place.x) + std::floor(rows + 0.4f) * 10000;
        if (distance < least) {
            least = distance;
            best = at;
        }
        // Checked after the measuring, so that the place behind the last character counts too, and
        // an empty text gives 0.
        if (at >= text.size()) return best;
    }
}

void EditBox::State::layout() {
    const Size size = box.contentSize();
    const float limit = textWidthLimit();
    window->setContentSize({limit, size.height});
    window->setPosition({margin, 0});
    for (auto* words : {label.get(), placeholder.get()}) {
        words->setFont(style.font, style.size);
        words->setBox({multiline ? limit : 0, 0}, Align::Left);
    }
    label->setText(shown(text.size()));
    placeholder->setVisible(text.empty());

    // The text moves aside so that the caret stays in sight.
    const Point end = placeOf(caretAt);
    const float line = breakText("|", style, 0).size.height;
    // The upper left corner of the text. A single line is centred: in a box 50 high, a line of 30
    // starts at 40 and ends at 10.
    Point corner{0, multiline ? size.height - margin : (size.height + line) / 2};
    if (box.isEditing()) {
        // With a limit of 180 and the caret at 200 the text moves by -22, and the caret of width 2
        // ends just at the limit. A short text stays at 0.
        corner.x = std::min(0.0f, limit - caretWidth - end.x);
        // In a box 100 high the text starts at 90. A caret 120 below that start would be out of
        // sight, so the text rises to 130 and the caret's lower end is at 10.
        if (multiline) corner.y = std::max(corner.y, margin - end.y);
    }
    label->setPosition(corner);
    placeholder->setPosition({0, corner.y});
    caret->setContentSize({caretWidth, line});
    caret->setPosition(corner + end);
    // Shown at once, even if the blinking had just hidden it.
    caret->setVisible(box.isEditing());
    if (box.isEditing()) {
        box.schedule("caret", blinkSeconds, [this](float) { caret->setVisible(!caret->isVisible()); });
    }
}

// ---- Typing

void EditBox::State::insert(std::string_view typed) {
    std::string fitting;
    // A text that is already longer than the limit leaves no room, and nothing is added.
    int room = maxLength > 0 ? maxLength - characters(text) : std::numeric_limits<int>::max();
    for (std::size_t at = 0; at < typed.size() && room > 0;) {
        const auto end = nextCharacter(typed, at);
        const auto character = typed.substr(at, end - at);
        const char first = character.front();
        // Where char is signed, the bytes of characters beyond ASCII are negative and must not
        // pass for control characters. Line breaks are dropped here too.
        const bool isControl = (first >= 0 && first < ' ') || first == 0x7f;
        const bool isWanted = mode == Mode::Number ? first >= '0' && first <= '9' : !isControl;
        if (isWanted) {
            fitting += character;
            // Only what is taken uses up room: with two places left, "a34" in a number box still
            // gives "34".
            --room;
        }
        at = end;
    }
    if (fitting.empty()) return;
    text.insert(caretAt, fitting);
    caretAt += fitting.size();
    changed();
}

void EditBox::State::erase(std::size_t from, std::size_t to) {
    if (from == to) return;
    text.erase(from, to - from);
    caretAt = from;
    changed();
}

void EditBox::State::moveCaret(std::size_t at) {
    caretAt = at;
    layout();
}

void EditBox::State::changed() {
    // Before the delegate is told, so that it finds the box up to date.
    layout();
    if (delegate) delegate->editBoxTextChanged(&box, text);
}

void EditBox::State::key(Director::Key key) {
    using enum Director::Key;
    switch (key) {
        case Return:
            return box.endEditing();
        case Backspace:
            return erase(previousCharacter(text, caretAt), caretAt);
        case Delete:
            return erase(caretAt, nextCharacter(text, caretAt));
        case Left:
            return moveCaret(previousCharacter(text, caretAt));
        case Right:
            return moveCaret(nextCharacter(text, caretAt));
        case Home:
            return moveCaret(0);
        case End:
            return moveCaret(text.size());
    }
}

// ---- The box

EditBox::EditBox() : state_(std::make_unique<State>(*this)) {}
EditBox::~EditBox() = default;

EditBox* EditBox::create(Size size, std::string_view ground) { return make<EditBox>(size, ground); }

bool EditBox::init(Size size, std::string_view ground) {
    if (!Layer::init()) return false;
    setContentSize(size);
    setAnchorUsed(true);
    setAnchor({0.5f, 0.5f});
    if (!ground.empty()) {
        auto* picture = NineSlice::create(ground, size);
        picture->setPosition({size.width / 2, size.height / 2});
        addChild(picture);
    }
    auto& state = *state_;
    state.window = ClipNode::create(size);
    state.window->setAnchorUsed(false);
    state.label = Label::create("", state.style.font, state.style.size);
    state.placeholder = Label::create("", state.style.font, state.style.size);
    state.placeholder->setColor({150, 150, 150});
    state.caret = ColorLayer::create(white, 255, {});
    for (Node* part : {state.placeholder.get(), state.label.get()}) {
        // The upper left corner, from which layout() and placeOf() reckon.
        part->setAnchor({0, 1});
        state.window->addChild(part);
    }
    state.window->addChild(state.caret);
    addChild(state.window);
    // Needs all four parts, so it comes after they are made.
    state.layout();
    return true;
}

void EditBox::setDelegate(EditBoxDelegate* delegate) { state_->delegate = delegate; }
const std::string& EditBox::text() const { return state_->text; }
void EditBox::setMaxLength(int length) { state_->maxLength = length; }

void EditBox::setText(std::string_view text) {
    state_->text = text;
    // Doesn't go through changed(): the delegate isn't told, and may set the text from its own
    // call without a loop. Mode and length limit apply to typing only.
    state_->moveCaret(text.size());
}

void EditBox::setPlaceholder(std::string_view text) { state_->placeholder->setText(text); }

void EditBox::setFont(std::string_view font, float size) {
    state_->style = {std::string(font), size};
    state_->layout();
}

void EditBox::setFontColor(Color color) {
    state_->label->setColor(color);
    state_->caret->setColor(color);
}

void EditBox::setMode(Mode mode) {
    state_->mode = mode;
    state_->layout();
}

void EditBox::setMultiline(bool multiline) {
    state_->multiline = multiline;
    state_->layout();
}

void EditBox::setEnabled(bool enabled) {
    state_->enabled = enabled;
    if (!enabled) endEditing();
}

void EditBox::setTouchPriority(int priority) {
    state_->priority = priority;
    // Otherwise onEnter() registers with the stored priority.
    if (isRunning()) registerTouch(this, priority, true);
}

// ---- Editing

bool EditBox::isEditing() const { return edited == this; }

void EditBox::beginEditing() {
    if (isEditing() || !isRunning()) return;
    // Must come first, since ending the other's editing clears the text focus that is set below.
    if (edited) edited->endEditing();
    edited = this;
    setTextFocus(state_.get());
    state_->layout();
    if (state_->delegate) state_->delegate->editBoxEditingDidBegin(this);
}

void EditBox::endEditing() {
    if (!isEditing()) return;
    // Cleared before anything else, so that layout() hides the caret and a delegate that calls
    // endEditing() again gets nowhere.
    edited = nullptr;
    setTextFocus(nullptr);
    unschedule("caret");
    state_->layout();
    if (state_->delegate) state_->delegate->editBoxEditingDidEnd(this);
    // Asked again, as the delegate may be gone after the first call.
    if (state_->delegate) state_->delegate->editBoxReturn(this);
}

void EditBox::onEnter() {
    registerTouch(this, state_->priority, true);
    Layer::onEnter();
}

void EditBox::onExit() {
    // The text focus must not keep pointing to a box that has left the scene.
    endEditing();
    Layer::onExit();
}

bool EditBox::ccTouchBegan(const Touch& touch) {
    return state_->enabled && isShownAt(touch.location) && state_->contains(touch.location);
}

void EditBox::ccTouchEnded(const Touch& touch) {
    if (!state_->contains(touch.location)) return;
    beginEditing();
    // The delegate may have ended the editing as soon as it began.
    if (isEditing()) state_->moveCaret(state_->nearest(touch.location));
}

}  // namespace engine
