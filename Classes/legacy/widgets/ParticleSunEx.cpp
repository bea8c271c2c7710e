#include "ParticleSunEx.h"

#include "engine/Director.h"

using namespace engine;

ParticleSunEx* ParticleSunEx::create() { return create(Rect{{}, Director::shared().windowSize()}.center()); }

ParticleSunEx* ParticleSunEx::create(Point position) {
    auto* sun = make<ParticleSunEx>(Kind{.picture = "Particle/glow.png",
                                         .count = 350,
                                         .seconds = 1,
                                         .speed = 20,
                                         .gravity = 0,
                                         .to = 1,
                                         .color = {194, 64, 31},
                                         .duration = -1,
                                         .varies = {.seconds = 0.5f, .size = 1 / 3.0f},
                                         .glows = true});
    sun->setPosition(position);
    return sun;
}
