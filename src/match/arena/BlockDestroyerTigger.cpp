#include "match/arena/BlockDestroyerTigger.h"

#include "engine/draw/Particles.h"
#include "engine/physics/Collider.h"
#include "engine/sound/Sounds.h"
#include "match/arena/BlockDestroyer.h"
#include "match/arena/CrushableBlock.h"

namespace {
const Registered<BlockDestroyerTigger> registered("BlockDestroyerTigger");
}

void BlockDestroyerTigger::describe(Fields& f) {
    f("_mapLayer", _mapLayer)("_blockDestroyer", _blockDestroyer);
    f("_tiggerEffect", _tiggerEffect)("_hitSound", _hitSound);
}

void BlockDestroyerTigger::triggerEnter(Collider& other) {
    if (other.object().layer() != _mapLayer || !_blockDestroyer) return;
    if (CrushableBlock* block = other.object().get<CrushableBlock>()) _blockDestroyer->onHit(*block);
}

void BlockDestroyerTigger::PlayEffect() {
    _tiggerEffect->object().setPosition(object().position());
    _tiggerEffect->play();
    the<Sounds>().play(_hitSound, object().position2());
    object().hide();
}
