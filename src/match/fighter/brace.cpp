#include "match/fighter/brace.h"

#include "engine/physics/Brake.h"
#include "match/fighter/PlayerRoot.h"

namespace Game {

void brace(const PlayerRoot& fighter, bool braced) {
    for (const Ref<Object>& part :
         {fighter.tranHead, fighter.tranBodyUpper, fighter.tranLeftCuisse, fighter.tranRightCuisse})
        part->get<Brake>()->setEnabled(braced);
}

bool isBraced(const PlayerRoot& fighter) {
    return fighter.tranBodyUpper->get<Brake>()->isEnabled();
}

}  // namespace Game
