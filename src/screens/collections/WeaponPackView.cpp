/*
 * Gives the shared board of `PackView` what is particular to weapons: whether one may be picked,
 * which random pool stands behind the surprise, what the record has stored and which mark tells of
 * news. Nearly all answers depend on `duelType` and `isLeft`, which must be set before they are
 * asked for.
 */
#include "screens/collections/WeaponPackView.h"

#include "profile/economy/WeaponManager.h"
#include "profile/progression/IDuelData.h"

using Duel::DuelType;
using Weapon::WeaponManager;

namespace {
const Registered<Pack::WeaponPackView> registered("WeaponPackView");
}

namespace Pack {

void WeaponPackView::describe(Fields& f) {
    PackView::describe(f);
    f("closeBoard", closeBoard);
}

void WeaponPackView::created() {
    PackView::created();
    WeaponManager::getInstance().weaponUnlockEvent.add(this, &WeaponPackView::itemUnlocked);
    WeaponManager::getInstance().weaponVideoEvent.add(this, &WeaponPackView::itemVideo);
}

bool WeaponPackView::isChoice() const {
    return duelType != DuelType::Rank && duelType != DuelType::Level;
}

int WeaponPackView::pool() const {
    using enum Weapon::RandomWeaponType;
    // A team's pools are reached by adding the place to the first one, so place 2 gives
    // `TeamPlayerOne` + 2; those values must stay consecutive in the enum. Modes without a pool,
    // such as ranked play, get -1.
    switch (duelType) {
        case DuelType::One: return static_cast<int>(isLeft ? PlayerOneSingle : PlayerOneAI);
        case DuelType::Two: return static_cast<int>(isLeft ? PlayerOneDouble : PlayerTwoDouble);
        case DuelType::NetworkTwo: return static_cast<int>(Network);
        case DuelType::TeamBattle: return static_cast<int>(TeamPlayerOne) + teamPlace();
        default: return -1;
    }
}

int WeaponPackView::stored() const {
    return isLeft ? duelData()->getPlayer1Weapon() : duelData()->getPlayer2Weapon();
}

RedDot& WeaponPackView::redDot() const {
    return WeaponManager::getInstance().newGoldWeapon;
}

}  // namespace Pack
