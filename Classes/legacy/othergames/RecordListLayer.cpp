/*
 * Lists played hands in a table view, one row each with number, hand and result. New records wait
 * in coming_ until the panel is entered or the best list notification arrives; onBestListUpdated
 * then copies them to records_ and reloads. The table view asks this class for the number of rows
 * and for each cell, and both answers come from records_ alone.
 */
#include "RecordListLayer.h"

#include "CLanguageManager.h"
#include "NotificationNames.h"
#include "Palette.h"
#include "addFitted.h"
#include "engine/Notifications.h"

using namespace engine;

namespace {

constexpr int afterMenus = -126;

constexpr VornImage ground{"niuniu_qiangzhuang/img_PopupWindows_RecordList_Background.png", {166, 320}};
constexpr VornText title{"Record_List", palette::gold, "Arial Bold", 28, {}, {166, 562}};
constexpr VornButton closeButton{"niuniu_qiangzhuang/bn_RecordList_Close_s01.png", "", "", {304, 578}};
constexpr Rect list{{5, 52}, {322, 480}};

constexpr Size rowSize{322, 60};
constexpr VornImage rowLine{"niuniu_qiangzhuang/img_RecordList_ListItemBackground.png", {161, 2}};
constexpr VornControl numberColumn{{70, 38}, {52, 30}}, handColumn{{140, 38}, {164, 30}},
    resultColumn{{58, 38}, {272, 30}};
constexpr Color plain{43, 193, 226}, won{0, 255, 0}, lost{255, 0, 0};

}  // namespace

RecordListLayer* RecordListLayer::create() { return make<RecordListLayer>(); }

bool RecordListLayer::init() {
    if (!ModalLayer::init(afterMenus)) return false;
    auto* panel = makeImage(ground);
    addChild(panel);
    setPanel(panel);
    addChild(makeText(title));
    addChild(Menu::create({makeButton(closeButton, [this](auto*) { close(); })}));
    table_ = TableView::create(this, list.size);
    table_->setPosition(list.origin);
    addChild(table_);
    observe(this, NOTIFICATION_BESTLIST_UPDATED, [this](const Payload&) { onBestListUpdated(); });
    return true;
}

void RecordListLayer::onEnter() {
    ModalLayer::onEnter();
    // Records that were set before the panel opened are taken over here, without waiting for a
    // notification.
    onBestListUpdated();
}

void RecordListLayer::onBestListUpdated() {
    // records_ changes only together with the reload. If SetData wrote to it directly, the view
    // could ask for a row that is gone, and at() would throw.
    records_ = coming_;
    table_->reloadData();
    // This follows the reload, since the farthest offset depends on how many rows there are now.
    table_->setContentOffset(table_->maxOffset());
}

std::string RecordListLayer::GetstrOxTypebyInt(int handType) {
    constexpr int bullBull = 10, fiveSmall = 15;
    // Types 0 to 10 and 15 have texts of their own, and all others fall back to 0: 15 gives
    // "oxType_15", while 12 and -1 both give "oxType_0".
    const bool isKnown = (handType >= 0 && handType <= bullBull) || handType == fiveSmall;
    return localized(format("oxType_%d", isKnown ? handType : 0));
}

Size RecordListLayer::cellSizeForTable(TableView*) { return rowSize; }

TableCell* RecordListLayer::tableCellAtIndex(TableView*, int row) {
    const RecordListItem& record = records_.at(static_cast<std::size_t>(row));
    auto* cell = TableCell::create();
    const auto write = [cell](const VornControl& column, const std::string& text, Color color) {
        addFitted(*cell, {"", color, "Arial Bold", 28, column.size, column.position}, text);
    };
    write(numberColumn, std::to_string(record.number), plain);
    write(handColumn, GetstrOxTypebyInt(record.handType), plain);
    write(resultColumn, record.win ? localized("win") : localized("lose"), record.win ? won : lost);
    cell->addChild(makeImage(rowLine));
    return cell;
}
