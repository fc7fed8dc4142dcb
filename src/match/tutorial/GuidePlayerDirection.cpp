#include "match/tutorial/GuidePlayerDirection.h"

#include "match/fighter/CollisionWeapon.h"
#include "match/tutorial/Guide_Event_1.h"
#include "match/weapons/NewWeaponBase.h"

namespace {
const Registered<GuidePlayerDirection> registered("GuidePlayerDirection");
}

void GuidePlayerDirection::describe(Fields& f) {
    PlayerDirection::describe(f);
    f("_guide_Event_1", _guide_Event_1)("_aiDamage", _aiDamage);
}

// Again in every frame, since skills set the force of their weapon too.
void GuidePlayerDirection::frame() {
    if (!isComputer()) return;
    if (!_weapon) _weapon = transRoot->getBelow<Game::NewWeaponBase>();
    if (!_weapon) return;
    for (CollisionWeapon* blows : _weapon->object().allBelow<CollisionWeapon>(Hidden::include))
        blows->DAMAGE = _aiDamage;
}

void GuidePlayerDirection::TakeJump() {
    PlayerDirection::TakeJump();
    tellJump();
}

void GuidePlayerDirection::TakeJump(Vec2 dir) {
    PlayerDirection::TakeJump(dir);
    tellJump();
}

void GuidePlayerDirection::tellJump() {
    if (!isComputer() && _guide_Event_1) _guide_Event_1->jump.raise();
}
