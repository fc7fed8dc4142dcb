#include "match/controls/TwoHandController.h"

#include "match/fighter/PlayerDirection.h"

void TwoHandController::TakeJump() {
    if (jumpCDTime > 0 || !playerDirection || playerDirection->GetColTime() <= 30) return;
    jumpCDTime = CDTime;
    playerDirection->TakeJump();
}

void TwoHandController::TakeShield() {
    if (playerDirection) playerDirection->TakeShiled();
}

void TwoHandController::TwoHandFixedUpdata(PlayerDirection& driver) {
    --jumpCDTime;
    driver.ClearAbilityBarre();
}
