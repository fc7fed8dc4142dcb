#include "weapons/parts/Ride.h"

#include "engine/object/Layers.h"
#include "engine/physics/Physics.h"
#include "match/fighter/BaseAbnormalState.h"
#include "match/fighter/PlayerDirection.h"
#include "match/fighter/PlayerRoot.h"
#include "match/weapons/WeaponHit.h"

namespace Game {

namespace {
constexpr float hipsOverSoles = 1.55f, hipsToCrown = 1.95f;  // units
constexpr float noSteering = 3;                              // his arm is as numb as after a blow
}  // namespace

void Ride::begin(PlayerRoot& fighter, const Body& carrier, float seconds) {
    _fighter = &fighter;
    _carrier = &carrier;
    fighter.abnormalState->EnterAbnormalState(AbnormalType::Nihility, seconds);
}

void Ride::follow() {
    carryTo(_carrier->position());
}

// Who vanishes is frozen, part by part. Carried about like that he would be torn.
void Ride::carryTo(Vec2 place) {
    for (Body* body : _fighter->object().allBelow<Body>()) {
        if (body == _carrier.get()) continue;
        body->setConstraints(Freeze::none);
        body->setVelocity({});
        body->setAngularVelocity(0);
    }
    _fighter->playerDirection->stunBras = noSteering;
    Body& hips = *_fighter->corpsDeAutreStick;
    hips.teleportGroup(place - hips.position());
    _fighter->headRigibody->moveBy({});  // his legs want to hold it where it was
}

// His head needs room below a ceiling, and even more his legs above the floor.
void Ride::end() {
    if (!_fighter) return;
    Vec2 place = _fighter->corpsDeAutreStick->position();
    const uint32_t map = the<Layers>().mask("map");
    if (const RayHit ceiling = the<Physics>().ray(place, {0, 1}, hipsToCrown, map))
        place.y = ceiling.point.y - hipsToCrown;
    if (const RayHit floor = the<Physics>().ray(place, {0, -1}, hipsOverSoles, map))
        place.y = floor.point.y + hipsOverSoles;
    carryTo(place);
    _fighter->abnormalState->ExitAbnormalState(AbnormalType::Nihility);
    passUntilFree(*_fighter);
    _fighter = nullptr;
}

}  // namespace Game
