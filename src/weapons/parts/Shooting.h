#pragma once
#include "match/weapons/BulletPool.h"
#include "weapons/parts/TimedSkill.h"

#include <functional>
#include <vector>

namespace Game {

// A weapon that sends something out. It names its pools once, in its constructor: what is in them is hidden
// when a round begins, and goes when the weapon goes.
template <class Skill = TimedSkill> class Shooting : public Skill {
public:
    void ResetWeapon() override {
        Skill::ResetWeapon();
        for (const auto& hide : _hide) hide();
    }
    void DestroyWeapon() override {
        for (const auto& destroy : _destroy) destroy();
        Skill::DestroyWeapon();
    }

protected:
    template <class... Bullets>
    explicit Shooting(BulletPool<Bullets>&... pools)
        : _hide{[&pools] { pools.hide(); }...}, _destroy{[&pools] { pools.destroy(); }...} {}

private:
    std::vector<std::function<void()>> _hide, _destroy;
};

}  // namespace Game
