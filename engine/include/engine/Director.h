#pragma once

#include <filesystem>
#include <functional>
#include <memory>
#include <string>
#include <string_view>

#include "engine/Geometry.h"
#include "engine/Node.h"

namespace engine {

// Owns the window, the running scene and the frame loop. Without a window it
// does the same work one step() at a time, on the program's own clock.
class Director {
public:
    static Director& shared();

    // Opens a window on the display; false with a log line when there is none.
    bool openWindow(std::string_view title);
    // Runs frames until quit(); needs the window.
    void run();
    void quit();
    bool isQuitting() const;

    // One frame: timers, actions, then what was posted from other threads.
    void step(float seconds);
    // Writes what the window would show now, as PNG; works without a window.
    bool savePicture(const std::filesystem::path& file);

    void runScene(Node* scene);
    Node* scene() const;

    // The window in design units: 640 x 1136 upright, 1136 x 640 across.
    enum class Orientation { Portrait, Landscape };
    void setOrientation(Orientation orientation);
    static constexpr std::string_view windowTurned = "WindowTurned";  // posted after every change of it
    Orientation orientation() const;
    Size windowSize() const;
    // The window as the display measures it. The design fills the largest rectangle
    // of its own shape in there.
    Size frameSize() const;
    void setFrameSize(Size size);

    // What comes from the player; the window feeds these, and so do tests.
    void touchBegan(Point place);
    void touchMoved(Point place);
    void touchEnded(Point place);
    void touchCancelled();
    void pinched(Point middle, float growth);  // see TouchHandler
    void backKey();
    void typeText(std::string_view text);  // into the edit box being edited
    enum class Key { Return, Backspace, Delete, Left, Right, Home, End };
    void typeKey(Key key);
    // Posted with 1 when a keyboard opens on the screen, and with 0 when it closes.
    static constexpr std::string_view keyboardChanged = "KeyboardChanged";

    // Background and foreground: stops and restarts timers and actions, and
    // tells whoever set the two hooks.
    void enterBackground();
    void enterForeground();
    std::function<void()> onBackground, onForeground;

    // Runs something on the main thread in the next frame; from any thread.
    void post(std::function<void()> run);

private:
    Director();
    ~Director();
    struct Impl;
    std::unique_ptr<Impl> impl_;
};

}  // namespace engine
