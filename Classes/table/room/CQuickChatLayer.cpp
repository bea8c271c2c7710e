/*
 * Offers a short list of fixed phrases and sends the chosen one to the table. The rows are drawn
 * from phrase numbers, whose texts come from keys in the store. Only the number travels in the
 * message, not the text. A touch sends and closes the layer, unless the player has no seat.
 */
#include "CQuickChatLayer.h"

#include <iterator>

#include "CDataManager.h"
#include "CLanguageManager.h"
#include "ClientGameServer/clientgameserver.pb.h"
#include "Layout.h"
#include "NetworkMsgSender.h"
#include "TipLayer.h"

using namespace engine;

namespace {

// The numbers index the list of keys in the store, so the second row shows the text of key 7. They
// are also what is sent, so changing one changes the message.
constexpr int phrases[] = {0, 7, 4, 8};  // in the order of the list
constexpr int firstLatePhrase = 7;       // sent as a kind of their own

constexpr VornImage panel{"Chat/img_Chat_QuickChat_BG.png", {568, 402}};
constexpr Rect list{{318, 283}, {497, 234}};
constexpr Size row{497, 58};
constexpr std::string_view separator = "Chat/img_Chat_Line.png";
constexpr float ruleThickness = 10;  // times a separator's
constexpr int textTag = 101, lineTag = 102, highlightTag = 103;

std::string textOf(int phrase) {
    const auto& keys = store().m_vecQuickChatVoice;
    // at() throws if the list is too short; the phrases used here need at least nine keys.
    return localized(keys.at(phrase));
}

}  // namespace

CQuickChatLayer* CQuickChatLayer::create() { return make<CQuickChatLayer>(); }

bool CQuickChatLayer::init() {
    if (!ModalLayer::init()) return false;
    // The keys must be in the store before the table view asks for its first cell.
    store().InitQuickChatVoice();
    ground_ = makeImage(panel);
    addChild(ground_);
    setPanel(ground_);
    setClosesOutside(true);

    auto* table = TableView::create(this, list.size);
    table->setTableDelegate(this);
    table->setPosition(list.origin);
    addChild(table);
    return true;
}

// Lets the list lie on another node: the own picture is hidden, and the other node takes its place
// as the panel.
void CQuickChatLayer::standOn(Node* other) {
    ground_->setVisible(false);
    setPanel(other);
}

void CQuickChatLayer::drawALine(Point at) {
    auto* rule = makeImage({separator, at});
    // Stretched to the width of a row, whatever the width of the picture.
    rule->setScale(row.width / rule->contentSize().width, ruleThickness);
    addChild(rule);
}

int CQuickChatLayer::numberOfCellsInTableView(TableView*) { return std::size(phrases); }
Size CQuickChatLayer::cellSizeForTable(TableView*) { return row; }

TableCell* CQuickChatLayer::tableCellAtIndex(TableView* table, int index) {
    TableCell* cell = table->dequeueCell();
    // A cell that is used again already has its children, found by their tags. So whatever depends
    // on the row is set below, for new and old cells alike.
    if (!cell) {
        cell = TableCell::create();
        auto* highlight = makeImage({"Chat/img_Chat_Highlight.png", {row.width / 2, row.height / 2}});
        highlight->setVisible(false);
        cell->addChild(highlight, 0, highlightTag);
        cell->addChild(makeImage({separator, {row.width / 2, 0}}), 0, lineTag);
        auto* text =
            Label::create("", "Arial Bold", 25, {row.width - 48, row.height}, Align::Left, VAlign::Center);
        text->setColor({17, 89, 107});
        text->setPosition({row.width / 2, row.height / 2});
        cell->addChild(text, 1, textTag);
    }
    cell->childAs<Label>(textTag)->setText(textOf(phrases[index]));
    // No line under the last row: at index 3 of four phrases, 4 < 4 is false.
    cell->getChildByTag(lineTag)->setVisible(index + 1 < std::ssize(phrases));
    return cell;
}

void CQuickChatLayer::tableCellTouched(TableView*, TableCell* cell) {
    // A seat below 0 means that he is not sitting; he gets a notice and the list stays open.
    if (store().m_MyUserInfo.m_nSeatID < 0) {
        return TipLayer::showNotice(localized("Seat first"));
    }
    onSendChat(phrases[cell->index()]);
    close();
}

void CQuickChatLayer::tableCellHighlight(TableView*, TableCell* cell) {
    cell->getChildByTag(highlightTag)->setVisible(true);
}
void CQuickChatLayer::tableCellUnhighlight(TableView*, TableCell* cell) {
    cell->getChildByTag(highlightTag)->setVisible(false);
}

void CQuickChatLayer::onSendChat(int phrase) {
    // The text is checked in the player's language before its number goes out. Phrases 0 and 4 are
    // sent as the ordinary kind, 7 and 8 as the late one.
    if (!store().isValidWords(textOf(phrase))) return;
    const SuserFullInfo& player = store().m_MyUserInfo;
    sender().TableChat(
        player.m_nTableID, player.m_uUserID, player.m_nSeatID,
        phrase < firstLatePhrase ? GameServer::enumChatTypePhrase : GameServer::enumChatTypeLatePhrase,
        std::to_string(phrase), player.m_strNickName);
}
