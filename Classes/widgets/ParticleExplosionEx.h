#pragma once

#include "engine/Controls.h"

// A firework: a hundred stars of all colours that fly apart from the middle of the window.
class ParticleExplosionEx : public engine::Particles {
public:
    static ParticleExplosionEx* create();
};
