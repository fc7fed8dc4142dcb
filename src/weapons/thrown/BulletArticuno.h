#pragma once
#include "weapons/thrown/BulletPokemon.h"

#include <vector>

class PlayerRoot;

namespace Game {

// Flies once across the whole view, wherever the box has opened. Whom it touches is slow for a while, and then all of them freeze:
// that hurts, and they can't move. Ice from its template covers them.
class BulletArticuno : public BulletPokemon {
public:
    void describe(Fields& f) override;
    void disabled() override { Thaw(); }
    void triggerEnter(Collider& other) override;

protected:
    Vec2 OnCome(Vec2 positon) override;
    void OnStep() override;
    void SetAppearance(Vec2 positon, float side) override;
    void SetSkillActive(bool active) override;

private:
    void FrozenEnemy();
    void Thaw();
    void ShowIce(int count);
    void followFrozen();

    float _flyTime = 2;                             // seconds across the view
    float _offestY = 0.5f;                          // units below the fighters' heads
    float _beyond = 5;                              // units outside of the view at both ends
    float _damage = 0.2f;                           // parts of a full health bar
    float _slowDownTime = 1, _frozenTime = 1;       // seconds
    float _slowDownVlaue = 2, _oldSpeedValue = 20;  // how fast they move then, and usually
    std::vector<Ref<Object>> _froimgs;              // the ice, for one fighter each

    std::vector<Ref<PlayerRoot>> _enemy;               // whom it has touched
    float _tempslowDownTime = 0, _tempfrozenTime = 0;  // seconds left; 0 when it is not so
};

}  // namespace Game
