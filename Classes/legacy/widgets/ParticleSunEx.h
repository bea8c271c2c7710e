#pragma once

#include "engine/Controls.h"

// A small sun of glowing sparks that burns until it is removed.
class ParticleSunEx : public engine::Particles {
public:
    static ParticleSunEx* create();  // in the middle of the window
    static ParticleSunEx* create(engine::Point position);
};
