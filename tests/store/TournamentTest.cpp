/*
 * Follows tournaments through CDataManager: known rooms, the one being played and the sign-up.
 * Rooms are found by game kind, a second number and id together, whereas news about a running
 * tournament is matched by its own id. Each test starts with three rooms, entered in both the list
 * and the map.
 */
#include "CDataManager.h"
#include "GameType.h"
#include "OnADevice.h"

using testing::ElementsAre;

namespace {

constexpr int classic = GAME_TOURNAMENT_DOUDIZHU;

class Tournaments : public OnADevice {
protected:
    Tournaments() {
        // Deliberately out of order, as the supported rooms are expected to come back with the
        // lowest id first.
        for (const int id : {7, 3, 5}) {
            store.m_vecTournamentRoomInfo.push_back({classic, 1, id});
            store.m_mapTournamentRoom[id] = {classic, 1, id};
        }
    }
    CDataManager store;
};

}  // namespace

TEST_F(Tournaments, RoomsAreKnownByGameKindAndId) {
    store.UpdateTournamentRoomPlayerCount({{classic, 1, 3}, 12});
    // Differs from a known room just in the middle number; it must neither change that room's
    // count nor create a new one.
    store.UpdateTournamentRoomPlayerCount({{classic, 2, 3}, 99});
    EXPECT_EQ(store.GetTournamentRoomPlayerCount(classic, 1, 3), 12);
    EXPECT_FALSE(store.GetTournamentGameRoomConfig(classic, 2, 3));
    EXPECT_EQ(store.GetSupportTournamentGameRoomList(classic).front().m_nRoomID, 3);

    store.SetSupportTournamentGameType({classic, {1, 1}});
    store.SetSupportTournamentGameType({classic, {2, 1}});
    EXPECT_THAT(store.GetSuppoerTournamentGameType(classic), ElementsAre(1));
}

TEST_F(Tournaments, OnlyNewsOfTheOwnOneCounts) {
    // Placings may arrive before there is a tournament and are then dropped. The failed start that
    // follows doesn't make one current either.
    store.UpdatePlacing({{classic, 1, 40}, 1, 1});
    store.SetCurrentTournamentSingleGameInfo({.result = 1, .room = {classic, 1, 7}, .tournamentId = 39});
    EXPECT_EQ(store.GetTournamentCurrentRoomInfo(), nullptr);

    store.SetCurrentTournamentSingleGameInfo({.room = {classic, 1, 5}, .tournamentId = 40});
    // Tournament 40 is already running, so 41 doesn't replace it, and the later count and placing
    // for 41 are ignored.
    store.SetCurrentTournamentSingleGameInfo({.room = {classic, 1, 7}, .tournamentId = 41});
    store.UpdateCurrentTournamentSingleGamePlayerCount({{classic, 1, 40}, 9});
    store.UpdateCurrentTournamentSingleGamePlayerCount({{classic, 1, 41}, 30});
    EXPECT_EQ(store.GetTournamentCurrentRoomInfo()->m_nRoomID, 5);
    EXPECT_EQ(store.m_CurrentTournament->m_nPlayerCount, 9);

    store.m_CurrentTournament->m_vecRanking = {11, 12, 13};
    // Places count from 1: moving player 11 to place 3 turns 11, 12, 13 into 12, 13, 11. The
    // places 0 and 4 lie outside the list and change nothing.
    store.UpdatePlacing({{classic, 1, 40}, 11, 3});
    store.UpdatePlacing({{classic, 1, 41}, 13, 1});
    for (const int noPlace : {0, 4}) store.UpdatePlacing({{classic, 1, 40}, 13, noPlace});
    EXPECT_THAT(store.m_CurrentTournament->m_vecRanking, ElementsAre(12, 13, 11));
}

TEST_F(Tournaments, SigningUpMarksTheRoomWhileATournamentIsTheGame) {
    // A reference into the map, so the checks below see each change without another lookup.
    const auto& room = store.m_mapTournamentRoom[5];
    store.SetCurrentTournamentRegistrationGameInfo({.room = {classic, 1, 5}});
    EXPECT_FALSE(room.m_bRegistered);

    // The same sign-up had no effect before, because the room is marked only while the current
    // game type is a tournament.
    store.m_nGameType = classic;
    store.SetCurrentTournamentRegistrationGameInfo({.room = {classic, 1, 5}});
    store.UpdateTournamentRoomPlayerCountQD({{classic, 1, 5}, 4});
    EXPECT_TRUE(room.m_bRegistered);
    EXPECT_EQ(room.m_nPlayerCount, 4);
    EXPECT_EQ(store.m_mapTournamentGame100.at(store.m_nCurrentTournamentKey).m_nRoomID, 5);
    store.setCurrentTournamentExitGameInfo({{classic, 1, 5}});
    EXPECT_FALSE(room.m_bRegistered);
}
