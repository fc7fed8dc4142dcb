#include "match/fighter/Ballast.h"

#include "match/controls/IJoystick.h"
#include "match/fighter/PlayerDirection.h"
#include "match/fighter/standsOn.h"

namespace {
const Registered<Ballast> registered("Ballast");
constexpr float takeOff = 3;  // units a second, upwards
constexpr float thrown = 15;  // the same, of who is struck or stands on a jump pad: his arm may help him on
constexpr float pushesOff = 0.85f;  // of the charge; pressed down to the end, he would jump lower
constexpr float jump = 4;           // units; most jumps end here
constexpr float anywhere = 1e9f;
}  // namespace

void Ballast::describe(Fields& f) {
    f("driver", _driver)("press", _press);
}

void Ballast::step() {
    const float height = _hips->position().y, rising = _hips->velocity().y;
    const bool stands = rising < takeOff && standsOn(*_hips);
    // However still he stands, or leans on his weapon and lifts both feet: his feet only tell of fresh touches.
    if (stands && wantsOff()) _driver->SetColTime(IPlayerDirection::freshTouch);

    const bool hasJumped = _driver->lastJump() >= the<Clock>().steps() - 1;
    if (stands || hasJumped) _carriedTo = height + jump;
    else if (rising > thrown && height > _carriedTo) _carriedTo = anywhere;

    const float up = _driver->GetDirection().y;
    const bool falls = the<Physics>().gravity() != Vec2();
    const bool isLifted = falls && rising > 0 && height > _carriedTo && !_driver->isNumb();
    if (up > 0 && (stands ? squats() : isLifted)) _hips->addForce({0, -_press * up});
}

// He jumps or takes cover. His direction no longer points up once the ground is forgotten.
bool Ballast::wantsOff() const {
    const IJoystick* stick = _driver->stick();
    return _driver->charged() > 0 || _driver->pointsDown() || (stick && stick->GetInputDirection().y > 0);
}

bool Ballast::squats() const {
    return _driver->charged() > 0 && _driver->charged() < pushesOff;
}
