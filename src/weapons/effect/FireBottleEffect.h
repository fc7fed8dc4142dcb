#pragma once
#include "match/state/Announcing.h"
#include "weapons/effect/Keepsakes.h"

#include "engine/physics/Collider.h"
#include "engine/sound/Sound.h"

#include <vector>

class PlayerRoot;

namespace Game {

// The bottle on its way. It breaks at the first thing it touches, and fire spreads round that place. Whoever
// gets into it burns until it is out; when nobody is caught at once, it goes out.
class FireBottleEffect : public Announcing {
public:
    void describe(Fields& f) override;
    void enabled() override;
    void disabled() override;
    void destroyed() override;
    void step() override;
    void collisionEnter(const Collision& c) override;
    void triggerEnter(Collider& other) override;

private:
    void PlayeFireEffect(Vec2 place);  // it breaks
    void HideGameObj() { object().hide(); }
    void AddFire(const PlayerRoot& fighter);
    void setBroken(bool broken);

    Ref<Collider> _bottle;
    Ref<Object> _picture, _puddle;  // the puddle has the trigger
    Ref<Object> _sauce;             // what is seen of it on a floor
    const Sound* _breakClip = nullptr;
    std::vector<Ref<Object>> _objFires;  // on those who burn, used in turn
    Keepsakes _redFaces;
    float _boomTime = 0.1f;             // seconds in which somebody must be caught
    float _skillDamageTime = 3;         // seconds until it is dry
    float _skillDamageInterval = 0.1f;  // seconds from then until it hurts
    float _damage = 0.002f;             // in each step; parts of a full health bar

    std::vector<Ref<const PlayerRoot>> _playerRoots;  // who burns
    size_t _fireIndex = 0;
    bool _isFly = true;
    float _tempTime = 0;  // since it broke
};

}  // namespace Game
