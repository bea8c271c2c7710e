/*
 * Shows CMsgManager's conversations and requests in three table views, for which the page is both
 * source and delegate; the table passed in tells which list is meant. SetCurrentUser stores the
 * open conversation in the inbox, and rows, lines and sending read it back from there. So the
 * inbox must change before a table is reloaded. The page keeps no copy of the messages: after an
 * action or a notification it reloads the lists concerned.
 */
#include "MsgCenterLayer.h"

#include <algorithm>
#include <iterator>

#include "CDataManager.h"
#include "CMsgManager.h"
#include "Layout.h"
#include "MsgCenterRows.h"
#include "NetworkMsgSender.h"
#include "NotificationNames.h"
#include "TipLayer.h"
#include "engine/Notifications.h"

using namespace engine;

namespace {

constexpr std::size_t friendsTab = 0, messagesTab = 1;
constexpr float gap = 10, padding = 10;  // between the columns, and inside the right one
constexpr int readingSeconds = 5;

std::uint64_t current() { return inbox().getCurrentConversationUid(); }

const std::vector<GameServer::SingleChatMsg>& currentLines() {
    // The empty vector is static because a reference to it is returned; it serves for the system
    // messages and for a conversation just deleted.
    static const std::vector<GameServer::SingleChatMsg> none;
    const auto& all = inbox().getFriendConversations();
    const auto found = all.find(current());
    return found == all.end() ? none : found->second.messages;
}

void reloadToEnd(TableView& list) {
    list.reloadData();
    list.setContentOffset(list.maxOffset());
}

}  // namespace

// ---- What it is made of ----------------------------------------------------

MsgCenterLayer* MsgCenterLayer::create() { return make<MsgCenterLayer>(); }

bool MsgCenterLayer::init() {
    if (!TabbedPage::init("img_Friends_Title.png", "img_mainmenu_erji_dating.png", {"Friends", "Message"})) {
        return false;
    }
    lightTab(messagesTab);
    const auto [corner, size] = room();
    const float left = UserListTableViewCell::size.width + gap;
    users_ = addList({corner, {UserListTableViewCell::size.width, size.height}});

    const Rect panel{corner + Point{left, 0}, {size.width - left, size.height}};
    const Rect inside{panel.origin + Point{padding, padding},
                      {panel.size.width - 2 * padding, panel.size.height - 2 * padding}};
    addGround(*this, "img_Friends_Detail.png", panel);
    requests_ = addList(inside);
    // The box takes the bottom of the panel and the lines the rest; the requests have no box and
    // fill it all.
    roomForLines_ = {inside.size.width, inside.size.height - LineInput::height};
    lines_ = addList({inside.origin + Point{0, LineInput::height}, roomForLines_});
    input_ = LineInput::create(inside.size.width, [this](const std::string& line) { onSend(line); });
    input_->setPosition(inside.origin - Point{0, padding / 2});
    addChild(input_);
    for (Node* part : std::initializer_list<Node*>{requests_, lines_, input_}) part->setVisible(false);

    observe(this, NOTIFICATION_RECV_FRIEND_MSG, [this](const Payload& payload) {
        if (const auto* notice = payload.as<ReceivedChatNotice>()) onRecvFriendMsg(notice->sender);
    });
    observe(this, NOTIFICATION_RECV_SYSTEM_MSG, [this](const Payload&) { onRecvSystemMsg(); });
    return true;
}

TableView* MsgCenterLayer::addList(Rect area) {
    auto* list = TableView::create(this, area.size);
    list->setTableDelegate(this);
    list->setPosition(area.origin);
    addChild(list);
    return list;
}

// ---- Coming and going ------------------------------------------------------

void MsgCenterLayer::onEnter() {
    TabbedPage::onEnter();
    UpdateUserList();
}

// From now on every line that comes is unread.
void MsgCenterLayer::onExit() {
    TabbedPage::onExit();
    // addMessage leaves lines of the current conversation out of the unread count, and no received
    // line can come from SYSTEM_USER_ID, since onReceiveFriendMessage drops those.
    inbox().setCurrentConversationUId(SYSTEM_USER_ID);
}

void MsgCenterLayer::closeLayer() {
    if (delegate) delegate->onMsgCenterLayerDidClose();
    removeFromParent();
}

void MsgCenterLayer::onTab(std::size_t index) {
    if (index != friendsTab) return;
    removeFromParent();
    if (delegate) delegate->onMsgCenterLayerDidOk();
}

// ---- The three lists -------------------------------------------------------

void MsgCenterLayer::SetCurrentUser(std::uint64_t user) {
    if (user == 0) return;
    const bool isPlayer = user != SYSTEM_USER_ID;
    // A player without a conversation gets an empty one, or the list would have no row for him.
    if (isPlayer && !inbox().conversationsContainFriend(user)) {
        inbox().addEmptyMessageWithFriend(user);
        UpdateUserList();
    }
    // These three come before the reload, because the rows read the current user for their ground
    // and the unread count for their badge.
    inbox().setCurrentConversationUId(user);
    inbox().setLatestConversationUId(user);
    inbox().updateFriendMessageUnreadCount(0, user);
    input_->setVisible(isPlayer);
    users_->reloadData();
    isPlayer ? UpdateMsgList() : UpdateSysMsgList();
}

void MsgCenterLayer::UpdateUserList() { reloadToEnd(*users_); }

// A short conversation has a short list, so that its lines stand next to the box.
void MsgCenterLayer::UpdateMsgList() {
    // If rows were 50 high and the room 400, three lines would get a list of 150 and nine the full
    // 400, to be scrolled.
    const float needed = static_cast<float>(currentLines().size()) * MsgListTableViewCell::height;
    requests_->setVisible(false);
    lines_->setVisible(true);
    lines_->setViewSize({roomForLines_.width, std::min(needed, roomForLines_.height)});
    reloadToEnd(*lines_);
}

void MsgCenterLayer::UpdateSysMsgList() {
    lines_->setVisible(false);
    requests_->setVisible(true);
    reloadToEnd(*requests_);
}

int MsgCenterLayer::numberOfCellsInTableView(TableView* table) {
    if (table == users_) return 1 + inbox().GetFriendConversationCount();
    if (table == lines_) return static_cast<int>(currentLines().size());
    return inbox().GetUnReadSystemMessageCount();
}

Size MsgCenterLayer::cellSizeForTable(TableView* table) {
    if (table == users_) return UserListTableViewCell::size;
    return {roomForLines_.width,
            table == lines_ ? MsgListTableViewCell::height : SysMsgListTableViewCell::height};
}

TableCell* MsgCenterLayer::tableCellAtIndex(TableView* table, int index) {
    // Without this a stale index would take std::next past the end of the map, or leave
    // SysMsgListTableCellAtIndex with a null to dereference.
    if (index >= numberOfCellsInTableView(table)) return nullptr;  // the store is ahead of the list
    if (table == users_) return UserListTableCellAtIndex(index);
    return table == lines_ ? MsgListTableCellAtIndex(index) : SysMsgListTableCellAtIndex(index);
}

TableCell* MsgCenterLayer::UserListTableCellAtIndex(int index) {
    // Rows follow the map, so they stand by ascending player id: index 3 is begin() plus 2, the
    // third conversation.
    const std::uint64_t user =
        index == 0 ? SYSTEM_USER_ID : std::next(inbox().getFriendConversations().begin(), index - 1)->first;
    // Captures the id, not the index, which shifts when a conversation with a lower id is added or
    // deleted.
    return UserListTableViewCell::create(user, [this, user] { onDelUser(user); });
}

TableCell* MsgCenterLayer::MsgListTableCellAtIndex(int index) {
    return MsgListTableViewCell::create(currentLines().at(static_cast<std::size_t>(index)),
                                        roomForLines_.width);
}

TableCell* MsgCenterLayer::SysMsgListTableCellAtIndex(int index) {
    const SSystemMessage* held = inbox().GetSystemMessage(index);
    return SysMsgListTableViewCell::create(*held, roomForLines_.width,
                                           [this, held](bool accept) { AcceptSysMsg(held, accept); });
}

void MsgCenterLayer::tableCellTouched(TableView*, TableCell* cell) {
    // The kind of cell tells the lists apart; a request's row is neither, so a tap beside its
    // buttons does nothing.
    if (const auto* row = dynamic_cast<UserListTableViewCell*>(cell)) SetCurrentUser(row->user());
    if (const auto* row = dynamic_cast<MsgListTableViewCell*>(cell))
        TipLayer::showNotice(row->text(), readingSeconds);
}

// ---- What the player does --------------------------------------------------

void MsgCenterLayer::onSend(const std::string& line) {
    if (current() == SYSTEM_USER_ID) return;
    if (!line.empty()) inbox().sendMessage(line, current());
    // sendMessage files the line but posts nothing, so the page has to redraw by itself.
    UpdateMsgList();
}

void MsgCenterLayer::onDelUser(std::uint64_t user) {
    inbox().removeConversationWithFriend(user);
    UpdateUserList();
    // Goes to the requests whichever conversation was deleted, so the current id can't stay on one
    // that is gone.
    SetCurrentUser(SYSTEM_USER_ID);
}

// The request goes at once; a new friend comes with the server's answer.
void MsgCenterLayer::AcceptSysMsg(const SSystemMessage* held, bool accept) {
    // The button keeps a bare pointer, and its message may have been removed meanwhile; so ask
    // before reading through held.
    if (!inbox().holds(held)) return;
    if (held->kind == SSystemMessage::friendRequest)
        AcceptAddFriendRequest(held->request.useridadd(), accept);
    // Destroys what held points to, so the asking player's id is read before.
    inbox().RemoveSystemMessage(held);
    UpdateUserList();
    UpdateSysMsgList();
}

void MsgCenterLayer::AcceptAddFriendRequest(std::uint64_t asking, bool accept) {
    const std::uint64_t own = myId();
    accept ? sender().AcceptFriend(own, asking) : sender().RejectFriend(own, asking, "");
}

// ---- What comes by itself --------------------------------------------------

void MsgCenterLayer::onRecvFriendMsg(std::uint64_t from) {
    // A line for another conversation changes only the left column: its badge, or a new row for a
    // first line.
    from == current() ? UpdateMsgList() : UpdateUserList();
}

void MsgCenterLayer::onRecvSystemMsg() {
    if (current() != SYSTEM_USER_ID) return;
    users_->reloadData();  // for the count beside the list
    UpdateSysMsgList();
}
