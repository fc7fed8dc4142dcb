#pragma once
#include "engine/prelude.h"

#include "engine/time/Routine.h"

#include <vector>

class PlayerSpine;

namespace UI {

// Covers the menu while the match scene is made, and gives way to it. Whoever is known to fight waits there
// already. Opened with `screens().OnShow("Prefabs/UI/LoadingPage")` after the duel was started.
class LoadingPage : public Component {
public:
    void describe(Fields& f) override { f("_fighters", _fighters)("_scene", _scene); }
    void created() override;

private:
    void showFighters();
    Routine load();

    std::vector<Ref<PlayerSpine>> _fighters;  // player 1 and player 2
    std::string _scene = "duel";              // to load; none when it only waits for its map
};

}  // namespace UI
