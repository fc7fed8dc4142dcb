#include "weapons/parts/AreaHit.h"

#include "engine/physics/Body.h"
#include "engine/physics/Collider.h"
#include "engine/sound/Sounds.h"
#include "match/fighter/BaseAbnormalState.h"
#include "match/fighter/PlayerRoot.h"
#include "match/weapons/WeaponHit.h"

#include <limits>

namespace Game {

namespace {
const Registered<AreaHit> registered("AreaHit");

float massOf(const PlayerRoot& fighter) {
    float mass = 0;
    for (const Body* body : fighter.object().allBelow<Body>()) mass += body->mass();
    return mass;
}
}  // namespace

void AreaHit::describe(Fields& f) {
    f("_damage", _damage)("_interval", _interval)("_palsyTime", _palsyTime)("_push", _push)("_throw", _throw);
    f("_clip", _clip)("_spark", _spark.original);
}

double& AreaHit::restOf(const PlayerRoot& fighter) {
    for (Struck& one : _struck)
        if (one.fighter == &fighter) return one.restsUntil;
    return _struck.emplace_back(&fighter, -1).restsUntil;
}

void AreaHit::touch(Collider& other) {
    const Object& part = other.object();
    const PlayerRoot* fighter = fighterOf(part);
    if (!fighter) return;
    const double now = the<Clock>().seconds();
    double& restsUntil = restOf(*fighter);
    if (now < restsUntil || !hurtFighter(part, _damage)) return;
    restsUntil =
        _interval > 0 ? now + static_cast<double>(_interval) : std::numeric_limits<double>::infinity();

    const Vec2 place = part.position2();
    if (_palsyTime > 0) fighter->abnormalState->EnterAbnormalState(AbnormalType::Palsy, _palsyTime);
    if (_push != 0)
        throwFighter(part, (place - object().position2()).normalized() * (_push / massOf(*fighter)));
    throwFighter(part, object().affine().direction(_throw));
    _spark.showAt(place);
    the<Sounds>().play(_clip, place);
}

}  // namespace Game
