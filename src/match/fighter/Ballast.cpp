#include "match/fighter/Ballast.h"

#include "match/controls/IJoystick.h"
#include "match/fighter/PlayerDirection.h"
#include "match/fighter/standsOn.h"

namespace {
const Registered<Ballast> registered("Ballast");
constexpr float takeOff = 3;        // units a second, upwards
constexpr float thrown = 15;        // the same: a blow or a jump pad did it, and his arm may help him on
constexpr float pushesOff = 0.85f;  // of the charge; pressed down to the end, he would jump lower
constexpr float armHelps = 2.5f;    // units above where he stood or jumped: no higher does his arm carry him
constexpr float anywhere = 1e9f;
}  // namespace

void Ballast::describe(Fields& f) {
    f("driver", _driver)("press", _press);
}

void Ballast::step() {
    if (!_driver->decides()) return;
    const float height = _hips->position().y, rising = _hips->velocity().y;
    const bool aims =
        _driver->GetDirection().y > 0 || wantsUp() || _driver->charged() > 0 || _driver->pointsDown();
    const RayHit below = aims && rising < takeOff ? standsOn(*_hips) : RayHit();
    if (below) keepGround(below);

    const bool hasJumped = _driver->lastJump() >= the<Clock>().steps() - 1;
    const bool stands =
        !aims && rising < takeOff && _driver->GetColTime() >= IPlayerDirection::freshTouch - 1;
    if (below || hasJumped || stands) _carriedTo = height + armHelps;
    else if (rising > thrown && height > _carriedTo) _carriedTo = anywhere;

    const bool isLifted = rising > 0 && height > _carriedTo && the<Physics>().gravity() != Vec2();
    if (!(below ? squats() : isLifted) || _driver->isNumb() || !_driver->canJump()) return;
    // In the air it pulls less the faster he rises.
    const float pull = _driver->GetDirection().y - (below ? 0 : rising / _driver->GetSpeed());
    if (pull > 0) _hips->addForce({0, -_press * pull});
}

// Once the ground is forgotten, a player's direction no longer points up, but his stick does.
bool Ballast::wantsUp() const {
    const IJoystick* stick = _driver->isComputer() ? nullptr : _driver->stick();
    return stick && stick->GetInputDirection().y > 0;
}

// Also when he leans on his weapon and lifts both feet.
void Ballast::keepGround(const RayHit& below) {
    if ((wantsUp() && isGround(*below.object())) || _driver->charged() > 0 || _driver->pointsDown())
        _driver->SetColTime(IPlayerDirection::freshTouch);
}

bool Ballast::squats() const {
    return _driver->charged() > 0 && _driver->charged() < pushesOff;
}
