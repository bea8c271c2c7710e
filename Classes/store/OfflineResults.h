#pragma once

// What the player won and lost in all hands against the computer, kept from run
// to run.
struct OfflineResults {
    int score = 0;
    int wins = 0;
    int losses = 0;

    void load();
    void add(int scoreChange, int won, int lost);  // and saves
};
