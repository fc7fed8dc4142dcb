#pragma once
#include "weapons/thrown/BulletPokemon.h"

#include "engine/draw/Sprite.h"
#include "engine/physics/Collider.h"

namespace Game {

// Comes out of the ground under the place where the box has opened, and its neck rises and rises through everybody.
class BulletGyarados : public BulletPokemon {
public:
    void describe(Fields& f) override;
    void step() override;

protected:
    Vec2 OnCome(Vec2 positon) override;
    void SetAppearance(Vec2 positon, float side) override;

private:
    void stretch(float length);

    float _movespeed = 8;  // units a second
    Ref<Object> _head;
    Ref<Sprite> _neck;        // fills the way from the ground to the head
    Ref<BoxCollider> _reach;  // the same as a trigger, with the head
    float _length = 0;
};

}  // namespace Game
