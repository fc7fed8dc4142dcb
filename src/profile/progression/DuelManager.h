#pragma once
#include "engine/prelude.h"
#include "profile/progression/DuelType.h"
#include "profile/store/Saved.h"

namespace Duel {

// Knows which duel is being fought, and counts the rounds that were played to an end or given up.
class DuelManager {
public:
    static DuelManager& getInstance() { return the<DuelManager>(); }
    enum class DuelState { NOT_STARTED, DUELING };

    void startDuel(DuelType type);
    void endRound();       // it was fought to its end
    void endDuel();        // its result page is done; a chapter run ends too
    void interruptDuel();  // the player has left early, which counts as a round

    DuelType duelType = DuelType::One;  // of the duel that runs, or ran last
    DuelState duelState = DuelState::NOT_STARTED;
    Event<int> onFunPatternRoundEnd;  // how many rounds for fun there were

private:
    void countRound();

    Saved<int> _newcomerRounds{"player.newer.round.count", 1};  // stops after the first few
};

}  // namespace Duel
