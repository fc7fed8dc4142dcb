#pragma once
#include "engine/prelude.h"

#include "engine/draw/Particles.h"
#include "engine/draw/Sprite.h"
#include "engine/draw/WorldText.h"
#include "engine/physics/Collider.h"

#include <vector>

namespace engine {
class Body;
class Sound;
}  // namespace engine

// Counts its seconds down, then bursts: for a moment it is big, and whoever is in it is hurt once. Then it
// hides, until somebody shows it again.
class MapBomb : public Component {
public:
    void describe(Fields& f) override;
    void enabled() override;
    void step() override;
    void lateFrame() override;
    void triggerEnter(Collider& other) override;

    Ref<Body> selfRigidbody2D;
    float damage = 0;  // 1 is a full bar

private:
    void burst();
    void showSeconds(float left);

    Ref<WorldText> _txtTime;
    float _activeTime = 3, _bombTime = 0.2f;                   // seconds until it bursts, and that this lasts
    Vec2 _colliderNomalRadio{1, 1}, _colliderBombRadio{4, 4};  // sizes of its box before and then
    Ref<BoxCollider> _collider;
    Ref<Particles> _effect;
    Ref<Sprite> _spriteRenderer;
    const Sound* _audioClip = nullptr;

    float _tempTime = 0;     // seconds left, of the count-down or of the burst
    float _tempTxtTime = 0;  // when the number changes next
    bool _isBombing = false;
    std::vector<const Object*> _playerRootHash;  // who was hurt; only compared
};
