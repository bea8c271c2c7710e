#pragma once

#include <cstdint>

#include "ChipGift.h"
#include "ClientGameServer/clientgameserver.pb.h"
#include "CountBadge.h"
#include "FriendDetails.h"
#include "MsgCenterLayer.h"
#include "TabbedPage.h"
#include "WaitingTip.h"
#include "engine/EditBox.h"
#include "engine/TableView.h"

class FriendsLayerDelegate {
public:
    virtual void onFriendsLayerDidClose() {}
    // The screen has closed to make room for this player's profile.
    virtual void onShowUserProfile(std::uint64_t /*user*/) {}
};

// The player's friends, or whom his search has found, beside the details of the
// chosen one. From here he writes to a friend, gives him chips, asks a player for
// friendship and ends one. The lists themselves are FriendsManager's.
class FriendsLayer : public TabbedPage,
                     public engine::TableViewSource,
                     public engine::TableViewDelegate,
                     public engine::EditBoxDelegate,
                     public ConfirmationLayerDelegate,
                     public CMsgCenterLayerDelegate {
public:
    static FriendsLayer* create();
    bool init() override;

    engine::Weak<FriendsLayerDelegate> delegate;

    void ChatWithFriend(std::uint64_t user);
    void closeLayer();
    void close() override { closeLayer(); }

    void onEnter() override;
    void onExit() override;

private:
    void addSearch(engine::Point place);
    void addButtons(engine::Point place);
    void observeAll();

    void onStartup();
    void onSearch();
    void onClearSearch();
    void changeList();
    void offerToClear(bool offered);
    void editBoxEditingDidBegin(engine::EditBox*) override { offerToClear(false); }

    bool userAt(int row, GameServer::BasicUserInfo& out) const;
    void onMyFriendsUpdated();
    void onUserSearchResultUpdated();
    void showList();
    int numberOfCellsInTableView(engine::TableView*) override;
    engine::Size cellSizeForTable(engine::TableView*) override;
    engine::TableCell* tableCellAtIndex(engine::TableView* table, int index) override;
    void tableCellTouched(engine::TableView*, engine::TableCell* cell) override;

    void select(int row, const GameServer::BasicUserInfo& user);
    void show_selected_user_info();
    void empty_user_info();
    void onFriendDetailInfoResponse();

    void onTab(std::size_t index) override;
    void onChat();
    void onSendChips();
    void onAddFriend();
    void onRemoveFriend();
    void onConfirmationLayerDidOK(void*) override;
    void onMsgCenterLayerDidClose() override { closeLayer(); }
    void updateUnReadMsgCount();

    bool searching_ = false;  // the list shows what a search has found
    GameServer::BasicUserInfo selected_;
    int selectedRow_ = -1;        // none while the details are empty
    std::uint64_t toRemove_ = 0;  // whom the open question is about

    engine::Ref<engine::TableView> list_;
    engine::Ref<engine::Node> noResult_;
    engine::Ref<engine::EditBox> searchField_;
    engine::Ref<engine::MenuItem> search_, clearSearch_, chat_, sendChips_, addFriend_, removeFriend_;
    engine::Ref<FriendDetails> details_;
    engine::Ref<CountBadge> unread_;
    engine::Ref<ChipGift> gift_;
    WaitingTip waiting_;
    PopupSlot<MsgCenterLayer> messages_;
    PopupSlot<ConfirmationLayer> question_;

public:
    // ---- Legacy ---------------------------------------------------------------

    void onShowUserProfile();  // of the chosen player
};
