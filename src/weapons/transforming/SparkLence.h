#pragma once
#include "weapons/parts/TimedSkill.h"

namespace Game {

// Makes its fighter a giant for a while. Blows hurt him less then, and whoever gets in his way is knocked over; that says the `AreaHit` on the
// skill's effect, which surrounds him.
class SparkLence : public TimedSkill {
public:
    void describe(Fields& f) override;
    void OnInit(GamingPlayerManager* manager, int playerIndex) override;
    void step() override;
    void ResetWeapon() override;
    void DestroyWeapon() override;
    void GameEndResetWeapon() override;

protected:
    void SetSkillActive(bool active) override;

private:
    bool hasHeadroom() const;
    void grow(float size);

    float _size = 2;                 // of a giant; a fighter's is 1
    float _growTime = 0.4f;          // seconds; at once, his parts would tear apart
    float _percentageDamage = 0.4f;  // that he takes as a giant
    Ref<Object> _objSparkLence;      // its picture
    const Sound* _shrinkClip = nullptr;

    float _wanted = 1, _now = 1;
};

}  // namespace Game
