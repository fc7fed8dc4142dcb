#pragma once
#include "engine/prelude.h"

#include "match/fighter/IPlayerDirection.h"
#include "match/flow/IGameBegin.h"

class PlayerDirection;

// The bridge between the skill, jump and shield buttons and the human fighter. In the two-hand scheme the stick only steers, and these
// act. It lives for the whole run; what it points to changes with every match scene.
class TwoHandController {
public:
    static TwoHandController& GetInstance() { return the<TwoHandController>(); }
    static constexpr int CDTime = 45;  // steps between two jumps

    void TakeJump();  // needs the ground, and the last jump to be long enough ago
    void TakeShield();
    bool jumpActive() const { return jumpCDTime <= 0; }
    // The driver's step in the two-hand scheme: the stick charges nothing.
    void TwoHandFixedUpdata(PlayerDirection& driver);

    int jumpCDTime = 0;  // steps
    bool isTwoHand = false;
    Ref<IPlayerDirection> playerDirection;
    Ref<IGameBegin> gameBegin;
};
