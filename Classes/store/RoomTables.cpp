/*
 * Sorts the rooms of a login answer into one table per game, each room under its index in that
 * game's list. take() asks of() for the table and unpacks each room, which arrives as a serialized
 * message of its own, into a plain record.
 */
#include "RoomTables.h"

#include "ClientGameServer/DouDiZhu.pb.h"
#include "ClientGameServer/clientgameserver.pb.h"
#include "GameType.h"

RoomTables& RoomTables::shared() {
    static RoomTables tables;
    return tables;
}

RoomTables::Table* RoomTables::of(int gameType) {
    if (gameType == GAME_DOUDIZHU) return &m_mapDouDiZhuEnterGame;
    if (gameType == GAME_ZAVARU) return &m_mapZavaRuDouDiZhuEnterGame;
    return gameType == GAME_LAIZI ? &m_mapLaiZiDouDiZhuEnterGame : nullptr;
}

void RoomTables::take(const GameServer::LoginResponse& answer) {
    for (const auto& config : answer.roomconfig()) {
        Table* table = of(config.gametype());
        // A game without rooms has a null table, and its entry is passed over.
        for (int place = 0; table && place < config.serialized_size(); ++place) {
            DouDiZhu::DouDiZhuEnterGameResponseCell room;
            room.ParsePartialFromString(config.serialized(place));  // what is missing has its default
            (*table)[place] = {room.basescore(), room.minscoreplay(), static_cast<int>(room.usercount()),
                               room.gamelevel(), room.available(),    room.scorelimitwinlose(),
                               room.fortest()};
        }
    }
}
