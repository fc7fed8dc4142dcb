#include "match/fighter/carry.h"

#include "match/fighter/Equilibre.h"
#include "match/fighter/PlayerDirection.h"
#include "match/fighter/PlayerRoot.h"

namespace Game {

void carryHead(const PlayerRoot& fighter, Vec2 way) {
    fighter.headRigibody->moveBy(way);
}

void carryTo(const PlayerRoot& fighter, Vec2 place) {
    Body& hips = *fighter.corpsDeAutreStick;
    hips.teleportGroup(place - hips.position());
    carryHead(fighter, {});
}

void numbArm(const PlayerRoot& fighter) {
    constexpr float noSteering = 3;
    fighter.playerDirection->numb(noSteering);
}

void setBalanced(const PlayerRoot& fighter, bool balanced) {
    for (Equilibre* balance : fighter.object().allBelow<Equilibre>(Hidden::include))
        balance->setEnabled(balanced);
}

}  // namespace Game
