#pragma once

#include <map>

#include "FittedLabel.h"

namespace GameServer {
class ClientGameServerMissionProgress;
}

// The player's first three daily tasks beside the table, each with how far he has come.
class TasksInRoom : public engine::Node {
public:
    static TasksInRoom* create();
    bool init() override;

    // How many hands, or wins in a row, such a task asks for; -1 for any other.
    static int getSumWithMssionId(int id);

private:
    void showProgress(int id, int count);
    void showDone(int id);
    void onResetTaskInRoom(const GameServer::ClientGameServerMissionProgress& news);

    std::map<int, engine::Ref<FittedLabel>> open_;  // their progress, by id
};
