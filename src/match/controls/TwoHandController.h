#pragma once
#include "engine/prelude.h"

#include "match/controls/IPlayerDirection.h"
#include "match/controls/IWeapon.h"
#include "match/state/IGameBegin.h"

class TwoHandUI;

// The bridge between the skill, jump and shield buttons, the human fighter and his weapon. In the two-hand
// scheme the stick only steers, and these act; weapons tell the skill button when it can be used. It lives
// for the whole run; what it points to changes with every match scene, and each may be missing.
class TwoHandController {
public:
    static TwoHandController& GetInstance() { return the<TwoHandController>(); }
    static constexpr int CDTime = 45;  // steps between two jumps

    void load() { ReSet(); }
    void ReSet();  // the player has chosen another way of steering

    // A jump also needs the ground, and the last one to be long enough ago.
    void TakeJump();
    void TakeShield();
    void TakeSkill();
    bool jumpActive() const { return jumpCDTime <= 0; }
    bool canJump() const { return !playerDirection || playerDirection->canJump(); }
    bool canShield() const { return !playerDirection || playerDirection->canShield(); }
    bool hasWeapon() const;  // not while he is disarmed
    // The driver's step in the two-hand scheme: the stick charges nothing.
    void TwoHandFixedUpdata(IPlayerDirection& driver);

    // ---- the skill button, for weapons
    void SetSkillActiveState(bool active);
    void SetSkillCDTimer(float seconds);      // it can't be pressed meanwhile
    void SetSkillCDProgress(float progress);  // 0 to 1
    void SetSkillIcon(int weaponId);
    void OnGameReset();  // ready again, at every round

    int jumpCDTime = 0;  // steps
    bool isTwoHand = false;
    Ref<IPlayerDirection> playerDirection;
    Ref<TwoHandUI> twoHandUI;
    Ref<IWeapon> weapon;
    Ref<IGameBegin> gameBegin;
};
