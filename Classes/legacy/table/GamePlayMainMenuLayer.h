#pragma once

#include "ModalLayer.h"

class GamePlayMainMenuLayerDelegate {
public:
    virtual void onGamePlayMainMenuLayerDidClose() {}  // every way of closing, before the three below
    virtual void onGamePlayMainMenuLayerRise() {}
    virtual void onGamePlayMainMenuLayerGotoMainMenu() {}
    virtual void onGamePlayMainMenuLayerGotoHall() {}
};

// The base of a menu over a table, with the three ways to leave a seat. An heir
// brings the panel and the buttons; a touch beside them closes it.
class GamePlayMainMenuLayer : public ModalLayer {
public:
    bool init() override { return ModalLayer::init(usualPriority, usualDim); }
    engine::Weak<GamePlayMainMenuLayerDelegate> delegate;

    void onGotoHall() { closeWith(&GamePlayMainMenuLayerDelegate::onGamePlayMainMenuLayerGotoHall); }
    void onGotoMainMenu() { closeWith(&GamePlayMainMenuLayerDelegate::onGamePlayMainMenuLayerGotoMainMenu); }
    void onRise() { closeWith(&GamePlayMainMenuLayerDelegate::onGamePlayMainMenuLayerRise); }
    void close() override { closeWith(nullptr); }

    bool ccTouchBegan(const engine::Touch& touch) override;

protected:
    virtual bool isTouchInside(const engine::Touch& touch) const = 0;

private:
    void closeWith(void (GamePlayMainMenuLayerDelegate::*entry)());
};
