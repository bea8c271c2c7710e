#include "Window.h"

#include <SDL_image.h>
#include <SDL_opengl.h>

#include <algorithm>
#include <map>

#include "engine/Director.h"
#include "engine/Services.h"

namespace engine {
namespace {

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

SDL_Renderer* createRenderer(SDL_Window* window) {
    SDL_Renderer* renderer = SDL_CreateRenderer(window, -1, SDL_RENDERER_PRESENTVSYNC);
    // Only X11 shows pixels without any GPU.
    const bool isX11 = std::string_view(SDL_GetCurrentVideoDriver()) == "x11";
    if (renderer && !(isX11 && isImitatedGpu())) return renderer;
    if (renderer) SDL_DestroyRenderer(renderer);
    if (isX11) SDL_SetHint(SDL_HINT_FRAMEBUFFER_ACCELERATION, "0");
    return SDL_CreateRenderer(window, -1, SDL_RENDERER_SOFTWARE);
}

// Most of the display, in the shape of the design, but never so large that
// pictures show larger than they were drawn.
SDL_Point sizeOn(int display, Size design) {
    SDL_Rect room{0, 0, 1280, 720};
    SDL_GetDisplayUsableBounds(display, &room);
    const auto [width, height] = design;
    const float scale = std::min({0.9f * static_cast<float>(room.w) / width,
                                  0.9f * static_cast<float>(room.h) / height, pictureDensity});
    return {static_cast<int>(width * scale), static_cast<int>(height * scale)};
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
    // The desktop keeps its effects.
    SDL_SetHint(SDL_HINT_VIDEO_X11_NET_WM_BYPASS_COMPOSITOR, "0");
    if (SDL_InitSubSystem(SDL_INIT_VIDEO) != 0 || !hasDisplay()) {
        log("There is no display to open a window on.");
        return false;
    }
    const SDL_Point size = sizeOn(0, design());
    SDL_Window* window = SDL_CreateWindow(title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED,
                                          size.x, size.y, SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI);
    SDL_Renderer* renderer = createRenderer(window);
    if (!renderer) {
        log(std::string("No window: ") + SDL_GetError());
        if (window) SDL_DestroyWindow(window);
        return false;
    }
    close();
    window_ = {window, SDL_DestroyWindow};
    renderer_ = {renderer, SDL_DestroyRenderer};
    canvas_ = std::make_unique<Canvas>(renderer_);
    return true;
}

void Window::close() {
    canvas_ = nullptr;
    renderer_ = nullptr;
    memory_ = nullptr;
    window_ = nullptr;
}

void Window::fit() {
    if (!window_) return;
    SDL_Window* window = window_.get();
    // One that fills the display would keep its size.
    if (SDL_GetWindowFlags(window) & SDL_WINDOW_MAXIMIZED) SDL_RestoreWindow(window);

    const int display = std::max(SDL_GetWindowDisplayIndex(window), 0);
    const SDL_Point before = sizeOn(display, {design().height, design().width});
    const SDL_Point size = sizeOn(display, design());
    // A player who made it smaller wants it so; whole percents bear the rounding
    // of many turns.
    SDL_Point now{};
    SDL_GetWindowSize(window, &now.x, &now.y);
    const int percent =
        std::min({100, (100 * now.x + before.x / 2) / before.x, (100 * now.y + before.y / 2) / before.y});
    SDL_SetWindowSize(window, size.x * percent / 100, size.y * percent / 100);
    SDL_SetWindowPosition(window, SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED);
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

void Window::draw(Node* scene) {
    if (!window_) openMemory();
    int width = 0, height = 0;
    SDL_GetRendererOutputSize(renderer_.get(), &width, &height);
    canvas_->begin(design(), width, height);
    if (scene) scene->visit(*canvas_);
    canvas_->flush();
}

void Window::present() { SDL_RenderPresent(renderer_.get()); }

bool Window::save(Node* scene, const std::filesystem::path& file) {
    draw(scene);
    SDL_RenderFlush(renderer_.get());
    auto picture = memory_;
    if (!picture) {
        int width = 0, height = 0;
        SDL_GetRendererOutputSize(renderer_.get(), &width, &height);
        picture = makeSurface(width, height);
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

Point Window::toWindow() const {
    int width = 1, height = 1;
    SDL_GetWindowSize(window_.get(), &width, &height);
    return {static_cast<float>(width) / design().width, static_cast<float>(height) / design().height};
}

Point Window::fromWindow(int x, int y) const {
    const Point scale = toWindow();
    return {static_cast<float>(x) / scale.x, design().height - static_cast<float>(y) / scale.y};
}

void Window::follow(const TextFocus* focus) {
    if (!focus) {
        if (SDL_IsTextInputActive()) SDL_StopTextInput();
        return;
    }
    const Rect area = focus->area();
    const Point scale = toWindow();
    const SDL_Rect place{
        static_cast<int>(area.left() * scale.x), static_cast<int>((design().height - area.top()) * scale.y),
        static_cast<int>(area.size.width * scale.x), static_cast<int>(area.size.height * scale.y)};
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
        case SDL_TEXTINPUT:
            return director.typeText(event.text.text);
        case SDL_KEYDOWN:
            // Held down it would close one screen after another.
            if (event.key.keysym.sym == SDLK_ESCAPE && !event.key.repeat) return director.backKey();
            if (const auto key = keys.find(event.key.keysym.sym); key != keys.end())
                director.typeKey(key->second);
            return;
        case SDL_MOUSEBUTTONDOWN:
            if (button.button == SDL_BUTTON_LEFT) director.touchBegan(fromWindow(button.x, button.y));
            return;
        case SDL_MOUSEBUTTONUP:
            if (button.button == SDL_BUTTON_LEFT) director.touchEnded(fromWindow(button.x, button.y));
            return;
        case SDL_MOUSEMOTION:
            if (motion.state & SDL_BUTTON_LMASK) director.touchMoved(fromWindow(motion.x, motion.y));
            return;
        default:
            return;
    }
}

void Window::handleChange(const SDL_WindowEvent& event) {
    Director& director = Director::shared();
    switch (event.event) {
        // Both also come while a window is being opened.
        case SDL_WINDOWEVENT_MINIMIZED:
        case SDL_WINDOWEVENT_RESTORED:
            return SDL_GetWindowFlags(window_.get()) & SDL_WINDOW_MINIMIZED ? director.enterBackground()
                                                                            : director.enterForeground();
        case SDL_WINDOWEVENT_FOCUS_LOST:
            return director.touchCancelled();
        default:
            return;
    }
}

}  // namespace engine
