#pragma once
#include "match/fighter/barre.h"

class GamingPlayerManager;
class Guide_Event_1;
namespace Guide {
class GameGuide_1;
}

// The health bars of the tutorial. They show what the usual ones show, but end no round: the player can't
// lose, and the opponent's end is an event of the tutorial.
class GuideBarre : public barre {
public:
    void describe(Fields& f) override;
    void step() override;

private:
    void fall();

    bool isAi = false;  // the opponent's
    Ref<Guide_Event_1> guide_Event_1;
    Ref<Guide::GameGuide_1> gameGuide_1;
    Ref<GamingPlayerManager> _gamingPlayerMananger;
};
