#pragma once
#include "match/state/Announcing.h"

#include "engine/draw/WorldText.h"
#include "engine/physics/Collider.h"
#include "engine/sound/Sound.h"

class PlayerRoot;

namespace Game {

// What is thrown to mark somebody. It stays over the head of the first fighter it touches, and shows how many
// seconds are left.
class DeathNoteApple : public Announcing {
public:
    void describe(Fields& f) override;
    void enabled() override;
    void disabled() override { _followTarget = nullptr; }  // the next throw begins before it is shown
    void step() override;
    void collisionEnter(const Collision& c) override;

    const PlayerRoot* followTarget() const { return _followTarget.get(); }  // nobody while it flies

private:
    void Stick();

    float _maxShotTime = 6;  // seconds
    Vec2 _offset{0, 3};      // from the head
    Ref<WorldText> _timeText;
    Ref<Collider> _collider;
    const Sound* _stickClip = nullptr;

    Ref<PlayerRoot> _followTarget;
    float _tempShotTime = 0;  // left
};

}  // namespace Game
