#include "weapons/transforming/PlungerTrigger.h"

#include "engine/physics/Collider.h"
#include "engine/sound/Sounds.h"
#include "match/fighter/CollisionWeapon.h"
#include "match/fighter/PlayerRoot.h"
#include "match/fighter/barre.h"
#include "match/weapons/WeaponHit.h"

namespace {
const Registered<PlungerTrigger> registered("PlungerTrigger");
}

void PlungerTrigger::describe(Fields& f) {
    f("_joint", _joint)("_damage", _damage)("_clip", _clip)("_searching", _searching);
}

void PlungerTrigger::triggerEnter(Collider& other) {
    const PlayerRoot* fighter = Game::fighterOf(other.object());
    if (_connect || !fighter || CollisionWeapon::zoneDamage(other.object(), 1) == 0) return;
    _connect = true;
    _searching->hide();
    the<Sounds>().play(_clip, object().position2());
    if (!decides()) return;
    fighter->barre->TakeDamage(_damage);
    _joint->setConnectedBody(fighter->headRigibody);
    _joint->setEnabled(true);
}

void PlungerTrigger::disabled() {
    _connect = false;
    if (_searching) _searching->show();
    if (!_joint) return;
    _joint->setEnabled(false);
    _joint->setConnectedBody(nullptr);
}
