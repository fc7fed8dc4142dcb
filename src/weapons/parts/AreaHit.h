#pragma once
#include "match/effects/RepeatedEffect.h"

#include "engine/base/Event.h"
#include "engine/physics/Body.h"
#include "engine/sound/Sound.h"
#include "weapons/parts/Spared.h"

class PlayerRoot;

namespace Game {

// Hits the fighters in its trigger. For all that a weapon calls up and that is no weapon itself: steam, mitts, a tea trolley. It passes through
// everybody, so it can be moved as one likes. Its template says when it hits:
//   nothing                each fighter once, each time it is shown
//   `_interval`            who stays inside, again and again
//   `_onEntry`             each part of a body that enters; with an `_interval`, none while it rests
//   `_sharedRest`          one hit makes it rest for everybody
// Each device shows the hits that it sees there, and nobody needs to tell another; health, states and pushes count on the host only.
class AreaHit : public Component {
public:
    void describe(Fields& f) override;
    void enabled() override;
    void destroyed() override { _spark.destroy(); }
    void triggerEnter(Collider& other) override;
    void triggerStay(Collider& other) override;

    void SetDamage(float damage) { _damage = damage; }
    Event<PlayerRoot&> hit;  // on every device

private:
    bool isHarmless() const;
    PlayerRoot* victimOf(const Object& part) const;
    void touch(const Object& part);
    void strike(PlayerRoot& fighter, const Object& part);
    void knock(Body& weapon);

    // ---- when
    float _interval = 0;  // seconds of rest after a hit
    bool _onEntry = false, _sharedRest = false;
    float _harmlessAfter = 0;          // seconds from when it is shown; 0: never
    bool _passesShields = false;       // its template says why
    bool _throughWeapons = false;      // it also hits him by what he holds
    bool _restsAfterAnything = false;  // a weapon or a wall that enters begins the shared rest too

    // ---- what a hit does
    float _damage = 0.1f;  // parts of a full health bar; with 0 it only pushes
    bool _shares = false;  // the head takes most of it and limbs least, as of a blow
    float _palsyTime = 0;  // seconds for which he can't turn any part of himself
    float _push = 0;       // away from its middle, in newton seconds
    Vec2 _throw;           // along its own axes, in units a second: he flies as a whole
    float _knock = 0;      // units a second by which it knocks aside a weapon that gets into it
    const Sound *_clip = nullptr, *_knockClip = nullptr;
    const Sound* _shieldClip = nullptr;  // for each part of a shielded fighter that enters
    RepeatedEffect _spark;

    // ---- in a match without damage it pushes and stiffens all the same, unless:
    bool _hurtsAlways = false;
    bool _palsyNeedsDamage = false;  // then it neither stiffens nor pushes

    Spared _struck;
    double _shownAt = 0;  // in game time
};

}  // namespace Game
