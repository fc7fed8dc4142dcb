#pragma once
#include "weapons/effect/Keepsakes.h"
#include "weapons/parts/DelayedStrike.h"
#include "weapons/parts/Rhythm.h"
#include "weapons/parts/Shooting.h"
#include "weapons/projectile/WallFailCollision.h"

#include <map>

namespace Game {

// For both hands. Its skill pours: drops make heads grow, and leave puddles on the ground that do the same.
// It stings only who has been dry for as long as a head stays big.
class NuclearFuelCask : public Shooting<> {
public:
    NuclearFuelCask() : Shooting(_dropPool, _allVenom) {}
    void describe(Fields& f) override;

protected:
    void undoSkill() override;
    void OnSkillStep() override;
    void OnSkillTimeOver() override;

private:
    void Drop();
    void VomenEnemy(Object& touched);
    void GrowDaisy(int fighter);
    void CreateVenomEffect(Vec2 drop);

    float _bigHeadTime = 2;             // seconds
    float _effectDamage = 0.001f;       // parts of a full health bar
    float _dropInterval = 0.08f;        // seconds
    float _dropSpeed = 6, _spray = 15;  // units a second, and degrees to each side
    float _apart = 3;                   // units between two puddles
    Ref<Object> _dropEffect, _venomEffect;

    BulletPool<WallFailCollision> _dropPool;
    BulletPool<DelayedStrike> _allVenom;
    Keepsakes _daisies;
    Rhythm _drops;
    std::map<const PlayerRoot*, double> _allEnemy;  // until when each is wet, in game time
};

}  // namespace Game
