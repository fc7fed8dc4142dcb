#include "weapons/thrown/BulletCharmander.h"

#include "engine/time/Tween.h"
#include "network/match/Twin.h"

namespace Game {

namespace {
const Registered<BulletCharmander> registered("BulletCharmander");
const Online<BulletCharmander> online("NetworkBulletCharmander");
}  // namespace

void BulletCharmander::describe(Fields& f) {
    BulletPokemon::describe(f);
    f("_rotateSpeed", _rotateSpeed)("_rateteAngle", _rateteAngle)("_tranCollider", _tranCollider);
}

void BulletCharmander::disabled() {
    if (_tranCollider) killTweens(*_tranCollider);
}

void BulletCharmander::SetSkillActive(bool active) {
    killTweens(*_tranCollider);
    _tranCollider->setLocalRotation({});
    BulletPokemon::SetSkillActive(active);
    if (active) turnLocalTo(*_tranCollider, Rotation::aboutZ(_rateteAngle), _rotateSpeed).backAndForth();
}

}  // namespace Game
