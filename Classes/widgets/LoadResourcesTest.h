#pragma once

// Loads the pictures of the table and of the lobby's pop-ups in the background
// while the player looks at his first lobby, so that they open at once.
class LoadResourcesTest {
public:
    // The first call starts loading; later ones do nothing.
    static LoadResourcesTest& getInstance();

private:
    LoadResourcesTest();
};
