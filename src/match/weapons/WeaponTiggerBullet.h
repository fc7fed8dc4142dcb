#pragma once
#include "match/state/Announcing.h"

namespace Game {

// Hurts every fighter who gets into its trigger: the flame of a torch. It rests for a while after each hit.
class WeaponTiggerBullet : public Announcing {
public:
    void describe(Fields& f) override;
    void triggerEnter(Collider& other) override;
    void SetDamage(float damage) { _damage = damage; }

protected:
    virtual void OnTouch(const Object&) {}  // it does not rest

    float _damage = 0.05f;       // parts of a full health bar, before the struck part's share
    float _triggerTime = 0.5f;   // seconds
    double _curTriggerTime = 0;  // when it hurts again, in game time
};

}  // namespace Game

// The same, and whomever it touches, be it on his weapon, can't move for as long.
class BlueSkillTrigger : public Game::WeaponTiggerBullet {
protected:
    void OnTouch(const Object& touched) override;
};
