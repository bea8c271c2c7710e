#pragma once

#include "Program.h"
#include "Screen.h"

// The real program, started without a window, in a folder of its own.
class Game : public Screen {
public:
    DesktopHost& host() { return program_.host(); }

private:
    Program program_{resources(), folder()};
};
