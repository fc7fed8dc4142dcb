#pragma once
#include "weapons/classic/HookWeapon.h"

// A dispenser of sticky tape, with a roll in the other hand. A short piece leaves it every second. Its skill
// sends a long strip that draws him to a wall, or wraps up a rival.
class SpiderHand : public HookWeapon {
public:
    void describe(Fields& f) override;
    void OnInit(GamingPlayerManager* manager, int playerIndex) override;
    void ResetWeapon() override;
    void DestroyWeapon() override;
    void OnDisarm() override;
    void ExitDisarm() override;
    void step() override;
    void TakeSkill() override;

    void OnBound(const PlayerRoot& fighter);  // by its strip

protected:
    void OnSkillStart() override;
    Vec2 ropeStart() const override;
    void OnArrived() override;

private:
    void ShowObjCoweeb(int playerIndex);  // on this fighter's head

    float speedMain = 7;     // units a second at which the other hand goes where he aims
    Ref<Object> _objCowweb;  // the wrapping; it hides by itself
    // The button was pressed while the strip was out. If that does its work, the next follows without a rest.
    bool directionChosen = false, _castsAgain = false;
};
