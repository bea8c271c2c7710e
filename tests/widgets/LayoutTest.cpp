/*
 * Checks how a 568 by 320 screen is scaled to the window after each turn, and how a child is
 * placed inside it.
 */
#include "Layout.h"

#include "OnADevice.h"
#include "uiutil.h"

using testing::ElementsAre;

class Layout : public OnADevice {};

TEST_F(Layout, ScreensTurnAndOlderOnesAreFittedIn) {
    const engine::Ref<engine::Node> screen = engine::Node::create();
    const engine::Ref<engine::Node> child = engine::Node::create();
    screen->addChild(child);
    uiutil::set_HA();
    fitIntoWindow(screen, {568, 320});
    EXPECT_EQ(screen->toWorld({568, 320}), (engine::Point{1136, 640}));
    uiutil::set_H();
    fitIntoWindow(screen, {568, 320});
    EXPECT_FLOAT_EQ(screen->toWorld({568, 0}).x, 640);
    EXPECT_THAT(host.asked, ElementsAre("PORTRAIT_to_LANDSCAPE  ", "LANDSCAPE_to_PORTRAIT  "));

    child->setContentSize({100, 50});
    child->setAnchor({0.5f, 0.5f});
    // The upper left corners are matched despite the centred anchor, then shifted: the top lies at
    // 320 - 20 = 300, the bottom at 300 - 50 = 250.
    placeAt(child, {0, 1}, screen, {0, 1}, {10, -20});
    EXPECT_EQ(child->box(), (engine::Rect{{10, 250}, {100, 50}}));
}
