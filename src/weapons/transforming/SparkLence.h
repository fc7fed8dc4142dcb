#pragma once
#include "weapons/parts/StaysLit.h"
#include "weapons/transforming/SparkLenceBodyTigger.h"

namespace Game {

// Makes its fighter a giant for a while. He is far heavier then, blows hurt him less, and each part of him
// hurts whom it bumps into.
class SparkLence : public StaysLit<TimedSkill> {
public:
    void describe(Fields& f) override;
    void OnInit(GamingPlayerManager* manager, int playerIndex) override;
    void step() override;
    void DestroyWeapon() override;
    void GameEndResetWeapon() override;

protected:
    void undoSkill() override;
    void SetSkillActive(bool active) override;

private:
    bool hasHeadroom() const;
    void grow(float size);
    void setGiant(bool giant);
    void TryDamage(const Object& touched);
    void Bump(Vec2 place);  // seen by everybody

    float _size = 2;                 // of a giant; a fighter's is 1
    float _growTime = 0.4f;          // seconds; at once, his parts would tear apart
    float _percentageDamage = 0.4f;  // that he takes as a giant
    float _skillDamage = 0.3f;       // of a bump, before the struck part's share
    float mass = 50;                 // times his own
    Ref<Object> _bumpEffect;
    Ref<Object> _objSparkLence;  // its picture
    const Sound* _shrinkClip = nullptr;

    std::vector<Ref<SparkLenceBodyTigger>> _sparkLenceBodyTiggers;
    bool _isGiant = false;
    float _now = 1;  // his size
};

}  // namespace Game
