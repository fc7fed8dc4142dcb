#include "profile/economy/WeaponManager.h"

#include "engine/draw/Picture.h"
#include "engine/store/Language.h"
#include "neighbours/Neighbours.h"
#include "profile/common/RandomUtil.h"
#include "profile/config/ConfigsManager.h"
#include "profile/config/QualityColorConfig.h"
#include "profile/config/SystemConfig.h"
#include "profile/config/WeaponConfig.h"
#include "profile/economy/GoldManager.h"
#include "profile/economy/VideoTimes.h"
#include "profile/store/PlayerDataBase.h"
#include "profile/store/UserDataManager.h"

#include <algorithm>

namespace Weapon {

namespace {

constexpr const char* ownedKey = "player.weapons";

const WeaponConfig::Weapon& row(int id) {
    return ConfigsManager::getInstance().GetWeaponConfig().getWeapon(id);
}

VideoTimes::List& videoTimes() {
    return UserDataManager::GetInstance().weaponVideoTimes;
}

}  // namespace

WeaponManager::WeaponManager()
    : _weapons(ConfigsManager::getInstance().GetWeaponConfig().weapons),
      _pools(_weapons, "BanWeaponKey",
             {"PlayerOneSingle", "PlayerOneDouble", "PlayerTwoDouble", "TeamPlayerOne", "TeamPlayerTwo",
              "TeamPlayerThree", "TeamPlayerFour", "PlayerOneAI", "Network"}) {}

// What a new version of the game gives to everybody joins the pools only once, or players could not take it
// out of them for good.
void WeaponManager::load() {
    const Ids stored = splitNumbers(the<Preferences>().getText(ownedKey), ',');
    _owned.clear();
    _unknown.clear();
    for (const int id : stored) {
        Ids& list = _weapons.has(id) ? _owned : _unknown;
        if (!contains(list, id)) list.push_back(id);
    }
    Ids given;
    for (const int id : getDefaultWeapons())
        if (isLocked(id) && (stored.empty() || _weapons.isUsable(id))) given.push_back(id);
    _owned.insert(_owned.end(), given.begin(), given.end());
    if (!given.empty()) store();

    _pools.load(_owned);
    for (const int id : given) _pools.join(id);
    VideoTimes::start(videoTimes(), _weapons, _owned);
    using enum UnlockItemSource;
    _prizes.start(_weapons.usable({GOLD, LEVEL_PASS, ADVANCED_LEVEL_PASS, TURNTABLE_ONE}), _owned);
    Ids first = _weapons.all({});
    std::erase_if(first, [](int id) { return !row(id).isFirstRandom; });
    _firstDraws.load(first, [this](int id) { return _weapons.isUsable(id); });
}

void WeaponManager::store() {
    Ids all = _owned;
    all.insert(all.end(), _unknown.begin(), _unknown.end());
    the<Preferences>().setText(ownedKey, joinNumbers(all, ','));
}

WeaponManager::Ids WeaponManager::getDefaultWeapons() const {
    return _weapons.all({UnlockItemSource::DEFAULT});
}

bool WeaponManager::isLocked(int weaponNum) const {
    return weaponNum != 0 && !contains(_owned, weaponNum);
}

bool WeaponManager::isLocked(const Ids& weaponNums) const {
    return std::any_of(weaponNums.begin(), weaponNums.end(), [this](int id) { return isLocked(id); });
}

WeaponManager::Ids WeaponManager::getUnlockedWeapoinList(bool isWifi) const {
    Ids ids = _owned;
    std::erase_if(ids, [&](int id) { return !_weapons.isUsable(id) || (isWifi && !_weapons.isWifi(id)); });
    return _weapons.asPlayersSeeThem(std::move(ids));
}

WeaponManager::Ids WeaponManager::getLockedWeaponList() const {
    Ids ids{0};
    for (const int id : _weapons.all({}))
        if (isLocked(id)) ids.push_back(id);
    return _weapons.asPlayersSeeThem(std::move(ids));
}

void WeaponManager::unlock(int weaponNum) {
    if (!_weapons.has(weaponNum)) return;
    if (isLocked(weaponNum)) _owned.push_back(weaponNum);
    using enum UnlockItemSource;
    _prizes.won(weaponNum, _weapons.usable({GOLD, GOLDORVIDEO, TURNTABLE_ONE}), newGoldWeapon);
    store();
    the<Preferences>().setText("PLAYERUNLOCKWEAPONS", "1");
    analytics().OnAutoSaveEvent("auto_save", "2");
    PlayerDataBase::Instance().SaveToCould();
    _pools.join(weaponNum);
    weaponUnlockEvent(weaponNum);
}

void WeaponManager::unlockEx(int weaponNum, int times) {
    if (row(weaponNum).source == UnlockItemSource::VIDEO) {
        minusWeaponVideoTimes(weaponNum, times);
        weaponVideoEvent(weaponNum);
        if (!checkCanUnlockWeapon(weaponNum)) return;
    }
    unlock(weaponNum);
}

void WeaponManager::acceptWeapon(int weaponNum) {
    unlockEx(weaponNum, row(weaponNum).vTrial);
}

void WeaponManager::minusWeaponVideoTimes(int weaponNum, int times) {
    VideoTimes::watched(videoTimes(), weaponNum, times);
}

int WeaponManager::getWeaponVideoTimes(int weaponNum) const {
    return VideoTimes::left(videoTimes(), weaponNum);
}

int WeaponManager::getWeaponVideoTimesMax(int weaponNum) const {
    return row(weaponNum).vTimes;
}

int WeaponManager::getWeaponCostGold(int weaponNum) const {
    return row(weaponNum).gold;
}

int WeaponManager::getWeaponQuality(int weaponNum) const {
    return row(weaponNum).quality;
}

UnlockItemSource WeaponManager::getWeaponSource(int weaponNum) const {
    return row(weaponNum).source;
}

Color WeaponManager::getWeaponQualityColor(int weaponNum) const {
    return QualityColorConfig::GetQualityColor(row(weaponNum).quality);
}

std::string WeaponManager::getWeaponName(int weaponNum) const {
    const std::string key = weaponNum == 0 ? "UI/Random" : row(weaponNum).name;
    return key.empty() ? key : the<Language>().text(key);
}

std::string WeaponManager::getWeaponDesc(int weaponNum) const {
    const std::string& name = row(weaponNum).name;
    if (weaponNum == 0 || name.empty()) return {};
    std::string key;
    for (const char c : name) key += c == '/' ? std::string("/Desc/") : std::string(1, c);
    return the<Language>().text(key);
}

const Picture* WeaponManager::getWeaponSprite(int weaponNum) const {
    const Picture* const icon =
        resources().get<Picture>("WeaponIcon/weapon_icon_" + std::to_string(weaponNum));
    return icon ? icon : resources().get<Picture>(row(weaponNum).SkillPath);
}

// ---- random weapons

int WeaponManager::drawFirstRandom(RandomWeaponType type) {
    const bool isPlayer = type == RandomWeaponType::PlayerOneSingle ||
                          type == RandomWeaponType::PlayerOneDouble ||
                          type == RandomWeaponType::PlayerTwoDouble;
    if (!isPlayer) return 0;
    const int id = RandomUtil::RandomIntList({}, _firstDraws.left());
    if (!CanRandomWeapon(type, id)) return 0;
    _firstDraws.drawn(id);
    return id;
}

int WeaponManager::GetRandomWeapon(RandomWeaponType randomWeaponType, bool isForceRandom) {
    if (isForceRandom && !forceRandomWeaponList.empty()) return forceRandomWeaponList.back();
    if (const int first = drawFirstRandom(randomWeaponType)) return first;
    const Ids* const pool = _pools.find(static_cast<int>(randomWeaponType));
    return pool && !pool->empty() ? RandomUtil::RandomIntList({}, *pool) : fallbackWeapon;
}

int WeaponManager::getRandomInAllWeapon() const {
    Ids ids = _weapons.usable({});
    std::erase_if(ids, [](int id) { return row(id).notForOpponents; });
    return ids.empty() ? fallbackWeapon : RandomUtil::RandomIntList({}, ids);
}

const WeaponManager::Ids& WeaponManager::GetRandomList(RandomWeaponType randomWeaponType) const {
    const Ids* const pool = _pools.find(static_cast<int>(randomWeaponType));
    return pool ? *pool : _owned;
}

bool WeaponManager::CanRandomWeapon(RandomWeaponType randomWeaponType, int weaponID) const {
    return _pools.holds(static_cast<int>(randomWeaponType), weaponID);
}

bool WeaponManager::SetRandomWeapon(RandomWeaponType randomWeaponType, int weaponID, bool addRandom) {
    const bool isLast = !addRandom && CanRandomWeapon(randomWeaponType, weaponID) &&
                        GetRandomList(randomWeaponType).size() < 2;
    if (!isLast) return _pools.set(static_cast<int>(randomWeaponType), weaponID, addRandom);
    screens().ShowNotices("UI/WeaponLimite");
    return false;
}

void WeaponManager::AddForceRandomWeapon(int id) {
    if (_weapons.isUsable(id)) forceRandomWeaponList.push_back(id);
}

void WeaponManager::RemoveForceRandomWeapon(int id) {
    const auto at = std::find(forceRandomWeaponList.begin(), forceRandomWeaponList.end(), id);
    if (at != forceRandomWeaponList.end()) forceRandomWeaponList.erase(at);
}

// ---- offers

bool WeaponManager::TryRecommendWeapon(std::function<void()> closeCallback) {
    const double now = the<Clock>().seconds();
    if (now <= _recommendWeaponTime) return false;
    Ids ids = _weapons.usable({UnlockItemSource::GOLD});
    const int gold = Gold::GoldManager::getInstance().getGold();
    std::erase_if(ids, [&](int id) { return !isLocked(id) || row(id).gold <= 0 || row(id).gold > gold; });
    if (ids.empty()) return false;
    _recommendWeaponTime = now + ConfigsManager::getInstance().GetSystemConfig().recommendWeaponTime;
    screens().ShowRecommendWeapon(_weapons.asPlayersSeeThem(std::move(ids)), std::move(closeCallback));
    return true;
}

}  // namespace Weapon
