#pragma once
#include "match/effects/RepeatedEffect.h"

#include "engine/sound/Sound.h"

#include <vector>

class PlayerRoot;

namespace Game {

// Hurts every fighter who is inside its trigger: once each time it is shown, or again and again. For all that a weapon calls up and that
// is no weapon itself: steam, mitts, a tea trolley. It passes through everybody, so it can be moved as one likes.
// Each device shows the hits that it sees there, and nobody needs to tell another; health, states and pushes count on the host only.
class AreaHit : public Component {
public:
    void describe(Fields& f) override;
    void enabled() override { _struck.clear(); }
    void destroyed() override { _spark.destroy(); }
    void triggerEnter(Collider& other) override { touch(other); }
    void triggerStay(Collider& other) override { touch(other); }

private:
    struct Struck {
        const PlayerRoot* fighter;
        double restsUntil;  // in game time
    };
    void touch(Collider& other);
    double& restOf(const PlayerRoot& fighter);

    float _damage = 0.1f;  // parts of a full health bar
    float _interval = 0;   // seconds until it hurts the same one again; 0: only once
    float _palsyTime = 0;  // seconds for which he can't turn any part of himself
    float _push = 0;       // away from its middle, in newton seconds
    Vec2 _throw;           // along its own axes, in units a second: he flies as a whole
    const Sound* _clip = nullptr;
    RepeatedEffect _spark;
    std::vector<Struck> _struck;
};

}  // namespace Game
