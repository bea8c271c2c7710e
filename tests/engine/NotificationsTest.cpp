/*
 * Tests how posts reach observers through the one shared notification center. Observers are kept
 * by target and name and called in the order they registered; they drop out when removed or when
 * their target is let go. Changes made during a post, and payloads of several types, are covered
 * too.
 */
#include "engine/Notifications.h"

#include "Stage.h"

namespace {

using namespace engine;

struct NotificationsTest : Stage {
    Ref<Node> a = Node::create(), b = Node::create(), c = Node::create();
};

TEST_F(NotificationsTest, ThatNeverComeDontPileUpTheirObservers) {
    const auto held = std::make_shared<int>();
    for (int screens = 0; screens < 10; ++screens) {
        observe(a, "rare", [held](const Payload&) {});
        NotificationCenter::shared().removeObserver(a);
    }
    // Each callback kept holds a copy of the pointer. One is the test's own, so at most one
    // removed observer may linger.
    EXPECT_LE(held.use_count(), 2);
}

TEST_F(NotificationsTest, ReachObserversInOrderOfRegistration) {
    observe(a, "news", note("a"));
    observe(b, "news", note("b"));
    observe(a, "news", note("a again"));
    observe(a, "other", note("other"));
    post("news");
    EXPECT_EQ(seen(), (Events{"a", "b"})) << "the same target and name counts once";

    NotificationCenter::shared().removeObserver(a, "news");
    NotificationCenter::shared().removeObserver(a, "unknown");
    // Letting go is enough, with no removeObserver and no frame in between.
    b = nullptr;
    post("news");
    post("other");
    EXPECT_EQ(seen(), Events{"other"}) << "neither one that left nor one that is gone";
}

TEST_F(NotificationsTest, BearChangesWhileTheyArePosted) {
    observe(a, "news", [&](const Payload& payload) {
        events.push_back("a" + std::to_string(payload.number()));
        // The inner post carries 1 and stops here, which ends the recursion.
        if (payload.number() > 0) return;
        NotificationCenter::shared().removeObserver(b);
        observe(c, "news", note("c"));
        post("news", 1);
        events.push_back("a done");
    });
    observe(b, "news", note("b"));
    post("news", 0);
    // The inner post reaches a and c, as b is gone by then. The outer one then skips b, and c too,
    // which registered after it began.
    EXPECT_EQ(seen(), (Events{"a0", "a1", "c", "a done"})) << "b left; c is new to the outer post only";
}

TEST_F(NotificationsTest, CarryAnyKindOfPayload) {
    struct Record {
        int chips;
    };
    const auto carried = [&](const Payload& payload) {
        // Copied out so that it can be examined after the post is over.
        Payload got;
        std::string text;
        int chips = 0;
        observe(a, "news", [&](const Payload& each) {
            got = each;
            text = each.text();
            if (const auto* record = each.as<Record>()) chips = record->chips;
        });
        post("news", payload);
        NotificationCenter::shared().removeObserver(a);
        return std::tuple(got.number(-1), text, chips, got.empty());
    };
    EXPECT_EQ(carried({}), std::tuple(-1, "", 0, true));
    // More than 32 bits hold, so a narrower number on the way would show.
    EXPECT_EQ(carried(5000000000), std::tuple(5000000000, "", 0, false));
    EXPECT_EQ(carried(std::string("text")), std::tuple(-1, "text", 0, false));
    EXPECT_EQ(carried(Record{30}), std::tuple(-1, "", 30, false));
}

}  // namespace
