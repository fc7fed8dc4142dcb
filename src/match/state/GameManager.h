#pragma once
#include "engine/prelude.h"

#include "profile/config/Suit.h"
#include "profile/progression/DuelType.h"

enum class ControllerType;
namespace Duel {
class IDuelData;
}

// The match's blackboard, one for the whole run: pages write here what is to be fought, and the rounds,
// fighters, weapons and screens read it. It also keeps the score and the flags of the running round. A page
// writes `duelType`, `duelData` and `backPageType`, calls `startDuel` and loads the scene "duel"; everything
// else follows from there at each round.
class GameManager : public Component {
public:
    // The first one that was created. Reads as nothing before.
    static const Ref<GameManager>& Instance();

    // The page that opens when the player comes back from a duel.
    enum class PageType { FUN_PATTERN_PAGE, LEVEL_PATTERN_PAGE, RANK_PATTERN_PAGE };

    void describe(Fields& f) override;
    void created() override;

    void OnInit();       // the second half of the game's start: into the tutorial or the home scene
    void AcceptTerms();  // the player has: the store hears of it, and adverts may be shown
    void startDuel();    // a new one, with what pages have written here
    void startRound();   // settles what the next round is fought with
    void rankSet();      // draws looks and weapons of a new ranked series

    int GetGameTime() const;  // seconds since the round began, rounded

    int GaucheVictory = 0, DroiteVictory = 0;  // rounds won by player 1 and player 2
    bool isLeftWin = false;                    // player 1 won the last round
    int round = 0;                             // of the duel, from 1; in a campaign the level of the chapter

    Duel::DuelType duelType = Duel::DuelType::One;
    // What was chosen on the mode's page; the page keeps it. A match scene that was opened by itself takes
    // what was chosen last.
    Duel::IDuelData* duelData = nullptr;
    PageType backPageType = PageType::FUN_PATTERN_PAGE;
    bool isFirstLaunch = false;  // of this installation
    bool isRevival = false;      // the next campaign round repeats the lost one

    int map = 0;
    int weaponB = 0, weaponR = 0;    // of player 1 and player 2; 0 is drawn when weapons are handed out
    bool RandomSameWeapon = false;   // both get the same random one
    bool isOnePlayer = false;        // one human plays on this device
    bool TwoPlayerSurvival = false;  // hits on limbs no longer push the whole body
    bool LeftUser = false;           // the single human steers with the left stick
    ControllerType controllerType{};
    int AiLevel = 0;  // 1 to 9
    Suit player1Suit, player2Suit;

    bool isNotHurtSetting = false;  // contacts push but do no damage
    float damageMultiplier = 1;
    double gameStartTime = 0;  // seconds
    // The round is being set up: nobody is put out, and health is filled at its end.
    bool IsGameReadying = true;
    bool IsGameEnd = false;  // it has ended, and the next one is not set up yet
};
