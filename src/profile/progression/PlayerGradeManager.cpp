#include "profile/progression/PlayerGradeManager.h"

#include "engine/assets/Table.h"
#include "engine/device/Device.h"
#include "engine/store/Preferences.h"
#include "neighbours/Neighbours.h"
#include "profile/store/PlayerDataBase.h"

#include <limits>

namespace Game {

namespace {

constexpr const char* levelKey = "PlayerGrade_Level";
constexpr const char* expKey = "PlayerGrade_Exp";
constexpr int endless = std::numeric_limits<int>::max();

}  // namespace

PlayerGradeManager::PlayerGradeManager() : _config{readTable<GradeConfig::Grade>("Configs/GradeConfig")} {
    Refresh();
}

void PlayerGradeManager::Refresh() {
    _level = std::max(the<Preferences>().getInt(levelKey), 0);
    _exp = std::max(the<Preferences>().getInt(expKey), 0);
}

int PlayerGradeManager::upradeExp() const {
    return IsMax() ? endless : _config.getGrade(_level).exp;
}

int PlayerGradeManager::GetAddExp(bool isWin) const {
    return isWin ? the<Random>().range(7, 12) : 1;
}

bool PlayerGradeManager::OnUpgrade(int exp) {
    const int need = upradeExp();
    _exp = static_cast<int>(std::clamp<int64_t>(int64_t{_exp} + exp, 0, endless - 1));
    IsUpgrade = _exp >= need;
    if (IsUpgrade) {
        _exp -= need;
        ++_level;
        the<Preferences>().setInt(levelKey, _level);
        analytics().OnEventLevelUp(_level);
        analytics().OnEventLevelUpGrade("player_levelup");
        analytics().OnAutoSaveEvent("auto_save", "1");
    }
    the<Preferences>().setInt(expKey, _exp);
    if (IsUpgrade) PlayerDataBase::Instance().SaveToCould();
    return IsUpgrade;
}

// A round can bring enough for two grades. The second is reached with the next round, and no bar leads beyond
// it until then.
float PlayerGradeManager::GetExpPercentage() const {
    return IsMax() ? 1 : std::min(static_cast<float>(_exp) / static_cast<float>(upradeExp()), 1.0f);
}

bool PlayerGradeManager::IsOffline() const {
    return the<Device>().reachability == Reachability::none;
}

}  // namespace Game
