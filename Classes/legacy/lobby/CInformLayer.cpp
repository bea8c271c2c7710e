/*
 * Shows either notices or activities from the store as a table, and swaps the table for a page
 * when a row is touched. The type picks the board that the table callbacks read, and page_ tells
 * which of the two views is up. Both update notifications reload the table, whichever type is
 * showing. The delegate hears of the closing just before the popup closes.
 */
#include "CInformLayer.h"

#include "CDataManager.h"
#include "CLanguageManager.h"
#include "Layout.h"
#include "NotificationNames.h"
#include "Palette.h"
#include "engine/Notifications.h"

using namespace engine;

namespace {

constexpr Rect room{{0, 0}, wideSize};
constexpr VornImage grounds[] = {{"common/img_mainmenu_er_title_bg.jpg", {568, 320}},
                                 {"img_MainMenu_Background_up.png", {568, 600}}};
constexpr VornText title{"", palette::gold, "Arial Bold", 42, {500, 60}, {568, 602}};
constexpr VornButton lobbyButton{"img_mainmenu_erji_dating.png", "", "", {70, 602}};
constexpr VornButton listButton{"img_mainmenu_erji_fanhui.png", "", "", {70, 602}};
constexpr VornControl list{{638, 390}, {121, 6}, 1.4f}, card{{616, 376}, {137, 16}, 1.4f};

// The important ones follow the others.
template <class Message>
Message* at(MessageBoard<Message>& board, int row) {
    // With 3 normal and 2 important messages, row 4 becomes index 1 of the important ones, and row
    // 5 gives null. The pointer leads into the board itself, so changes made through it stay
    // there.
    auto index = static_cast<std::size_t>(row);
    if (index < board.normal.size()) return &board.normal[index];
    index -= board.normal.size();
    return index < board.important.size() ? &board.important[index] : nullptr;
}

}  // namespace

CInformLayer* CInformLayer::create(EInformType type) { return make<CInformLayer>(type); }

bool CInformLayer::init(EInformType type) {
    if (!StagedPopup::init(room)) return false;
    setKeypadEnabled(true);
    for (const VornImage& ground : grounds) addImage(ground);
    title_ = addText(title);
    // Both buttons lie on the same spot and do the same; showPage() leaves one of them visible, so
    // the picture tells where the way back leads.
    toLobby_ = addButton(lobbyButton, [this] { onBackClick(); });
    toList_ = addButton(listButton, [this] { onBackClick(); });
    table_ = TableView::create(this, list.size);
    table_->setTableDelegate(this);
    table_->setAnchor({});
    place(table_, list);
    stage().addChild(table_);
    for (const auto name : {NOTIFICATION_NOTICE_UPDATE, NOTIFICATION_ACTIVITY_UPDATE}) {
        observe(this, name, [this](const Payload&) { table_->reloadData(); });
    }
    // Comes last, because it uses the title, the table and both buttons.
    setShowType(type);
    return true;
}

void CInformLayer::setShowType(EInformType type) {
    type_ = type;
    title_->setText(type == INFORM_NOTICES ? localized("SystemNotice Center") : localized("Activity Center"));
    // An open text belongs to the former type, so it goes before the table is filled anew.
    showPage(nullptr);
    table_->reloadData();
}

void CInformLayer::showPage(MessagePage* page) {
    // The old page leaves the stage while page_ still refers to it; after the assignment there
    // would be no pointer left to remove it by.
    stage().removeChild(page_);
    page_ = page;
    table_->setVisible(!page);
    toLobby_->setVisible(!page);
    toList_->setVisible(page);
    if (!page) return;
    page->setAnchor({});
    place(page, card);
    stage().addChild(page);
}

void CInformLayer::onBackClick() {
    if (page_) return showPage(nullptr);
    if (delegate) delegate->onInformLayerClosed(this);
    close();
}

// ---- The list --------------------------------------------------------------

int CInformLayer::numberOfCellsInTableView(TableView*) {
    return type_ == INFORM_NOTICES ? store().m_Notices.size() : store().m_Activities.size();
}

TableCell* CInformLayer::tableCellAtIndex(TableView*, int row) {
    // Generic, because the two boards hold different message types. A row past the end gives a
    // null cell.
    const auto cellOf = [](const auto* message) {
        return message ? CInformItemCell::create(*message) : nullptr;
    };
    return type_ == INFORM_NOTICES ? cellOf(at(store().m_Notices, row))
                                   : cellOf(at(store().m_Activities, row));
}

void CInformLayer::tableCellTouched(TableView*, TableCell* cell) {
    constexpr int read = 1, unread = 2;
    if (type_ == INFORM_NOTICES) {
        SSysNoticeMsg* notice = at(store().m_Notices, cell->index());
        if (!notice) return;
        // The state changes in the store's own notice; any state but unread stays as it is.
        // Activities are instead remembered by their id.
        if (notice->m_nState == unread) notice->m_nState = read;
        showPage(MessagePage::create(*notice, card.size));
    } else if (const SActivityMsg* activity = at(store().m_Activities, cell->index())) {
        store().rememberActivityReaded(activity->id());
        showPage(MessagePage::create(*activity, card.size));
    }
}

void CInformLayer::tableCellHighlight(TableView*, TableCell* cell) {
    // The cast to a reference throws if the cell is of another type, so tableCellAtIndex() has to
    // go on making CInformItemCell.
    dynamic_cast<CInformItemCell&>(*cell).setIntroHighlight(true);
}

void CInformLayer::tableCellUnhighlight(TableView*, TableCell* cell) {
    dynamic_cast<CInformItemCell&>(*cell).setIntroHighlight(false);
}
