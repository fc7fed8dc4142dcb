#pragma once
#include "weapons/parts/SummoningWeapon.h"

#include "engine/physics/Collider.h"

namespace Game {

// Lunges and bites. Only if somebody was in that bite at once, a much larger one comes half a second later
// and snaps at whoever gets near it.
class GoldMonster : public SummoningWeapon {
public:
    void describe(Fields& f) override;

protected:
    void OnSkillStart() override;
    int chance() const override;  // whether the second bite comes
    void Summon(Vec2 place, Vec2 aim, int chance) override;

private:
    float side() const { return _isLeft ? -1.0f : 1.0f; }

    float _skillTorquePower = 3000;         // of the lunge, for one step
    Vec2 _skillForcePower{200, 0};          // when he aims to the right
    Ref<CircleCollider> _collider2DSlashs;  // of the first bite
    Ref<Object> _objSlashsHit;              // the second one
};

}  // namespace Game
