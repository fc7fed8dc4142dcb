#pragma once
#include "engine/prelude.h"

#include "match/weapons/INewWeaponBullet.h"

namespace Game {

// Hides its object when a fighter has left the fight. For what his weapon has put into the scene: it would
// fight on without him.
class LeavesWith : public Component {
public:
    static void tie(Object& thing, Object& fighter) {
        if (!thing.get<LeavesWith>()) thing.add<LeavesWith>()._fighter = &fighter;
    }
    void step() override {
        if (_fighter && _fighter->isShown()) return;
        if (auto* bullet = object().get<INewWeaponBullet>()) bullet->HideGameObj();  // seen by everybody
        object().hide();
    }

private:
    Ref<Object> _fighter;
};

}  // namespace Game
