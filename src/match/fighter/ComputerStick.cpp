#include "match/fighter/ComputerStick.h"

void ComputerStick::SetAIData(int level) {
    _level = level;
    _weights = {.R_Cherche = 11 * level + 5,
                .R_Random = 27 - 3 * level,
                .R_Shield = level < 7 ? 1 : 3 * level + 3,
                .R_Jump = 2 * level,
                .R_Rienfaire = 4 * (9 - level),
                .R_Ability = level < 4 ? 15 : level * level + 15};
}

void ComputerStick::hold(Vec2 bend) {
    Devx = bend.x;
    Devy = bend.y;
    PauseCherche = 1;
    ability = 1;
}

void ComputerStick::OriginalAILogic() {
    const auto& [R_Cherche, R_Random, R_Shield, R_Jump, R_Rienfaire, R_Ability] = _weights;
    Random& random = the<Random>();
    int drawn = random.range(0, R_Cherche + R_Random + R_Shield + R_Jump + R_Rienfaire);
    const auto isIt = [&drawn](int weight) {
        const bool it = drawn <= weight;
        drawn -= weight;
        return it;
    };
    PauseCherche = 1;
    ability = 1;
    bool mayRelease = false;
    if (isIt(R_Cherche)) {
        Devx = Devy = 0;
        mayRelease = true;
    } else if (isIt(R_Random)) {
        Devx = random.range(-1.0f, 1.0f);
        Devy = random.range(-1.0f, 1.0f);
        PauseCherche = 0;
    } else if (isIt(R_Shield)) {
        Devy = -upright;
    } else if (isIt(R_Jump)) {
        Devy = upright;
    } else {
        PauseCherche = 0;
    }
    // Charging a jump or a shield he never lets go of the stick.
    if (random.range(0, 100) <= R_Ability && mayRelease) ability = 0;
}
