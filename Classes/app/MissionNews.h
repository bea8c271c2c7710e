#pragma once

#include <deque>
#include <string>

#include "engine/Node.h"

namespace GameServer {
class ClientGameServerMissionIng;
}

// Legacy: tells of missions in the middle of the window, over any screen.
class MissionNews : public engine::Node {
public:
    bool init() override;

    // Shown one after the other from NOTIFICATION_SHOWSTRMISSION on.
    std::deque<std::string> texts;

    // After five seconds a banner says what a mission still takes, or what it brings.
    void showMissionIng(const GameServer::ClientGameServerMissionIng& news);

private:
    void showStrMission();
    void showBanner(const std::string& text);
};

// What a mission of the data store brings, in words; also its name and its
// description. An unknown one brings nothing and leaves these two as they are.
std::string MyGetDayAward(int id, std::string& name, std::string& description);
std::string MyGetSystemAward(int id, std::string& name, std::string& description);
