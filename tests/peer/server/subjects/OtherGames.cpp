// The maker's other games, and this one among them.

#include "Format.h"
#include "GamePeer.h"
#include "Subjects.h"

// Answers a request for the games list with three fixed entries, built into one JSON text when the
// handler is registered, so later requests get the same text. A game's id fills three places: game
// 12 yields gameid 12, an address ending in 12 and the package game12.
void serveOtherGames(GamePeer& server) {
    const auto game = [](int id, int status, const char* icon, const char* name) {
        return format(
            R"({"gameid": "%d", "status": "%d", "app_url": "https://games.example/%d", "package": "game%d",
                          "icon_url": "/art/img_MainMenuDUV_%sIcon.png", "name_url": "/art/zhcn/img_MainMenuDUV_%s.png",
                          "status_url": "/art/img_MainMenu_GeneralLock.png"})",
            id, status, id, id, icon, name);
    };
    server.web.on("/api/recommand_games",
                  format(R"({"result": true, "data": [%s, %s, %s]})", game(6, 0, "Normal", "NormalDescribe"),
                         game(12, 0, "Slots", "SlotsTitle"), game(13, 1, "Roulette", "RouletteTitle")));
}
