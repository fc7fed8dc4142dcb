#pragma once
#include "match/weapons/BulletPool.h"
#include "weapons/parts/TimedSkill.h"
#include "weapons/thrown/BulletPokeBall.h"
#include "weapons/thrown/BulletPokemon.h"

namespace Game {

// A box that creatures live in. When it is ready, chance has chosen one of them, and a sign on the box tells which. Thrown, the box opens
// where it first touches something. The weapon cools down from then on; while the box flies, its skill lasts.
class WeaponPokeBall : public TimedSkill {
public:
    void describe(Fields& f) override;
    void ResetWeapon() override;
    void DestroyWeapon() override;
    void Release(Vec2 positon);  // the thrown box has opened there

protected:
    void OnSkillReady() override;
    void OnSkillStart() override;
    void OnSkillTimeOver() override;
    void SetSkillActive(bool active) override;
    void SetReadyEffectActive(bool active) override;

private:
    int draw() const;
    void SetType(int type);

    float _throwForce = 50;    // newton seconds
    Ref<Object> _bulltPrefab;  // the thrown box
    // By type: the creatures, how often each is drawn, and the signs.
    std::vector<Ref<Object>> _objPokemons;
    std::vector<int> _chances;
    std::vector<Ref<Object>> _objEffects;

    size_t _type = 0;
    Vec2 _throwDirection;
    BulletPool<BulletPokeBall> _bulletPool;
    std::vector<BulletPool<BulletPokemon>> _pokemonPool;
};

// The same with other creatures.
class UltraBall : public WeaponPokeBall {};
class MasterBall : public WeaponPokeBall {};

}  // namespace Game
