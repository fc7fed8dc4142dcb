#pragma once
#include "weapons/parts/TimedSkill.h"

#include "engine/draw/Particles.h"

#include <array>

namespace Game {

// Worn on both feet; the hands stay free. During the skill his left foot leads him in place of his left hand,
// and twice as fast: a flying kick. Whom a foot touches then carries a flame for a while. Its flames are blue
// while it is ready and while it lasts.
class FireLeg : public TimedSkill {
public:
    void describe(Fields& f) override;
    void OnInit(GamingPlayerManager* manager, int playerIndex) override;
    void OnDisarm() override;
    void ExitDisarm() override;

    void AddFire(const Object& touched);

protected:
    void undoSkill() override;
    void OnSkillStep() override;
    void SetSkillActive(bool active) override;
    void SetReadyEffectActive(bool active) override;

private:
    void lead(Object& by, float speed);
    void fly(Vec2 way);
    void colour(bool hot);
    void AddFireEffect(int fighter);  // counted from 0; seen by everybody

    float _jumpTime = 1;  // seconds until he can also steer upwards in the air
    float _skillSpeed = 40;
    float _flySpeed = 10;             // units a second that this makes of him as a whole
    std::vector<Ref<Object>> _legs;   // left, right
    std::vector<Ref<Object>> _kicks;  // what hurts by them during the skill
    std::vector<Ref<Object>> _toes;   // and otherwise
    std::vector<Ref<Particles>> _readyEffects;
    Color _hot, _cold;
    Ref<Object> _fireEffect;  // the template of what burns on somebody

    float _usualSpeed = 20;             // not read from him: he may be frozen when he gets it
    std::array<Ref<Object>, 4> _fires;  // on each fighter
};

// Sits on what hurts by his feet, and sets on fire whom it touches. It is there for as long as they lead him,
// also when he is disarmed meanwhile.
class FireLegTrigger : public Component {
public:
    void describe(Fields& f) override { f("_parent", _parent); }
    void step() override;
    void triggerEnter(Collider& other) override;

private:
    Ref<FireLeg> _parent;
};

// Burns the one on whose chest it lies.
class FireLegDamage : public Component {
public:
    void describe(Fields& f) override { f("_damage", _damage)("_interval", _interval); }
    void step() override;

private:
    float _damage = 0.02f;  // parts of a full health bar, each time
    int _interval = 25;     // steps
    int time = 0;           // steps since it began
};

}  // namespace Game
