/*
 * Builds a star burst from fixed settings, centred on the window's size at the moment of creation,
 * and leaves adding it to a node to the caller.
 */
#include "ParticleExplosionEx.h"

#include "engine/Director.h"

using namespace engine;

ParticleExplosionEx* ParticleExplosionEx::create() {
    auto* burst = make<ParticleExplosionEx>(
        Kind{.picture = "Particle/stars.png",
             .count = 100,
             .seconds = 4,
             .speed = 80,
             .gravity = 0,
             .to = 1,
             .color = {128, 128, 128},
             .duration = 0.1f,
             .varies = {.seconds = 0.25f, .speed = 65 / 80.0f, .size = 1 / 3.0f, .color = 1},
             .glows = true});
    burst->setPosition(Rect{{}, Director::shared().windowSize()}.center());
    return burst;
}
