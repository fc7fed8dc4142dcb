#include "weapons/parts/Dash.h"

#include "engine/object/Layers.h"
#include "engine/physics/Physics.h"
#include "match/fighter/PlayerDirection.h"
#include "match/fighter/PlayerRoot.h"
#include "match/fighter/skinad.h"
#include "match/weapons/SolidWhenFree.h"
#include "match/weapons/WeaponHit.h"

namespace Game {

namespace {
constexpr int startSteps = 3;       // until he has to be as fast as he is asked to
constexpr float leastSpeed = 0.6f;  // below this part of it he is stuck
constexpr float headRadius = 0.6f;  // units
constexpr float noSteering = 3;     // his arm is as numb as after a blow
}  // namespace

void Dash::begin(PlayerRoot& fighter) {
    end();
    _fighter = &fighter;
    _steps = 0;
    const int untouchable = the<Layers>().number("invicible");
    for (Collider* part : fighter.object().allBelow<Collider>()) {
        if (part->isTrigger()) continue;
        Object& object = part->object();
        // What still passes through somebody would turn solid on the way, and return to the wrong layer.
        if (auto* held = object.get<SolidWhenFree>()) held->stopPassing();
        if (auto* own = object.get<skinad>()) own->invincib = 0;
        else _held.emplace_back(&object, object.layer());
        object.setLayer(untouchable);
    }
}

// His head would be the first to be torn off.
bool Dash::isWallAhead(Vec2 velocity) const {
    const float length = headRadius + 2 * velocity.length() * Clock::step;
    return velocity != Vec2() && the<Physics>().ray(_fighter->headRigibody->position(), velocity, length,
                                                    the<Layers>().mask("map"));
}

bool Dash::fly(Vec2 velocity) {
    if (isWallAhead(velocity)) velocity = {};
    const Vec2 before = _fighter->corpsDeAutreStick->velocity();
    for (Body* body : _fighter->object().allBelow<Body>()) body->setVelocity(velocity);
    _fighter->headRigibody->moveBy(velocity * Clock::step);  // his legs want to hold it where it was
    _fighter->playerDirection->stunBras = noSteering;
    if (velocity == Vec2()) return false;
    return ++_steps <= startSteps || dot(before, velocity) >= leastSpeed * dot(velocity, velocity);
}

void Dash::end() {
    if (!_fighter) return;
    fly({});
    _fighter->ResetSkinOriginalLayer();
    for (const auto& [object, layer] : _held)
        if (object) object->setLayer(layer);
    _held.clear();
    passUntilFree(*_fighter);
    _fighter = nullptr;
}

}  // namespace Game
