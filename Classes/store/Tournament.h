#pragma once

#include <array>
#include <cstdint>
#include <string>
#include <vector>

// A tournament room as the tournament screens show it.
struct DUVTournamentGameRoomInfo {
    int m_nGameType = 0;
    int m_nTournamentGameType = 0;
    int m_nRoomID = 0;
    int m_nClosed = 0;
    std::array<int, 2> m_nTitleArgs{};
    int m_nPlayersToStart = 0;
    std::int64_t m_llSignUpFee = 0;
    int m_nRuleTwoArg = 0;
    std::vector<std::int64_t> m_vecRewards;
    std::vector<std::int64_t> m_vecRuleThreeArgs;
    int m_nPlayerCount = 0;      // who have signed up
    bool m_bRegistered = false;  // the player is among them
};

// The tournament the player is in.
struct TournamentSingleGameInfo {
    int m_nGameType = 0;
    int m_nTournamentGameType = 0;
    int m_nRoomID = -1;
    int m_nPlayerCount = 0;
    int m_nStage = 0;
    std::vector<std::uint64_t> m_vecRanking;  // user ids, the best first
    int m_nTournamentID = -1;                 // tells its messages from those of others
    int m_nState = 1;
};

// A tournament as its table names it.
struct TournamentGame {
    int m_nGameType = 0;
    int m_nTournamentGameType = 0;
    int m_nRoomID = 0;
    std::string m_strRoomText;
};

// What a server would say about tournaments. The protocol has no such messages
// yet, so they are plain records.
namespace Tournament {

// A room that is on offer, and one run of a tournament in it.
struct Room {
    int gameType = 0, kind = 0, id = 0;
    friend bool operator==(const Room&, const Room&) = default;
};
struct Run {
    int gameType = 0, kind = 0, id = 0;
    bool is(const TournamentSingleGameInfo& game) const {
        return gameType == game.m_nGameType && kind == game.m_nTournamentGameType &&
               id == game.m_nTournamentID;
    }
};

struct GetTournamentGameTypeResponse {
    int gameType = 0;
    std::vector<int> kinds;
};
struct GetTournamentPlayerCountResponse {
    Room room;
    int playerCount = 0;
};
struct ApplyTournamentResponse {
    int result = 0;  // 0: signed up
    Room room;
    int tournamentId = 0;
};
struct ExitTournamentResponse {
    Room room;
};
struct TournamentApplyUserCountChanged {
    Run run;
    int playerCount = 0;
};
struct TournamentPlacingChanged {
    Run run;
    std::uint64_t userId = 0;
    int placing = 0;  // from 1
};

}  // namespace Tournament
