#include "weapons/parts/Ride.h"

#include "match/fighter/BaseAbnormalState.h"
#include "match/fighter/PlayerDirection.h"
#include "match/fighter/PlayerRoot.h"
#include "match/fighter/carry.h"
#include "match/weapons/WeaponHit.h"
#include "weapons/parts/Ground.h"

namespace Game {

void Ride::begin(PlayerRoot& fighter, const Body& carrier, float seconds) {
    begin(fighter, seconds);
    _carrier = &carrier;
}

void Ride::begin(PlayerRoot& fighter, float seconds) {
    _fighter = &fighter;
    _carrier = nullptr;
    _start = fighter.corpsDeAutreStick->position();
    fighter.abnormalState->EnterAbnormalState(AbnormalType::Nihility, seconds);
}

void Ride::follow() {
    carry(_carrier ? _carrier->position() : _start);
}

// Who vanishes is frozen, part by part. Carried about like that he would be torn.
void Ride::carry(Vec2 place) {
    for (Body* body : _fighter->object().allBelow<Body>()) {
        if (body == _carrier.get()) continue;
        body->setConstraints(Freeze::none);
        body->setVelocity({});
        body->setAngularVelocity(0);
    }
    numbArm(*_fighter);
    _fighter->playerDirection->carry();
    carryTo(*_fighter, place);
}

void Ride::end() {
    if (!_fighter) return;
    carry(roomToStand(_fighter->corpsDeAutreStick->position()));
    _fighter->abnormalState->ExitAbnormalState(AbnormalType::Nihility);
    passUntilFree(*_fighter);
    _fighter = nullptr;
}

}  // namespace Game
