/*
 * Keeps a copy of the loudspeaker's lines and feeds it row by row to a table view. A broadcast
 * only raises a flag; the timer, or the node's entering, then copies the store, measures each row
 * and reloads the table. Since the copy changes nowhere else, the indexes that the table hands
 * back match the rows it was last loaded with.
 */
#include "LoudspeakerHistory.h"

#include <algorithm>
#include <utility>

#include "NotificationNames.h"
#include "Palette.h"
#include "TipLayer.h"
#include "TypedLine.h"
#include "addFitted.h"
#include "engine/Notifications.h"

using namespace engine;

namespace {

constexpr float rowHeight = 44, fontSize = 22, textLeft = 44, padding = 6;
constexpr int playersLine = 0;  // all other kinds are gold
constexpr int readingSeconds = 5;

}  // namespace

LoudspeakerHistory* LoudspeakerHistory::create(Size size, LongLines longLines, float pause) {
    return make<LoudspeakerHistory>(size, longLines, pause);
}

bool LoudspeakerHistory::init(Size size, LongLines longLines, float pause) {
    longLines_ = longLines;
    setContentSize(size);
    setAnchorUsed(false);
    table_ = TableView::create(this, size);
    table_->setTableDelegate(this);
    addChild(table_);
    // Only marks the copy as stale, so that a burst of broadcasts costs one rebuild at the next
    // tick, not one each.
    observe(this, NOTIFICATION_BROADCAST_RESPONSE, [this](const Payload&) { dirty_ = true; });
    schedule("time2ReloadData", pause, [this](float) { time2ReloadData(); });
    return true;
}

void LoudspeakerHistory::onEnter() {
    Node::onEnter();
    // Catches up without waiting for the timer; dirty_ starts as true, so the first entry fills
    // the list.
    time2ReloadData();
}

void LoudspeakerHistory::time2ReloadData() {
    if (!std::exchange(dirty_, false)) return;
    rows_.clear();
    for (const XiaolabaHistoryItem& line : store().m_vecXiaolabaHistory) {
        const std::string text = oneLine(line.m_strText);
        rows_.push_back({{line.m_nType, text}, heightOf(text)});
    }
    table_->reloadData();
    table_->setContentOffset(table_->maxOffset());
}

float LoudspeakerHistory::heightOf(const std::string& text) const {
    if (longLines_ == LongLines::Cut) return rowHeight;
    const auto* wrapped = Label::create(text, "Arial", fontSize, {contentSize().width - textLeft, 0});
    // A label 60 high makes a row of 72, but one of 26 would need only 38 and still gets 44.
    return std::max(rowHeight, wrapped->contentSize().height + 2 * padding);
}

int LoudspeakerHistory::numberOfCellsInTableView(TableView*) { return static_cast<int>(rows_.size()); }

Size LoudspeakerHistory::cellSizeForTable(TableView*) { return {contentSize().width, rowHeight}; }

Size LoudspeakerHistory::tableCellSizeForIndex(TableView*, int index) {
    return {contentSize().width, rows_.at(static_cast<std::size_t>(index)).height};
}

TableCell* LoudspeakerHistory::tableCellAtIndex(TableView*, int index) {
    const auto& [line, height] = rows_.at(static_cast<std::size_t>(index));
    const Size box{contentSize().width - textLeft, height};
    auto* cell = TableCell::create();
    // Keeps the logo level with the top of a wrapped row: 22 in a row of 44, and 78 in one of 100.
    cell->addChild(makeImage({"img_Xiaolaba_HistoryItemLogoNormal.png", {16, height - rowHeight / 2}}));
    addFitted(*cell,
              {"",
               line.m_nType == playersLine ? white : palette::yellow,
               "Arial",
               fontSize,
               box,
               {textLeft + box.width / 2, height / 2}},
              line.m_strText, Align::Left);
    return cell;
}

void LoudspeakerHistory::tableCellTouched(TableView*, TableCell* cell) {
    TipLayer::showNotice(rows_.at(static_cast<std::size_t>(cell->index())).line.m_strText, readingSeconds);
}
