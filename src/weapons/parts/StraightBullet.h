#pragma once
#include "match/state/Announcing.h"
#include "match/weapons/INewWeaponBullet.h"

#include "engine/physics/Body.h"
#include "engine/sound/Sound.h"

namespace Game {

// Flies straight on until it touches something or its time is over. One whose collider is a trigger hurts by
// `_damage`, and ends at what is solid and at a raised shield. A solid one does what the `CollisionWeapon` of
// its template says, and its `Networkball` ends it. Its template is hidden.
class StraightBullet : public Announcing, public INewWeaponBullet {
public:
    void describe(Fields& f) override;
    void disabled() override { _isFire = false; }
    void step() override;
    void collisionEnter(const Collision& c) override;
    void triggerEnter(Collider& other) override;

    bool IsGameObjectDirty() const override { return _isFire || object().isShown(); }
    void OnInit(int layer) override;
    void OnFire(Vec2 from, Vec2 direction);
    void HideGameObj() override;
    void setSpeed(float speed) { _speed = speed; }  // on every device
    void setSpin(float spin) { _spin = spin; }
    Vec2 direction() const { return _dir; }
    float longestFlight() const { return _destroyTime; }

protected:
    virtual void PlayHit();                       // seen and heard by everybody
    virtual bool OnTouch(const Object& touched);  // of a trigger; answers whether it has hit
    virtual bool endsByTouch() const { return true; }

private:
    // Everybody sees it fly by himself.
    void Lie(int layer) { object().setLayerBelow(layer); }
    void Fly(Vec2 from, Vec2 direction);
    void Hide() { object().hide(); }

    float _speed = 20;       // units a second
    float _spin = 0;         // degrees a second
    float _destroyTime = 3;  // seconds
    float _left = 0;         // of them
    float _damage = 0;       // parts of a full health bar, before the struck part's share
    float _push = 0;         // units a second by which it throws whom it hurts
    const Sound* _hitClip = nullptr;
    Ref<Object> _hitEffect;    // a template
    bool _isLobbed = false;    // it gets its speed once, and then falls
    bool useCollider = false;  // a solid one that no touch stops or turns
    Vec2 _dir;
    bool _isLeftAlone = false;  // after a touch, or a lob
    bool _isFire = false;
};

}  // namespace Game
