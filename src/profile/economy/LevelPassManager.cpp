#include "profile/economy/LevelPassManager.h"

#include "neighbours/Neighbours.h"
#include "profile/config/ConfigsManager.h"
#include "profile/config/PassConfig.h"
#include "profile/economy/GoldManager.h"
#include "profile/economy/SkinManager.h"
#include "profile/economy/WeaponManager.h"
#include "profile/maps/MapManager.h"
#include "profile/progression/PlayerGradeManager.h"

namespace {

const PassConfig& table() {
    return ConfigsManager::getInstance().GetPassConfig();
}

int grade() {
    return Game::PlayerGradeManager::GetInstance().Level();
}

void give(LevelPassType type, int id) {
    Weapon::WeaponManager& weapons = Weapon::WeaponManager::getInstance();
    switch (type) {
        case LevelPassType::Gold: return Gold::GoldManager::getInstance().addGold(id);
        case LevelPassType::Map: return Map::MapManager::GetInstance().unlock(id);
        case LevelPassType::Skin: return Skin::SkinManager::getInstance().unlockNewSkin(id);
        case LevelPassType::Weapon:
            analytics().OnWeaponGainEvent("weapon_gain", id, 3);
            weapons.unlock(id);
            return weapons.AddForceRandomWeapon(id);
        case LevelPassType::AdvancedPass:
        case LevelPassType::Trophies: break;
    }
}

}  // namespace

// The first season's marks don't count any more.
void LevelPassManager::load() {
    Preferences& stored = the<Preferences>();
    if (stored.getInt("LevelPassResetKey") == 0) {
        stored.setInt("LevelPassResetKey", 1);
        for (Saved<std::string>* const marks : {&_received, &_advancedReceived}) {
            stored.remove(marks->key());
            marks->load();
        }
    }
    CheckCanReceive();
}

// ---- what can be taken

bool LevelPassManager::CheckCanReceive() {
    const bool before = std::exchange(_canReceive, CanReceiveReward());
    if (_canReceive != before) canReceiveChangeEvent();
    return _canReceive;
}

bool LevelPassManager::CanReceiveReward() const {
    for (const PassConfig::Pass& pass : table().passList) {
        if (pass.level > grade()) return false;
        if (!pass.nomalRewardTypes.empty() && !HasReceived(pass.level, false)) return true;
        if (activeAdvanced() && !pass.advancedRewardTypes.empty() && CanReceived(pass.level, true))
            return true;
    }
    return false;
}

bool LevelPassManager::isOnPass(int level) const {
    return level > 0 && level <= table().GetMaxLevel();
}

bool LevelPassManager::CanReceived(int level, bool isAdvanced) const {
    return grade() >= level && isOnPass(level) && !HasReceived(level, isAdvanced) &&
           (!isAdvanced || isWatched(level));
}

bool LevelPassManager::HasReceived(int level, bool isAdvanced) const {
    const std::string& marks = isAdvanced ? _advancedReceived : _received;
    return isOnPass(level) && static_cast<size_t>(level) <= marks.size() && marks[level - 1] == '1';
}

bool LevelPassManager::IsLock(int level) const {
    return grade() < level || !isWatched(level);
}

int LevelPassManager::GetRewardCount() const {
    int count = 0;
    for (const PassConfig::Pass& pass : table().passList) {
        if (pass.level > grade()) break;
        count += !pass.nomalRewardTypes.empty() && !HasReceived(pass.level, false);
        count += activeAdvanced() && !pass.advancedRewardTypes.empty() && !HasReceived(pass.level, true);
    }
    return count;
}

int LevelPassManager::GetAdvancedRewardCount() const {
    int count = 0;
    for (const PassConfig::Pass& pass : table().passList) {
        if (pass.level > grade()) break;
        count += activeAdvanced() && !pass.advancedRewardTypes.empty() && CanReceived(pass.level, true);
    }
    return count;
}

// ---- taking it

bool LevelPassManager::ReceiveReward(int level, bool isAdvanced) {
    if (!isOnPass(level) || HasReceived(level, isAdvanced)) return false;
    Saved<std::string>& marks = received(isAdvanced);
    marks->resize(std::max<size_t>(marks->size(), table().GetMaxLevel()), '0');
    (*marks)[level - 1] = '1';
    if (const PassConfig::Pass* const pass = table().GetPass(level)) {
        if (isAdvanced) GetReward(pass->advancedRewardTypes, pass->advancedRewardIDs);
        else GetReward(pass->nomalRewardTypes, pass->nomalRewardIDs);
        marks.save();
    }
    analytics().OnLevelPassClaimEvent("pass_claim", isAdvanced, level);
    CheckCanReceive();
    return true;
}

void LevelPassManager::GetReward(const std::vector<LevelPassType>& types, const std::vector<int>& ids) {
    for (size_t i = 0; i < types.size() && i < ids.size(); ++i) give(types[i], ids[i]);
}

// ---- the advanced track

std::vector<LevelPassManager::Step> LevelPassManager::steps(int grade) const {
    std::vector<Step> steps;
    for (const PassConfig::Pass& pass : table().passList) {
        if (pass.level > grade) break;
        if (!pass.advancedRewardADTimes.empty()) steps.push_back({pass.level, pass.advancedRewardADTimes[0]});
    }
    return steps;
}

bool LevelPassManager::isWatched(int level) const {
    int64_t needed = 0;
    for (const Step& step : steps(level)) needed += step.videos;
    return _watched >= needed;
}

void LevelPassManager::ActiveAdvancedPass() {
    if (activeAdvanced()) return;
    _activeAdvanced = 1;
    CheckCanReceive();
}

LevelPassManager::VideoTime LevelPassManager::GetVideoTime() const {
    VideoTime time{_watched, 0};
    for (const Step& step : steps(grade()))
        if (time.watched >= step.videos) time.watched -= step.videos;
        else if (time.needWatch == 0) time.needWatch = step.videos;
    return time;
}

// The place of the step that the last video belongs to, with how many of its own were watched by then. Past
// the end if there is none.
size_t LevelPassManager::reach(const std::vector<Step>& steps, int& watched) const {
    watched = _watched;
    size_t place = 0;
    for (; place < steps.size() && steps[place].videos < watched; ++place) watched -= steps[place].videos;
    return place;
}

std::pair<int, int> LevelPassManager::GetPassadData() const {
    const std::vector<Step> all = steps(table().GetMaxLevel());
    int watched = 0;
    const size_t place = reach(all, watched);
    return place < all.size() ? std::pair(static_cast<int>(place) + 1, watched) : std::pair(0, 0);
}

bool LevelPassManager::CanShowPassUnLock(int level) const {
    const std::vector<Step> opened = steps(level);
    int watched = 0;
    const size_t place = reach(opened, watched);
    return place < opened.size() && opened[place].videos == watched;
}

int LevelPassManager::FindCenterPos() const {
    const std::vector<Step> opened = steps(grade());
    int watched = 0;
    const size_t place = reach(opened, watched);
    return place < opened.size() ? opened[place].level - 1 : 0;
}
