#pragma once

#include <array>
#include <cstdint>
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
};

// The tournament the player is in.
struct TournamentSingleGameInfo {
    int m_nGameType = 0;
    int m_nTournamentGameType = 0;
    int m_nRoomID = -1;
    int m_nPlayerCount = 0;
    int m_nStage = 0;
    std::vector<std::uint64_t> m_vecRanking;  // user ids, the best first
};
