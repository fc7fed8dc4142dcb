#include "weapons/parts/Dash.h"

#include "engine/object/Layers.h"
#include "match/fighter/PlayerDirection.h"
#include "match/fighter/PlayerRoot.h"
#include "match/fighter/carry.h"
#include "match/fighter/skinad.h"
#include "match/weapons/SolidWhenFree.h"
#include "match/weapons/WeaponHit.h"
#include "weapons/parts/Haul.h"

#include <algorithm>

namespace Game {

namespace {
constexpr int stuckAfter = 5;        // slow steps
constexpr float leastSpeed = 0.25f;  // below this part of what he is asked for a step is slow
constexpr float quickestTurn = 18;   // degrees a step
}  // namespace

void Dash::begin(PlayerRoot& fighter, Pose pose) {
    end();
    _fighter = &fighter;
    _pose = pose;
    _slowSteps = 0;
    _before = fighter.corpsDeAutreStick->position();
    setBalanced(fighter, pose == Pose::upright);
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

void Dash::passWalls() {
    _pose = Pose::upright;
    setBalanced(*_fighter, true);
    for (Collider* part : _fighter->object().allBelow<Collider>()) {
        if (part->isTrigger() || !part->isEnabled()) continue;
        part->setEnabled(false);
        _switchedOff.emplace_back(part);
    }
}

bool Dash::fly(Vec2 velocity) {
    const Vec2 hips = _fighter->corpsDeAutreStick->position();
    const float headway = dot(hips - std::exchange(_before, hips), velocity) / Clock::step;
    _slowSteps = headway > leastSpeed * dot(velocity, velocity) ? 0 : _slowSteps + 1;
    carry(_switchedOff.empty() ? alongWalls(*_fighter, velocity) : velocity, turnOfStep(velocity));
    return _slowSteps < stuckAfter;
}

float Dash::turnOfStep(Vec2 velocity) const {
    if (_pose == Pose::upright || velocity == Vec2()) return 0;
    if (_pose == Pose::spinning) return velocity.x < 0 ? quickestTurn : -quickestTurn;
    const Vec2 up = _pose == Pose::headFirst ? velocity : -velocity;
    const float wanted = std::atan2(-up.x, up.y) * radiansToDegrees;
    return std::clamp(wrappedDegrees(wanted - _fighter->corpsDeAutreStick->rotation()), -quickestTurn,
                      quickestTurn);
}

// He turns about his hips as if he were one piece.
void Dash::carry(Vec2 velocity, float turn) {
    Body& head = *_fighter->headRigibody;
    // Once the round is over his head is frozen, and the rest of him would tear off.
    if (head.constraints() & Freeze::position) return;
    const Vec2 hips = _fighter->corpsDeAutreStick->position();
    const auto wayOf = [&](const Body& body) {
        const Vec2 out = body.position() - hips;
        return velocity * Clock::step + out.rotated(turn) - out;
    };
    for (Body* body : _fighter->object().allBelow<Body>()) {
        body->setVelocity(wayOf(*body) / Clock::step);
        if (_pose != Pose::upright) body->turnBy(turn);
    }
    carryHead(*_fighter, wayOf(head));
    numbArm(*_fighter);
    _fighter->playerDirection->carry();
}

void Dash::end() {
    if (!_fighter) return;
    carry({}, 0);
    setBalanced(*_fighter, true);
    for (const Ref<Collider>& part : std::exchange(_switchedOff, {}))
        if (part) part->setEnabled(true);
    _fighter->ResetSkinOriginalLayer();
    for (const auto& [object, layer] : _held)
        if (object) object->setLayer(layer);
    _held.clear();
    passUntilFree(*_fighter);
    _fighter = nullptr;
}

}  // namespace Game
