#pragma once
#include "weapons/parts/Rhythm.h"
#include "weapons/parts/Shooting.h"
#include "weapons/parts/StraightBullet.h"

namespace Game {

// Shoots whatever is loaded, one after the other, and then loads again. What it holds floats over its
// fighter's head; from the first one on it can be used.
class Revolver : public Shooting<> {
public:
    Revolver() : Shooting(_bullets) {}
    void describe(Fields& f) override;
    void OnInit(GamingPlayerManager* manager, int playerIndex) override;
    void ResetWeapon() override;
    void step() override;
    void keepPace() { _keepsPace = true; }  // from now on nobody can hurry it

protected:
    void OnSkillStart() override;
    void OnSkillStep() override;
    void OnUsedAgain() override;
    void OnSkillReady() override;

private:
    void Shoot();
    void PullEmpty();
    void ShowBullets(int loaded);
    void PlayShot();

    float _fireInterval = 0.5f, _addbulletInterval = 1;  // seconds
    Ref<Object> _bulletPre, _skillsParent, _shotEffect;
    std::vector<Ref<Object>> _skills;  // as many as it holds
    const Sound *_audioClip = nullptr, *_loadClip = nullptr;

    BulletPool<StraightBullet> _bullets;
    Rhythm _shots, _loading;
    int _bulletNum = 0;
    bool _addBullet = false;  // it was empty before
    bool _canHurry = false;   // once after each shot but the last
    bool _keepsPace = false;
};

}  // namespace Game
