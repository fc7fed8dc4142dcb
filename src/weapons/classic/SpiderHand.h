#pragma once
#include "weapons/classic/HookWeapon.h"

// A dispenser of sticky tape, with a roll in the other hand. A short piece leaves it every second. Its skill sends a long strip that
// draws him to a wall, or wraps up a rival: for a moment he can't turn any part of himself.
class SpiderHand : public HookWeapon {
public:
    void describe(Fields& f) override;
    void OnInit(GamingPlayerManager* manager, int playerIndex) override;
    void step() override;
    void OnDisarm() override;
    void ExitDisarm() override;

protected:
    void startRound() override;
    void OnHooked(PlayerRoot& fighter, Object& part) override;

private:
    void ShowObjCoweeb(int playerIndex);  // on this fighter's head

    float cowTime = 1;       // seconds for which somebody is wrapped up
    float speedMain = 7;     // units a second at which the other hand goes where he aims
    Ref<Object> _objCowweb;  // what is seen of it; it hides by itself
};
