#pragma once
#include "engine/prelude.h"

#include "profile/config/Suit.h"
#include "profile/progression/DuelType.h"

// The match's blackboard, one for the whole run: pages write here what is to be fought, and the rounds, fighters, weapons and
// screens read it. It also keeps the score and the flags of the running round.
class GameManager : public Component {
public:
    // The first one that was created. Reads as nothing before.
    static const Ref<GameManager>& Instance();

    void describe(Fields& f) override;
    void created() override;

    int GaucheVictory = 0, DroiteVictory = 0;  // rounds won by player 1 and player 2
    bool isLeftWin = false;                    // player 1 won the last round

    Duel::DuelType duelType = Duel::DuelType::One;
    bool isOnePlayer = false;        // one human plays on this device
    bool TwoPlayerSurvival = false;  // hits on limbs no longer push the whole body
    bool LeftUser = false;           // the single human steers with the left stick
    int AiLevel = 0;                 // 1 to 9
    Suit player1Suit, player2Suit;

    bool isNotHurtSetting = false;  // contacts push but do no damage
    float damageMultiplier = 1;
    bool IsGameReadying = true;  // the round is being set up; nobody is hurt or put out yet
    bool IsGameEnd = false;      // it has ended, and the next one is not set up yet
};
