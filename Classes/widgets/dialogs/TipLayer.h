#pragma once

#include <string>

#include "engine/Layer.h"

// The one short notice over every screen and pop-up. It lies on the root
// scene, so it outlives a change of screen.
class TipLayer : public engine::Layer {
public:
    // Shows a tip in place of the present one. With `fade` it lets touches
    // through and goes after 3 s, or stays clear for as long as `seconds` says
    // when that is more; without `fade` it takes every touch if `blockTouches`,
    // and 0 seconds means until destoryTip().
    static void showTip(const std::string& text, int seconds, bool blockTouches, bool fade, bool noTimeout);
    static void destoryTip();
    static TipLayer* current();

    // The calls that stand in nearly every screen: something to read, and something to wait for.
    static void showNotice(const std::string& text, int seconds = 0) {
        showTip(text, seconds, true, true, false);
    }
    static void showWait(const std::string& text, int seconds) { showTip(text, seconds, true, false, false); }
    // Stays clear for so many seconds, while the player goes on.
    static void showRemark(const std::string& text, int seconds) {
        showTip(text, seconds, false, false, false);
    }

    bool init(const std::string& text, int seconds, bool blockTouches, bool fade);
    void onEnter() override;
    bool ccTouchBegan(const engine::Touch&) override { return true; }

private:
    void showText(const std::string& text, bool fades);

    bool blocks_ = false;
};
