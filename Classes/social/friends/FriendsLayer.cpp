/*
 * Runs the friends screen: a list of players beside the details of one of them. The flag
 * searching_ decides whether the table's count and rows are read from the friends or from the
 * search results in FriendsManager. A request goes out on entering, searching or clearing; a
 * notification brings the answer, and showList() reloads the table and chooses its first row.
 * Choosing a row fills the details, sets which buttons work and asks the server for fuller
 * figures, which another notification announces.
 */
#include "FriendsLayer.h"

#include <limits>

#include "CDataManager.h"
#include "CLanguageManager.h"
#include "CMsgManager.h"
#include "CaptionButton.h"
#include "FriendsManager.h"
#include "FriendsTableViewCell.h"
#include "Layout.h"
#include "NetworkMsgSender.h"
#include "NotificationNames.h"
#include "Palette.h"
#include "TypedLine.h"
#include "addFitted.h"
#include "askForFriendship.h"
#include "engine/Notifications.h"
#include "leadingNumber.h"

using namespace engine;

namespace {

// This edition's lobby stands upright, the older one lies across.
constexpr struct Places {
    Point search;  // the centre of its field
    // The list's rectangle gives the table its origin and size, and its centre is where the text
    // for an empty result stands.
    Rect list, panel;
    Point face, figures, buttons, ownId;
} upright{{256, 932}, {{18, 99}, {296, 784}}, {{326, 107}, {300, 776}}, {476, 776}, {476, 594}, {476, 235},
          {320, 60}},
    across{{256, 434}, {{18, 10}, {296, 384}}, {{326, 18}, {792, 376}}, {458, 250}, {698, 298}, {972, 204},
           {880, 434}};

constexpr float searchButtonX = 306;  // from the field's centre
constexpr Point badgeAt{222, 52};     // on the tab of the messages
// The position of "Message" among the captions that init() hands to TabbedPage; the two must
// change together.
constexpr std::size_t messagesTab = 1;
constexpr int questionZ = std::numeric_limits<int>::max();

}  // namespace

// ---- What it is made of ----------------------------------------------------

FriendsLayer* FriendsLayer::create() { return make<FriendsLayer>(); }

bool FriendsLayer::init() {
    if (!TabbedPage::init("img_Friends_Title.png", "img_mainmenu_erji_dating.png", {"Friends", "Message"})) {
        return false;
    }
    const Places& places = isAcross() ? across : upright;
    unread_ = CountBadge::create(badgeAt);
    tab(messagesTab).addChild(unread_, 1);
    addSearch(places.search);
    addFitted(*this, {"", palette::muted, "Arial", 19, {480, 30}, places.ownId},
              localized("myid %lld id can find", myId()));

    list_ = TableView::create(this, places.list.size);
    list_->setTableDelegate(this);
    list_->setPosition(places.list.origin);
    addChild(list_);
    noResult_ = makeText({"no result", palette::muted, "Arial", 25, {}, places.list.center()});
    noResult_->setVisible(false);
    addChild(noResult_);

    addGround(*this, "img_Friends_Detail.png", places.panel);
    details_ = FriendDetails::create(places.face, places.figures);
    addChild(details_);
    addButtons(places.buttons);
    gift_ = ChipGift::create();
    addChild(gift_);

    // Follows the building, because the handlers and empty_user_info() use the list, the details,
    // the badge and the buttons.
    observeAll();
    updateUnReadMsgCount();
    empty_user_info();
    return true;
}

void FriendsLayer::addSearch(Point place) {
    addChild(makeImage({"img_Friends_Search.png", place}));
    searchField_ =
        makeEdit({black, "input user id and search", "img_Empty10X10.png", {428, 52}, place + Point{20, 0}});
    searchField_->setMode(EditBox::Mode::Number);
    searchField_->setMaxLength(longestLine);
    searchField_->setDelegate(this);
    addChild(searchField_);

    constexpr std::string_view button = "bn_GamePlay_OperationTexas_s01.png";
    search_ = makeCaptionButton(button, localized("Search"), [this](auto*) { onSearch(); });
    clearSearch_ = makeCaptionButton(button, localized("Clear"), [this](auto*) { onClearSearch(); });
    auto* menu = Menu::create({search_, clearSearch_});
    // In the upright layout this is 256 + 306 = 562 across and 932 - 2 = 930 up. Both buttons
    // stand here, one hidden at a time.
    menu->setPosition(place + Point{searchButtonX, -2});
    addChild(menu);
    offerToClear(false);
}

void FriendsLayer::addButtons(Point place) {
    auto* menu = Menu::create();
    menu->setPosition(place);
    addChild(menu);
    // The name makes both file names, so "Chat" asks for bn_Friends_Chat_s01.png and
    // bn_Friends_Chat_s03.png.
    const auto add = [&](const std::string& name, Point at, void (FriendsLayer::*action)()) {
        auto* button =
            makeButton({"bn_Friends_" + name + "_s01.png", "", "bn_Friends_" + name + "_s03.png", at},
                       [this, action](auto*) { (this->*action)(); });
        menu->add(button);
        return button;
    };
    chat_ = add("Chat", {-69, 57}, &FriendsLayer::onChat);
    sendChips_ = add("SendChips", {69, 57}, &FriendsLayer::onSendChips);
    addFriend_ = add("AddFriend", {-69, -57}, &FriendsLayer::onAddFriend);
    removeFriend_ = add("RemoveFriend", {69, -57}, &FriendsLayer::onRemoveFriend);
}

void FriendsLayer::observeAll() {
    const auto on = [this](std::string_view name, void (FriendsLayer::*handler)()) {
        // The payload is dropped: each handler reads the present state from its store, so it
        // doesn't matter which request a notification belongs to.
        observe(this, name, [this, handler](const Payload&) { (this->*handler)(); });
    };
    on(NOTIFICATION_MY_FRIENDS_UPDATED, &FriendsLayer::onMyFriendsUpdated);
    on(NOTIFICATION_USER_SEARCH_RESULT_UPDATED, &FriendsLayer::onUserSearchResultUpdated);
    on(NOTIFICATION_QUERYUSERINFO_RESPONSE, &FriendsLayer::onFriendDetailInfoResponse);
    on(NOTIFICATION_UNREAD_MSG_COUNT_CHANGED, &FriendsLayer::updateUnReadMsgCount);
}

// ---- Coming and going ------------------------------------------------------

void FriendsLayer::onEnter() {
    TabbedPage::onEnter();
    scheduleOnce("onStartup", 0, [this] { onStartup(); });
}

void FriendsLayer::onExit() {
    TabbedPage::onExit();
    // The player may leave before an answer has come, and then no showList() would take the
    // waiting tip away.
    waiting_.dismiss();
}

void FriendsLayer::closeLayer() {
    // The delegate hears of it while the layer still hangs in its parent.
    if (delegate) delegate->onFriendsLayerDidClose();
    removeFromParent();
}

void FriendsLayer::onShowUserProfile() {
    closeLayer();
    if (delegate) delegate->onShowUserProfile(selected_.userid());
}

// ---- Asking for a list -----------------------------------------------------

void FriendsLayer::onStartup() {
    waiting_.show();
    friends().request_my_friends();
}

void FriendsLayer::onSearch() {
    // An empty field means the player wants his friends back, so it does the same as the Clear
    // button.
    if (searchField_->text().empty()) return onClearSearch();
    searching_ = true;
    waiting_.show();
    // search_user() empties the old results, and only then may changeList() reload the table; the
    // other way round the last search's players would be drawn again.
    friends().search_user(leadingNumber<std::uint64_t>(searchField_->text()));
    changeList();
}

void FriendsLayer::onClearSearch() {
    // Has to change before changeList(), whose reload reads the friends or the results by this
    // flag.
    searching_ = false;
    searchField_->setText("");
    offerToClear(false);
    changeList();
    // The friends may still be held and fresh. Then no request goes out, but the notification is
    // posted all the same and ends the waiting tip.
    onStartup();
}

// Until the answer nobody is chosen: the one who was belongs to the other list.
void FriendsLayer::changeList() {
    empty_user_info();
    noResult_->setVisible(false);
    list_->reloadData();
}

void FriendsLayer::offerToClear(bool offered) {
    // The two buttons share one place, so exactly one of them is visible.
    search_->setVisible(!offered);
    clearSearch_->setVisible(offered);
}

// ---- The list --------------------------------------------------------------

bool FriendsLayer::userAt(int row, GameServer::BasicUserInfo& out) const {
    return searching_ ? friends().get_user_search_result(out, row) : friends().get_my_friend(out, row);
}

void FriendsLayer::onMyFriendsUpdated() { showList(); }

void FriendsLayer::onUserSearchResultUpdated() {
    // Clear is offered only for a search that is still on, and not while the player is typing his
    // next one, when he needs the Search button.
    offerToClear(searching_ && !searchField_->isEditing());
    showList();
}

void FriendsLayer::showList() {
    list_->reloadData();
    list_->scrollToTop();
    noResult_->setVisible(numberOfCellsInTableView(list_) == 0);
    // The first row is chosen without a touch, so that the details are filled as soon as there is
    // a list. With no first row they are emptied instead.
    if (GameServer::BasicUserInfo first; userAt(0, first)) {
        select(0, first);
    } else {
        empty_user_info();
    }
    waiting_.dismiss();
}

int FriendsLayer::numberOfCellsInTableView(TableView*) {
    return searching_ ? friends().get_user_search_result_count() : friends().get_my_friends_count();
}

Size FriendsLayer::cellSizeForTable(TableView*) { return FriendsTableViewCell::size; }

TableCell* FriendsLayer::tableCellAtIndex(TableView* table, int index) {
    GameServer::BasicUserInfo user;
    if (!userAt(index, user)) return nullptr;  // a new list is still arriving
    auto* cell = dynamic_cast<FriendsTableViewCell*>(table->dequeueCell());
    if (!cell) cell = FriendsTableViewCell::create();
    // A dequeued cell may have served another row, so it gets both its player and its highlight
    // anew.
    cell->setFriend(user);
    cell->update(index == selectedRow_);
    return cell;
}

void FriendsLayer::tableCellTouched(TableView*, TableCell* cell) {
    // Takes the record the cell holds, and so the player who was seen and touched, even if the
    // store has changed since the row was drawn.
    select(cell->index(), dynamic_cast<FriendsTableViewCell&>(*cell).getFriend());
}

// ---- The chosen player -----------------------------------------------------

void FriendsLayer::select(int row, const GameServer::BasicUserInfo& user) {
    selected_ = user;
    // Set before the reload, because tableCellAtIndex() compares each row with it to place the
    // highlight.
    selectedRow_ = row;
    list_->reloadData();
    show_selected_user_info();
}

void FriendsLayer::show_selected_user_info() {
    const bool isOther = selected_.userid() != myId();
    details_->show(selected_);
    // The player's own figures are at hand in the data store and needn't wait for the answer to
    // the query below.
    if (!isOther) details_->showFacts(store().m_MyUserInfo);
    // Chat and chips are for friends, so they are off in search results; a request for friendship
    // is the reverse. None of the three makes sense towards oneself.
    chat_->setEnabled(!searching_ && isOther);
    sendChips_->setEnabled(!searching_ && isOther);
    addFriend_->setEnabled(searching_ && isOther);
    removeFriend_->setEnabled(!searching_);
    // The answer comes back through onFriendDetailInfoResponse(), which fills in win rate, level
    // and experience.
    sender().QueryUseInfo(selected_.userid());
}

void FriendsLayer::empty_user_info() {
    // The row tells that nobody is chosen. selected_ keeps its last record, so code that needs a
    // chosen player has to test the row.
    selectedRow_ = -1;
    details_->showNobody();
    for (const auto& button : {sendChips_, addFriend_, removeFriend_}) button->setEnabled(false);
}

// The answer may be about anybody; the data store knows whether the chosen one's is in.
void FriendsLayer::onFriendDetailInfoResponse() {
    // An answer can arrive after the details were emptied; its figures would then stand beside no
    // name.
    if (selectedRow_ < 0) return;
    if (SuserFullInfo user; store().GetUserFullInfo(selected_.userid(), user)) details_->showFacts(user);
}

// ---- What the player does with him -----------------------------------------

void FriendsLayer::onTab(std::size_t index) {
    if (index == messagesTab) onChat();
}

void FriendsLayer::onChat() {
    // An id of 0 means that nobody has been chosen since the screen was made, and the latest
    // conversation is opened instead.
    ChatWithFriend(selected_.userid() != 0 ? selected_.userid() : inbox().getLatestConversationUid());
}

void FriendsLayer::ChatWithFriend(std::uint64_t user) {
    messages_.show(MsgCenterLayer::create(), this);
    messages_->delegate = this;
    messages_->SetCurrentUser(user);
}

void FriendsLayer::onSendChips() { gift_->offer(selected_.userid(), selected_.usernick()); }

void FriendsLayer::onAddFriend() { askForFriendship(selected_.userid()); }

void FriendsLayer::onRemoveFriend() {
    // Kept apart from selected_, since a new list can choose its first row while the question is
    // open, and the OK must still mean the player who was asked about.
    toRemove_ = selected_.userid();
    const std::string text = localized("Remove this friend, Are you sure?");
    question_.show(ConfirmationLayer::create(CFTL_OK_CANCEL, text, this), this, questionZ);
}

// Sends the request only; the row stays until the store has changed and says so.
void FriendsLayer::onConfirmationLayerDidOK(void*) { friends().remove_friendship(toRemove_); }

void FriendsLayer::updateUnReadMsgCount() { unread_->setCount(inbox().unreadCount()); }
