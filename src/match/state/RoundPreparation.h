#pragma once
#include "match/state/GameManager.h"
#include "profile/store/LevelSaveData.h"

#include <vector>

// Settles on the blackboard what the next round is fought with: who plays, where, how strong the computer is
// and what everybody wears. Each type of duel has rules of its own and takes them from its page's record and
// from the saved settings. Weapons that nobody chose stay 0 until `WeaponCtrl` hands them out.
class RoundPreparation {
public:
    explicit RoundPreparation(GameManager& match) : _match(match) {}

    void prepare();
    void rankSet();

    // It is in the catalogue, and not withdrawn.
    static bool isPlayable(int map);

private:
    void prepairFunPattern();
    void prepairRankPattern();
    void prepairLevelPattern();
    void prepairTeamPattern();
    void PrepairNetworkPattern();

    template <class Data> Data& chosenOr(Data& last);
    void takeControls();
    void goOnFrom(const Level::LevelSaveData::LevelArchive& archive);
    int chosenMap(int chosen) const;  // or a random one

    GameManager& _match;
};
