#include "platform/analytics/PlayerProgress.h"

#include "profile/economy/GoldManager.h"
#include "profile/economy/WeaponManager.h"
#include "profile/progression/PlayerGradeManager.h"

Analytics::Parameters playerProgress(const std::string& levelId) {
    const Game::PlayerGradeManager& grade = Game::PlayerGradeManager::GetInstance();
    return {{"level_id", levelId},
            {"weapon_num", "W_" + Weapon::WeaponManager::getInstance().GetWeaponString()},
            {"grade_num", "l_" + std::to_string(grade.Level())},
            {"exp_num", "exp_" + std::to_string(grade.Exp())},
            {"gold_num", "g_" + std::to_string(Gold::GoldManager::getInstance().getGold())}};
}
