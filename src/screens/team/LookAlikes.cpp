#include "screens/team/LookAlikes.h"

#include "match/state/TeamBattleManager.h"
#include "profile/economy/SkinManager.h"

#include <algorithm>

namespace {

// Surprises are drawn so that they differ.
bool areAlike(const TeamPlayerData& a, const TeamPlayerData& b) {
    return a.teamID == b.teamID && a.suitData.dressIndex == b.suitData.dressIndex &&
           a.suitData.dressIndex != 0;
}

}  // namespace

std::vector<LookAlikes::Change> LookAlikes::waysApart() {
    const std::vector<TeamPlayerData>& fighters = TeamBattleManager::GetInstance().duelTeamPlayerDatas;
    std::vector<int> free = Skin::SkinManager::getInstance().getUnlockSkinList();
    for (const TeamPlayerData& fighter : fighters) std::erase(free, fighter.suitData.dressIndex);
    std::vector<Change> changes;
    for (auto it = fighters.begin(); it != fighters.end() && changes.size() < free.size(); ++it)
        if (std::any_of(fighters.begin(), it,
                        [&](const TeamPlayerData& other) { return areAlike(other, *it); }))
            changes.push_back({it->uiPlayerIndex, free[changes.size()]});
    return changes;
}
