#pragma once
#include "weapons/thrown/BulletPokemon.h"
#include "weapons/thrown/FrozenImg.h"

#include <vector>

class PlayerRoot;

namespace Game {

// A bird flies once across the whole view, wherever the box has opened, and it snows. Whom it touches is slow
// for a while, and then all of them freeze: that hurts, and they can't move. It is over when they thaw, or
// after its time if it has touched nobody. The creature itself stays in the middle of the view, with the snow
// and the ice; only its look flies.
class BulletArticuno : public BulletPokemon {
public:
    void describe(Fields& f) override;
    void disabled() override;
    void triggerEnter(Collider& other) override;

protected:
    Vec2 OnCome(const Release& release) override;
    void OnStep() override;
    void OnActed() override;
    void OnGone() override;
    void SetAppearance(Vec2 positon, float side) override;

private:
    void SlowDownEnemy();
    void FrozenEnemy();
    void HideEffect();
    void ShowIce(int count);

    float _flyTime = 2;                             // seconds across the view
    float _offestY = 7;                             // units below its top
    float _damage = 0.2f;                           // parts of a full health bar
    float _slowDownTime = 1, _frozenTime = 1;       // seconds
    float _slowDownVlaue = 2, _oldSpeedValue = 20;  // how fast they move then, and usually
    Ref<Object> _effect;                            // the snow
    std::vector<Ref<FrozenImg>> _froimgs;           // for one fighter each

    std::vector<Ref<PlayerRoot>> _enemy;  // whom it has touched
    bool _isSlowDown = false, _isFrozen = false;
    float _tempslowDownTime = 0, _tempfrozenTime = 0;  // seconds left
};

}  // namespace Game
