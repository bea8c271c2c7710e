// The data store's books on tournaments.

#include <algorithm>

#include "CDataManager.h"
#include "CLanguageManager.h"
#include "GameType.h"
#include "engine/Services.h"

using namespace Tournament;

namespace {

constexpr int knownKind = 1;  // the only kind of tournament that this program can play

// Game type, kind and room ID together name a room. Both searches below compare all three, since a
// room ID alone could fit a room of another game.
Room roomOf(const auto& record) {
    return {record.m_nGameType, record.m_nTournamentGameType, record.m_nRoomID};
}

// Null when it isn't among them.
auto* findRoom(auto& rooms, const Room& wanted) {
    // Works for constant and changeable lists alike, and the pointer found has the same constness.
    // It points into the list and holds only until that list changes.
    const auto found = std::ranges::find_if(rooms, [&](const auto& room) { return roomOf(room) == wanted; });
    return found == rooms.end() ? nullptr : &*found;
}

// The map's key is only a place, so the rooms themselves have to be compared.
DUVTournamentGameRoomInfo* findRoom(std::map<int, DUVTournamentGameRoomInfo>& rooms, const Room& wanted) {
    for (auto& [place, room] : rooms) {
        if (roomOf(room) == wanted) return &room;
    }
    return nullptr;
}

// The first news of a run makes it the player's. Null when he is in another.
TournamentSingleGameInfo* join(std::optional<TournamentSingleGameInfo>& own, const Run& run) {
    // With no run yet, news of run 7 creates the record for it. Later news of run 8 finds run 7
    // there and gets null, so the callers leave the record alone.
    if (!own)
        own = {.m_nGameType = run.gameType, .m_nTournamentGameType = run.kind, .m_nTournamentID = run.id};
    return run.is(*own) ? &*own : nullptr;
}

}  // namespace

// ---- What is on offer -----------------------------------------------------

std::vector<DUVTournamentGameRoomInfo> CDataManager::GetSupportTournamentGameRoomList(int gameType) const {
    std::vector<DUVTournamentGameRoomInfo> rooms;
    std::ranges::copy_if(m_vecTournamentRoomInfo, std::back_inserter(rooms),
                         [gameType](const auto& room) { return room.m_nGameType == gameType; });
    // Sorts the copies by room ID; the store keeps its own order.
    std::ranges::sort(rooms, {}, &DUVTournamentGameRoomInfo::m_nRoomID);
    return rooms;
}

bool CDataManager::GetTournamentGameRoomConfig(int gameType, int kind, int roomId) const {
    return findRoom(m_vecTournamentRoomInfo, {gameType, kind, roomId});
}

// An unknown room answers 0, just like an empty one; GetTournamentGameRoomConfig() tells them
// apart.
int CDataManager::GetTournamentRoomPlayerCount(int gameType, int kind, int roomId) const {
    const auto* room = findRoom(m_vecTournamentRoomInfo, {gameType, kind, roomId});
    return room ? room->m_nPlayerCount : 0;
}

void CDataManager::UpdateTournamentRoomPlayerCount(const GetTournamentPlayerCountResponse& answer) {
    if (auto* room = findRoom(m_vecTournamentRoomInfo, answer.room))
        room->m_nPlayerCount = answer.playerCount;
}

void CDataManager::SetSupportTournamentGameType(const GetTournamentGameTypeResponse& answer) {
    // The reference is to the vector in the map, so the filter below works on what is stored. A
    // new answer replaces the old list: kinds 1, 2 and 3 leave only 1.
    auto& kinds = m_mapSupportTournamentGameType[answer.gameType] = answer.kinds;
    std::erase_if(kinds, [](int kind) { return kind != knownKind; });
}

std::vector<int> CDataManager::GetSuppoerTournamentGameType(int gameType) const {
    const auto found = m_mapSupportTournamentGameType.find(gameType);
    return found == m_mapSupportTournamentGameType.end() ? std::vector<int>() : found->second;
}

std::string CDataManager::GetTournamentGameTextConfig(std::string_view key) const { return localized(key); }

// ---- The player's own -----------------------------------------------------

const DUVTournamentGameRoomInfo* CDataManager::GetTournamentCurrentRoomInfo() const {
    // Null without a current tournament and when its room isn't on offer. A run first heard of
    // through its player count has no room ID until SetCurrentTournamentSingleGameInfo() sets it.
    return m_CurrentTournament ? findRoom(m_vecTournamentRoomInfo, roomOf(*m_CurrentTournament)) : nullptr;
}

void CDataManager::SetCurrentTournamentSingleGameInfo(const ApplyTournamentResponse& answer) {
    // Any result but 0 means that the application failed, and it must not start a run.
    if (answer.result != 0) return;
    const Run run{answer.room.gameType, answer.room.kind, answer.tournamentId};
    if (auto* game = join(m_CurrentTournament, run)) game->m_nRoomID = answer.room.id;
}

void CDataManager::UpdateCurrentTournamentSingleGamePlayerCount(
    const TournamentApplyUserCountChanged& message) {
    if (auto* game = join(m_CurrentTournament, message.run)) game->m_nPlayerCount = message.playerCount;
}

void CDataManager::UpdatePlacing(const TournamentPlacingChanged& message) {
    if (!m_CurrentTournament) return engine::log("CDataManager::UpdatePlacing__当局游戏信息为空");
    auto& ranking = m_CurrentTournament->m_vecRanking;
    const auto player = std::ranges::find(ranking, message.userId);
    // Places count from 1. This is checked against the full size, before the player is taken out.
    const bool isPlace = message.placing >= 1 && message.placing <= std::ssize(ranking);
    // All checks come before the first change, so a message that doesn't fit leaves the ranking
    // whole.
    if (!message.run.is(*m_CurrentTournament) || player == ranking.end() || !isPlace) return;
    ranking.erase(player);
    // In the ranking 5, 8, 9, place 1 for user 9 first leaves 5, 8 and then gives 9, 5, 8. The
    // last place, 3, inserts at the end of the shortened list, which is still valid. begin() is
    // asked again because erasing made the old iterators invalid.
    ranking.insert(ranking.begin() + message.placing - 1, message.userId);
}

// ---- The rooms of the login -----------------------------------------------

// Makes it the room of the current game, and answers its entry. Null when it has
// none, or when the current game is no tournament.
DUVTournamentGameRoomInfo* CDataManager::noteTournamentRoom(const Room& room) {
    if (!isTournament(m_nGameType)) return nullptr;
    // Each tournament type has its own map; the last one takes every tournament type not named
    // before it.
    auto& games = m_nGameType == GAME_TOURNAMENT_ZAVARU     ? m_mapTournamentGame99
                  : m_nGameType == GAME_TOURNAMENT_DOUDIZHU ? m_mapTournamentGame100
                                                            : m_mapTournamentGame103;
    TournamentGame& game = games[m_nCurrentTournamentKey];
    // The room text is read from the old entry while the new one is being built, so it survives
    // while the room is replaced.
    game = {room.gameType, room.kind, room.id, game.m_strRoomText};
    return findRoom(m_mapTournamentRoom, room);
}

void CDataManager::SetCurrentTournamentRegistrationGameInfo(const ApplyTournamentResponse& answer) {
    if (answer.result != 0) return;
    if (auto* room = noteTournamentRoom(answer.room)) room->m_bRegistered = true;
}

void CDataManager::setCurrentTournamentExitGameInfo(const ExitTournamentResponse& answer) {
    // Leaving also makes the room that of the current game; only the flag differs from
    // registering.
    if (auto* room = noteTournamentRoom(answer.room)) room->m_bRegistered = false;
}

// Takes the same answer as UpdateTournamentRoomPlayerCount() but books it in the rooms of the
// login, and only while the current game is a tournament. It doesn't change which room the current
// game has.
void CDataManager::UpdateTournamentRoomPlayerCountQD(const GetTournamentPlayerCountResponse& answer) {
    if (!isTournament(m_nGameType)) return;
    if (auto* room = findRoom(m_mapTournamentRoom, answer.room)) room->m_nPlayerCount = answer.playerCount;
}
