#include "match/fighter/Foothold.h"

#include "match/fighter/Equilibre.h"
#include "match/fighter/PlayerDirection.h"
#include "match/fighter/PlayerRoot.h"
#include "match/fighter/standsOn.h"

#include <algorithm>

namespace {
const Registered<Foothold> registered("Foothold");
// What pushes him back, in units a second each second: for every unit that he is off his place, and for every
// unit a second that he moves on it.
constexpr float pull = 32, calm = 6.5f;
// The most of it: little where nothing moves, and more the faster his ground is.
constexpr float grip = 1.6f, gripOfSpeed = 2.4f;
}  // namespace

void Foothold::created() {
    _balance = object().get<Equilibre>();
}

bool Foothold::wantsToStay() const {
    return _driver->GetDirection() == Vec2() && _balance->stun < 1 && !_driver->isCarried();
}

void Foothold::step() {
    const RayHit below = wantsToStay() ? standsOn(*_balance->rb2D) : RayHit();
    Object* ground = below && below.object()->hasTag("sol") ? below.object() : nullptr;
    Vec2 place = below.point;
    if (ground && ground == _ground.get()) place.x = holdOn(place.x);
    _ground = ground;
    _before = place;
    if (ground) _place = ground->toOwn(place);
}

// Answers where his place is now: what is stronger than he shifts it.
float Foothold::holdOn(float x) const {
    const Vec2 place = _ground->toWorld(_place), speed = (place - _before) / Clock::step;
    const float most = grip + gripOfSpeed * speed.length();
    const float off = std::clamp(x - place.x, -most / pull, most / pull);
    const float moves = _balance->rb2D->velocity().x - speed.x;
    const float push = std::clamp(-pull * off - calm * moves, -most, most);
    for (const Ref<Collider>& part : _fighter->GetColliderList())
        part->body()->addForce({push * part->body()->mass(), 0});
    return x - off;
}
