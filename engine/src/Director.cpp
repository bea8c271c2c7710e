#include "engine/Director.h"

#include <SDL.h>
#include <SDL_image.h>

#include <algorithm>
#include <cmath>
#include <mutex>
#include <vector>

#include "Focus.h"
#include "Input.h"
#include "Schedule.h"
#include "engine/Canvas.h"
#include "engine/Services.h"

namespace engine {
namespace {

TextFocus* textFocus = nullptr;

Size sizeOf(Director::Orientation orientation) {
    return orientation == Director::Orientation::Portrait ? Size{640, 1136} : Size{1136, 640};
}

// A renderer that draws into memory.
std::shared_ptr<SDL_Renderer> drawInto(std::shared_ptr<SDL_Surface> surface) {
    return {SDL_CreateSoftwareRenderer(surface.get()),
            [surface](SDL_Renderer* renderer) { SDL_DestroyRenderer(renderer); }};
}

}  // namespace

struct Director::Impl {
    Orientation orientation = Orientation::Portrait;
    Ref<Node> scene;
    bool quitting = false;
    bool inBackground = false;

    std::mutex mutex;
    std::vector<std::function<void()>> posted, running;

    std::shared_ptr<SDL_Window> window;
    std::shared_ptr<SDL_Renderer> renderer;
    std::unique_ptr<Canvas> canvas;  // on the window, or in memory without one
    std::shared_ptr<SDL_Surface> memory;
    SDL_Rect textPlace{};  // what the input method was told last

    Size size() const { return sizeOf(orientation); }
    void runPosted();
    void fitWindow();
    void draw();
    void prepareMemory();
    Point fromWindow(int x, int y) const;
    void followFocus();
    void handle(const SDL_Event& event);
    void handleWindow(const SDL_WindowEvent& event);
    static void handleKey(SDL_Keycode key);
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
        running.swap(posted);
    }
    for (const auto& run : running) run();
    running.clear();
}

void Director::runScene(Node* scene) {
    if (impl_->scene == scene) return;
    const Ref<Node> next = scene;
    const Ref<Node> last = std::exchange(impl_->scene, next);
    if (last) {
        if (last->isRunning()) last->onExit();
        last->leave();
    }
    if (next && impl_->scene == next) {
        next->enter();
        next->finishEntering();
    }
}

Node* Director::scene() const { return impl_->scene; }

void Director::enterBackground() {
    if (std::exchange(impl_->inBackground, true)) return;
    touchCancelled();
    if (onBackground) onBackground();
}

void Director::enterForeground() {
    if (!std::exchange(impl_->inBackground, false)) return;
    if (onForeground) onForeground();
}

void Director::quit() { impl_->quitting = true; }
bool Director::isQuitting() const { return impl_->quitting; }

// ---- The player

void Director::touchBegan(Point place) {
    if (textFocus) textFocus->touchElsewhere(place);
    input::touchBegan(place);
}

void Director::touchMoved(Point place) { input::touchMoved(place); }
void Director::touchEnded(Point place) { input::touchEnded(place); }
void Director::touchCancelled() { input::touchCancelled(); }
void Director::backKey() { input::backKey(); }

void Director::typeText(std::string_view text) {
    if (textFocus) textFocus->type(text);
}

void Director::typeKey(Key key) {
    if (textFocus) textFocus->key(key);
}

void setTextFocus(TextFocus* focus) { textFocus = focus; }

// ---- The window

Size Director::windowSize() const { return impl_->size(); }
Director::Orientation Director::orientation() const { return impl_->orientation; }

void Director::setOrientation(Orientation orientation) {
    if (std::exchange(impl_->orientation, orientation) == orientation) return;
    touchCancelled();
    impl_->fitWindow();
}

bool Director::openWindow(std::string_view title) {
    // The input method itself shows what is being spelled and the choices.
    SDL_SetHint(SDL_HINT_IME_INTERNAL_EDITING, "1");
    SDL_SetHint(SDL_HINT_IME_SHOW_UI, "1");
    // Without a display SDL takes a driver that shows nothing, and calls it a success.
    const bool started = SDL_InitSubSystem(SDL_INIT_VIDEO) == 0;
    const std::string driver = started ? SDL_GetCurrentVideoDriver() : "";
    if (!started || driver == "dummy" || driver == "offscreen" || driver == "evdev") {
        log("There is no display to open a window on.");
        return false;
    }
    const Size size = impl_->size();
    impl_->window = {
        SDL_CreateWindow(std::string(title).c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED,
                         static_cast<int>(size.width), static_cast<int>(size.height),
                         SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI),
        [](SDL_Window* window) {
            if (window) SDL_DestroyWindow(window);
        }};
    SDL_Renderer* renderer = SDL_CreateRenderer(impl_->window.get(), -1, SDL_RENDERER_PRESENTVSYNC);
    if (!renderer) renderer = SDL_CreateRenderer(impl_->window.get(), -1, SDL_RENDERER_SOFTWARE);
    if (!renderer) {
        log(std::string("No window: ") + SDL_GetError());
        impl_->window = nullptr;
        return false;
    }
    // The renderer goes before its window.
    impl_->renderer = {renderer, [window = impl_->window](SDL_Renderer* each) { SDL_DestroyRenderer(each); }};
    impl_->canvas = nullptr;
    impl_->fitWindow();
    return true;
}

// Takes the shape of the orientation and most of the display's height or width,
// but never shows pictures larger than they were drawn.
void Director::Impl::fitWindow() {
    if (!window) return;
    SDL_Rect room{0, 0, 1280, 720};
    SDL_GetDisplayUsableBounds(std::max(SDL_GetWindowDisplayIndex(window.get()), 0), &room);
    const float scale = std::min({0.9f * static_cast<float>(room.w) / size().width,
                                  0.9f * static_cast<float>(room.h) / size().height, pictureDensity});
    SDL_SetWindowSize(window.get(), static_cast<int>(size().width * scale),
                      static_cast<int>(size().height * scale));
    SDL_SetWindowPosition(window.get(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED);
}

void Director::Impl::draw() {
    if (!canvas) canvas = std::make_unique<Canvas>(renderer);
    int width = 0, height = 0;
    SDL_GetRendererOutputSize(renderer.get(), &width, &height);
    canvas->begin(size(), width, height);
    if (scene) scene->visit(*canvas);
    canvas->flush();
}

void Director::Impl::prepareMemory() {
    const int width = static_cast<int>(size().width), height = static_cast<int>(size().height);
    if (memory && memory->w == width) return;
    memory = {SDL_CreateRGBSurfaceWithFormat(0, width, height, 32, SDL_PIXELFORMAT_ARGB8888),
              SDL_FreeSurface};
    canvas = nullptr;
    renderer = drawInto(memory);
}

bool Director::savePicture(const std::filesystem::path& file) {
    Impl& impl = *impl_;
    if (!impl.window) impl.prepareMemory();
    impl.draw();
    std::shared_ptr<SDL_Surface> picture = impl.memory;
    if (impl.window) {
        int width = 0, height = 0;
        SDL_GetRendererOutputSize(impl.renderer.get(), &width, &height);
        picture = {SDL_CreateRGBSurfaceWithFormat(0, width, height, 32, SDL_PIXELFORMAT_ARGB8888),
                   SDL_FreeSurface};
        SDL_RenderReadPixels(impl.renderer.get(), nullptr, picture->format->format, picture->pixels,
                             picture->pitch);
    }
    SDL_RenderFlush(impl.renderer.get());
    std::error_code error;
    std::filesystem::create_directories(file.parent_path(), error);
    if (IMG_SavePNG(picture.get(), file.c_str()) == 0) return true;
    log("Can't write " + file.string());
    return false;
}

void Director::run() {
    using namespace std::chrono;
    constexpr duration<float> frame(1 / 60.0f), longest(0.25f);
    auto last = steady_clock::now();
    while (!impl_->quitting) {
        // In the background only messages from other threads are looked after.
        if (impl_->inBackground) SDL_WaitEventTimeout(nullptr, 100);
        for (SDL_Event event; SDL_PollEvent(&event);) impl_->handle(event);
        const auto now = steady_clock::now();
        step(std::min(duration<float>(now - std::exchange(last, now)), longest).count());
        if (impl_->inBackground) continue;
        impl_->followFocus();
        impl_->draw();
        SDL_RenderPresent(impl_->renderer.get());
        // A display that doesn't hold the program to its own rhythm.
        const auto rest = frame - (steady_clock::now() - now);
        if (rest > milliseconds(2)) SDL_Delay(static_cast<Uint32>(duration_cast<milliseconds>(rest).count()));
    }
    runScene(nullptr);
    Object::endFrame();
}

// The keyboard or input method is on while somebody edits, and opens beside the text.
void Director::Impl::followFocus() {
    if (!textFocus) {
        if (SDL_IsTextInputActive()) SDL_StopTextInput();
        return;
    }
    int width = 1, height = 1;
    SDL_GetWindowSize(window.get(), &width, &height);
    const float x = static_cast<float>(width) / size().width, y = static_cast<float>(height) / size().height;
    const Rect area = textFocus->area();
    const SDL_Rect place{static_cast<int>(area.left() * x),
                         static_cast<int>((size().height - area.top()) * y),
                         static_cast<int>(area.size.width * x), static_cast<int>(area.size.height * y)};
    if (!SDL_IsTextInputActive()) {
        SDL_StartTextInput();
    } else if (SDL_RectEquals(&place, &textPlace)) {
        return;
    }
    textPlace = place;
    SDL_SetTextInputRect(&place);
}

Point Director::Impl::fromWindow(int x, int y) const {
    int width = 1, height = 1;
    SDL_GetWindowSize(window.get(), &width, &height);
    return {static_cast<float>(x) * size().width / static_cast<float>(width),
            size().height - static_cast<float>(y) * size().height / static_cast<float>(height)};
}

void Director::Impl::handle(const SDL_Event& event) {
    Director& director = Director::shared();
    switch (event.type) {
        case SDL_QUIT:
            return director.quit();
        case SDL_WINDOWEVENT:
            return handleWindow(event.window);
        case SDL_KEYDOWN:
            return handleKey(event.key.keysym.sym);
        case SDL_TEXTINPUT:
            return director.typeText(event.text.text);
        case SDL_MOUSEBUTTONDOWN:
            if (event.button.button == SDL_BUTTON_LEFT)
                director.touchBegan(fromWindow(event.button.x, event.button.y));
            return;
        case SDL_MOUSEBUTTONUP:
            if (event.button.button == SDL_BUTTON_LEFT)
                director.touchEnded(fromWindow(event.button.x, event.button.y));
            return;
        case SDL_MOUSEMOTION:
            if (event.motion.state & SDL_BUTTON_LMASK)
                director.touchMoved(fromWindow(event.motion.x, event.motion.y));
            return;
        default:
            return;
    }
}

void Director::Impl::handleWindow(const SDL_WindowEvent& event) {
    Director& director = Director::shared();
    switch (event.event) {
        // Both also come while a window is being opened.
        case SDL_WINDOWEVENT_MINIMIZED:
        case SDL_WINDOWEVENT_RESTORED:
            return SDL_GetWindowFlags(window.get()) & SDL_WINDOW_MINIMIZED ? director.enterBackground()
                                                                           : director.enterForeground();
        case SDL_WINDOWEVENT_FOCUS_LOST:
            return director.touchCancelled();
        default:
            return;
    }
}

void Director::Impl::handleKey(SDL_Keycode key) {
    Director& director = Director::shared();
    switch (key) {
        case SDLK_ESCAPE:
        case SDLK_AC_BACK:
            return director.backKey();
        case SDLK_RETURN:
        case SDLK_KP_ENTER:
            return director.typeKey(Key::Return);
        case SDLK_BACKSPACE:
            return director.typeKey(Key::Backspace);
        case SDLK_DELETE:
            return director.typeKey(Key::Delete);
        case SDLK_LEFT:
            return director.typeKey(Key::Left);
        case SDLK_RIGHT:
            return director.typeKey(Key::Right);
        case SDLK_HOME:
            return director.typeKey(Key::Home);
        case SDLK_END:
            return director.typeKey(Key::End);
        default:
            return;
    }
}

}  // namespace engine
