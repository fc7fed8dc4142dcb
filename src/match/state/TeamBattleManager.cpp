#include "match/state/TeamBattleManager.h"

#include "neighbours/Neighbours.h"
#include "profile/common/AudioManager.h"
#include "profile/common/contains.h"
#include "profile/config/Global.h"
#include "profile/economy/SkinManager.h"

#include <algorithm>

namespace {

Saved<TeamPlayerData> place(int index, TeamBattlePlayerType type, int team, int suit) {
    return Saved<TeamPlayerData>("TeamPlayerData" + std::to_string(index), {.uiPlayerIndex = index,
                                                                            .isActive = true,
                                                                            .playerType = type,
                                                                            .teamID = team,
                                                                            .suitData = {suit, suit, team}});
}

}  // namespace

TeamBattleManager::TeamBattleManager()
    : _places{place(0, TeamBattlePlayerType::Player1, 0, Global::player1DefaultSuit),
              place(1, TeamBattlePlayerType::Player2, 0, Global::player2DefaultSuit),
              place(2, TeamBattlePlayerType::AI_Easy, 1, Global::player3DefaultSuit),
              place(3, TeamBattlePlayerType::AI_Easy, 1, Global::player4DefaultSuit)} {}

// What is stored can be anything, after damage or by somebody's hand.
void TeamBattleManager::load() {
    for (int index = 0; index < static_cast<int>(_places.size()); ++index) {
        TeamPlayerData& it = uiTeamPlayerData(index);
        it.uiPlayerIndex = index;
        it.teamID = std::clamp(it.teamID, 0, 3);
        it.setType(std::clamp(it.playerType, TeamBattlePlayerType::None, TeamBattlePlayerType::AI_Hard));
    }
    UpdateDuelTeamData();
}

// Player 1 is the first fighter and player 2 the next one; computers follow in the order of their places.
void TeamBattleManager::UpdateDuelTeamData() {
    duelTeamPlayerDatas.clear();
    for (const Saved<TeamPlayerData>& it : _places)
        if (it->isActive && it->playerType != TeamBattlePlayerType::None) duelTeamPlayerDatas.push_back(*it);
    const auto seat = [](const TeamPlayerData& it) {
        return std::min(static_cast<int>(it.playerType), static_cast<int>(TeamBattlePlayerType::AI_Easy));
    };
    std::stable_sort(duelTeamPlayerDatas.begin(), duelTeamPlayerDatas.end(),
                     [&](const auto& a, const auto& b) { return seat(a) < seat(b); });
}

int TeamBattleManager::SetPlayerType(int index, TeamBattlePlayerType type) {
    Saved<TeamPlayerData>& here = _places[placeOf(index)];
    int before = -1;
    if (type == TeamBattlePlayerType::Player1 || type == TeamBattlePlayerType::Player2) {
        const auto there = std::find_if(_places.begin(), _places.end(),
                                        [&](const auto& it) { return it->playerType == type; });
        if (there != _places.end()) {
            (*there)->setType(here->playerType);
            there->save();
            before = static_cast<int>(there - _places.begin());
        }
    }
    here->setType(type);
    SavePlayerData(index);
    return before;
}

void TeamBattleManager::SetPlayerTeam(int uiPlayerIndex, int teamID) {
    uiTeamPlayerData(uiPlayerIndex).teamID = teamID;
    SavePlayerData(uiPlayerIndex);
}

void TeamBattleManager::SetWeaponByUIPlayerIndex(int uiPlayerIndex, int weaponID) {
    if (uiPlayerIndex < 0 || uiPlayerIndex > 3) return;
    uiTeamPlayerData(uiPlayerIndex).weaponID = weaponID;
    SavePlayerData(uiPlayerIndex);
}

void TeamBattleManager::SavePlayerData(int uiPlayerIndex) {
    if (uiPlayerIndex < 0 || uiPlayerIndex > 3) return;
    _places[placeOf(uiPlayerIndex)].save();
    UpdateDuelTeamData();
}

void TeamBattleManager::ChangeDuelDataPlayerIndex(bool isLeft) {
    TeamDuelData& chosen = *teamBattleDuelData;
    if (isLeft) std::swap(chosen.skinPlayer1UIIndex, chosen.skinPlayer1HideUIIndex);
    else std::swap(chosen.skinPlayer2UIIndex, chosen.skinPlayer2HideUIIndex);
    teamBattleDuelData.save();
}

void TeamBattleManager::SelectMap(int mapID) {
    teamBattleDuelData->map = mapID;
    teamBattleDuelData.save();
}

bool TeamBattleManager::CheckGameStart() const {
    for (const TeamPlayerData& it : duelTeamPlayerDatas)
        if (it.teamID != duelTeamPlayerDatas.front().teamID) return true;
    Audio::AudioManager::Instance().PlayAudioEffect("Error");
    screens().ShowNotices("UI/TeamBattleTip");
    return false;
}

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
    for (Object* child : object.children()) MoveToLayers(*child, fromFighter, toFighter);
}

uint32_t TeamBattleManager::enemyMask(int layer) {
    uint32_t mask = 0;
    for (const LayerSet& set : playerLayerDic)
        if (layer != set.body && layer != set.weapon && layer != set.bullet)
            mask |= 1u << set.body | 1u << set.weapon | 1u << set.bullet;
    return mask;
}

bool TeamBattleManager::isWeaponLayer(int layer) {
    return std::any_of(playerLayerDic.begin(), playerLayerDic.end(),
                       [layer](const LayerSet& set) { return layer == set.weapon || layer == set.bullet; });
}

const TeamPlayerData* TeamBattleManager::fighter(int index) const {
    return index >= 0 && static_cast<size_t>(index) < duelTeamPlayerDatas.size()
               ? &duelTeamPlayerDatas[static_cast<size_t>(index)]
               : nullptr;
}

bool TeamBattleManager::IsPlayerActive(int playerIndex) const {
    const TeamPlayerData* it = fighter(playerIndex);
    return it && it->isActive;
}

bool TeamBattleManager::IsAIPlayer(int index) const {
    const TeamPlayerData* it = fighter(index);
    return it && it->playerType > TeamBattlePlayerType::Player2;
}

int TeamBattleManager::countHumans() const {
    return static_cast<int>(std::count_if(duelTeamPlayerDatas.begin(), duelTeamPlayerDatas.end(),
                                          [](const TeamPlayerData& p) { return p.isActive && p.isHuman(); }));
}

std::vector<int> TeamBattleManager::fallenComputers() const {
    std::vector<int> levels;
    for (int i = 0; i < static_cast<int>(duelTeamPlayerDatas.size()); ++i)
        if (IsPlayerActive(i) && IsAIPlayer(i) && !contains(surviveTeamPlayer, i))
            levels.push_back(fighter(i)->aiLevel);
    return levels;
}

int TeamBattleManager::GetTeamID(int playerIndex) const {
    const TeamPlayerData* it = fighter(playerIndex);
    return it ? it->teamID : 0;
}

int TeamBattleManager::GetPlayerLayer(int index) const {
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
                                           std::span<const Vec2> heads, int& targetIndex) const {
    targetIndex = -1;
    const auto head = [&](int i) { return heads[static_cast<size_t>(i)]; };
    float nearest = 0;
    for (int other = 0; other < static_cast<int>(std::min(heads.size(), duelTeamPlayerDatas.size()));
         ++other) {
        if (other == curIndex || GetTeamID(other) == GetTeamID(curIndex)) continue;
        if (std::find(survivePlayers.begin(), survivePlayers.end(), other) == survivePlayers.end()) continue;
        const float away = distance(head(other), head(curIndex));
        if (targetIndex >= 0 && away > nearest) continue;
        nearest = away;
        targetIndex = other;
    }
    return targetIndex >= 0;
}

int TeamBattleManager::GetPlayerScore(int playerIndex) const {
    return playerIndex >= 0 && playerIndex < 4 ? teamBattleVictory[static_cast<size_t>(playerIndex)] : 0;
}

std::vector<int> TeamBattleManager::GetPlayerWeaponList() const {
    std::vector<int> weapons;
    for (const TeamPlayerData& it : duelTeamPlayerDatas)
        if (it.isActive) weapons.push_back(it.weaponID);
    return weapons;
}

std::vector<Suit> TeamBattleManager::GetDuelSuitDatas() const {
    std::vector<int> worn;
    for (const TeamPlayerData& it : duelTeamPlayerDatas)
        for (const int id : {it.suitData.avatarIndex, it.suitData.dressIndex})
            if (id != 0) worn.push_back(id);
    std::vector<Suit> suits;
    for (const TeamPlayerData& it : duelTeamPlayerDatas) {
        if (!it.isActive) continue;
        Suit suit = it.suitData;
        suit.skinIndex = it.teamID;
        const auto pool = static_cast<Skin::RandomSkinType>(
            static_cast<int>(Skin::RandomSkinType::TeamPlayerOne) + it.uiPlayerIndex);
        if (suit.avatarIndex == 0 && suit.dressIndex == 0) suit.RandomSuitInUnlock(worn, pool);
        suits.push_back(suit);
    }
    return suits;
}

int TeamBattleManager::TransformColorIndex(int teamColorIndex) {
    constexpr std::array colors{5, 4, 6, 7};
    const bool known = teamColorIndex >= 0 && teamColorIndex < static_cast<int>(colors.size());
    return known ? colors[static_cast<size_t>(teamColorIndex)] : teamColorIndex;
}
