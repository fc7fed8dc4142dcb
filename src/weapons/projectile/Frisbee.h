#pragma once
#include "weapons/parts/Rhythm.h"
#include "weapons/parts/StaysLit.h"
#include "weapons/parts/StraightBullet.h"
#include "weapons/parts/ThrownBullet.h"

namespace Game {

// Is thrown, and what comes out in its place is a gun for both hands that aims at it wherever it flies. The
// gun needs a while before it shoots.
class Frisbee : public StaysLit<TimedSkill> {
public:
    void describe(Fields& f) override;
    void OnInit(GamingPlayerManager* manager, int playerIndex) override;
    void ResetWeapon() override;
    void step() override;
    void Turn(bool left) override;

protected:
    void OnSkillStart() override;
    void OnSkillStep() override;
    void SetSkillActive(bool active) override;

private:
    void aim();
    void Shoot();
    void PlayShot() { PlaySound(_skillAudioClip); }

    float _shotTime = 2, _shotInterval = 0.5f;     // seconds
    float _skillPower = 8;                         // units a second
    float _bulletOffset = 0.25f;                   // of each shot from the middle of the barrel
    Ref<ThrownBullet> _objFrisbeeTigger;           // the one that flies
    Ref<Object> _objFrisbee, _objshotGun;          // what he holds
    std::vector<Ref<StraightBullet>> _objBullets;  // lie in the scene; each volley takes the same ones
    const Sound* _skillAudioClip = nullptr;

    Rhythm _shots;
};

}  // namespace Game
