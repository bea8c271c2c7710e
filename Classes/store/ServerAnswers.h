#pragma once

#include <cstdint>
#include <map>
#include <vector>

#include "ClientGameServer/DouDiZhu.pb.h"
#include "ClientGameServer/LaiZiDouDiZhu.pb.h"
#include "ClientGameServer/ZavaRuDouDiZhu.pb.h"
#include "ClientGameServer/clientgameserver.pb.h"
#include "ClientLoginServer/clientloginserver.pb.h"

// What the servers said, kept as it came. It stands apart from CDataManager.h
// because the message classes are slow to compile: include it only where one of
// these is read.
struct ServerAnswers {
    // The last answer of each kind.
    PB::ClientLoginServerResponseGameServer m_LoginServerResponse;
    GameServer::LoginResponse m_LoginResponse;
    GameServer::GameServerEnterGameResponse m_EnterGameResponse;
    GameServer::GameServerGetTableListResponse m_GetTableListResponse;
    GameServer::GameServerEnterTableResponse m_EnterTableResponse;
    GameServer::GameServerQuickStartResponse m_QuickStartResponse;
    GameServer::GameServerEnterSeatResponse m_EnterSeatResponse;

    // The games that the login offered, as plain numbers: some are younger than
    // this program.
    struct OfferedGame {
        int type = 0, status = 0;
    };
    std::vector<OfferedGame> m_vecGameInfo;

    // The rooms of each game, lowest base score first. All three games send the
    // same list.
    std::map<int, DouDiZhu::DouDiZhuEnterGameResponse> m_mapDUVEnterGameResponse;

    // The rules of the current table, in the message of its game.
    DouDiZhu::DouDiZhuTableInfo m_DouDiZhuTableInfo;
    ZavaRuDouDiZhu::ZavaRuDouDiZhuTableInfo m_ZavaRuDouDiZhuTableInfo;
    LaiZiDouDiZhu::LaiZiDouDiZhuTableInfo m_LaiZiDouDiZhuTableInfo;

    std::vector<GameServer::DailyMissionStatus> m_vecDailyMissionStatus;
    std::vector<GameServer::SystemMissionStatus> m_vecSystemMissionStatus;
    std::map<std::uint64_t, std::vector<GameServer::PropertyInfo>> m_mapUserProperties;
};
