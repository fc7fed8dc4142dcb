#pragma once
#include "weapons/effect/Keepsakes.h"
#include "weapons/parts/Shooting.h"
#include "weapons/projectile/AmethystWandBullet.h"

namespace Game {

// Its skill shoots where he aims, and makes small what it hits: a fighter, or his weapon.
class AmethystWand : public Shooting<> {
public:
    AmethystWand() : Shooting(_bullets) {}
    void describe(Fields& f) override;

protected:
    void undoSkill() override;
    void OnSkillStart() override;

private:
    void SetEnemy(PlayerRoot& fighter);
    void Pucker(int fighter);
    void OnWeapon(PlayerRoot& fighter);
    void SetEnemyWeapon(int fighter);  // whose weapon gets small; counted from 0
    void GiveSizeBack();               // to the weapon that has been small for longest

    float _lessenTime = 2;  // seconds
    float _damage = 0.02f;  // of each touch, in parts of a full health bar
    float _weaponScale = 0.5f;
    Ref<Object> _bullet;

    std::vector<Ref<NewWeaponBase>> _allEnemyWeapon;
    std::vector<Ref<PlayerRoot>> _allEnemy;  // whom it has made small
    Keepsakes _puckers;
    BulletPool<AmethystWandBullet> _bullets;
};

}  // namespace Game
