/*
 * Lists the notices or the activities straight from the data store, without a copy of its own. The
 * table asks this layer for the number of rows and for each cell, and at() turns a row into a
 * message. A touch makes a page of the message and hands it to the callback given at creation; a
 * change in the store reloads the table.
 */
#include "CInformLayerJV.h"

#include "CDataManager.h"
#include "CInformItemCellJV.h"
#include "NotificationNames.h"
#include "PageFrame.h"
#include "engine/Notifications.h"

using namespace engine;

namespace {

// The important ones stand above the others, and both lists end with the newest.
template <class Message>
const Message* at(const MessageBoard<Message>& board, int row) {
    // Counts from the end: with 3 normal and 2 important messages, row 0 is index 4, thus
    // important[1], and row 2 is index 2, thus normal[2]. Row 5 gives -1 and so null.
    const int normal = static_cast<int>(board.normal.size()), index = board.size() - 1 - row;
    if (row < 0 || index < 0) return nullptr;
    return index < normal ? &board.normal[index] : &board.important[index - normal];
}

}  // namespace

CInformLayerJV* CInformLayerJV::create(EInformType type, Size size, Opened opened) {
    return make<CInformLayerJV>(type, size, std::move(opened));
}

bool CInformLayerJV::init(EInformType type, Size size, Opened opened) {
    if (!Layer::init()) return false;
    type_ = type;
    opened_ = std::move(opened);
    table_ = TableView::create(this, size);
    table_->setTableDelegate(this);
    addChild(table_);
    none_ = makeEmptyNote(type == INFORM_NOTICES ? "No notices yet" : "No activities yet",
                          Rect{{}, size}.center());
    addChild(none_);
    // Comes last, as it needs both the table and the note.
    onReload();
    return true;
}

void CInformLayerJV::onEnter() {
    Layer::onEnter();
    // Either kind of news reloads the list, whichever type it shows.
    for (const auto name : {NOTIFICATION_NOTICE_UPDATE, NOTIFICATION_ACTIVITY_UPDATE}) {
        observe(this, name, [this](const Payload&) { onReload(); });
    }
}

void CInformLayerJV::onReload() {
    table_->reloadData();
    none_->setVisible(numberOfCellsInTableView(table_) == 0);
}

int CInformLayerJV::numberOfCellsInTableView(TableView*) {
    return type_ == INFORM_NOTICES ? store().m_Notices.size() : store().m_Activities.size();
}

Size CInformLayerJV::cellSizeForTable(TableView*) { return CInformItemCellJV::size; }

TableCell* CInformLayerJV::tableCellAtIndex(TableView*, int row) {
    if (type_ == INFORM_NOTICES) {
        const auto* notice = at(store().m_Notices, row);
        return notice ? CInformItemCellJV::create(*notice) : nullptr;
    }
    const auto* activity = at(store().m_Activities, row);
    return activity ? CInformItemCellJV::create(*activity) : nullptr;
}

void CInformLayerJV::tableCellTouched(TableView*, TableCell* cell) {
    if (type_ == INFORM_NOTICES) {
        // The message is looked up anew by its row, as the store may have changed since the cell
        // was made; a row that is gone opens nothing.
        if (const auto* notice = at(store().m_Notices, cell->index())) opened_(MessagePage::create(*notice));
    } else if (const auto* activity = at(store().m_Activities, cell->index())) {
        // Noted as read before the callback gets the page.
        store().rememberActivityReaded(activity->id());
        opened_(MessagePage::create(*activity));
    }
}

void CInformLayerJV::tableCellHighlight(TableView*, TableCell* cell) {
    if (auto* item = dynamic_cast<CInformItemCellJV*>(cell)) item->setIntroHighlight(true);
}

void CInformLayerJV::tableCellUnhighlight(TableView*, TableCell* cell) {
    if (auto* item = dynamic_cast<CInformItemCellJV*>(cell)) item->setIntroHighlight(false);
}
