#include "weapons/classic/GatlingBullet.h"

namespace {
const Registered<GatlingBullet> registered("GatlingBullet");
constexpr float darkening = 5;  // parts of what is left, each second
}  // namespace

void GatlingBullet::step() {
    spriteRenderer->color = mix(spriteRenderer->color, targetColor, darkening * Clock::step);
}
