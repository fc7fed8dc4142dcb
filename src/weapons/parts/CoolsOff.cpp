#include "weapons/parts/CoolsOff.h"

namespace Game {

namespace {
const Registered<CoolsOff> registered("CoolsOff");
constexpr float darkening = 5;  // parts of what is left, each second
}  // namespace

void CoolsOff::step() {
    spriteRenderer->color = mix(spriteRenderer->color, targetColor, darkening * Clock::step);
}

}  // namespace Game
