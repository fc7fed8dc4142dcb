// Who fights whom with what in a team battle, as one event at its start and one at the end of each round.
#include "match/state/GameManager.h"
#include "match/state/GameSettingHelper.h"
#include "match/state/TeamBattleManager.h"
#include "platform/analytics/StatUtilEvent.h"

#include <array>

namespace {

using Teams = std::array<std::string, 4>;  // by team id, one digit or more for each of its places

// An id of 0 stands for a choice left open, of a weapon or of the map, and is reported as
// "random".
std::string idOrRandom(int id) {
    return id == 0 ? "random" : std::to_string(id);
}

// The result has four parts after the prefix, even for teams without places, so a part's position
// tells its team. The prefix "A" with "00", "32" and two empty teams gives "A_00_32_0_0".
std::string joined(std::string prefix, const Teams& teams) {
    for (const std::string& team : teams) prefix += "_" + (team.empty() ? "0" : team);
    return prefix;
}

// A computer's level is drawn for the fighter; the page's place doesn't know it.
int levelAt(int uiPlayerIndex) {
    for (const TeamPlayerData& fighter : TeamBattleManager::GetInstance().duelTeamPlayerDatas)
        if (fighter.uiPlayerIndex == uiPlayerIndex) return fighter.aiLevel;
    // No fighter carries this place's index.
    return 0;
}

// Appends one entry for each of the four places to its team's text, in the order of the places. If
// places 0 and 2 are humans of team 0, and 1 and 3 computers of team 1 with levels 3 and 2,
// `levels` starts with "00", "32" and `kinds` with "22", "11".
struct Places {
    std::string weapons = "S5";
    Teams levels, kinds;

    explicit Places(bool isStart) {
        TeamBattleManager& battle = TeamBattleManager::GetInstance();
        for (int i = 0; i < 4; ++i) {
            const TeamPlayerData& place = battle.uiTeamPlayerData(i);
            // A team id outside 0 to 3 makes `at` throw below; a negative one turns into a huge
            // index and is caught too.
            const auto team = static_cast<size_t>(place.teamID);
            const bool isComputer = !place.isHuman() && place.playerType != TeamBattlePlayerType::None;
            // Computers and empty places add "0", which keeps each weapon at its place's position.
            if (isStart) weapons += "_" + (place.isHuman() ? idOrRandom(place.weaponID) : "0");
            levels.at(team) += std::to_string(isComputer ? levelAt(i) : 0);
            kinds.at(team) += place.isHuman() ? "2" : isComputer ? "1" : "0";
        }
        // At the end the weapons come from the battle's own array instead of the page's places.
        if (isStart) return;
        for (const int weapon : battle.teamBattleWeaponArray) weapons += "_" + std::to_string(weapon);
    }
};

std::string settings() {
    const GameSettingHelper& all = GameSettingHelper::Instance();
    std::string text = "p";
    // The order is part of the event: gravity, map, hurt. With the map setting alone closed the
    // text is "p_0_1_0".
    for (const GameSetting* setting :
         {static_cast<const GameSetting*>(&all.gravity), static_cast<const GameSetting*>(&all.map),
          static_cast<const GameSetting*>(&all.hurt)})
        text += setting->IsOpen() ? "_0" : "_1";
    return text;
}

}  // namespace

void StatUtilEvent::OnEventTeamState(Text key) {
    // Any other key counts as the end of a round. Only the end has the game time, and it reports
    // the map played by its number, where the start may say "random".
    const bool isStart = key == "team_start";
    const Places places(isStart);
    const GameManager& match = *GameManager::Instance();
    const int chosenMap = TeamBattleManager::GetInstance().teamBattleDuelData->map;
    report(key, {levelId(Type::TeamBattle),
                 grade(),
                 experience(),
                 gold(),
                 weapons(),
                 {"weapon_use", places.weapons},
                 {"ai_level", joined("A", places.levels)},
                 {"enter_type", joined("e", places.kinds)},
                 {"param1", settings()},
                 only(!isStart, {"game_enegy", code("g_", match.GetGameTime())}),
                 {"chapter_id", code("C_", isStart ? idOrRandom(chosenMap) : std::to_string(match.map))}});
}
