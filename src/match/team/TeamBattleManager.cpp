/*
 * Answers questions about the fighters of a match by their position in duelTeamPlayerDatas, which
 * has to be filled first. Lookups go through fighter(), so an unknown index gets a neutral answer
 * such as team 0 or level 0. The team numbers then decide both whose layers a fighter uses and
 * whom he can take as a target.
 */
#include "match/team/TeamBattleManager.h"

#include "match/fighter/PlayerRoot.h"

#include <algorithm>

void TeamBattleManager::MoveToLayers(Object& object, int fromFighter, int toFighter) {
    const auto known = [](int index) {
        return index >= 0 && static_cast<size_t>(index) < playerLayerDic.size();
    };
    if (!known(fromFighter) || !known(toFighter) || fromFighter == toFighter) return;
    const LayerSet &from = playerLayerDic[static_cast<size_t>(fromFighter)],
                   &to = playerLayerDic[static_cast<size_t>(toFighter)];
    if (object.layer() == from.body) object.setLayer(to.body);
    else if (object.layer() == from.weapon) object.setLayer(to.weapon);
    else if (object.layer() == from.bullet) object.setLayer(to.bullet);
    // Children are visited even if their parent lies on some other layer. From fighter 0 to 1, a
    // weapon on 9 below such a parent still goes to 12.
    for (Object* child : object.children()) MoveToLayers(*child, fromFighter, toFighter);
}

const TeamPlayerData* TeamBattleManager::fighter(int index) const {
    return index >= 0 && static_cast<size_t>(index) < duelTeamPlayerDatas.size()
               ? &duelTeamPlayerDatas[static_cast<size_t>(index)]
               : nullptr;
}

bool TeamBattleManager::IsAIPlayer(int index) const {
    const TeamPlayerData* it = fighter(index);
    // Relies on the order of the enum, where the computers come after Player2.
    return it && it->playerType > TeamBattlePlayerType::Player2;
}

bool TeamBattleManager::OnlyOnePlayer() const {
    return std::count_if(duelTeamPlayerDatas.begin(), duelTeamPlayerDatas.end(),
                         [](const TeamPlayerData& p) { return p.isActive && p.isHuman(); }) == 1;
}

int TeamBattleManager::GetTeamID(int playerIndex) const {
    const TeamPlayerData* it = fighter(playerIndex);
    return it ? it->teamID : 0;
}

int TeamBattleManager::GetPlayerLayer(int index) const {
    // The first fighter of a team lends his set to the whole team: with teams 2, 0, 2, 0 the
    // answers are 0, 1, 0, 1.
    for (int earlier = 0; earlier < index; ++earlier)
        if (fighter(earlier) && GetTeamID(earlier) == GetTeamID(index)) return earlier;
    return std::max(0, index);
}

int TeamBattleManager::GetAILevel(TeamBattlePlayerType type) {
    switch (type) {
        case TeamBattlePlayerType::AI_Easy: return the<Random>().range(1, 4);
        case TeamBattlePlayerType::AI_Normal: return the<Random>().range(4, 7);
        case TeamBattlePlayerType::AI_Hard: return the<Random>().range(7, 10);
        default: return 0;
    }
}

int TeamBattleManager::GetRandomAILeve(int playerIndex) {
    if (!fighter(playerIndex)) return 0;
    TeamPlayerData& it = duelTeamPlayerDatas[static_cast<size_t>(playerIndex)];
    return it.aiLevel = GetAILevel(it.playerType);
}

void TeamBattleManager::AddVictory(int playerIndex) {
    if (playerIndex >= 0 && playerIndex < 4) ++teamBattleVictory[static_cast<size_t>(playerIndex)];
}

bool TeamBattleManager::TryGetNearestEnemy(int curIndex, std::span<const int> survivePlayers,
                                           std::span<const Ref<PlayerRoot>> playerRoots,
                                           int& targetIndex) const {
    // Set before the search, since -1 also marks that no candidate has been found yet.
    targetIndex = -1;
    const auto head = [&](int i) { return playerRoots[static_cast<size_t>(i)]->tranHead->position2(); };
    float nearest = 0;
    for (int other = 0; other < static_cast<int>(std::min(playerRoots.size(), duelTeamPlayerDatas.size()));
         ++other) {
        if (other == curIndex || GetTeamID(other) == GetTeamID(curIndex)) continue;
        // Checked before the heads are read, so the root of a fallen fighter is not touched.
        if (std::find(survivePlayers.begin(), survivePlayers.end(), other) == survivePlayers.end()) continue;
        const float away = distance(head(other), head(curIndex));
        // The first candidate is taken at whatever distance. Equal distances pass too: with 5, 3
        // and 3 for fighters 1, 2 and 3 the answer is 3.
        if (targetIndex >= 0 && away > nearest) continue;
        nearest = away;
        targetIndex = other;
    }
    return targetIndex >= 0;
}
