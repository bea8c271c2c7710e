#pragma once

// The program from its start to its end: sets everything up in order, shows the
// lobby, and reacts when the player looks away and comes back. Resources, the
// writable folder and the host are there already.
class GameApplication {
public:
    ~GameApplication();

    void applicationDidFinishLaunching();

private:
    void fillHooks();
    void askTheDevice();
    void applicationDidEnterBackground();
    void applicationWillEnterForeground();

public:
    // ---- Legacy ---------------------------------------------------------------

    // Tells the ad network that the program was installed.
    static void limeiActivate();
};
