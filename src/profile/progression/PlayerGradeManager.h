#pragma once
#include "engine/prelude.h"
#include "engine/store/Preferences.h"

namespace Game {

// The player's grade, from 0 upward.
class PlayerGradeManager {
public:
    static PlayerGradeManager& GetInstance() { return the<PlayerGradeManager>(); }

    int Level() const { return _level; }
    void SetLevel(int level) { _level = level; }  // until the game ends

private:
    int _level = the<Preferences>().getInt("PlayerGrade_Level");
};

}  // namespace Game
