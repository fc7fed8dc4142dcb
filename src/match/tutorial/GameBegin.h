#pragma once
#include "engine/prelude.h"

#include "match/state/IGameBegin.h"
#include "match/weapons/WeaponType.h"

class GamingPlayerManager;
class TwoHandUI;
class WeaponObject;

namespace Guide {

// Sets the tutorial's stage when its scene starts: the same two fighters with the same two weapons every
// time. What the player learns there is the business of `GameGuide_1`.
class GameBegin : public Component, public IGameBegin {
public:
    static GameBegin* GetInstance();  // of the running scene; nothing outside of the tutorial

    void describe(Fields& f) override;
    void firstRun() override;
    void destroyed() override;

    void setJoystick() override {}  // the steps show the sticks
    void ReEnter() override {}      // there is no second round

    void SetWeaponColor(WeaponObject& weapon, int fighter) const;

private:
    void arm(int fighter, int weaponId);

    Ref<GamingPlayerManager> _gamingPlayerManager;
    int playerWeapon = idOf(Game::WeaponType::RuyiStick), playerSuitId = 64, playerColorIndex = 4;
    int aiWeapon = idOf(Game::WeaponType::FuMaShuriken), aiSuitId = 43, aiColorIndex = 6;
    Ref<TwoHandUI> twoHandUI;
};

}  // namespace Guide
