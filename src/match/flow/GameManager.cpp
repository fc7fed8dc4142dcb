#include "match/flow/GameManager.h"

namespace {
const Registered<GameManager> registered("GameManager");

struct Blackboard {
    Ref<GameManager> ofThisRun;
};
}  // namespace

const Ref<GameManager>& GameManager::Instance() {
    return the<Blackboard>().ofThisRun;
}

void GameManager::describe(Fields& f) {
    f("duelType", duelType)("isOnePlayer", isOnePlayer)("TwoPlayerSurvival", TwoPlayerSurvival);
    f("LeftUser", LeftUser)("AiLevel", AiLevel)("player1Suit", player1Suit)("player2Suit", player2Suit);
}

void GameManager::created() {
    Ref<GameManager>& instance = the<Blackboard>().ofThisRun;
    if (!instance) instance = this;
}
