#pragma once

#include <cstdint>
#include <string>

#include "LineInput.h"
#include "TabbedPage.h"
#include "engine/TableView.h"

struct SSystemMessage;

class CMsgCenterLayerDelegate {
public:
    virtual void onMsgCenterLayerDidClose() {}
    // The player has left it by the tab of the friends.
    virtual void onMsgCenterLayerDidOk() {}
};

// Where the player reads and writes private lines and answers friend requests:
// the conversations on the left, the open one on the right. All that it shows is
// CMsgManager's.
class MsgCenterLayer : public TabbedPage, public engine::TableViewSource, public engine::TableViewDelegate {
public:
    static MsgCenterLayer* create();
    bool init() override;

    engine::Weak<CMsgCenterLayerDelegate> delegate;

    // Opens the conversation with a player, or the requests for SYSTEM_USER_ID.
    void SetCurrentUser(std::uint64_t user);
    void closeLayer();
    void close() override { closeLayer(); }

    void onEnter() override;
    void onExit() override;

private:
    engine::TableView* addList(engine::Rect area);
    void UpdateUserList();
    void UpdateMsgList();
    void UpdateSysMsgList();

    int numberOfCellsInTableView(engine::TableView* table) override;
    engine::Size cellSizeForTable(engine::TableView* table) override;
    engine::TableCell* tableCellAtIndex(engine::TableView* table, int index) override;
    engine::TableCell* UserListTableCellAtIndex(int index);
    engine::TableCell* MsgListTableCellAtIndex(int index);
    engine::TableCell* SysMsgListTableCellAtIndex(int index);
    void tableCellTouched(engine::TableView* table, engine::TableCell* cell) override;

    void onTab(std::size_t index) override;
    void onSend(const std::string& line);
    void onDelUser(std::uint64_t user);
    void AcceptSysMsg(const SSystemMessage* held, bool accept);
    void AcceptAddFriendRequest(std::uint64_t asking, bool accept);
    void onRecvFriendMsg(std::uint64_t from);
    void onRecvSystemMsg();

    engine::Ref<engine::TableView> users_, lines_, requests_;
    engine::Ref<LineInput> input_;
    engine::Size roomForLines_;
};
