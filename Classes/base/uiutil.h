#pragma once

#include <string_view>

#include "Format.h"
#include "engine/Menu.h"

// Small helpers of all screens.
namespace uiutil {

// Turns the phone, or the window: upright for the lobby, across for the halls
// and tables.
void set_H();
void set_HA();

// A button of one picture, which shrinks a little and darkens while pressed.
engine::PictureItem* create_menuitem(std::string_view picture, engine::MenuItem::Callback callback);

// Tells what went wrong, also to the log file beside the settings, with the time.
void appendToLog(std::string_view line);
template <class... Values>
void log2(std::string_view text, const Values&... values) {
    appendToLog(format(text, values...));
}

}  // namespace uiutil
