/*
 * Tests timers, actions and posted functions by stepping the director through chosen spans of time
 * and comparing the noted events with their expected order. seen() empties the list, so each
 * expectation covers only what came after the one before.
 */
#include "Stage.h"
#include "engine/Action.h"

namespace {

using namespace engine;

struct TimerTest : Stage {};

TEST_F(TimerTest, RepeatsOnceAFrameAndCarriesLostTime) {
    scene->schedule("second", 1, note("tick"));
    frames(59);
    EXPECT_EQ(seen(), Events{});
    frames(1);
    EXPECT_EQ(seen(), Events{"tick"});

    // From 1 second to 3.5, the calls for 2 and 3 fall due. One comes now and one with the empty
    // step, and the half second left over needs just 0.4 + 0.1 more.
    director.step(2.5f);
    EXPECT_EQ(seen(), Events{"tick"}) << "at most one call a frame";
    director.step(0);
    EXPECT_EQ(seen(), Events{"tick"}) << "the one that was due";
    director.step(0.4f);
    EXPECT_EQ(seen(), Events{});
    director.step(0.1f);
    EXPECT_EQ(seen(), Events{"tick"});
}

TEST_F(TimerTest, KeyHasOneTimer) {
    scene->schedule("a", 1, note("old"));
    director.step(0.9f);
    // A repeating timer keeps the time it has waited: 0.9 + 0.05 reaches the new interval of 0.95.
    scene->schedule("a", 0.95f, note("repeats"));
    director.step(0.05f);
    EXPECT_EQ(seen(), Events{"repeats"}) << "keeps its rhythm";

    scene->scheduleOnce("b", 1, note("once"));
    director.step(0.6f);
    scene->unschedule("a");
    // A single call loses the 0.6 already waited, so 0.9 more isn't enough.
    scene->scheduleOnce("b", 1, note("once anew"));
    director.step(0.9f);
    EXPECT_EQ(seen(), Events{}) << "starts its delay anew";
    EXPECT_TRUE(scene->isScheduled("b"));
    director.step(0.1f);
    EXPECT_EQ(seen(), Events{"once anew"});
    EXPECT_FALSE(scene->isScheduled("b"));
}

TEST_F(TimerTest, RunInTheOrderInWhichTheyWereStarted) {
    auto* first = Node::create();
    auto* second = Node::create();
    // The children are added in the reverse of the order in which their timers start, so the order
    // in the tree can't produce the expected result.
    scene->addChild(second);
    scene->addChild(first);
    first->schedule("a", 0, note("1"));
    second->runAction(repeatForever(call(note("2"))));
    first->scheduleOnce("b", 0, note("3"));
    second->schedule("a", 0, note("4"));
    director.step(0.1f);
    EXPECT_EQ(seen(), (Events{"1", "2", "3", "4"}));
}

TEST_F(TimerTest, ChangesWhileTheyRun) {
    // The running function must outlive its own replacement. What it unschedules is skipped in the
    // same frame, while what it schedules waits for the next.
    scene->schedule("first", 0, [&](float) {
        events.push_back("first");
        scene->unschedule("second");
        scene->scheduleOnce("new", 0, note("new"));
        // Replaces the very function that is running.
        scene->schedule("first", 0, note("first, replaced"));
        events.push_back("first goes on");
    });
    scene->schedule("second", 0, note("second"));
    scene->schedule("third", 0, note("third"));
    director.step(0.1f);
    EXPECT_EQ(seen(), (Events{"first", "first goes on", "third"}));
    director.step(0.1f);
    EXPECT_EQ(seen(), (Events{"first, replaced", "third", "new"}));
}

TEST_F(TimerTest, WaitOutsideTheSceneAndInTheBackground) {
    const Ref<Node> node = Node::create();
    node->scheduleOnce("a", 1, note("timer"));
    node->runAction(sequence({delay(1), call(note("action"))}));
    director.step(5);
    scene->addChild(node);
    director.step(0.5f);
    director.enterBackground();
    director.step(5);
    director.enterForeground();
    EXPECT_EQ(seen(), Events{});
    director.step(0.5f);
    EXPECT_EQ(seen(), (Events{"timer", "action"}));
}

TEST_F(TimerTest, PostedFunctionsRunOnTheNextFrame) {
    director.post([&] {
        events.push_back("posted");
        director.post(note("posted later"));
    });
    EXPECT_EQ(seen(), Events{});
    frames(1);
    EXPECT_EQ(seen(), Events{"posted"});
    frames(1);
    EXPECT_EQ(seen(), Events{"posted later"});
}

}  // namespace
