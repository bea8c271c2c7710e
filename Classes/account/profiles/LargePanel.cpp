/*
 * Lays the bar over its background at the same point and returns it, so that the caller can set
 * the percentage.
 */
#include "LargePanel.h"

engine::ProgressBar* largePanel::addExperienceBar(engine::Node& stage, engine::Point place) {
    stage.addChild(makeImage({"img_MainMenu_ExperienceBackground.png", place}));
    auto* bar = engine::ProgressBar::create("img_MainMenu_Experience.png");
    bar->setPosition(place);
    stage.addChild(bar);
    return bar;
}
