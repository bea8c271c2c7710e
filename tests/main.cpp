#include <gmock/gmock.h>

#include "engine/Services.h"

int main(int count, char** arguments) {
    testing::InitGoogleMock(&count, arguments);
    setenv("no_proxy", "*", 1);  // the servers of the tests are on this machine
    // A misspelt name fails whichever test meets it. One that is about missing things empties this hook.
    engine::onMissing = [](const std::string& what) { ADD_FAILURE() << "There is no " << what; };
    return RUN_ALL_TESTS();
}
