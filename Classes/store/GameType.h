#pragma once

// The numbers under which servers know the games played here. Those of a
// tournament are played by the rules of the game they name.
enum GameType : int {
    GAME_DOUDIZHU = 97,
    GAME_ZAVARU = 98,
    GAME_TOURNAMENT_ZAVARU = 99,
    GAME_TOURNAMENT_DOUDIZHU = 100,
    GAME_LAIZI = 101,
    GAME_TOURNAMENT_LAIZI = 103,
};

// The games that are played in rooms with a base score each.
constexpr bool hasRooms(int gameType) {
    return gameType == GAME_DOUDIZHU || gameType == GAME_ZAVARU || gameType == GAME_LAIZI;
}

// These tournaments go from hand to hand without asking, and nobody leaves them early.
constexpr bool goesOnByItself(int gameType) {
    return gameType == GAME_TOURNAMENT_ZAVARU || gameType == GAME_TOURNAMENT_DOUDIZHU;
}

constexpr bool isTournament(int gameType) {
    return gameType == GAME_TOURNAMENT_ZAVARU || gameType == GAME_TOURNAMENT_DOUDIZHU ||
           gameType == GAME_TOURNAMENT_LAIZI;
}
