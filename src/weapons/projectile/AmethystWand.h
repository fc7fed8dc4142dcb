#pragma once
#include "weapons/parts/Shooting.h"
#include "weapons/projectile/AmethystWandBullet.h"

namespace Game {

// Its skill shoots where he aims, and makes small what it hits: a fighter, or his weapon.
class AmethystWand : public Shooting<> {
public:
    AmethystWand() : Shooting(_bullets) {}
    void describe(Fields& f) override;
    void ResetWeapon() override;
    void DestroyWeapon() override;
    void step() override;

protected:
    void OnSkillStart() override;

private:
    void OnWeapon(const PlayerRoot& fighter);
    void SetEnemyWeapon(int fighter);  // whose weapon gets small; counted from 0
    void UpdateEnemyWeaponState(bool all);

    float _lessenTime = 2;  // seconds
    float _weaponScale = 0.5f;
    Ref<Object> _bullet;

    struct Small {
        Ref<Object> weapon;
        Vec3 before;   // its size
        double until;  // in game time
    };
    std::vector<Small> _allEnemyWeapon;
    BulletPool<AmethystWandBullet> _bullets;
};

}  // namespace Game
