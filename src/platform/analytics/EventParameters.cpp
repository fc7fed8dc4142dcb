/*
 * Reads single facts from the player's profile, the match and the game, and codes each as a name
 * with a text. `report` gathers such parameters in a pooled map and sends them as one event. A
 * parameter without a name means that there is nothing to say, and `add` drops it, so the
 * functions can answer `{}` instead of making callers check. Some functions share a name, and
 * within one event the later of two equal names wins.
 */
#include "platform/analytics/EventParameters.h"

#include "engine/store/Preferences.h"
#include "match/state/GameManager.h"
#include "match/state/INetworkDuel.h"
#include "neighbours/Neighbours.h"
#include "platform/analytics/StatUtil.h"
#include "profile/config/Global.h"
#include "profile/economy/GoldManager.h"
#include "profile/economy/SkinManager.h"
#include "profile/economy/WeaponManager.h"
#include "profile/progression/PlayerGradeManager.h"
#include "profile/store/UserDataManager.h"

using Common::AnalysisParamPool;
using Duel::DuelType;
using Parameter = EventParameters::Parameter;

namespace {
const Game::PlayerGradeManager& progress() {
    return Game::PlayerGradeManager::GetInstance();
}
const UserDataManager& profile() {
    return UserDataManager::GetInstance();
}
}  // namespace

void EventParameters::add(List parameters, Analytics::Parameters& to) {
    for (const Parameter& parameter : parameters)
        if (parameter.name) to[parameter.name] = parameter.value;
}

void EventParameters::report(const std::string& eventName, List parameters) {
    Analytics::Parameters* const all = AnalysisParamPool::Get();
    add(parameters, *all);
    // This hands the map back to the pool, so nothing may use `all` afterwards.
    Common::StatUtil::onEvent(eventName, all);
}

// ---- the player

Parameter EventParameters::grade(const char* prefix) {
    return {"grade_num", code(prefix, progress().Level())};
}

Parameter EventParameters::experience() {
    return {"exp_num", code("exp_", progress().Exp())};
}

Parameter EventParameters::gold(const char* prefix) {
    return {"gold_num", code(prefix, Gold::GoldManager::getInstance().getGold())};
}

Parameter EventParameters::weapons(const char* prefix) {
    return {"weapon_num", code(prefix, Weapon::WeaponManager::getInstance().countOwned())};
}

Parameter EventParameters::skins() {
    return {"skin_num", code("S_", Skin::SkinManager::getInstance().GetUnlockSkinString())};
}

Parameter EventParameters::maps() {
    return {"map_num", code("M_", static_cast<int>(profile().unlockMapList->size()))};
}

Parameter EventParameters::signedIn() {
    return {"enter_type", cloud().Authenticated() ? "e_1" : "e_0"};
}

// ---- the match

DuelType EventParameters::duelType() {
    const GameManager* const match = GameManager::Instance().get();
    // Without a match the zero value of DuelType is returned, and `byMode` then treats it like
    // that mode.
    return match ? match->duelType : DuelType{};
}

Parameter EventParameters::levelId(DuelType type) {
    // With PkGameCount at 12, type Two gives "2p_12".
    const auto played = [](const char* prefix, int rounds) {
        return Parameter{"level_id", code(prefix, rounds)};
    };
    switch (type) {
        case DuelType::One: return played("1p_", profile().SoloGameCount);
        case DuelType::Two: return played("2p_", profile().PkGameCount);
        case DuelType::Rank: return played("r_", profile().RankGameCount);
        // Lead reads no counter, so it is always "0p_0".
        case DuelType::Lead: return played("0p_", 0);
        case DuelType::Level: return played("lv_", profile().LevelGameCount);
        case DuelType::TeamBattle: return played("4p_", profile().TeamGameCount);
        case DuelType::NetworkTwo: return played("wf_", profile().NetworkGameCount);
    }
    // A value outside the listed modes gets a nameless parameter, which `add` leaves out.
    return {};
}

Parameter EventParameters::gameMode(DuelType type) {
    // The numbers are written out and don't follow from the order of DuelType, so changing that
    // order leaves the reported codes alone.
    const auto mode = [](int number) { return Parameter{"game_modle", code("g_", number)}; };
    switch (type) {
        case DuelType::One: return mode(1);
        case DuelType::Two: return mode(2);
        case DuelType::Rank: return mode(4);
        case DuelType::Lead: return mode(0);
        case DuelType::Level: return mode(3);
        case DuelType::TeamBattle: return mode(5);
        case DuelType::NetworkTwo: return mode(the<NetworkDuels>().isGuest() ? 7 : 6);
    }
    return {};
}

Parameter EventParameters::byMode(const char* name, const Modes& modes) {
    // A null text must not reach std::string, so a mode without a coding becomes a nameless
    // parameter.
    const auto coded = [&](const char* value) { return value ? Parameter{name, value} : Parameter{}; };
    // Lead and NetworkTwo have no field in Modes and take the default.
    switch (duelType()) {
        case DuelType::One: return coded(modes.one);
        case DuelType::Two: return coded(modes.two);
        case DuelType::Level: return coded(modes.level);
        case DuelType::Rank: return coded(modes.rank);
        case DuelType::TeamBattle: return coded(modes.team);
        default: return {};
    }
}

// ---- the game

Parameter EventParameters::version() {
    return {"version", Global::VERSION_CODE};
}

Parameter EventParameters::reachability() {
    return {"param1", progress().IsOffline() ? "p_404" : "p_200"};
}

Parameter EventParameters::shopEntrance() {
    // If no entrance was stored, the default "1" makes it "e_1".
    return {"enter_type", code("e_", the<Preferences>().getText("open_shop_type", "1"))};
}
