#pragma once
#include "weapons/thrown/BulletPokemon.h"

#include "engine/draw/Sprite.h"
#include "engine/physics/Collider.h"

namespace Game {

// Its head sets out far below the place where the box has opened, and rises and rises through everybody. It
// is seen from where it leaves the ground, and its neck reaches down to there.
class BulletGyarados : public BulletPokemon {
public:
    void describe(Fields& f) override;
    void step() override;

protected:
    void SetAppearance(Vec2 positon, float side) override;

private:
    void stretch(float length);

    float _movespeed = 0;  // units a second
    float _offestY = 5;    // units below
    Ref<Object> _head;
    Ref<Sprite> _neck;        // fills the way from the ground to the head
    Ref<BoxCollider> _reach;  // the same as a trigger, with the head

    float _length = 0;  // units that it has risen above the ground
};

}  // namespace Game
