#include "match/arena/MapAbnormalState.h"

#include "engine/draw/Particles.h"
#include "engine/object/Layers.h"
#include "engine/physics/Collider.h"
#include "engine/sound/Sounds.h"
#include "match/fighter/BodyPart.h"
#include "match/fighter/PlayerRoot.h"
#include "match/fighter/barre.h"

namespace {
const Registered<MapAbnormalState> registered("MapAbnormalState");
}

void MapAbnormalState::describe(Fields& f) {
    f("abnormalType", abnormalType)("time", time)("_damage", _damage);
    f("_effect", _effect)("_effectAudioClip", _effectAudioClip);
    f.operation("PlayEffect", &MapAbnormalState::PlayEffect);
}

// Who dashes doesn't meet this layer. Disarmed on the way he would lie there until he has his weapon back,
// and nobody could hit him.
void MapAbnormalState::created() {
    object().setLayer(the<Layers>().number("trap"));
}

void MapAbnormalState::triggerEnter(Collider& other) {
    if (!decides() || !isPartOfFighter(other.object())) return;
    const PlayerRoot* fighter = other.object().getAbove<PlayerRoot>();
    if (!fighter) return;
    fighter->abnormalState->EnterAbnormalState(abnormalType, time);
    if (_damage > 0) fighter->barre->TakeDamage(_damage);
    if (_effect && _effect->isStopped()) announce(&MapAbnormalState::PlayEffect, other.object().position2());
}

void MapAbnormalState::PlayEffect(Vec2 at) {
    _effect->object().setPosition(Vec2(at.x, object().position().y));
    _effect->play();
    the<Sounds>().play(_effectAudioClip, at);
}
