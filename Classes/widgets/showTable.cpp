/*
 * Turns a game number into a notification for its table screen, and finds out whether such a
 * screen is up. showTable() only posts and builds nothing itself.
 */
#include "showTable.h"

#include <algorithm>

#include "GameType.h"
#include "NotificationNames.h"
#include "engine/Director.h"
#include "engine/Notifications.h"

void showTable(int gameType) {
    switch (gameType) {
        case GAME_DOUDIZHU:
        // A tournament goes to the same table as its plain game.
        case GAME_TOURNAMENT_DOUDIZHU:
            return engine::post(NOTIFICATION_GOTO_GAMEPLAY_DOUDIZHU);
        case GAME_ZAVARU:
        case GAME_TOURNAMENT_ZAVARU:
            return engine::post(NOTIFICATION_GOTO_GAMEPLAY_ZAVARUDOUDIZHU);
        case GAME_LAIZI:
        case GAME_TOURNAMENT_LAIZI:
            return engine::post(NOTIFICATION_GOTO_GAMEPLAY_LAIZIDOUDIZHU);
        default:
            return;
    }
}

bool isTableShown() {
    const engine::Node* scene = engine::Director::shared().scene();
    return scene && std::ranges::any_of(scene->children(), [](const auto& screen) {
               // TableScreen is not a Node, so this casts across to another base of the same
               // object; it gives null for other screens. Only direct children of the scene count.
               return dynamic_cast<const TableScreen*>(screen.get()) != nullptr;
           });
}
