#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

// The two lists of tasks.
enum TaskName { SYSTEM_TASKS = 0, DAILY_TASKS = 1 };

// A task of either list, as the player reads it.
struct Task {
    enum class State { UnderWay, Finished, Collected };

    TaskName list = SYSTEM_TASKS;
    int id = 0;
    State state = State::UnderWay;
    std::string_view icon;  // empty for a kind without one
    std::string name, description, award;
};

// What the data store holds, in its order.
std::vector<Task> tasksOf(TaskName list);

// Chips, vouchers or both, in words; empty for neither.
std::string awardText(std::int64_t chips, int vouchers);

// Asks the server for a task's award, and moves the task to the end of its list.
void claimAward(TaskName list, int id);
