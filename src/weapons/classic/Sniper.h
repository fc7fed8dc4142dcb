#pragma once
#include "weapons/classic/ClassicGun.h"
#include "weapons/parts/OnlyStickWaits.h"

// Sends small stars while he aims. Its skill takes two pushes: after the first he stands rooted to the spot
// and looks, for three seconds at most; letting go again sends a star that nothing stops. Whoever hurts him
// meanwhile spoils it.
class Sniper : public Game::OnlyStickWaits<ClassicGun> {
public:
    void describe(Fields& f) override;
    void GameEndResetWeapon() override;
    void step() override;

protected:
    void undoSkill() override { hold(false); }
    void PlayShot(int kind) override;
    void SetSkillInActiveState() override {}  // the button also shoots
    void OnSkillStart() override;
    void OnSkillStep() override;
    void OnUsedAgain() override { ShootSkill(); }
    void OnSkillTimeOver() override { ShootSkill(); }

private:
    static constexpr int piercing = 1;  // the other kind of shots is small
    void ShootSkill();
    void ExitSkill();
    void hold(bool still);  // himself, and the telescope where it is

    float speed = -30;            // of its recoil, in units a second for one step
    Ref<Object> _objSkillEffect;  // the flash of the large star
    float _tempHp = 0;            // his health when he began to look
};
