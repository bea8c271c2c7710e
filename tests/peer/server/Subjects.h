#pragma once

class GamePeer;

// What the server knows about. Each stands in the file of its name in subjects/
// and adds its answers when the server starts.
void serveAccounts(GamePeer& server);
void serveBackpack(GamePeer& server);
void serveFriends(GamePeer& server);
void serveGifts(GamePeer& server);
void serveOtherGames(GamePeer& server);
void servePrizes(GamePeer& server);
void serveRanks(GamePeer& server);
void serveRewards(GamePeer& server);
void serveShop(GamePeer& server);
void serveTables(GamePeer& server);
void serveTasks(GamePeer& server);

// clang-format off
inline constexpr void (*subjects[])(GamePeer&) = {
    serveAccounts,
    serveBackpack,
    serveFriends,
    serveGifts,
    serveOtherGames,
    servePrizes,
    serveRanks,
    serveRewards,
    serveShop,
    serveTables,
    serveTasks,
};
// clang-format on
