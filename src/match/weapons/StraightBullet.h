#pragma once
#include "match/flow/Announcing.h"
#include "match/weapons/INewWeaponBullet.h"

#include "engine/physics/Body.h"

namespace Game {

// Flies straight on until it touches something or its time is over. What it does to whom it hits stands in its template, as
// `CollisionWeapon` or as an effect. Made hidden.
class StraightBullet : public Announcing, public INewWeaponBullet {
public:
    void describe(Fields& f) override;
    void step() override;
    void collisionEnter(const Collision& c) override;

    bool IsGameObjectDirty() const override { return object().isShown(); }
    void OnInit(int layer) override;
    void OnFire(Vec2 from, Vec2 direction);
    void HideGameObj() override;

private:
    void Show(bool shown) { object().show(shown); }

    float _speed = 20;       // units a second
    float _destroyTime = 3;  // seconds
    float _left = 0;         // of them
    Vec2 _dir;
    bool _isFire = false;
};

}  // namespace Game
