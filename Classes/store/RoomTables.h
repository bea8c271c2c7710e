#pragma once

#include <cstdint>
#include <map>

namespace GameServer {
class LoginResponse;
}

// A room as the answer to the login tells it; the same for all three games.
struct DouDiZhuEnterGame {
    std::int64_t BaseScore = 0, MinScorePlay = 0;
    int UserCount = 0, GameLevel = 0;
    bool Available = true;
    std::int64_t ScoreLimitWinLose = 0;
    bool ForTest = false;
};
using ZavaRuDouDiZhuEnterGame = DouDiZhuEnterGame;
using LaiZiDouDiZhuEnterGame = DouDiZhuEnterGame;

// The rooms that came with the login, by their place in the server's list. The
// hall shows other ones: those that come when a game is entered.
struct RoomTables {
    using Table = std::map<int, DouDiZhuEnterGame>;
    static RoomTables& shared();

    void take(const GameServer::LoginResponse& answer);
    Table* of(int gameType);  // null for a game without rooms

    Table m_mapDouDiZhuEnterGame, m_mapZavaRuDouDiZhuEnterGame, m_mapLaiZiDouDiZhuEnterGame;
};
