#include "match/round/RoundEndEvents.h"

#include "match/state/GameManager.h"
#include "match/state/GameSettingHelper.h"
#include "match/state/INetworkDuel.h"
#include "neighbours/Neighbours.h"
#include "profile/config/Global.h"
#include "profile/progression/NetworkDuelData.h"
#include "profile/store/UserDataManager.h"

using Duel::DuelType;

namespace {

Analytics::Parameters outcome(const char* weapons, const GameManager& match) {
    const Analytics& known = analytics();
    return {{"weapon_use", fmt::format("{}_{}_{}", weapons, known.currentWeapon, known.currentWeaponR)},
            {"game_score", fmt::format("G_{}_{}", match.GaucheVictory, match.DroiteVictory)},
            {"enter_type", match.isLeftWin ? "E_win" : "E_lose"},
            {"chapter_id", fmt::format("C_{}", match.map)}};
}

void reportFight(const char* event, const char* weapons, const GameManager& match) {
    Analytics::Parameters details = outcome(weapons, match);
    details["game_enegy"] = fmt::format("g_{}", match.GetGameTime());
    analytics().onEvent(event, details);
}

void reportControls(int mode, const char* name, ControllerType controls) {
    const int scheme = static_cast<int>(controls) + 1;
    const std::string key = fmt::format("{}_{}", mode, scheme);
    const int count = UserDataManager::GetInstance().AddGameCountByKey(key);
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

}  // namespace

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
         {"game_score", fmt::format("G_{}_{}", match.GaucheVictory, match.DroiteVictory)},
         {"chapter_id", "C_" + orRandom(chosen->map)},
         {"avatar_id", "H_" + orRandom(own.avatarIndex)},
         {"param1", rules}});
}

void reportRoundEnd(const GameManager& match) {
    switch (match.duelType) {
        case DuelType::One:
            reportFight("solo_end", "S1", match);
            reportControls(1, "G_1", match.controllerType);
            return reportEnd("e_1");
        case DuelType::Two: reportFight("pk_end", "S2", match); return reportEnd("e_2");
        case DuelType::Rank: return reportControls(3, "G_3", match.controllerType);
        case DuelType::Level: return reportControls(2, "G_2", match.controllerType);
        case DuelType::NetworkTwo:
            analytics().onEvent(isHost() ? "pk_wifi1p_end" : "pk_wifi2p_end", outcome("S2", match));
            return reportEnd("e_3");
        case DuelType::TeamBattle: return reportEnd("e_4");
        default: break;
    }
}
