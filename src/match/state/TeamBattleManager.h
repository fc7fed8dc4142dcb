#pragma once
#include "engine/prelude.h"

#include "match/state/TeamDuelData.h"
#include "match/state/TeamPlayerData.h"
#include "profile/store/Saved.h"

#include <array>
#include <span>
#include <vector>

// The rules of a battle of teams: who fights, which of them are computers, who belongs together. Fighters are
// numbered as they stand in `duelTeamPlayerDatas`. It also knows the physics layers: each fighter has three
// of his own, but team mates share a set, and so cannot hit each other. The four places of the page are
// stored whenever they change; the fighters follow from them, humans first.
class TeamBattleManager {
public:
    TeamBattleManager();
    static TeamBattleManager& GetInstance() { return the<TeamBattleManager>(); }

    struct LayerSet {
        int body, weapon, bullet;
    };
    static constexpr std::array<LayerSet, 4> playerLayerDic{
        {{8, 9, 18}, {11, 12, 19}, {24, 25, 28}, {26, 27, 29}}};
    static constexpr std::array<int, 4> playerLayerList{8, 11, 24, 26};
    // Everything on and below an object that lies on one fighter's layers goes to the same layers of another.
    // Unknown fighters change nothing.
    static void MoveToLayers(Object& object, int fromFighter, int toFighter);
    // All that lies on the layers of fighters who don't share this one: the bodies, weapons and bullets of
    // whoever is not on his side.
    static uint32_t enemyMask(int layer);
    static bool isWeaponLayer(int layer);  // or one of bullets
    static constexpr bool isBodyLayer(int layer) {
        for (const int body : playerLayerList)
            if (body == layer) return true;
        return false;
    }

    void load();

    // ---- the page's four places
    TeamPlayerData& uiTeamPlayerData(int uiPlayerIndex) { return *_places[placeOf(uiPlayerIndex)]; }
    // A human sits at one place only, and changes places with whoever was here. Answers where he came from,
    // or -1.
    int SetPlayerType(int index, TeamBattlePlayerType type);
    void SetPlayerTeam(int uiPlayerIndex, int teamID);
    void SetWeaponByUIPlayerIndex(int uiPlayerIndex, int weaponID);
    void SavePlayerData(int uiPlayerIndex);  // after it was changed in place
    void ChangeDuelDataPlayerIndex(bool isLeft);
    void SelectMap(int mapID);
    bool CheckGameStart() const;  // there are two teams; if not, the player is told so
    void ResetVictoryData() { teamBattleVictory = {}; }
    void UpdateDuelTeamData();
    Saved<TeamDuelData> teamBattleDuelData{"TeamBattleDuelData"};

    // ---- the match
    std::vector<TeamPlayerData> duelTeamPlayerDatas;
    std::array<int, 4> teamBattleWeaponArray{};  // what each fighter holds in this round
    bool isOnePlayerDie = false;                 // the only human is out; his controls stay hidden
    std::array<int, 4> teamBattleVictory{};
    int victoryTeamID = 0;               // the team that won the last round
    std::vector<int> surviveTeamPlayer;  // who was left at its end

    bool IsPlayerActive(int playerIndex) const;
    bool IsAIPlayer(int index) const;
    int countHumans() const;  // that fight
    bool OnlyOnePlayer() const { return countHumans() == 1; }
    // The levels of those that were out at the round's end, of whichever team.
    std::vector<int> fallenComputers() const;
    int GetTeamID(int playerIndex) const;
    int GetPlayerLayer(int index) const;  // whose layer set a fighter uses
    static int GetAILevel(TeamBattlePlayerType type);
    int GetRandomAILeve(int playerIndex);
    void AddVictory(int playerIndex);
    int GetPlayerScore(int playerIndex) const;
    std::vector<int> GetPlayerWeaponList() const;        // of those who take part; 0 for a random one
    std::vector<Suit> GetDuelSuitDatas() const;          // the same for looks, with random ones drawn
    static int TransformColorIndex(int teamColorIndex);  // of a team, among the suits' colours

    // The nearest survivor of another team, by the distance of their heads; of two as near the later one.
    bool TryGetNearestEnemy(int curIndex, std::span<const int> survivePlayers, std::span<const Vec2> heads,
                            int& targetIndex) const;

private:
    static size_t placeOf(int uiPlayerIndex) {
        return uiPlayerIndex >= 0 && uiPlayerIndex < 4 ? static_cast<size_t>(uiPlayerIndex) : 0;
    }
    const TeamPlayerData* fighter(int index) const;

    std::array<Saved<TeamPlayerData>, 4> _places;
};
