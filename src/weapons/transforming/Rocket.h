#pragma once
#include "weapons/effect/Keepsakes.h"
#include "weapons/parts/Ride.h"
#include "weapons/parts/TimedSkill.h"

#include "engine/draw/Sprite.h"

namespace Game {

// Takes its fighter along and flies where he aims. It bursts at the first thing that it touches, at the
// latest when its time is over. He is dizzy then, unless it has hit somebody.
class Rocket : public TimedSkill {
public:
    void describe(Fields& f) override;
    void OnInit(GamingPlayerManager* manager, int playerIndex) override;
    void step() override;
    void GameEndResetWeapon() override;
    void SetWeaponColor(Color color, int colorIndex) override;

    void Explode();    // it has touched something
    void ExitPalsy();  // the burst has hit somebody

protected:
    void undoSkill() override;
    void OnSkillStart() override;
    void OnSkillStep() override;
    void OnSkillTimeOver() override;
    void SetSkillActive(bool active) override;

private:
    void PlayEffect(Vec2 place);  // seen by everybody

    float _speed = 30;     // units a second
    float _turn = 0.1f;    // the part of the way to a new heading that it makes in a step
    float _dizzyTime = 2;  // seconds
    Ref<Object> _sp;       // in his hand
    Ref<Body> _rocket;     // on its way
    Ref<Object> _hull;     // its picture, never upside down
    Ref<Sprite> _pilot, _pilotHat;
    Ref<Object> _explosion;
    Keepsakes _soot;  // on his face, unless it has hit somebody
    const Sound* _explosionClip = nullptr;

    Ride _ride;
    Vec2 _heading;
};

// What flies.
class RocketEffect : public Component {
public:
    void describe(Fields& f) override { f("_parent", _parent); }
    void collisionEnter(const Collision& c) override;

private:
    Ref<Rocket> _parent;
};

// What bursts.
class ExplosionCollision : public Component {
public:
    void describe(Fields& f) override { f("_parent", _parent); }
    void triggerEnter(Collider& other) override;

private:
    Ref<Rocket> _parent;
};

}  // namespace Game
