#pragma once
#include "match/state/Announcing.h"
#include "match/weapons/INewWeaponBullet.h"

namespace Game {

// Strikes where it was called, after a warning: a cloud of flour that bursts, a bolt of lightning, a fish
// from below. What is seen and what hurts hangs below it, in one part for the warning and one for the strike.
// Its template is hidden.
class DelayedStrike : public Announcing, public INewWeaponBullet {
public:
    void describe(Fields& f) override;
    void step() override;

    bool IsGameObjectDirty() const override { return _isCalled || object().isShown(); }
    void OnInit(int layer) override;
    void OnFire(Vec2 place) { OnFire(place, _waitTime); }
    void OnFire(Vec2 place, float waitTime);
    void HideGameObj() override;

private:
    // Everybody counts by himself.
    void Lie(int layer) { object().setLayerBelow(layer); }
    void Warn(Vec2 place, float waitTime);
    void Hide();

    float _waitTime = 1, _strikeTime = 0.5f;  // seconds
    float _left = 0;                          // of what goes on now
    Ref<Object> _warning, _strike;
    bool _isCalled = false;
};

}  // namespace Game
