#pragma once
#include "engine/prelude.h"

#include <map>

// Hurts whom it touches: thorns, a buffer.
class SceneDamageObject : public Component {
public:
    void describe(Fields& f) override { f("_damage", _damage); }
    void collisionEnter(const Collision& c) override;
    void collisionExit(const Collision& c) override;

private:
    bool hasJustLeft(const Object& part);

    float _damage = 0;  // of one touch; 1 is a full bar
    // When each part of a fighter has left it, in game time. The parts are only compared: they may be gone.
    std::map<const Object*, double> _left;
};
