#pragma once

#include <string_view>

#include "engine/Director.h"

namespace engine {

// What gets the player's typing: an edit box while it is being edited.
struct TextFocus {
    virtual ~TextFocus() = default;
    virtual void type(std::string_view text) = 0;
    virtual void key(Director::Key key) = 0;
    // A touch begins somewhere; told before anybody is asked for it. The box
    // itself decides whether that is elsewhere.
    virtual void touchElsewhere(Point world) = 0;
    // Where the text stands, in world space: an input method opens beside it.
    virtual Rect area() const { return {}; }
};

// Null when nobody edits any more. Switches the keyboard or input method.
void setTextFocus(TextFocus* focus);

// Tells it of a touch.
void endEditingElsewhere(Point world);

}  // namespace engine
