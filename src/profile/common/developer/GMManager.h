#pragma once
#include "engine/prelude.h"

// For developers: a component that hands out progress, gold and things when its scene starts, so that every
// corner of the game can be reached at once. What is set in memory only is gone after the next start, unless
// something else saves it. Games for players are built without it.
class GMManager : public Component {
public:
    void describe(Fields& f) override;
    void firstRun() override;

private:
    void reachEverything();

    bool isTest = false;  // without it, nothing is handed out
    int level = 0;        // the grade
    bool allMap = false, allWeapon = false, allSkin = false;
    bool isGravity = false, isMap = false, isNotHurt = false;  // rules of team battles
    int langue = 0;                                            // 0 leaves the language as it is
    int money = 0;
    int passLevel = 0;  // so many chapters count as passed
};
