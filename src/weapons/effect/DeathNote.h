#pragma once
#include "weapons/parts/ThrowingWeapon.h"

namespace Game {

class DeathNoteApple;

// When it is ready, something hangs from his right hand. Used once it throws that to mark a fighter with,
// used again it lets out who flies to that mark and bursts there. He comes by himself, too: when somebody is
// marked, and shortly before the time is up.
class DeathNote : public ThrowingWeapon {
public:
    void describe(Fields& f) override;
    void OnInit(GamingPlayerManager* manager, int playerIndex) override;

protected:
    void undoSkill() override;
    void OnSkillStart() override;
    void OnSkillStep() override;
    void OnUsedAgain() override;
    void OnSkillTimeOver() override;
    void SetSkillInActiveState() override;
    void Throw(Vec2 from, Vec2 velocity) override;

private:
    enum class DeathNodeState { ShotApple, MonsterReady, ActiveMonster };
    void ForceShowMonster();
    void Fly();
    void pushHead(PlayerRoot& fighter);
    // Seen by everybody.
    void SetMonsterReady() { _monsterReadyEffect->show(); }
    void HideMonster() { _noteMonster->hide(); }
    void ShowMonster(Vec2 place);
    void MonsterAttack(Vec2 place);
    void AppleTimeOut(Vec2 place);

    Ref<DeathNoteApple> _noteApple;
    Ref<Object> _noteMonster, _objboom, _timeOutEffect, _monsterReadyEffect;
    const Sound *_activeMonsterAudio = nullptr, *_monsterAttackAudio = nullptr, *_monsterHieAudio = nullptr;
    float _skillCD = 1;             // seconds after the throw in which the monster can't be let out yet
    float _minShowMonsterTime = 2;  // when so many are left it comes by itself
    float _moveSpeed = 9;           // its, in units a second
    float _boomForce = 10;          // on the head of whom it hits, for one step
    float _near = 0.7f;             // units from the mark, where it bursts

    DeathNodeState _deathNodeState = DeathNodeState::ShotApple;
};

}  // namespace Game
