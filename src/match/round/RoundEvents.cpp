#include "match/round/RoundEvents.h"

#include "match/state/GameManager.h"
#include "match/state/GameSettingHelper.h"
#include "match/state/INetworkDuel.h"
#include "neighbours/Neighbours.h"
#include "profile/config/Global.h"
#include "profile/economy/GoldManager.h"
#include "profile/economy/WeaponManager.h"
#include "profile/progression/NetworkDuelData.h"
#include "profile/progression/PlayerGradeManager.h"
#include "profile/store/UserDataManager.h"

using Duel::DuelType;

namespace {

UserDataManager& profile() {
    return UserDataManager::GetInstance();
}

std::string score(const GameManager& match) {
    return fmt::format("G_{}_{}", match.GaucheVictory, match.DroiteVictory);
}

// How many rounds of this type the player has fought.
Analytics::Parameters played(const GameManager& match) {
    const std::string rounds =
        match.duelType == DuelType::One   ? "1p_" + std::to_string(profile().SoloGameCount)
        : match.duelType == DuelType::Two ? "2p_" + std::to_string(profile().PkGameCount)
                                          : "lv_" + std::to_string(profile().LevelGameCount);
    return {{"level_id", rounds}};
}

// Adds how far he has come at all.
Analytics::Parameters withProgress(Analytics::Parameters details) {
    const Game::PlayerGradeManager& grades = Game::PlayerGradeManager::GetInstance();
    details["grade_num"] = fmt::format("l_{}", grades.Level());
    details["exp_num"] = fmt::format("exp_{}", grades.Exp());
    details["gold_num"] = fmt::format("g_{}", Gold::GoldManager::getInstance().getGold());
    details["weapon_num"] = fmt::format("W_{}", Weapon::WeaponManager::getInstance().countOwned());
    return details;
}

Analytics::Parameters withOutcome(Analytics::Parameters details, const GameManager& match) {
    const bool alone = match.duelType == DuelType::One;
    details["weapon_use"] =
        fmt::format("S{}_{}_{}", alone ? 1 : 2, analytics().currentWeapon, analytics().currentWeaponR);
    details["game_score"] = score(match);
    if (alone) details["ai_level"] = fmt::format("A_{}", profile().settingSaveData->funDuelData.aiLevel);
    details["enter_type"] = match.isLeftWin ? "E_win" : "E_lose";
    details["chapter_id"] = fmt::format("C_{}", match.map);
    return details;
}

void reportFunEnd(const char* event, const GameManager& match) {
    Analytics::Parameters details = played(match);
    if (match.duelType == DuelType::Two)
        details["pk_num"] = "pk_" + std::to_string(profile().PKEfficientCount);
    details = withOutcome(withProgress(details), match);
    details["game_enegy"] = fmt::format("g_{}", match.GetGameTime());
    analytics().onEvent(event, details);
}

void reportControls(int mode, const char* name, ControllerType controls) {
    const int scheme = static_cast<int>(controls) + 1;
    const std::string key = fmt::format("{}_{}", mode, scheme);
    const int count = profile().AddGameCountByKey(key);
    analytics().onEvent("game_control", {{"control_mode", fmt::format("C_{}", scheme)},
                                         {"game_modle", name},
                                         {"level_id", fmt::format("{}_{}", key, count)}});
}

bool isHost() {
    return !the<NetworkDuels>().isGuest();
}

std::string orRandom(int chosen) {
    return chosen == 0 ? "random" : std::to_string(chosen);
}

void reportEnd(const char* type) {
    analytics().onEvent("game_end", {{"weapon_use", fmt::format("w_{}", analytics().currentWeapon)},
                                     {"param1", fmt::format("p_{}", analytics().currentWeaponR)},
                                     {"version", Global::VERSION_CODE},
                                     {"enter_type", type}});
}

void reportNetworkRoundStart(const GameManager& match) {
    const auto* chosen = dynamic_cast<Duel::NetworkDuelData*>(match.duelData);
    if (!chosen) return;
    std::string rules = "p";
    const GameSettingHelper& settings = GameSettingHelper::Instance();
    for (const GameSetting* rule : std::initializer_list<const GameSetting*>{
             &settings.networkGravity, &settings.networkMap, &settings.networkHurt})
        rules += rule->IsOpen() ? "_0" : "_1";
    const Suit& own = isHost() ? chosen->player1Suit : chosen->player2Suit;
    analytics().onEvent(
        isHost() ? "pk_wifi1p_start" : "pk_wifi2p_start",
        {{"weapon_use", "S_" + orRandom(chosen->player1Weapon) + "_" + orRandom(chosen->player2Weapon)},
         {"game_score", score(match)},
         {"chapter_id", "C_" + orRandom(chosen->map)},
         {"avatar_id", "H_" + orRandom(own.avatarIndex)},
         {"param1", rules}});
}

// What the player chose on the page, not what was drawn for it.
void reportFunStart(const GameManager& match) {
    const bool alone = match.duelType == DuelType::One;
    const Duel::FunPatternDuelData& chosen =
        alone ? profile().settingSaveData->funDuelData : profile().settingSaveData->twoPlayerFunDuelData;
    const auto ofEach = [alone](const char* prefix, int first, int second) {
        return alone ? fmt::format("{}_{}", prefix, first) : fmt::format("{}_{}_{}", prefix, first, second);
    };
    Analytics::Parameters details = withProgress(played(match));
    details["weapon_use"] = ofEach("S", chosen.player1Weapon, chosen.player2Weapon);
    details["game_score"] = score(match);
    if (alone) details["ai_level"] = fmt::format("A_{}", chosen.aiLevel);
    details["chapter_id"] = "C_" + orRandom(chosen.map);
    details["avatar_id"] = ofEach("H", chosen.player1Suit.avatarIndex, chosen.player2Suit.avatarIndex);
    analytics().onEvent(alone ? "solo_start" : "pk_start", details);
}

void reportLevelStart(const GameManager& match) {
    const auto* chosen = dynamic_cast<Duel::LevelPatternDuelData*>(match.duelData);
    Analytics::Parameters details = withProgress(played(match));
    details["ai_level"] = fmt::format("A_{}", match.AiLevel);
    details["chapter_id"] = fmt::format("C_{}_{}", chosen ? chosen->chapterId : 0, match.round);
    analytics().onEvent("level_gamestart", details);
}

void tellStart(const GameManager& match) {
    switch (match.duelType) {
        case DuelType::One:
        case DuelType::Two: return reportFunStart(match);
        case DuelType::Level: return reportLevelStart(match);
        case DuelType::TeamBattle: return analytics().OnEventTeamState("team_start");
        case DuelType::NetworkTwo: return reportNetworkRoundStart(match);
        default: break;
    }
}

void tellEnd(const GameManager& match) {
    switch (match.duelType) {
        case DuelType::One:
            reportFunEnd("solo_end", match);
            reportControls(1, "G_1", match.controllerType);
            return reportEnd("e_1");
        case DuelType::Two: reportFunEnd("pk_end", match); return reportEnd("e_2");
        case DuelType::Rank: return reportControls(3, "G_3", match.controllerType);
        case DuelType::Level: return reportControls(2, "G_2", match.controllerType);
        case DuelType::NetworkTwo:
            analytics().onEvent(isHost() ? "pk_wifi1p_end" : "pk_wifi2p_end", withOutcome({}, match));
            return reportEnd("e_3");
        case DuelType::TeamBattle: analytics().OnEventTeamState("team_end"); return reportEnd("e_4");
        default: break;
    }
}

// The round goes on whatever is wrong with its report.
void tell(void (*report)(const GameManager&), const GameManager& match) {
    try {
        report(match);
    } catch (...) {
        logFailure("The report of a round");
    }
}

}  // namespace

void reportRoundStart(const GameManager& match) {
    tell(tellStart, match);
}

void reportRoundEnd(const GameManager& match) {
    tell(tellEnd, match);
}
