/*
 * Closes the menu over a table and tells its delegate, first of the closing and then of the entry
 * chosen, if there is one.
 */
#include "GamePlayMainMenuLayer.h"

bool GamePlayMainMenuLayer::ccTouchBegan(const engine::Touch& touch) {
    if (!isTouchInside(touch)) close();
    return true;
}

void GamePlayMainMenuLayer::closeWith(void (GamePlayMainMenuLayerDelegate::*entry)()) {
    if (delegate) delegate->onGamePlayMainMenuLayerDidClose();
    // Asked again, as the delegate may have gone during the first call.
    if (delegate && entry) (delegate.get()->*entry)();
    // Named with its class: a plain close() would come back to this method without end.
    ModalLayer::close();
}
