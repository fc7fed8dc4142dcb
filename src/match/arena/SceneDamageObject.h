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
    // Parts of fighters, only compared, and when in game time each has left it.
    std::map<const Object*, double> _left;
};
