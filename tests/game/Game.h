#pragma once

#include "CardPlayer.h"
#include "Program.h"
#include "Screen.h"

// The real program, started without a window, and somebody who can play.
class Game : public Screen {
public:
    explicit Game(std::shared_ptr<TempFolder> folder = std::make_shared<TempFolder>())
        : Screen(std::move(folder)) {}

    CardPlayer player{*this};

private:
    Program program_{resources(), folder()};
};
