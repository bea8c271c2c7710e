#pragma once

#include <string>

#include "engine/Layer.h"

// A banner with one line that drops from the top edge, stays a moment and
// rises again. A new one replaces the old.
class CurtainDownMsg : public engine::Layer {
public:
    static void showMsg(const std::string& text, float downTime = 1, float stayTime = 1.5f, float upTime = 1);
    static void destoryMsg();

    bool init(const std::string& text, float downTime, float stayTime, float upTime);
};
