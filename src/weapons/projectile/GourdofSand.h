#pragma once
#include "weapons/effect/Keepsakes.h"
#include "weapons/projectile/StrikingWeapon.h"

namespace Game {

// For both hands. Lets off a cloud that hangs there quietly for a moment and then bursts, and whitens whom it
// hits. It is a little swollen when it is ready.
class GourdofSand : public StrikingWeapon {
public:
    void describe(Fields& f) override;
    void ResetWeapon() override;

protected:
    void undoSkill() override { _flour.takeBack(); }
    void OnSkillStart() override;
    void SetReadyEffectActive(bool active) override;
    void SetSkillInActiveState() override { SetSkillCD(_stateTime); }

private:
    void OnHit(PlayerRoot& fighter);
    void Whiten(int fighter);  // counted from 0

    float _readyScale = 1.1f;
    Keepsakes _flour;
};

}  // namespace Game
