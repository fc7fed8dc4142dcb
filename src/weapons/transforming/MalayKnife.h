#pragma once
#include "weapons/parts/StaysLit.h"

namespace Game {

// Takes its fighter straight to his enemy's side. For a while afterwards it passes through everything, and
// the first body that it touches gets a heavy blow.
class MalayKnife : public StaysLit<TimedSkill> {
public:
    void describe(Fields& f) override;
    void OnInit(GamingPlayerManager* manager, int playerIndex) override;
    void triggerEnter(Collider& other) override;

protected:
    void OnSkillStart() override;
    void SetSkillActive(bool active) override;

private:
    bool hasRoom(Vec2 place) const;
    // Seen by everybody.
    void Deliver(Vec2 from, Vec2 to);
    void Smack(Vec2 place, bool hurts);

    // From an enemy on the right to where he lands; mirrored for one on the left, or when there is no room.
    Vec2 _skillOffset;
    float _skillDamage = 0.3f;
    Ref<Object> _leaveEffect, _arriveEffect, _skillAttackEffect;
    const Sound *_arriveClip = nullptr, *_hitClip = nullptr;
};

}  // namespace Game
