/*
 * Shows a text in a bubble whose tail stays at the seat while the picture grows with the words.
 * Creation picks the place from a table by seat count, game and seat, and fails if there is none.
 * Each text is then measured, wrapped if it is too wide, and the bubble is pushed back into the
 * window where it would stick out. After the time is over it hides itself and tells its delegate.
 */
#include "CBubbleChatControl.h"

#include <algorithm>
#include <span>

#include "CDataManager.h"
#include "TypedLine.h"

using namespace engine;

namespace {

constexpr float shownSeconds = 5, margin = 15;
constexpr float widestText = 420;  // what is longer goes on in the next line

// A bubble grows away from its tail.
enum Tail { left, right };
constexpr std::string_view pictures[] = {"img_bubble_chat_Background_bottom_left.png",
                                         "img_bubble_chat_Background_bottom_right.png"};
constexpr Point toLeftTail{5, -25};  // from its place

// The round part of the picture lies a little above its middle, and the words in it.
constexpr Point toWords{0, 6};

// By screen seat, then the table's own.
struct Place {
    Tail tail;
    Point at;
};
constexpr Place threeSeats[] = {
    {right, {961, 535}}, {left, {171, 352}}, {left, {171, 535}}, {right, {986, 188}}};
constexpr Place fourSeats[] = {
    {left, {548, 532}}, {right, {942, 438}}, {left, {22, 231}}, {left, {22, 438}}, {right, {954, 26}}};
constexpr Place fiveSeats[] = {{left, {800, 471}}, {right, {783, 264}}, {left, {594, 190}},
                               {left, {198, 264}}, {right, {181, 470}}, {right, {965, 53}}};
constexpr Place fiveSeatsOf17[] = {{right, {803, 492}}, {right, {803, 316}}, {left, {249, 117}},
                                   {left, {204, 316}},  {left, {204, 492}},  {right, {945, 26}}};
constexpr Place fiveSeatsOf113[] = {{right, {928, 348}}, {right, {718, 273}}, {left, {502, 223}},
                                    {left, {247, 273}},  {left, {36, 348}},   {right, {928, 5}}};
constexpr Place sixSeats[] = {{right, {690, 555}}, {right, {809, 369}}, {right, {633, 188}},
                              {left, {376, 188}},  {left, {154, 369}},  {left, {262, 555}},
                              {left, {958, 82}}};
constexpr Place nineSeats[] = {
    {left, {800, 470}},  {right, {783, 389}}, {right, {783, 264}}, {left, {803, 103}},  {left, {594, 190}},
    {right, {195, 103}}, {left, {198, 264}},  {left, {198, 389}},  {right, {181, 470}}, {right, {965, 53}}};

constexpr int anyGame = 0;
// The first fitting row wins, so the rows for a certain game must stand before the one for any
// game with as many seats. Each list needs at least one place more than there are seats.
constexpr struct {
    int seatCount, gameType;
    std::span<const Place> places;
} tables[] = {{2, anyGame, threeSeats}, {3, anyGame, threeSeats}, {4, anyGame, fourSeats},
              {5, 17, fiveSeatsOf17},   {5, 18, fiveSeatsOf17},   {5, 113, fiveSeatsOf113},
              {5, anyGame, fiveSeats},  {6, anyGame, sixSeats},   {9, anyGame, nineSeats}};

const Place* placeOf(int seatCount, int seat) {
    // A seat equal to the count is allowed: at a table of five, seat 5 takes the sixth place,
    // which is the table's own.
    if (seat < 0 || seat > seatCount) return nullptr;
    for (const auto& table : tables) {
        const bool isForGame = table.gameType == anyGame || table.gameType == store().m_nGameType;
        if (table.seatCount == seatCount && isForGame) return &table.places[static_cast<std::size_t>(seat)];
    }
    return nullptr;
}

// The shortest way that brings a box into the window.
Point wayInto(Size window, Rect box) {
    // A box that starts at -10 moves 10 to the right, and one that ends 20 beyond the window moves
    // 20 to the left. If it is too large for both, its left and bottom edges are the ones kept
    // inside.
    return {std::max(-box.left(), std::min(0.0f, window.width - box.right())),
            std::max(-box.bottom(), std::min(0.0f, window.height - box.top()))};
}

}  // namespace

CBubbleChatControl* CBubbleChatControl::Create(int seatCount, int screenSeat) {
    return make<CBubbleChatControl>(seatCount, screenSeat);
}

bool CBubbleChatControl::init(int seatCount, int screenSeat) {
    // The delegate later hears this number, so a bubble made with -1 reports the seat count
    // instead.
    seat_ = screenSeat == -1 ? seatCount : screenSeat;
    const Place* place = placeOf(seatCount, seat_);
    if (!Layer::init() || !place) return false;
    growsLeft_ = place->tail == right;
    tail_ = growsLeft_ ? place->at : place->at + toLeftTail;

    const Size size = pictureSize(pictures[place->tail]);
    // Only a patch of 2 by 2, a third of the way in, is stretched; the round corners and the tail
    // keep their shape.
    ground_ = NineSlice::create(pictures[place->tail], size, {{size.width / 3, size.height / 3}, {2, 2}});
    // Anchored at the side of its tail, so that a wider text moves only the other side.
    ground_->setAnchor({growsLeft_ ? 1.0f : 0.0f, 0.5f});
    ground_->setPosition(tail_);
    addChild(ground_);

    text_ = Label::create("", "Arial", 20);
    text_->setColor({4, 61, 82});
    addChild(text_);
    return true;
}

void CBubbleChatControl::ShowChatMsg(const std::string& text) {
    // The box of the last text is dropped first, so that the new one is measured as a single line.
    // Only if that is wider than 420 is it wrapped and measured again.
    text_->setBox({});
    text_->setText(oneLine(text));
    const Size line = text_->contentSize();
    if (line.width > widestText) text_->setBox({widestText, 0}, Align::Left);
    const Size words = text_->contentSize();
    const float picture = pictureSize(pictures[growsLeft_ ? right : left]).height;
    // The picture already has room for one line, so only the extra height is added: with a line of
    // 24 and words of 72, it grows by 48.
    ground_->setContentSize({words.width + 2 * margin, picture + words.height - line.height});
    // Back to the tail first, or the shift made for the last text would be added to this one.
    ground_->setPosition(tail_);
    ground_->setPosition(tail_ + wayInto(contentSize(), ground_->box()));
    text_->setPosition(ground_->box().center() + toWords);
    setVisible(true);
    scheduleOnce("timeout", shownSeconds, [this] { OnShowChatMsgTimeout(); });
}

void CBubbleChatControl::OnShowChatMsgTimeout() {
    setVisible(false);
    // Told last, since the delegate may take the bubble away in answer.
    if (delegate) delegate->onBubbleChatControlClose(seat_);
}
