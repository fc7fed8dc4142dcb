#pragma once
#include "engine/prelude.h"

#include <map>

// Hurts whom it touches: thorns, a buffer.
class SceneDamageObject : public Component {
public:
    void describe(Fields& f) override { f("_damage", _damage); }
    void collisionEnter(const Collision& c) override;

private:
    float _damage = 0;                         // of one touch; 1 is a full bar
    std::map<const Object*, double> _touched;  // when, in game time, by each part of a fighter; only compared
};
