#pragma once
#include "engine/prelude.h"

class BlockDestroyer;

namespace engine {
class Particles;
class Sound;
}  // namespace engine

// The projectile of a `BlockDestroyer`: a paper dot. It passes through all but blocks that can be crushed.
class BlockDestroyerTigger : public Component {
public:
    void describe(Fields& f) override;
    void triggerEnter(Collider& other) override;
    void PlayEffect();  // it ends where it is

private:
    int _mapLayer = 10;            // of the blocks
    Ref<Particles> _tiggerEffect;  // not below the projectile, with which it would be hidden
    const Sound* _hitSound = nullptr;
    Ref<BlockDestroyer> _blockDestroyer;
};
