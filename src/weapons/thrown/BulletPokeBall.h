#pragma once
#include "match/state/Announcing.h"
#include "match/weapons/INewWeaponBullet.h"

#include "engine/physics/Body.h"

namespace Game {

class WeaponPokeBall;

// The box on its way. It opens at the first thing that it touches, tells its weapon, and is gone soon after.
class BulletPokeBall : public Announcing, public INewWeaponBullet {
public:
    void describe(Fields& f) override;
    void collisionEnter(const Collision& c) override;

    void OnFire(Vec2 position, Vec2 force, WeaponPokeBall& pokeBall);
    bool IsGameObjectDirty() const override { return object().ownFlag(); }
    void OnInit(int layer) override;
    void HideGameObj() override { announce(&BulletPokeBall::Hide); }

private:
    void Lie(int layer) { object().setLayerBelow(layer); }
    void Fly(Vec2 position, Vec2 force);
    void Open();
    void Hide() { object().hide(); }

    float _spin = 600;                  // degrees a second
    float _openTime = 1;                // seconds that the burst can be seen
    Ref<Object> _picture, _openEffect;  // the closed box, and what flies about when it opens

    Ref<WeaponPokeBall> _pokeBall;
    bool _isCollider = false;  // it has touched something
};

}  // namespace Game
