#pragma once

#include <functional>

#include "engine/Layer.h"

// The base of every pop-up: dims the screen, takes every touch while it is
// shown and asks its own controls first, whatever their priority.
class ModalLayer : public engine::ColorLayer {
public:
    // Who is asked for a touch first: the lowest number, and of equals the later one.
    static constexpr int usualPriority = -128;  // that of buttons too
    static constexpr int beforeMenus = -129;
    static constexpr int beforePopups = -138;
    static constexpr int firstOfAll = -228;  // tips and message boxes

    static constexpr float usualDim = 128;

    // `dim` is the opacity of the black over the screen below.
    bool init(int touchPriority = usualPriority, float dim = 0);

    // The panel: a touch outside of it calls touchedOutside().
    void setPanel(engine::Node* panel) { panel_ = panel; }
    void setClosesOutside(bool closes) { closesOutside_ = closes; }
    // The back key closes it too, or does nothing while it is open. Without one
    // of these the key is for the screen below.
    void setClosesOnBackKey() { takeBackKey(true); }
    void setBlocksBackKey() { takeBackKey(false); }

    // Takes it off the screen. What it still has to tell comes after this: it
    // lives to the end of the frame.
    virtual void close() { removeFromParent(); }
    // Told once when it leaves the screen, however that came about.
    std::function<void()> gone;

    void onEnter() override;
    void removed() override;
    void keyBackClicked() override;
    bool ccTouchBegan(const engine::Touch& touch) override;

protected:
    bool isInPanel(engine::Point world) const;
    virtual void touchedOutside();

private:
    void takeBackKey(bool closes);

    engine::Weak<engine::Node> panel_;
    int touchPriority_ = usualPriority;
    bool closesOutside_ = false;
    bool closesOnBackKey_ = true;
};
