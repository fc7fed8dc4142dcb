#pragma once
#include "weapons/parts/ThrowingWeapon.h"

namespace Game {

class DeathNoteApple;

// Used once it throws something to mark a fighter with, used again it lets out who flies to that mark and bursts there. He comes by himself,
// too: when somebody is marked, and shortly before the time is up.
class DeathNote : public ThrowingWeapon {
public:
    void describe(Fields& f) override;
    void OnInit(GamingPlayerManager* manager, int playerIndex) override;

protected:
    void OnSkillStart() override;
    void OnSkillStep() override;
    void OnUsedAgain() override;
    void OnSkillTimeOver() override;
    void SetSkillActive(bool active) override;

private:
    enum class DeathNodeState { ShotApple, MonsterReady, ActiveMonster };
    void ForceShowMonster();
    void Fly();
    // Seen by everybody.
    void ShowMonster(Vec2 place);
    void MonsterAttack(Vec2 place);
    void AppleTimeOut(Vec2 place);

    Ref<DeathNoteApple> _noteApple;
    Ref<Object> _noteMonster, _objboom, _timeOutEffect;
    const Sound *_activeMonsterAudio = nullptr, *_monsterAttackAudio = nullptr, *_monsterHieAudio = nullptr;
    float _skillCD = 1;             // seconds after the throw in which the monster can't be let out yet
    float _minShowMonsterTime = 2;  // when so many are left it comes by itself
    float _moveSpeed = 9;           // its, in units a second
    float _near = 0.7f;             // units from the mark, where it bursts

    DeathNodeState _deathNodeState = DeathNodeState::ShotApple;
};

}  // namespace Game
