#include "CBubbleChatControl.h"

using namespace engine;

namespace {

constexpr float shownSeconds = 5, margin = 15;
constexpr float widestText = 420;  // what is longer goes on in the next line

// By screen seat, then the table's own. A bubble grows away from its tail.
constexpr struct {
    std::string_view picture;
    Point place;
    bool growsLeft;
} bubbles[] = {
    {"img_bubble_chat_Background_bottom_right.png", {961, 535}, true},
    {"img_bubble_chat_Background_bottom_left.png", {176, 327}, false},
    {"img_bubble_chat_Background_bottom_left.png", {176, 510}, false},
    {"img_bubble_chat_Background_bottom_right.png", {986, 188}, true},
};

// The round part of the picture lies a little above its middle, and the words in it.
constexpr Point toWords{0, 6};

}  // namespace

CBubbleChatControl* CBubbleChatControl::Create(int screenSeat) {
    return make<CBubbleChatControl>(screenSeat);
}

bool CBubbleChatControl::init(int screenSeat) {
    if (!Layer::init() || screenSeat < 0 || screenSeat > table) return false;
    seat_ = screenSeat;
    const auto& bubble = bubbles[seat_];
    const Point anchor{bubble.growsLeft ? 1.0f : 0.0f, 0.5f};
    const float inwards = bubble.growsLeft ? -margin : margin;

    const Size size = pictureSize(bubble.picture);
    ground_ = NineSlice::create(bubble.picture, size, {{size.width / 3, size.height / 3}, {2, 2}});
    ground_->setAnchor(anchor);
    ground_->setPosition(bubble.place);
    addChild(ground_);

    text_ = Label::create("", "Arial", 20);
    text_->setAnchor(anchor);
    text_->setPosition(bubble.place + toWords + Point{inwards, 0});
    text_->setColor({4, 61, 82});
    addChild(text_);
    return true;
}

void CBubbleChatControl::ShowChatMsg(const std::string& text) {
    text_->setBox({});
    text_->setText(text);
    const Size line = text_->contentSize();
    if (line.width > widestText) text_->setBox({widestText, 0}, Align::Left);
    const Size words = text_->contentSize();
    const float picture = pictureSize(bubbles[seat_].picture).height;
    ground_->setContentSize({words.width + 2 * margin, picture + words.height - line.height});
    setVisible(true);
    scheduleOnce("timeout", shownSeconds, [this] {
        setVisible(false);
        if (delegate) delegate->onBubbleChatControlClose(seat_);
    });
}
