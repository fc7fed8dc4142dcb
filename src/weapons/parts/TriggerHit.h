#pragma once
#include "engine/base/Event.h"
#include "weapons/parts/HitPower.h"
#include "weapons/parts/Spared.h"

namespace Game {

// Hits fighters in its trigger. For all that a weapon calls up and that is no weapon itself: steam, mitts, a
// tea trolley. It passes through everybody, so it can be moved as one likes. Whose turn it is, says the
// class: `AreaHit` or `EntryHit`. What a hit does, says `HitPower`. Each device shows the hits that it sees
// there, and nobody needs to tell another; health, states and pushes count on the host only.
class TriggerHit : public Component {
public:
    void describe(Fields& f) override;
    void enabled() override;
    void destroyed() override { _power.destroy(); }
    void triggerEnter(Collider& other) override;

    void SetDamage(float damage) { _power.setDamage(damage); }
    Event<PlayerRoot&> hit;  // on every device
    const char* mistake() const { return _power.mistake(); }

protected:
    void touch(const Object& part);
    virtual PlayerRoot* victimOf(const Object& part) const;
    virtual bool takesTurn(const PlayerRoot& fighter) = 0;  // answers whether he may be hit now

    Spared _struck;

private:
    bool isHarmless() const;

    HitPower _power;
    float _harmlessAfter = 0;     // seconds from when it is shown; 0: never
    bool _passesShields = false;  // its template says why
    double _shownAt = 0;          // in game time
};

}  // namespace Game
