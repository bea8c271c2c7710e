#pragma once

#include <SDL.h>

#include <filesystem>
#include <map>
#include <memory>
#include <optional>
#include <string>

#include "Focus.h"
#include "engine/Canvas.h"

namespace engine {

// Without a display SDL takes a driver that shows nothing, and calls it a success.
bool hasDisplay();

// The window on the display. As long as it isn't open, the same is drawn into
// memory, with one pixel for each design unit.
class Window {
public:
    // False, with a log line, when there is no display.
    bool open(const std::string& title);
    void close();
    // Takes the shape of the orientation after it was turned.
    void fit();
    Size size() const;
    void resize(Size size);

    // Brings the display up to date; false when it was.
    bool show(Node* scene);
    bool save(Node* scene, const std::filesystem::path& file);

    // Hands what the player has done to the director.
    void handleEvents();
    // The keyboard or input method is on while somebody edits, and opens beside
    // the text. Tells of a keyboard on the screen.
    void follow(const TextFocus* focus);

private:
    void openMemory();
    SDL_Rect startDrawing();  // gives the frame's place in the renderer
    void draw(Node* scene);
    Rect frame() const;  // where the design lies in the window, from its upper left corner
    Point fromWindow(int x, int y) const;
    void handle(const SDL_Event& event);
    void handleFinger(const SDL_TouchFingerEvent& finger);
    void handleChange(const SDL_WindowEvent& event);

    std::shared_ptr<SDL_Window> window_;
    std::shared_ptr<SDL_Surface> memory_;
    std::shared_ptr<SDL_Renderer> renderer_;
    std::unique_ptr<Canvas> canvas_;
    Size sizeUnopened_;              // what it was told to be; empty: the design's
    Size shapedFor_;                 // the design for which it has last turned
    SDL_Point pushed_{};             // how far the display's edge has moved it in the last turn
    std::optional<SDL_Rect> shown_;  // where the frame lies that the display has
    SDL_Rect textPlace_{};           // what the input method was told last
    bool hasKeyboard_ = false;       // on the screen
    std::map<SDL_FingerID, Point> fingers_;
};

}  // namespace engine
