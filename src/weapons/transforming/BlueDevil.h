#pragma once
#include "weapons/parts/Dash.h"
#include "weapons/parts/EnemySensor.h"
#include "weapons/parts/StaysLit.h"
#include "weapons/parts/Volley.h"

namespace Game {

// Flies off with its fighter. Whom they meet goes stiff. After the flight he hangs in the air, while a series
// of strokes comes down around the last one whom he has met, or else around himself.
class BlueDevil : public StaysLit<TimedSkill> {
public:
    void describe(Fields& f) override;
    void OnInit(GamingPlayerManager* manager, int playerIndex) override;
    void GameEndResetWeapon() override;

protected:
    void undoSkill() override;
    void OnSkillStart() override;
    void OnSkillStep() override;
    void OnSkillTimeOver() override;
    void SetSkillActive(bool active) override;
    void SetReadyEffectActive(bool active) override;

private:
    void SetEnemy(PlayerRoot& enemy);  // whom he has met
    void holdAhead();                  // he flies behind it
    void letGo();                      // of him and of his target
    // Seen by everybody.
    void Tickle(int fighter, float seconds);
    void Strike(Vec2 place, int chance);

    float _speed = 20;                  // of the flight, in units a second
    float _skillTime = 1;               // seconds of strokes
    Vec2 _areaOnline;                   // over the network they scatter wider
    Ref<EnemySensor> _triggerCollider;  // around him, while he flies
    Ref<Volley> _objSkill;              // the strokes
    const Sound* _blueDevilClip = nullptr;

    Dash _dash;
    Vec2 _moveDir;
    Ref<PlayerRoot> _targetEnemy;
};

}  // namespace Game
