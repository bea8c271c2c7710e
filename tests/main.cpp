#include <gmock/gmock.h>

#include "engine/Services.h"

int main(int count, char** arguments) {
    testing::InitGoogleMock(&count, arguments);
    // A misspelt name fails whichever test meets it. One that is about missing things empties this hook.
    engine::onMissing = [](const std::string& what) { ADD_FAILURE() << "There is no " << what; };
    return RUN_ALL_TESTS();
}
