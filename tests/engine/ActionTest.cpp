/*
 * Runs actions on nodes while time is stepped by hand, and checks the nodes on the way and at the
 * end. Stage brings the scene, the director and frames(), which passes sixtieths of a second.
 * Calls inside actions write to a list of events through note(), and seen() hands that list out
 * and empties it, so a check names just what happened since the one before.
 */
#include "engine/Action.h"

#include "Stage.h"
#include "engine/Controls.h"
#include "engine/Sprite.h"

namespace {

using namespace engine;

struct ActionTest : Stage {
    Ref<Node> node = Node::create();

    ActionTest() { scene->addChild(node); }
};

struct Case {
    const char* name;
    // Called when its case runs, so that no action is shared between cases.
    std::function<Action*()> action;
    std::function<void(const Node&)> halfway, end;
};

// Every action of one second from the same start: 100|0, scale 2, turned by 10, opacity 200.
TEST_F(ActionTest, EndExactlyOnTheirTargets) {
    const auto at = [](float x, float y) {
        return [=](const Node& each) {
            EXPECT_NEAR(each.position().x, x, 0.1f);
            EXPECT_NEAR(each.position().y, y, 0.1f);
        };
    };
    const auto exactly = [](auto value, auto expected) {
        return [=](const Node& each) { EXPECT_FLOAT_EQ((each.*value)(), static_cast<float>(expected)); };
    };
    // One auto for four getters compiles only while all four have the same signature.
    const auto opacity = &Node::opacity, scale = &Node::scaleX, angle = &Node::rotation, turn = &Node::turn;
    // Even actions are at the mean of start and target halfway: moveTo at (100 + 0.3) / 2 = 50.15,
    // rotateTo at (10 + 720) / 2 = 365. fadeIn starts from 0 whatever the opacity was, hence
    // 127.5. The eased sequence is three quarters through at half time, in the middle of its
    // second move.
    const Case cases[] = {
        {"moveTo", [] { return moveTo(1, {0.3f, 7}); }, at(50.15f, 3.5f),
         [](const Node& each) { EXPECT_EQ(each.position(), (Point{0.3f, 7})); }},
        {"moveBy", [] { return moveBy(1, {10, 20}); }, at(105, 10), at(110, 20)},
        {"moveBy back", [] { return moveBy(1, {10, 20})->reversed(); }, at(95, -10), at(90, -20)},
        {"jumpTo", [] { return jumpTo(1, {0, 0}, 30, 1); }, at(50, 30), at(0, 0)},
        {"easeInOut", [] { return easeInOut(moveTo(1, {0, 0})); }, at(50, 0), at(0, 0)},
        {"easeBackOut", [] { return easeBackOut(moveTo(1, {0, 0})); }, at(-8.77f, 0), at(0, 0)},
        {"eased sequence", [] { return easeOut(sequence({moveTo(0.5f, {0, 0}), moveTo(0.5f, {0, 40})})); },
         at(0, 20), at(0, 40)},
        {"scaleTo", [] { return scaleTo(1, 3); }, exactly(scale, 2.5), exactly(scale, 3)},
        {"scaleBy", [] { return scaleBy(1, 2); }, exactly(scale, 3), exactly(scale, 4)},
        {"rotateTo", [] { return rotateTo(1, 720); }, exactly(angle, 365), exactly(angle, 720)},
        {"rotateBy", [] { return rotateBy(1, 360); }, exactly(angle, 190), exactly(angle, 370)},
        {"fadeIn", [] { return fadeIn(1); }, exactly(opacity, 127.5), exactly(opacity, 255)},
        {"fadeOut", [] { return fadeOut(1); }, exactly(opacity, 100), exactly(opacity, 0)},
        {"fadeTo", [] { return fadeTo(1, 100); }, exactly(opacity, 150), exactly(opacity, 100)},
        {"turnAround", [] { return turnAround(1, 0, 90); }, exactly(turn, 45), exactly(turn, 90)},
        {"repeat", [] { return repeat(moveBy(0.25f, {10, 0}), 4); }, at(120, 0), at(140, 0)},
        {"together", [] { return together({moveBy(1, {10, 0}), fadeTo(0.5f, 0)}); }, exactly(opacity, 0),
         at(110, 0)},
    };
    for (const auto& [name, action, halfway, end] : cases) {
        SCOPED_TRACE(name);
        // The cases share one node, so what the last one left behind is set back first.
        node->setPosition({100, 0});
        node->setScale(2);
        node->setRotation(10);
        node->setOpacity(200);
        node->runAction(action());
        frames(30);
        halfway(*node);
        // Frame 59 of 60 must still act, and only the next may end it.
        frames(29);
        EXPECT_TRUE(node->isActing());
        frames(1);
        EXPECT_FALSE(node->isActing());
        end(*node);
    }
}

TEST_F(ActionTest, SequenceCallsInTheFrameOfTheLastStep) {
    node->runAction(
        sequence({moveTo(0.5f, {100, 0}), call(note("there")), delay(0.5f), callNode(note("end"))}));
    frames(29);
    EXPECT_EQ(seen(), Events{});
    frames(1);
    EXPECT_EQ(seen(), Events{"there"});
    EXPECT_EQ(node->position(), (Point{100, 0}));
    // One long step has to get through the delay and also make the call behind it.
    director.step(10);
    EXPECT_EQ(seen(), Events{"end"});
}

TEST_F(ActionTest, PlaceThroughSetPosition) {
    struct Card : Node {
        // Written only by the override, so it stays at 0|0 if an action goes past the virtual
        // setPosition.
        Point rest;
        void setPosition(Point place) override {
            Node::setPosition(place);
            rest = place;
        }
    };
    auto* card = new Card;
    scene->addChild(card);
    card->runAction(moveBy(0.1f, {0, 20}));
    director.step(1);
    EXPECT_EQ(card->rest, (Point{0, 20}));
}

TEST_F(ActionTest, BearStopsAndRestartsFromInside) {
    Ref<Action> again;
    int runs = 0;
    again = sequence({call([&] { events.push_back("first"); }), call([&] {
                          // Running the same action again drops the rest of the current pass, so
                          // "last" is heard only in the third.
                          if (++runs < 3) node->runAction(again);
                      }),
                      call(note("last"))});
    node->runAction(again);
    frames(5);
    EXPECT_EQ(seen(), (Events{"first", "first", "first", "last"}));

    // Stopping from inside must end the endless repeat before its next call, and also the action
    // started after it.
    node->runAction(repeatForever(sequence({call([&] { node->stopAllActions(); }), call(note("never"))})));
    node->runAction(call(note("never")));
    frames(2);
    EXPECT_EQ(seen(), Events{});
    EXPECT_FALSE(node->isActing());
}

TEST_F(ActionTest, FramesShowPicturesOneAfterAnother) {
    auto* sprite = Sprite::create("still");
    scene->addChild(sprite);
    sprite->runAction(engine::frames(0.1f, {"a", "b", "c"}, true));
    for (const char* picture : {"a", "b", "c", "still"}) {
        // A first half step puts every check in the middle of a picture: 0.05, 0.15, 0.25, then
        // 0.35, when the old picture is back.
        director.step(picture == std::string("a") ? 0.05f : 0.1f);
        EXPECT_EQ(sprite->picture(), picture);
    }
}

TEST_F(ActionTest, BlinkEndsAsItBegan) {
    std::string seen;
    node->runAction(blink(1, 2));
    for (int i = 0; i < 8; ++i) {
        director.step(0.125f);
        seen += node->isVisible() ? '1' : '0';
    }
    // Each blink of half a second hides the node for its first half. The eighth step, at 1.0,
    // would begin a third one but must leave the node visible.
    EXPECT_EQ(seen, "01100111");
}

TEST_F(ActionTest, ParticlesLeaveWhenTheLastOneIsOut) {
    Weak<Particles> burst = Particles::create({.picture = "spark", .seconds = 0.5f});
    scene->addChild(burst);
    // Frame 40 is at 0.67 seconds, after the emission of 0.5 has ended, but some particles still
    // live.
    frames(40);
    EXPECT_TRUE(burst);
    frames(5);
    EXPECT_FALSE(burst);
}

TEST_F(ActionTest, StopByTag) {
    node->runAction(moveBy(1, {60, 0}))->setTag(3);
    node->runAction(fadeOut(1))->setTag(4);
    node->stopActionByTag(3);
    director.step(1);
    EXPECT_EQ(node->position(), (Point{0, 0}));
    EXPECT_EQ(node->opacity(), 0);
}

}  // namespace
