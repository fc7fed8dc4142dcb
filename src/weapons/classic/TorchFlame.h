#pragma once
#include "weapons/parts/ThrownBullet.h"

// A spark that the sparkler has lost. It burns until it is called home, or lands where a fighter would be out.
class TorchFlame : public Game::ThrownBullet {
public:
    void step() override;  // and has no time
    void collisionEnter(const Collision& c) override;
};
