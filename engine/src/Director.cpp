/*
 * Runs the main loop and passes on what the player and the system do. Each round handles the
 * window's events, then step() moves the clock, runs the schedule and the posted functions and
 * ends the frame for the objects, and after that the scene is shown. Touches go on to the input
 * functions, typing to the one text focus. Only the list of posted functions is guarded by a lock.
 */
#include "engine/Director.h"

#include <algorithm>
#include <mutex>
#include <thread>
#include <vector>

#include "Focus.h"
#include "Input.h"
#include "Schedule.h"
#include "Window.h"
#include "engine/Notifications.h"
#include "engine/Services.h"
#include "engine/Sprite.h"

namespace engine {
namespace {

// Not owned: whoever sets it must take it back before it is destroyed.
TextFocus* textFocus = nullptr;

}  // namespace

struct Director::Impl {
    Orientation orientation = Orientation::Portrait;
    Ref<Node> scene;
    Window window;
    bool quitting = false;
    bool inBackground = false;

    std::mutex mutex;
    std::vector<std::function<void()>> posted, running;

    void runPosted();
};

Director::Director() : impl_(std::make_unique<Impl>()) {}
Director::~Director() = default;

// Never destroyed: other threads may post until the very end.
Director& Director::shared() {
    static auto& director = *new Director;
    return director;
}

// ---- Frames

void Director::step(float seconds) {
    clock::advance(seconds);
    // In the background the schedule rests, while the clock and the posted functions go on.
    if (!impl_->inBackground) Schedule::shared().step(seconds);
    impl_->runPosted();
    Object::endFrame();
}

void Director::post(std::function<void()> run) {
    const std::lock_guard lock(impl_->mutex);
    impl_->posted.push_back(std::move(run));
}

void Director::Impl::runPosted() {
    {
        const std::lock_guard lock(mutex);
        // Swapped out so that the lock is free while they run: a function may post another without
        // a deadlock, and that one waits for the next step.
        running.swap(posted);
    }
    for (const auto& run : running) run();
    running.clear();
}

void Director::runScene(Node* scene) {
    if (impl_->scene == scene) return;
    // Held here as well, since the last scene may start yet another one while it leaves, which
    // replaces the one in impl_.
    const Ref<Node> next = scene;
    const Ref<Node> last = std::exchange(impl_->scene, next);
    if (last) {
        if (last->isRunning()) last->onExit();
        last->leave();
    }
    // If onExit() has started another scene, that inner call has entered it already, and this one
    // must not enter its own.
    if (next && impl_->scene == next) {
        next->enter();
        next->finishEntering();
    }
}

Node* Director::scene() const { return impl_->scene; }

void Director::enterBackground() {
    // The exchange gives the old value, so a repeated call does nothing.
    if (std::exchange(impl_->inBackground, true)) return;
    touchCancelled();
    if (onBackground) onBackground();
    forgetUnusedPictures();
}

void Director::enterForeground() {
    if (!std::exchange(impl_->inBackground, false)) return;
    if (onForeground) onForeground();
}

void Director::quit() { impl_->quitting = true; }
bool Director::isQuitting() const { return impl_->quitting; }

// ---- The player

void Director::touchBegan(Point place) { input::touchBegan(place); }
void Director::touchMoved(Point place) { input::touchMoved(place); }
void Director::touchEnded(Point place) { input::touchEnded(place); }
void Director::touchCancelled() { input::touchCancelled(); }
void Director::pinched(Point middle, float growth) { input::pinched(middle, growth); }
void Director::backKey() { input::backKey(); }

void Director::typeText(std::string_view text) {
    if (textFocus) textFocus->type(text);
}

void Director::typeKey(Key key) {
    if (textFocus) textFocus->key(key);
}

void setTextFocus(TextFocus* focus) { textFocus = focus; }

void endEditingElsewhere(Point world) {
    if (textFocus) textFocus->touchElsewhere(world);
}

// ---- The window

bool Director::openWindow(std::string_view title) { return impl_->window.open(std::string(title)); }

Director::Orientation Director::orientation() const { return impl_->orientation; }

Size Director::windowSize() const {
    // Depends on the orientation alone. The size in the real window is frameSize().
    return impl_->orientation == Orientation::Portrait ? Size{640, 1136} : Size{1136, 640};
}

Size Director::frameSize() const { return impl_->window.size(); }
void Director::setFrameSize(Size size) { impl_->window.resize(size); }

void Director::setOrientation(Orientation orientation) {
    if (std::exchange(impl_->orientation, orientation) == orientation) return;
    touchCancelled();
    impl_->window.fit();
    NotificationCenter::shared().post(windowTurned);
}

bool Director::savePicture(const std::filesystem::path& file) {
    return impl_->window.save(impl_->scene, file);
}

void Director::run() {
    using namespace std::chrono;
    constexpr duration<float> frame(1 / 60.0f), longest(0.25f);
    Window& window = impl_->window;
    auto last = steady_clock::now();
    while (!impl_->quitting) {
        // In the background only messages from other threads are looked after.
        if (impl_->inBackground) SDL_WaitEventTimeout(nullptr, 100);
        window.handleEvents();
        const auto now = steady_clock::now();
        // Measured from the start of one round to the next. After a halt of 3 seconds the game
        // moves on by only 0.25.
        step(std::min(duration<float>(now - std::exchange(last, now)), longest).count());
        if (impl_->inBackground) continue;
        window.follow(textFocus);
        const bool isShown = window.show(impl_->scene);
        // A frame that was shown may have waited for the display already.
        const auto rest = frame - (steady_clock::now() - now);
        // If a shown frame took 6 of its 16.7 ms, this sleeps for about 9.7. With nothing shown it
        // sleeps for the whole rest, so that the loop doesn't spin.
        if (!isShown || rest > milliseconds(2)) std::this_thread::sleep_for(rest - (isShown ? 1ms : 0ms));
    }
    // The scene leaves while the window is still open, and the objects get the end of a frame that
    // no step will bring.
    runScene(nullptr);
    Object::endFrame();
    window.close();
}

}  // namespace engine
