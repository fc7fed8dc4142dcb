#pragma once
#include "engine/prelude.h"

#include "match/controls/IJoystick.h"
#include "match/state/IRoundEnd.h"
#include "profile/config/Suit.h"

#include <array>
#include <vector>

class PlayerRoot;

// The fighters of a match scene and what steers them. Index 0 is player 1 on the left, 1 player 2 on the
// right; 2 and 3 fight in team battles only.
class GamingPlayerManager : public Component {
public:
    void describe(Fields& f) override;

    void OnInit();   // at every round: makes each shown fighter ready
    void SetSkin();  // dresses and colours them as the blackboard says
    std::vector<int> GetSurvivePlayers() const;
    // Of those who still stand; nobody when none is left.
    PlayerRoot* nearestTeamEnemy(int playerIndex) const;

    // What players touch; scenes without such widgets have nothing to show.
    void showSticks(bool left, bool right);
    void hideStick(bool left);
    void showButtons(bool shown);  // skill, jump and shield
    void colourSticks(Color left, Color right);

    std::vector<Ref<PlayerRoot>> playerRoots;
    // What each of them looks like in this round, for pages that show him.
    struct Look {
        Suit suit;
        Color color;
        int weapon = 0;
    };
    std::array<Look, 4> looks;
    Ref<IRoundEnd> gameEndCtrl;
    Ref<IJoystick> leftJoystick, rightJoystick;
    std::vector<Ref<Object>> explosionEff;  // one hit spark for each fighter's weapon

private:
    void dress(size_t fighter, const Suit& suit, Color color);
};
