#pragma once
#include "weapons/parts/Dash.h"
#include "weapons/parts/EnemySensor.h"
#include "weapons/parts/TimedSkill.h"

namespace Game {

// One for each hand, and a third on his back. The skill puts that one into his mouth; while it is there, each
// further use is a dash that leaves a strike at whoever is in the way. It ends when its time or its dashes
// are used up.
class TripleSword : public TimedSkill {
public:
    void describe(Fields& f) override;
    void OnInit(GamingPlayerManager* manager, int playerIndex) override;
    void GameEndResetWeapon() override;

protected:
    void undoSkill() override;
    void OnSkillStart() override { _curUseNum = 0; }
    void OnUsedAgain() override;
    void OnSkillStep() override;
    void OnSkillTimeOver() override;
    void SetSkillActive(bool active) override;
    void SetSkillInActiveState() override {}  // the button also dashes

private:
    void SetEnemy(const PlayerRoot& enemy);
    void EndDash();
    // Seen by everybody.
    void SetDashActive(bool active);
    void Strike(Vec2 place);

    int _numberOfUse = 5;               // dashes
    float _swordTime = 2, _speed = 20;  // of each, in seconds and units a second
    Ref<Object> _backSword, _thirdSword;
    Ref<EnemySensor> _triggerCollider;  // around him while he dashes, with its trail
    Ref<Object> _swordCollider;         // the strike; it stays until the next one or the end of the skill
    std::vector<const Sound*> _killsAudio;

    Dash _dash;
    Vec2 _moveDir;
    float _curSkillTime = 0;  // left of the dash
    int _curUseNum = 0;
    const PlayerRoot* _struck = nullptr;  // last, in this dash
};

}  // namespace Game
