#include "weapons/classic/GrappinArrow.h"

#include "match/fighter/PlayerDirection.h"
#include "match/fighter/PlayerRoot.h"
#include "match/weapons/WeaponHit.h"
#include "weapons/classic/grappin.h"

namespace {
const Registered<GrappinArrow> registered("GrappinArrow");
}

void GrappinArrow::describe(Fields& f) {
    f("selfGrappin", selfGrappin)("_damage", _damage);
}

void GrappinArrow::enabled() {
    movePlayer = nullptr;
    object().get<Collider>()->setEnabled(true);
}

void GrappinArrow::collisionEnter(const Collision& c) {
    if (!selfGrappin || !selfGrappin->isOut() || movePlayer) return;
    const Object& touched = c.otherObject();
    if (const PlayerRoot* fighter = Game::struckFighter(touched)) {
        selfGrappin->hold();
        movePlayer = fighter->playerDirection->object().get<Body>();
        Game::takeHealth(*fighter, _damage);
        c.own.setEnabled(false);
    } else if (HookWeapon::givesHold(touched)) {
        selfGrappin->hold();
    } else if (touched.hasTag("Untagged") || touched.hasTag("arme") || Game::isBodyPart(touched)) {
        selfGrappin->comeBack();
    }
}
