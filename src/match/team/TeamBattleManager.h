#pragma once
#include "engine/prelude.h"

#include "profile/config/Suit.h"

#include <array>
#include <span>
#include <vector>

class PlayerRoot;

enum class TeamBattlePlayerType { None, Player1, Player2, AI_Easy, AI_Normal, AI_Hard };

// One of the four places in a team battle, and who holds it.
struct TeamPlayerData {
    int uiPlayerIndex = 0;  // 0 to 3
    bool isActive = false;
    TeamBattlePlayerType playerType = TeamBattlePlayerType::None;
    int teamID = 0;    // 0 to 3
    int weaponID = 0;  // 0: drawn for each round
    Suit suitData{};
    int aiLevel = 0;  // 1 to 9, drawn when a match is set up

    void describe(Fields& f) {
        f("uiPlayerIndex", uiPlayerIndex)("isActive", isActive)("playerType", playerType)("teamID", teamID);
        f("weaponID", weaponID)("suitData", suitData)("aiLevel", aiLevel);
    }
    bool isHuman() const {
        return playerType == TeamBattlePlayerType::Player1 || playerType == TeamBattlePlayerType::Player2;
    }
};

// The rules of a battle of teams: who fights, which of them are computers, who belongs together. Fighters are numbered as they stand in
// `duelTeamPlayerDatas`. It also knows the physics layers: each fighter has three of his own, but team mates share a set, and so
// cannot hit each other.
class TeamBattleManager {
public:
    static TeamBattleManager& GetInstance() { return the<TeamBattleManager>(); }

    struct LayerSet {
        int body, weapon, bullet;
    };
    static constexpr std::array<LayerSet, 4> playerLayerDic{
        {{8, 9, 18}, {11, 12, 19}, {24, 25, 28}, {26, 27, 29}}};
    static constexpr std::array<int, 4> playerLayerList{8, 11, 24, 26};
    // Everything on and below an object that lies on one fighter's layers goes to the same layers of another. Unknown fighters change nothing.
    static void MoveToLayers(Object& object, int fromFighter, int toFighter);
    static constexpr bool isBodyLayer(int layer) {
        return layer == 8 || layer == 11 || layer == 24 || layer == 26;
    }

    std::vector<TeamPlayerData> duelTeamPlayerDatas;
    std::array<int, 4> teamBattleVictory{};
    int victoryTeamID = 0;               // the team that won the last round
    std::vector<int> surviveTeamPlayer;  // who was left at its end

    bool IsAIPlayer(int index) const;
    bool OnlyOnePlayer() const;  // exactly one human fights
    int GetTeamID(int playerIndex) const;
    int GetPlayerLayer(int index) const;  // whose layer set a fighter uses
    static int GetAILevel(TeamBattlePlayerType type);
    int GetRandomAILeve(int playerIndex);
    void AddVictory(int playerIndex);

    // The nearest survivor of another team, by the distance between their heads; of two as near the later one.
    bool TryGetNearestEnemy(int curIndex, std::span<const int> survivePlayers,
                            std::span<const Ref<PlayerRoot>> playerRoots, int& targetIndex) const;

private:
    const TeamPlayerData* fighter(int index) const;
};
