#pragma once
#include "weapons/parts/Dash.h"
#include "weapons/parts/TimedSkill.h"

namespace Game {

// Flies off with its fighter. Whom they meet can't move any more, and gets a quick series of strokes while the two hang in the air.
class BlueDevil : public TimedSkill {
public:
    void describe(Fields& f) override;
    void OnInit(GamingPlayerManager* manager, int playerIndex) override;
    void GameEndResetWeapon() override;

    void SetEnemy(PlayerRoot& enemy);  // whom he has met

protected:
    void undoSkill() override;
    void OnSkillStart() override;
    void OnSkillStep() override;
    void OnSkillTimeOver() override;
    void SetSkillActive(bool active) override;

private:
    void Strike(Vec2 place);  // seen by everybody

    float _speed = 20;             // of the flight, in units a second
    float _skillTime = 1;          // seconds of strokes
    float _touchTime = 0.1f;       // seconds that he flies on when he has met somebody
    Ref<Object> _triggerCollider;  // around him, while he flies
    Ref<Object> _objSkill;         // the strokes
    const Sound* _blueDevilClip = nullptr;

    Dash _dash;
    Vec2 _moveDir;
    bool _isFly = false;
    Ref<PlayerRoot> _targetEnemy;
};

// Sits on what surrounds him while he flies.
class BlueDevilTrigger : public Component {
public:
    void describe(Fields& f) override { f("_parent", _parent); }
    void triggerEnter(Collider& other) override;

private:
    Ref<BlueDevil> _parent;
};

}  // namespace Game
