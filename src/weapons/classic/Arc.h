#pragma once
#include "weapons/classic/ClassicGun.h"
#include "weapons/parts/DelayedStrike.h"
#include "weapons/parts/OnlyStickWaits.h"
#include "weapons/parts/Shooting.h"

// While he aims, his right hand draws the string, and an arrow leaves every second. The skill puts an apple
// on his nearest rival's head; what comes for the apple comes half a second later.
class Arc : public Game::Shooting<Game::OnlyStickWaits<ClassicGun>> {
public:
    Arc() : Shooting(_apples) {}
    void describe(Fields& f) override;
    void OnInit(GamingPlayerManager* manager, int playerIndex) override;
    void ResetWeapon() override;
    void DestroyWeapon() override;
    void step() override;

protected:
    void OnSkillStart() override;

private:
    void drawString();
    void PlayDraw() { PlaySound(PowerAbility); }

    Ref<HingeJoint> _elbow;  // his left one is rigid while he has the bow
    AngleLimits _ownLimits;
    const Sound* PowerAbility = nullptr;  // of the string

    Ref<Object> _objSkill;  // the template of the apple
    Game::BulletPool<Game::DelayedStrike> _apples;
};
