#include "weapons/classic/SpiderSilk.h"

#include "match/fighter/PlayerRoot.h"
#include "match/weapons/WeaponHit.h"
#include "weapons/classic/SpiderHand.h"

namespace {
const Registered<SpiderSilk> registered("SpiderSilk");
}

void SpiderSilk::describe(Fields& f) {
    f("spiderHand", spiderHand)("cowTime", cowTime);
}

void SpiderSilk::collisionEnter(const Collision& c) {
    if (!spiderHand || !spiderHand->isOut()) return;
    const Object& touched = c.otherObject();
    if (PlayerRoot* fighter = Game::reachedFighter(touched)) Bondage(*fighter);
    else if (HookWeapon::givesHold(touched)) spiderHand->hold();
    else if (touched.hasTag("Untagged") || Game::fighterOf(touched)) spiderHand->comeBack();
}

void SpiderSilk::Bondage(PlayerRoot& fighter) {
    ElectricChange();
    fighter.OnPalsy(cowTime);
    ParentStick = &fighter;
    _boundUntil = the<Clock>().seconds() + static_cast<double>(cowTime);
    spiderHand->OnBound(fighter);
}

void SpiderSilk::ElectricChange() {
    if (ParentStick && the<Clock>().seconds() < _boundUntil) ParentStick->OnPalsyed();
    ParentStick = nullptr;
}
