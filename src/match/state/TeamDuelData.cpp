/*
 * Looks up weapons and suits through the front places' indices at each call, so a suit pointer
 * leads into the manager's own place, not a copy.
 */
#include "match/state/TeamDuelData.h"

#include "match/state/TeamBattleManager.h"

namespace {
TeamPlayerData& place(int index) {
    return TeamBattleManager::GetInstance().uiTeamPlayerData(index);
}
}  // namespace

int TeamDuelData::getPlayer1Weapon() const {
    return place(skinPlayer1UIIndex).weaponID;
}
int TeamDuelData::getPlayer2Weapon() const {
    return place(skinPlayer2UIIndex).weaponID;
}
Suit* TeamDuelData::getPlayer1Suit() {
    return &place(skinPlayer1UIIndex).suitData;
}
Suit* TeamDuelData::getPlayer2Suit() {
    return &place(skinPlayer2UIIndex).suitData;
}
