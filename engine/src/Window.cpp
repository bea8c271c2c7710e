#include "Window.h"

#include <SDL_image.h>
#include <SDL_opengl.h>
#include <SDL_syswm.h>

#include <algorithm>
#include <cmath>

#include "engine/Director.h"
#include "engine/Notifications.h"
#include "engine/Services.h"

namespace engine {
namespace {

constexpr int leastSide = 240;

std::shared_ptr<SDL_Surface> makeSurface(int width, int height) {
    return {SDL_CreateRGBSurfaceWithFormat(0, width, height, 32, SDL_PIXELFORMAT_ARGB8888), SDL_FreeSurface};
}

Size design() { return Director::shared().windowSize(); }

// Where there is no GPU a display imitates one, at ten times the cost of SDL's
// own drawing.
bool isImitatedGpu() {
    if (!SDL_GL_GetCurrentContext()) return false;
    using GetString = const GLubyte*(APIENTRY*)(GLenum);
    const auto getString = reinterpret_cast<GetString>(SDL_GL_GetProcAddress("glGetString"));
    const auto* text = getString ? reinterpret_cast<const char*>(getString(GL_RENDERER)) : nullptr;
    const std::string_view name = text ? text : "";
    return name.starts_with("llvmpipe") || name.starts_with("softpipe");
}

bool isX11() { return std::string_view(SDL_GetCurrentVideoDriver()) == "x11"; }

SDL_Renderer* createRenderer(SDL_Window* window) {
    SDL_Renderer* renderer = SDL_CreateRenderer(window, -1, SDL_RENDERER_PRESENTVSYNC);
    // Only X11 shows pixels without any GPU.
    if (renderer && !(isX11() && isImitatedGpu())) return renderer;
    if (renderer) SDL_DestroyRenderer(renderer);
    if (isX11()) SDL_SetHint(SDL_HINT_FRAMEBUFFER_ACCELERATION, "0");
    return SDL_CreateRenderer(window, -1, SDL_RENDERER_SOFTWARE);
}

// What the desktop leaves free of a display.
SDL_Rect roomOn(int display) {
    SDL_Rect room{0, 0, 1280, 720};
    SDL_GetDisplayUsableBounds(display, &room);
    return room;
}

// The same without the title and borders of a window.
SDL_Rect roomInside(SDL_Window* window, SDL_Rect room) {
    int top = 0, left = 0, bottom = 0, right = 0;
    SDL_GetWindowBordersSize(window, &top, &left, &bottom, &right);
    return {room.x + left, room.y + top, room.w - left - right, room.h - top - bottom};
}

// Most of the display, in the shape of the design, but never so large that
// pictures show larger than they were drawn.
SDL_Point sizeOn(int display, Size design) {
    const SDL_Rect room = roomOn(display);
    const auto [width, height] = design;
    const float scale = std::min({0.9f * static_cast<float>(room.w) / width,
                                  0.9f * static_cast<float>(room.h) / height, pictureDensity});
    return {static_cast<int>(width * scale), static_cast<int>(height * scale)};
}

// The display and the number by which X11 knows a window.
auto onX11(SDL_Window* window) {
    SDL_SysWMinfo system{};
    SDL_VERSION(&system.version);
    SDL_GetWindowWMInfo(window, &system);
    return system.info.x11;
}

// Until something is drawn there, a new or larger window would show white.
void darken(SDL_Window* window) {
    const auto [display, id] = onX11(window);
    XSetWindowAttributes look{};          // black
    look.bit_gravity = NorthWestGravity;  // only where nothing was drawn yet
    XChangeWindowAttributes(display, id, CWBackPixel | CWBitGravity, &look);
}

// SDL believes that a window has the size it asked for, though the desktop may
// have refused it.
void takeRealSize(SDL_Window* window) {
    const auto [display, id] = onX11(window);
    XWindowAttributes real;
    if (XGetWindowAttributes(display, id, &real)) SDL_SetWindowSize(window, real.width, real.height);
}

// The largest rectangle of the design's shape in the middle of a room. What is
// missing by rounding alone leaves no edge.
SDL_Rect frameIn(int width, int height) {
    const auto scaled = [](int side, float from, float to) {
        return static_cast<int>(std::lround(static_cast<float>(side) * to / from));
    };
    const int wide = scaled(height, design().height, design().width);
    const int high = scaled(width, design().width, design().height);
    constexpr int rounding = 2;
    if (wide + rounding < width) return {(width - wide) / 2, 0, std::max(wide, 1), height};
    if (high + rounding < height) return {0, (height - high) / 2, width, std::max(high, 1)};
    return {0, 0, width, height};
}

}  // namespace

bool hasDisplay() {
    const std::string_view driver = SDL_GetCurrentVideoDriver() ? SDL_GetCurrentVideoDriver() : "";
    return !driver.empty() && driver != "dummy" && driver != "offscreen" && driver != "evdev";
}

// ---- Opening

bool Window::open(const std::string& title) {
    // The input method itself shows what is being spelled and the choices.
    SDL_SetHint(SDL_HINT_IME_INTERNAL_EDITING, "1");
    SDL_SetHint(SDL_HINT_IME_SHOW_UI, "1");
    // A player who comes back from another window has no time to click twice.
    SDL_SetHint(SDL_HINT_MOUSE_FOCUS_CLICKTHROUGH, "1");
    // The desktop keeps its effects.
    SDL_SetHint(SDL_HINT_VIDEO_X11_NET_WM_BYPASS_COMPOSITOR, "0");
    if (SDL_InitSubSystem(SDL_INIT_VIDEO) != 0 || !hasDisplay()) {
        log("There is no display to open a window on.");
        return false;
    }
    // Only on X11 can a window choose its place. Elsewhere one that turned might end
    // out of sight, so it has the table's shape from the start.
    const SDL_Point size = sizeOn(0, isX11() ? design() : Size{design().height, design().width});
    constexpr auto kind = SDL_WINDOW_HIDDEN | SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI;
    SDL_Window* window =
        SDL_CreateWindow(title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, size.x, size.y, kind);
    SDL_Renderer* renderer = createRenderer(window);
    if (!renderer) {
        log(std::string("No window: ") + SDL_GetError());
        if (window) SDL_DestroyWindow(window);
        return false;
    }
    SDL_SetWindowMinimumSize(window, leastSide, leastSide);
    if (isX11()) darken(window);
    SDL_ShowWindow(window);
    close();
    window_ = {window, SDL_DestroyWindow};
    renderer_ = {renderer, SDL_DestroyRenderer};
    canvas_ = std::make_unique<Canvas>(renderer_);
    shapedFor_ = design();
    return true;
}

void Window::close() {
    shown_.reset();
    canvas_ = nullptr;
    renderer_ = nullptr;
    memory_ = nullptr;
    window_ = nullptr;
}

void Window::fit() {
    shown_.reset();
    sizeUnopened_ = {};
    if (!window_ || !isX11() || shapedFor_ == design()) return;
    SDL_Window* window = window_.get();
    SDL_Rect now{};
    SDL_GetWindowPosition(window, &now.x, &now.y);
    SDL_GetWindowSize(window, &now.w, &now.h);
    const int display = std::max(SDL_GetWindowDisplayIndex(window), 0);
    const SDL_Rect room = roomInside(window, roomOn(display));
    // Maximised or in full screen it stays so, and turns when it gets smaller. SDL's own
    // flag is lost when the window is minimised, and tells nothing of a full screen.
    const bool isFull = now.w >= room.w && now.h >= room.h;
    if (isFull || SDL_GetWindowFlags(window) & SDL_WINDOW_MAXIMIZED) return;
    shapedFor_ = design();
    const SDL_Point pushed = std::exchange(pushed_, {});
    if ((now.w < now.h) == (design().width < design().height)) return;

    const SDL_Point before = sizeOn(display, {design().height, design().width});
    const SDL_Point usual = sizeOn(display, design());
    // As large as the player wants it; whole percents bear the rounding of many turns.
    const int wide = (100 * now.w + before.x / 2) / before.x, high = (100 * now.h + before.y / 2) / before.y;
    const int percent = std::min({wide, high, 100 * room.w / usual.x, 100 * room.h / usual.y});
    const SDL_Point size{usual.x * percent / 100, usual.y * percent / 100};
    // About its own middle, but on its display; the next turn takes back how far that pushes it.
    const SDL_Point wanted{now.x + now.w / 2 - size.x / 2 - pushed.x,
                           now.y + now.h / 2 - size.y / 2 - pushed.y};
    const SDL_Point place{std::clamp(wanted.x, room.x, room.x + room.w - size.x),
                          std::clamp(wanted.y, room.y, room.y + room.h - size.y)};
    pushed_ = {place.x - wanted.x, place.y - wanted.y};
    // The display would leave the old screen in a corner until the new one is drawn.
    draw(nullptr);
    SDL_RenderPresent(renderer_.get());
    SDL_SetWindowSize(window, size.x, size.y);
    SDL_SetWindowPosition(window, place.x, place.y);
    // A desktop that has left the window its shape so far may only be slow, and asking
    // again would undo the turn.
    if (wide != high) takeRealSize(window);
}

Size Window::size() const {
    if (!window_) return sizeUnopened_ == Size{} ? design() : sizeUnopened_;
    int width = 1, height = 1;
    SDL_GetWindowSize(window_.get(), &width, &height);
    return {static_cast<float>(width), static_cast<float>(height)};
}

void Window::resize(Size wanted) {
    if (wanted == size()) return;
    sizeUnopened_ = wanted;
    if (window_)
        SDL_SetWindowSize(window_.get(), static_cast<int>(wanted.width), static_cast<int>(wanted.height));
}

void Window::openMemory() {
    const int width = static_cast<int>(design().width), height = static_cast<int>(design().height);
    if (memory_ && memory_->w == width) return;
    close();
    memory_ = makeSurface(width, height);
    renderer_ = {SDL_CreateSoftwareRenderer(memory_.get()), SDL_DestroyRenderer};
    canvas_ = std::make_unique<Canvas>(renderer_);
}

// ---- Drawing

SDL_Rect Window::startDrawing() {
    if (!window_) openMemory();
    int width = 0, height = 0;
    SDL_GetRendererOutputSize(renderer_.get(), &width, &height);
    const SDL_Rect frame = frameIn(width, height);
    SDL_RenderSetViewport(renderer_.get(), &frame);
    return frame;
}

void Window::draw(Node* scene) {
    const SDL_Rect frame = startDrawing();
    const Ref<Node> nothing = Node::create();
    canvas_->forget();
    canvas_->update(scene ? *scene : *nothing, design(), frame.w, frame.h);
}

bool Window::show(Node* scene) {
    if (!scene) return false;
    const SDL_Rect frame = startDrawing();
    if (!shown_ || !SDL_RectEquals(&*shown_, &frame)) canvas_->forget();
    shown_ = frame;
    const auto changes = canvas_->update(*scene, design(), frame.w, frame.h);
    if (changes.empty()) return false;
    if (changes[0].w == frame.w && changes[0].h == frame.h) {
        SDL_RenderPresent(renderer_.get());
        return true;
    }
    // Only parts have changed: there is no GPU, and the renderer draws on the window's own surface.
    for (SDL_Rect& place : changes) {
        place.x += frame.x;
        place.y += frame.y;
    }
    SDL_RenderFlush(renderer_.get());
    SDL_UpdateWindowSurfaceRects(window_.get(), changes.data(), static_cast<int>(changes.size()));
    return true;
}

bool Window::save(Node* scene, const std::filesystem::path& file) {
    draw(scene);
    SDL_RenderFlush(renderer_.get());
    auto picture = memory_;
    if (!picture) {
        int width = 0, height = 0;
        SDL_GetRendererOutputSize(renderer_.get(), &width, &height);
        const SDL_Rect frame = frameIn(width, height);
        picture = makeSurface(frame.w, frame.h);
        SDL_RenderReadPixels(renderer_.get(), nullptr, picture->format->format, picture->pixels,
                             picture->pitch);
    }
    std::error_code error;
    std::filesystem::create_directories(file.parent_path(), error);
    if (IMG_SavePNG(picture.get(), file.c_str()) == 0) return true;
    log("Can't write " + file.string());
    return false;
}

// ---- The player

Rect Window::frame() const {
    const SDL_Rect frame = frameIn(static_cast<int>(size().width), static_cast<int>(size().height));
    return {{static_cast<float>(frame.x), static_cast<float>(frame.y)},
            {static_cast<float>(frame.w), static_cast<float>(frame.h)}};
}

Point Window::fromWindow(int x, int y) const {
    const auto [corner, size] = frame();
    return {(static_cast<float>(x) - corner.x) / size.width * design().width,
            (1 - (static_cast<float>(y) - corner.y) / size.height) * design().height};
}

void Window::follow(const TextFocus* focus) {
    const bool hasKeyboard = SDL_IsScreenKeyboardShown(window_.get());
    if (std::exchange(hasKeyboard_, hasKeyboard) != hasKeyboard) post(Director::keyboardChanged, hasKeyboard);
    if (!focus) {
        if (SDL_IsTextInputActive()) SDL_StopTextInput();
        return;
    }
    const Rect area = focus->area();
    const auto [corner, size] = frame();
    const float scale = size.width / design().width;
    const SDL_Rect place{static_cast<int>(corner.x + area.left() * scale),
                         static_cast<int>(corner.y + (design().height - area.top()) * scale),
                         static_cast<int>(area.size.width * scale),
                         static_cast<int>(area.size.height * scale)};
    const bool started = SDL_IsTextInputActive();
    if (!started) SDL_StartTextInput();
    if (started && SDL_RectEquals(&place, &textPlace_)) return;
    textPlace_ = place;
    SDL_SetTextInputRect(&place);
}

void Window::handleEvents() {
    for (SDL_Event event; SDL_PollEvent(&event);) handle(event);
}

void Window::handle(const SDL_Event& event) {
    static const std::map<SDL_Keycode, Director::Key> keys{
        {SDLK_RETURN, Director::Key::Return},       {SDLK_KP_ENTER, Director::Key::Return},
        {SDLK_BACKSPACE, Director::Key::Backspace}, {SDLK_DELETE, Director::Key::Delete},
        {SDLK_LEFT, Director::Key::Left},           {SDLK_RIGHT, Director::Key::Right},
        {SDLK_HOME, Director::Key::Home},           {SDLK_END, Director::Key::End}};

    Director& director = Director::shared();
    const auto& [button, motion] = std::tie(event.button, event.motion);
    switch (event.type) {
        case SDL_QUIT:
            return director.quit();
        case SDL_WINDOWEVENT:
            return handleChange(event.window);
        case SDL_RENDER_TARGETS_RESET:
            return shown_.reset();
        case SDL_TEXTINPUT:
            return director.typeText(event.text.text);
        case SDL_KEYDOWN:
            // Held down it would close one screen after another.
            if (event.key.keysym.sym == SDLK_ESCAPE && !event.key.repeat) return director.backKey();
            if (const auto key = keys.find(event.key.keysym.sym); key != keys.end())
                director.typeKey(key->second);
            return;
        case SDL_MOUSEBUTTONDOWN:
            // Beside the frame lies what has slid out of sight.
            if (const Point place = fromWindow(button.x, button.y); Rect{{}, design()}.contains(place)) {
                if (button.button == SDL_BUTTON_LEFT) director.touchBegan(place);
            }
            return;
        case SDL_MOUSEBUTTONUP:
            if (button.button == SDL_BUTTON_LEFT) director.touchEnded(fromWindow(button.x, button.y));
            return;
        case SDL_MOUSEMOTION:
            if (motion.state & SDL_BUTTON_LMASK) director.touchMoved(fromWindow(motion.x, motion.y));
            return;
        case SDL_FINGERDOWN:
        case SDL_FINGERMOTION:
        case SDL_FINGERUP:
            return handleFinger(event.tfinger);
        default:
            return;
    }
}

// The first finger also comes as the mouse; only two of them are a matter of their own.
void Window::handleFinger(const SDL_TouchFingerEvent& finger) {
    const auto apart = [this] {
        if (fingers_.size() != 2) return 0.0f;
        const Point way = fingers_.rbegin()->second - fingers_.begin()->second;
        return std::hypot(way.x, way.y);
    };
    const float before = apart();
    if (finger.type == SDL_FINGERUP) {
        fingers_.erase(finger.fingerId);
    } else {
        fingers_[finger.fingerId] =
            fromWindow(static_cast<int>(finger.x * size().width), static_cast<int>(finger.y * size().height));
    }
    const float now = apart();
    if (now == 0) return;
    const Point middle = (fingers_.begin()->second + fingers_.rbegin()->second) * 0.5f;
    Director::shared().pinched(middle, before > 0 ? now / before : 1);
}

void Window::handleChange(const SDL_WindowEvent& event) {
    fit();  // uncovered or resized it needs its picture again, and may still have to turn
    Director& director = Director::shared();
    switch (event.event) {
        // Both also come while a window is being opened.
        case SDL_WINDOWEVENT_RESTORED:
        case SDL_WINDOWEVENT_MINIMIZED:
            return SDL_GetWindowFlags(window_.get()) & SDL_WINDOW_MINIMIZED ? director.enterBackground()
                                                                            : director.enterForeground();
        case SDL_WINDOWEVENT_FOCUS_LOST:
            fingers_.clear();
            return director.touchCancelled();
        default:
            return;
    }
}

}  // namespace engine
