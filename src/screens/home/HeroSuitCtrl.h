#pragma once
#include "engine/prelude.h"

#include "engine/time/ClipPlayer.h"
#include "engine/time/Routine.h"

class PlayerSpine;

namespace UI::MainUI {

// What goes on in the middle of the home page: a fighter in a suit that the player could win, with a weapon of the same kind, keeps knocking somebody
// over. Each time the page comes back they are others.
class HeroSuitCtrl : public Component {
public:
    void describe(Fields& f) override;
    void firstRun() override { ShowModel(); }
    void ShowModel();

private:
    Routine fight(int pair);

    Ref<PlayerSpine> _playerSpine, _opponent;
    Ref<ClipPlayer> _blow;  // what else a blow does: the star, the way through the air and back
    float _untilHit = 0.46f, _untilJoy = 0.5f, _untilUp = 2.6f,
          _untilNext = 3;  // seconds, one after the other
    int _pair = 0;
};

}  // namespace UI::MainUI
