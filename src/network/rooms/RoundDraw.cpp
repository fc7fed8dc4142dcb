#include "network/rooms/RoundDraw.h"

#include "match/state/RoundPreparation.h"
#include "network/rooms/NetworkPlayerData.h"
#include "profile/common/RandomUtil.h"
#include "profile/economy/SkinManager.h"
#include "profile/economy/WeaponManager.h"
#include "profile/maps/MapSelectManager.h"
#include "profile/progression/NetworkDuelData.h"

namespace {

using Ids = std::vector<int>;

int weaponFor(const NetworkPlayerData& player, const Ids& pool) {
    if (player.weaponIndex != 0) return player.weaponIndex;
    if (!pool.empty()) return RandomUtil::RandomIntList({}, pool);
    return Weapon::WeaponManager::getInstance().GetRandomWeapon(Weapon::RandomWeaponType::Network, false);
}

Suit suitFor(const NetworkPlayerData& player, const Ids& pool) {
    Suit suit = player.suit();
    if (suit.avatarIndex != 0 || suit.dressIndex != 0) return suit;
    if (pool.empty()) suit.RandomSuitInUnlock(Skin::RandomSkinType::Network);
    else suit.RandomSkinInList(pool);
    return suit;
}

int mapFor(int chosen) {
    if (RoundPreparation::isPlayable(chosen)) return chosen;
    return MapSelectManager::GetInstance().GetRandomMap(Duel::DuelType::NetworkTwo, false);
}

}  // namespace

void drawRound(Duel::NetworkDuelData& round, const NetworkPlayerData& host, const NetworkPlayerData& joined) {
    round.player1DuelWeaponID = weaponFor(host, {});
    round.player1DuelSuit = suitFor(host, {});
    round.player2DuelWeaponID = weaponFor(joined, round.player2WeaponRandomList);
    round.player2DuelSuit = suitFor(joined, round.player2SkinRandomList);
    round.duelMapId = mapFor(round.map);
}
