#include "match/fighter/Ballast.h"

#include "match/controls/IJoystick.h"
#include "match/fighter/PlayerDirection.h"
#include "match/fighter/standsOn.h"

namespace {
const Registered<Ballast> registered("Ballast");
constexpr float takeOff = 3;        // units a second, upwards
constexpr float pushesOff = 0.85f;  // of the charge; pressed down to the end, he would jump lower
constexpr int armHelps = 13;        // steps after he stood or jumped: enough for any ledge
}  // namespace

void Ballast::describe(Fields& f) {
    f("driver", _driver)("press", _press);
}

void Ballast::step() {
    if (!_driver->decides()) return;
    const float rising = _hips->velocity().y;
    const bool charges = _driver->charged() > 0 || _driver->pointsDown(), aims = charges || wantsUp();
    const RayHit below = aims && rising < takeOff ? standsOn(*_hips) : RayHit();
    // Also when he leans on his weapon and lifts both feet.
    if (below && (charges || isGround(*below.object()))) _driver->SetColTime(IPlayerDirection::freshTouch);
    if (!(below ? squats() : flies()) || _driver->isNumb() || !_driver->canJump()) return;
    // In the air it pulls less the faster he rises.
    const float pull = _driver->GetDirection().y - (below ? 0 : rising / _driver->GetSpeed());
    if (pull > 0) _hips->addForce({0, -_press * pull});
}

// Once the ground is forgotten, a player's direction no longer points up, but his stick does.
bool Ballast::wantsUp() const {
    const IJoystick* stick = _driver->isComputer() ? nullptr : _driver->stick();
    return stick && stick->GetInputDirection().y > 0;
}

bool Ballast::squats() const {
    return _driver->charged() > 0 && _driver->charged() < pushesOff;
}

bool Ballast::flies() const {
    const long fell = IPlayerDirection::freshTouch - _driver->GetColTime();
    const long jumped = the<Clock>().steps() - _driver->lastJump();
    return _hips->velocity().y > 0 && std::min(fell, jumped) > armHelps && the<Physics>().gravity() != Vec2();
}
