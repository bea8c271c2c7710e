#pragma once

#include <cstdint>
#include <functional>
#include <map>
#include <span>

#include "ControlAvatar.h"
#include "Layout.h"

namespace GameServer {
class BasicUserInfo;
class TableInfo;
class TableUserInfo;
}  // namespace GameServer

// One table of a list of tables, seen from above, with the players who sit there.
class ControlTable : public engine::Node {
public:
    static ControlTable* create(int seatCount);  // 5, 6, 9 or 17; else null
    bool init(int seatCount, std::string_view picture, const VornText& hint);

    void setTableId(std::uint16_t id) { tableId_ = id; }
    std::uint16_t getTableId() const { return tableId_; }

    // Players at seats that the table doesn't have are left out.
    void setPlayerInfo(const GameServer::TableInfo& table);
    void OnUserJoinTable(const GameServer::TableUserInfo& user);
    void OnUserJoinTable(int seat, const GameServer::BasicUserInfo& user, std::int64_t takeInScore);
    void OnUserExitTable(int seat);
    void clearTable();

    // The table in the middle of the list is larger than the others.
    void scaleDown(bool animated);
    void scaleUp();
    void setPos(float x, bool animated);
    std::function<void(std::uint16_t tableId)> onMoveEnd;

private:
    void scaleTo(float scale, bool animated);

    std::span<const engine::Point> seats_;
    std::map<int, engine::Ref<ControlAvatar>> avatars_;
    std::uint16_t tableId_ = 0;
};

class ControlTableBaccarat : public ControlTable {
public:
    static ControlTableBaccarat* create(int seatCount);  // 17; else null
};
