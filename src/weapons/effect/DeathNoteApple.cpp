#include "weapons/effect/DeathNoteApple.h"

#include "engine/physics/Body.h"
#include "engine/sound/Sounds.h"
#include "match/fighter/PlayerRoot.h"
#include "match/weapons/WeaponHit.h"
#include "network/match/Twin.h"

#include <cmath>

namespace Game {

namespace {
const Registered<DeathNoteApple> registered("DeathNoteApple");
const Online<DeathNoteApple> online("NetworkDeathNoteApple");
}  // namespace

void DeathNoteApple::describe(Fields& f) {
    f("_maxShotTime", _maxShotTime)("_offset", _offset)("_timeText", _timeText);
    f("_collider", _collider)("_stickClip", _stickClip);
    f.operation("Stick", &DeathNoteApple::Stick);
}

void DeathNoteApple::enabled() {
    _tempShotTime = _maxShotTime;
    _collider->setEnabled(true);
    object().get<Body>()->setType(BodyType::dynamic);
}

void DeathNoteApple::collisionEnter(const Collision& c) {
    PlayerRoot* fighter = struckFighter(c.otherObject());
    if (!decides() || _followTarget || !fighter) return;
    _followTarget = fighter;
    announce(&DeathNoteApple::Stick);
}

void DeathNoteApple::Stick() {
    _collider->setEnabled(false);
    object().get<Body>()->setType(BodyType::fixed);
    object().setRotation({});
    the<Sounds>().play(_stickClip, object().position2());
}

void DeathNoteApple::step() {
    _tempShotTime -= Clock::step;
    _timeText->text = std::to_string(std::max(0, static_cast<int>(std::ceil(_tempShotTime))));
    if (decides() && _followTarget) object().setPosition(_followTarget->tranHead->position2() + _offset);
}

}  // namespace Game
