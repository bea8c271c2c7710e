/*
 * Spins a Flywheel in a scene of its own and checks where it rests, how often it goes round and
 * how often it reports a stop. An order is given with setParam(), and spin() then starts the wheel
 * and waits until it stands still. The watcher counts the reports to the delegate.
 */
#include "Flywheel.h"

#include <gmock/gmock.h>

#include <set>
#include <utility>

#include "Screen.h"

using namespace engine;

namespace {

struct Watcher : Object, FlywheelDelegate {
    int stops = 0;
    void onFlywheelStopped(Flywheel*) override { ++stops; }
};

class Spinning : public testing::Test, public Screen {
protected:
    Spinning() {
        auto* scene = Node::create();
        wheel->setPosition({320, 568});
        wheel->setDelegate(watcher.get());
        scene->addChild(wheel);
        Director::shared().runScene(scene);
    }

    // Answers how often it passed the top.
    int spin() {
        int passes = 0;
        float before = wheel->rotation();
        wheel->start();
        EXPECT_TRUE(until([&] {
            // The angle falls back when the wheel passes the top, so a drop of more than 180
            // counts as one pass: from 350 to 10 counts, from 10 to 20 doesn't. exchange() hands
            // out the earlier angle while it stores the new one.
            passes += std::exchange(before, wheel->rotation()) > wheel->rotation() + 180;
            return !wheel->isWheelSpinning();
        }));
        return passes;
    }

    const Ref<Watcher> watcher = new Watcher;
    const Ref<Flywheel> wheel = Flywheel::create("wheel/circle.png");
};

}  // namespace

TEST_F(Spinning, RestsOnItsDestination) {
    // Whole turns rest on 360 and not on 0, whether 0, 360 or 720 was asked. 400 loses one turn,
    // and -90 gains two. The wheel isn't reset between the cases.
    const std::pair<float, float> cases[] = {{90, 90},   {360, 360}, {400, 40},
                                             {-90, 630}, {0, 360},   {720, 360}};
    for (const auto& [asked, reached] : cases) {
        wheel->setParam(asked, 0);
        spin();
        EXPECT_NEAR(wheel->rotation(), reached, 0.1) << asked;
    }
    EXPECT_EQ(watcher->stops, std::ssize(cases));
    show("legacy-flywheel");
    EXPECT_FALSE(Flywheel::create("no such picture.png"));
}

TEST_F(Spinning, MakesExtraTurnsByChanceAndIgnoresOrdersMeanwhile) {
    std::set<int> passes;
    for (int i = 0; i < 20; ++i) {
        wheel->setParam(300, 3);
        wheel->start();
        pass(0.1f);
        // The wheel is already turning, so neither this order nor the second start within spin()
        // may change its goal of 300.
        wheel->setParam(10, 100);
        passes.insert(spin());
        EXPECT_NEAR(wheel->rotation(), 300, 0.1);
    }
    // If the three counts are equally likely, 20 rounds miss one of them about once in 1100 runs.
    EXPECT_THAT(passes, testing::ElementsAre(1, 2, 3));
}

TEST_F(Spinning, CreepsOnUntilItIsStopped) {
    wheel->executeCorrection();
    pass(20);
    EXPECT_NEAR(wheel->rotation(), 1, 0.1);
    EXPECT_TRUE(wheel->isWheelSpinning());
    wheel->executeStop();
    // After the stop another 20 seconds must not move the wheel.
    pass(20);
    EXPECT_NEAR(wheel->rotation(), 1, 0.1);
    EXPECT_EQ(watcher->stops, 1);
}
