#pragma once
#include "match/state/Announcing.h"
#include "match/weapons/INewWeaponBullet.h"

#include "engine/physics/Collider.h"
#include "engine/sound/Sound.h"

namespace Game {

// Is thrown and then left to its weight: eggs, fish, nuts and bolts, drops of water. It ends when its time is
// over, a fragile one at the first thing it touches. It hurts by its `CollisionWeapon`, if it has one; for
// anything else a weapon listens to it. Its template is hidden, or it lies hidden below its weapon.
class ThrownBullet : public Announcing, public INewWeaponBullet {
public:
    void describe(Fields& f) override;
    void step() override;
    void collisionEnter(const Collision& c) override;

    bool IsGameObjectDirty() const override { return _isFire || object().isShown(); }
    void OnInit(int layer) override;
    void OnFire(Vec2 from, Vec2 speed, float spin = 0);  // units and degrees a second
    void HideGameObj() override;

    // Both are raised only where the match is decided.
    Event<Object&> touched;
    Event<Vec2> ended;  // where; not when its weapon has hidden it

protected:
    bool isFlying() const { return _isFire; }

private:
    void end();
    // Seen by everybody.
    void Lie(int layer) { object().setLayerBelow(layer); }
    void Fly(Vec2 from, Vec2 speed, float spin);
    void Hide() { object().hide(); }
    void Burst();

    float _aliveTime = 3;  // seconds; 0: until its weapon hides it
    float _left = 0;       // of them
    bool _fragile = false;
    const Sound *_throwClip = nullptr, *_burstClip = nullptr;
    Ref<Object> _burst;  // a template: what is left where it ends
    bool _isFire = false;
};

}  // namespace Game
