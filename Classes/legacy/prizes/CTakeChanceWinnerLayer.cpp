/*
 * Turns the shared list of winners into lines of text and builds them anew at each update. The
 * lines are stacked from the bottom of the box, newest first, until one no longer fits; then the
 * whole stack is moved up against the top edge. usedHeight_ is the summed height of the lines in
 * lines_, and the methods that add or remove lines must keep the two in step.
 */
#include "CTakeChanceWinnerLayer.h"

#include "CLanguageManager.h"
#include "CTakeChanceAwardList.h"
#include "CTakeChanceWinnerData.h"
#include "Layout.h"
#include "NotificationNames.h"
#include "engine/Notifications.h"

using namespace engine;

namespace {

constexpr VornImage ground{"img_TakeChance_WinnerBG.png", {0, 0}};
constexpr VornText title{"Winner list", black, "Arial Bold", 26, {}, {0, 138}};
constexpr Rect listBox{{-170, -146}, {340, 256}};
constexpr VornText lineStyle{"", black, "Arial", 20, {listBox.size.width, 0}, {}};

}  // namespace

CTakeChanceWinnerLayer* CTakeChanceWinnerLayer::create() { return make<CTakeChanceWinnerLayer>(); }

bool CTakeChanceWinnerLayer::init() {
    addChild(makeImage(ground));
    addChild(makeText(title));
    return true;
}

void CTakeChanceWinnerLayer::onEnter() {
    Node::onEnter();
    // The prize list is observed too, because a line needs the name of its prize; winners left out
    // for want of it appear once the list is ready.
    for (const auto name :
         {NOTIFICATION_TAKECHANCE_WINNERUPDATA, NOTIFICATION_TAKECHANCE_AWARDLIST_DATAREADY}) {
        observe(this, name, [this](const Payload&) { onUpdataWinner(); });
    }
    onUpdataWinner();  // from now on the winners are collected
}

// Dropping the shared data with the panel also ends the collecting; the next panel starts with an
// empty list.
void CTakeChanceWinnerLayer::removed() { CTakeChanceWinnerData::destroyData(); }

void CTakeChanceWinnerLayer::onUpdataWinner() {
    removeAllItem();
    const auto& winners = CTakeChanceWinnerData::sharedData();
    // Runs backwards because the data is oldest first, so lines_ holds the newest at its front.
    for (int index = winners.getWinnerCount() - 1; index >= 0; --index) {
        const STakeChanceWinnerBroad& winner = *winners.getWinner(index);
        const auto* prize = CTakeChanceAwardList::sharedList().getAwardByProductID(winner.productId);
        // A winner whose prize is unknown takes up no height and leaves no gap.
        if (!prize) continue;
        Label* line = makeText(lineStyle, Align::Left);
        line->setText(localized("Congratulations %s win %s", winner.nickname, prize->productname()));
        const float height = line->contentSize().height;
        if (usedHeight_ + height > listBox.size.height) break;
        line->setPosition({0, listBox.bottom() + usedHeight_ + height / 2});
        addChild(line);
        lines_.emplace_back(line);
        usedHeight_ += height;
    }
    // Closes the gap at the top: 240 used moves all lines up by 16, while three lines of 24 move
    // up by 184.
    onMoveAllItem(listBox.size.height - usedHeight_);
}

void CTakeChanceWinnerLayer::onMoveAllItem(float up) {
    for (const auto& line : lines_) line->setPosition(line->position() + Point{0, up});
}

void CTakeChanceWinnerLayer::onMoveAllItem() {
    // The sample is never added to the panel; it only serves to measure the height of one line.
    Label* sample = makeText(lineStyle);
    sample->setText("0");
    onMoveAllItem(sample->contentSize().height);
}

void CTakeChanceWinnerLayer::removeAllItem() {
    // lines_ is already empty while the old lines are being taken off the panel.
    for (const auto& line : std::exchange(lines_, {})) line->removeFromParent();
    usedHeight_ = 0;
}

void CTakeChanceWinnerLayer::removeItemOutSize() {
    while (!lines_.empty() && !isItemInSize(lines_.front())) {
        usedHeight_ -= lines_.front()->contentSize().height;
        lines_.front()->removeFromParent();
        lines_.erase(lines_.begin());
    }
}

void CTakeChanceWinnerLayer::swapItemPosition() {
    // Swaps from both ends towards the middle: of five lines, 0 and 4 then 1 and 3 change places,
    // and 2 stays. The order in lines_ does not change.
    for (std::size_t low = 0; low < lines_.size() / 2; ++low) {
        Label &one = *lines_[low], &other = *lines_[lines_.size() - 1 - low];
        const Point place = one.position();
        one.setPosition(other.position());
        other.setPosition(place);
    }
}

bool CTakeChanceWinnerLayer::isItemInSize(const Node* line) {
    // Only the upper edge is tested, and null counts as outside.
    return line && line->box().top() <= listBox.top();
}

bool CTakeChanceWinnerLayer::isItemWillOutSize(const Node& line, Size added) const {
    // Both must hold: the stack outgrows the box, and this line would pass its top at 110. With
    // 200 used and 24 added the first test already fails.
    return usedHeight_ + added.height > listBox.size.height &&
           line.box().top() + added.height > listBox.top();
}
