#include "weapons/effect/GoldMonster.h"

#include "engine/object/Layers.h"
#include "engine/physics/Physics.h"
#include "match/weapons/WeaponHit.h"
#include "network/match/NetworkWeaponBase.h"

#include <algorithm>

namespace Game {

namespace {
const Registered<GoldMonster> registered("GoldMonster");
const OnlineWeapon<GoldMonster> online("Game.NetworkGoldMonster",
                                       {{"Summon", "RpcUseSkill"},
                                        {"SetReadyEffectActive", "RpcUpdateSkill"}});
}  // namespace

void GoldMonster::describe(Fields& f) {
    SummoningWeapon::describe(f);
    f("_skillTorquePower", _skillTorquePower)("_skillForcePower", _skillForcePower);
    f("_collider2DSlashs", _collider2DSlashs)("_objSlashsHit", _objSlashsHit);
}

void GoldMonster::OnSkillStart() {
    SummoningWeapon::OnSkillStart();
    _rigidbody->addTorque(-side() * _skillTorquePower);
    _rigidbody->addForce(side() * _skillForcePower);
}

int GoldMonster::chance() const {
    const Vec2 offset = _collider2DSlashs->offset(),
               middle = placeOfSummoned() + Vec2(side() * offset.x, offset.y);
    const std::vector<Collider*> near = the<Physics>().inCircle(middle, _collider2DSlashs->radius());
    return std::any_of(near.begin(), near.end(), [this](const Collider* c) {
        return isBodyPart(c->object()) && the<Layers>().meet(object().layer(), c->object().layer());
    });
}

void GoldMonster::Summon(Vec2 place, Vec2, int chance) {
    _objSlashsHit->show(chance != 0);
    SummoningWeapon::Summon(place, {side(), 0}, chance);
}

}  // namespace Game
