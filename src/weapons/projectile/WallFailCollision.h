#pragma once
#include "weapons/parts/ThrownBullet.h"

// A drop of the can. Beside what it has touched, it tells where it has hit the map.
class WallFailCollision : public Game::ThrownBullet {
public:
    void collisionEnter(const Collision& c) override;
    Event<Vec2> landed;  // only where the match is decided
};
