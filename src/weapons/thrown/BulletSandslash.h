#pragma once
#include "weapons/thrown/BulletUltra.h"

namespace Game {

// Digs its way up to where the box lies, slanting, from the thrower's side. Who stands over the tunnel is
// hurt by its `_comeEffect`. So far it counts as a weapon; up there it lies among the bullets and is left to
// its weight.
class BulletSandslash : public BulletUltra {
public:
    void describe(Fields& f) override;

protected:
    Vec2 OnCome(const Release& release) override;
    void SetAppearance(Vec2 positon, float side) override;
    void SetSkillActive(bool active) override;

private:
    float _digTime = 1;  // seconds
    float _depth = 5;    // units, and as far to the side
};

}  // namespace Game
