#pragma once
#include "weapons/parts/SummoningWeapon.h"

namespace Game {

// Lunges and bites. Only if somebody was within reach then, a much larger one bites half a second later.
class GoldMonster : public SummoningWeapon {
public:
    void describe(Fields& f) override;

protected:
    void OnSkillStart() override;
    int chance() const override;  // whether the second bite comes
    void Summon(Vec2 place, Vec2 aim, int chance) override;

private:
    float _skillTorquePower = 60;    // of the lunge, for one step
    Vec2 _skillForcePower{4000, 0};  // when he aims to the right
    float _reach = 1.2f;             // of the first bite, in units
    Ref<Object> _objSlashsHit;       // the second one
};

}  // namespace Game
