#pragma once
#include "engine/prelude.h"
#include "profile/config/GradeConfig.h"

namespace Game {

// The player's grade, from 0 up, and the experience that leads to the next one. Every finished fight gives
// some. Grades open the modes of the game and the levels of the season pass. They never fall.
class PlayerGradeManager {
public:
    static PlayerGradeManager& GetInstance() { return the<PlayerGradeManager>(); }
    PlayerGradeManager();

    int Level() const { return _level; }
    int Exp() const { return _exp; }
    bool IsMax() const { return _level >= _config.Count(); }
    bool IsUnLockTeamMode() const { return _level > 2; }
    bool IsUnLockLevelMode() const { return _level > 4; }  // chapters
    bool IsUnLockRankMode() const { return _level > 9; }

    int GetAddExp(bool isWin) const;  // what a finished fight gives
    // Adds experience. True when it led to the next grade; never more than one at a time.
    bool OnUpgrade(int exp);
    bool IsUpgrade = false;  // the last experience did
    float GetExpPercentage() const;
    int upradeExp() const;  // what the present grade asks for; beyond all reach at the last one

    void SetLevel(int level) { _level = level; }  // until the game ends
    void Refresh();                               // after a profile from another device was taken over

    bool IsOffline() const;

private:
    GradeConfig _config;
    int _level = 0, _exp = 0;
};

}  // namespace Game
