#pragma once
#include "match/effects/RepeatedEffect.h"

#include "engine/physics/Body.h"
#include "engine/sound/Sound.h"

class PlayerRoot;

namespace Game {

// What of a hit is left in a match without damage.
enum class Harmless { pushes, hurts, nothing };

// What a hit does. Each field is an effect of its own, and those that a template names add up.
class HitPower {
public:
    void describe(Fields& f);
    void strike(PlayerRoot& fighter, const Object& part, const Object& by);
    void knock(Body& weapon, const Object& by);
    void destroy() { _spark.destroy(); }
    void setDamage(float damage) { _damage = damage; }
    const char* mistake() const;  // what makes no sense in these settings, if anything

private:
    float _damage = 0;     // parts of a full health bar
    bool _shares = false;  // the head takes most of it and limbs least, as of a blow
    float _palsyTime = 0;  // seconds for which he can't turn any part of himself
    float _push = 0;       // away from the middle of what hits, in newton seconds
    Vec2 _throw;           // along its axes, in units a second: he flies as a whole
    float _knock = 0;      // units a second by which it knocks aside a weapon
    Harmless _withoutDamage = Harmless::pushes;
    const Sound* _clip = nullptr;
    RepeatedEffect _spark;
};

}  // namespace Game

namespace engine {
template <> struct EnumNames<Game::Harmless> {
    static constexpr std::pair<const char*, Game::Harmless> all[] = {{"pushes", Game::Harmless::pushes},
                                                                     {"hurts", Game::Harmless::hurts},
                                                                     {"nothing", Game::Harmless::nothing}};
};
}  // namespace engine
