#include <gtest/gtest.h>

#include "engine/Services.h"
#include "engine/Sprite.h"

namespace {

// The engine is tested without the game's pictures and sounds: stand-ins and silence will do.
struct NoResources : testing::Environment {
    void SetUp() override { engine::onMissing = nullptr; }
};
const auto* const registered = testing::AddGlobalTestEnvironment(new NoResources);

TEST(Missing, PicturesAndSoundsAreReportedByName) {
    std::vector<std::string> missed;
    engine::onMissing = [&](const std::string& what) { missed.push_back(what); };
    engine::Sprite::create("bn_Misspelt.png");
    engine::audio::playEffect("misspelt.mp3");
    engine::onMissing = nullptr;
    engine::Object::endFrame();
    EXPECT_EQ(missed, (std::vector<std::string>{"picture bn_Misspelt.png", "sound misspelt.mp3"}));
}

}  // namespace
