#pragma once
#include "weapons/classic/ClassicWeapon.h"

#include "engine/draw/Sprite.h"

// Its skill is a ride: the broom carries him where he aims and hangs still in the air while his stick rests.
// Its handle has the fighter's colour, but is white from the start of a ride until the next one is possible.
class FlyingBroom : public ClassicWeapon<> {
public:
    void describe(Fields& f) override;
    void OnInit(GamingPlayerManager* manager, int playerIndex) override;
    void GameEndResetWeapon() override;
    void OnDisarm() override;
    void SetWeaponColor(Color color, int colorIndex) override;

protected:
    void OnSkillStep() override;
    void SetSkillActive(bool active) override;
    void SetReadyEffectActive(bool active) override;

private:
    float moveSpeed = 8000;  // times the length of a step: the force that moves him, in newton
    float _rideGravityScale = -12, _rideDrag = 24;  // of the broom during a ride: it carries his weight
    float _gravityScale = 1;                        // in the hand
    float _rideDamage = 0, _damage = 0;             // of its blows during a ride, and in the hand
    Ref<Sprite> broomBody;                          // the handle
    Color bodyColor;
};
