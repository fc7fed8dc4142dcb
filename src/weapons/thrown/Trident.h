#pragma once
#include "weapons/parts/StaysLit.h"

namespace Game {

// For both hands. Its skill throws it straight on. The first fighter whom it meets hangs on its point and is
// taken along, against a wall if there is one. Then it jumps back into the hands.
class Trident : public StaysLit<TimedSkill> {
public:
    void describe(Fields& f) override;
    void OnInit(GamingPlayerManager* manager, int playerIndex) override;
    void triggerEnter(Collider& other) override;

protected:
    void OnSkillStart() override;
    void OnSkillStep() override;
    void SetSkillActive(bool active) override;

private:
    void Pin(PlayerRoot& fighter, Collider& part);
    void PlayPin() { PlaySound(_pinClip); }
    void StrikeMap();
    void ShowMapEffect(Vec2 at);

    float _speed = 14;      // units a second
    float _flytime = 0.5f;  // seconds that it flies on with somebody
    // Seconds that it sticks in a wall, alone and with somebody.
    float _mapwaittime = 0.5f, _enemywait = 0.2f;
    // What the point costs, and the wall; parts of a full health bar.
    float _forkDamage = 0.2f, _enemyDamage = 0.2f;
    float _enemyForce = 60;          // whom it takes along gets so many units a second faster each second
    Ref<AnchoredJoint> _enemyJoint;  // on its point
    Ref<Object> _mapEffect, _tip;
    const Sound *_pinClip = nullptr, *_mapClip = nullptr;

    Ref<PlayerRoot> _curEnemy;  // who hangs on it
    Vec2 _throwDirection;
    float _curSpeed = 0;
    bool _canConnect = false;  // it is out, and pins and strikes what it meets
};

}  // namespace Game
