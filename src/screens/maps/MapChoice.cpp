#include "screens/maps/MapChoice.h"

#include "match/state/GameManager.h"
#include "match/state/TeamBattleManager.h"
#include "profile/maps/MapSelectManager.h"
#include "profile/store/UserDataManager.h"

using Duel::DuelType;

namespace MapChoice {

DuelType mode() {
    const Ref<GameManager>& match = GameManager::Instance();
    return match ? match->duelType : DuelType::One;
}

int current() {
    UserDataManager& profile = UserDataManager::GetInstance();
    switch (mode()) {
        case DuelType::One: return profile.settingSaveData->funDuelData.map;
        case DuelType::TeamBattle: return TeamBattleManager::GetInstance().teamBattleDuelData->map;
        case DuelType::NetworkTwo: return profile.networkDuelData.Map;
        default: return profile.settingSaveData->twoPlayerFunDuelData.map;
    }
}

void keep(int mapId) {
    Saved<Common::SettingSaveData>& settings = UserDataManager::GetInstance().settingSaveData;
    switch (mode()) {
        case DuelType::TeamBattle: return TeamBattleManager::GetInstance().SelectMap(mapId);
        case DuelType::One: settings->funDuelData.map = mapId; break;
        case DuelType::Two: settings->twoPlayerFunDuelData.map = mapId; break;
        default: return;
    }
    settings.save();
}

bool setRandom(DuelType duelType, int mapId, bool isRandom) {
    MapSelectManager& pools = MapSelectManager::GetInstance();
    switch (duelType) {
        case DuelType::TeamBattle: return pools.SetTeamBattleMapRandom(mapId, isRandom);
        case DuelType::Two: return pools.SetTwoPlayerMapRandom(mapId, isRandom);
        case DuelType::NetworkTwo: return pools.SetNetworkMapRandom(mapId, isRandom);
        default: return pools.SetOnePlayerMapRandom(mapId, isRandom);
    }
}

}  // namespace MapChoice
