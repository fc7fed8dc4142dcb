#pragma once
#include "engine/prelude.h"

namespace Duel {

// How many rounds were played to an end or given up, by mode; see DuelManager.
struct DuelSaveData {
    int funRounds = 0, levelRounds = 0, rankRounds = 0;

    void describe(Fields& f) {
        f("funRounds", funRounds)("levelRounds", levelRounds)("rankRounds", rankRounds);
    }
};

}  // namespace Duel
