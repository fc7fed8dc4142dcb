#pragma once
#include "engine/prelude.h"

#include "match/controls/IJoystick.h"
#include "profile/progression/DuelType.h"

#include <optional>

class GameManager;

// Who steers a fighter: a computer, or a player with one of the two sticks, and perhaps with buttons. Settled
// when a match takes him in.
class Pilot {
public:
    void settle(int playerIndex);
    bool isSettled() const { return gameManager; }
    void take(IJoystick& stick);  // a player with this one

    bool ControllerByLeft() const;  // he listens to the left stick rather than to the right one
    const IJoystick* stick() const { return (ControllerByLeft() ? leftJoystick : rightJoystick).get(); }
    bool isAlone() const { return isTeamBattleOnlyPlayer; }
    bool mayUseButtons() const;  // he alone plays on this device
    bool usesButtons() const;    // his stick charges nothing and fires nothing

    bool AI = false;
    Ref<IJoystick> leftJoystick, rightJoystick;
    std::optional<bool> hasButtons;  // what a player on another device says

private:
    bool isTeamBattleOnlyPlayer = false;  // the only human of a team battle, or a fighter of any other duel
    bool isGameOnlyOnePlayer = false;     // steered by the left stick where each fighter has his own
    Duel::DuelType _curdDuelType = Duel::DuelType::One;
    Ref<GameManager> gameManager;
};
