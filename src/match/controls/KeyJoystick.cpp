#include "match/controls/KeyJoystick.h"

#include "engine/widgets/Input.h"

namespace {
const Registered<KeyJoystick> registered("KeyJoystick");
constexpr float full = 0.25f;  // as far as a stick on the screen goes
}  // namespace

Vec3 KeyJoystick::GetInputDirection() const {
    const auto held = [](const std::string& key) { return the<Input>().isHeld(key) ? 1.0f : 0.0f; };
    return Vec3(Vec2(held(_right) - held(_left), held(_up) - held(_down)).normalized() * full);
}

bool KeyJoystick::IsTouching() const {
    const Input& input = the<Input>();
    return input.isHeld(_up) || input.isHeld(_left) || input.isHeld(_down) || input.isHeld(_right);
}
