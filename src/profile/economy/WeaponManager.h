#pragma once
#include "engine/prelude.h"
#include "profile/common/FirstDraws.h"
#include "profile/economy/Prizes.h"
#include "profile/economy/RandomPools.h"

namespace engine {
class Picture;
}

namespace Weapon {

// Who a random weapon is for. Each has a pool of its own.
enum class RandomWeaponType {
    PlayerOneSingle,
    PlayerOneDouble,
    PlayerTwoDouble,
    TeamPlayerOne,
    TeamPlayerTwo,
    TeamPlayerThree,
    TeamPlayerFour,
    PlayerOneAI,
    Network
};

// Which weapons the player owns, how others are won, and what a random one is drawn from. Weapon 0 stands for
// a random one. An id from another version of the game reads as a disabled weapon without a name, which
// nobody can own or draw.
class WeaponManager {
public:
    using Ids = std::vector<int>;
    static WeaponManager& getInstance() { return the<WeaponManager>(); }
    WeaponManager();
    void load();
    void RefreshUnlockWeapon() { load(); }  // after a profile from another device was stored

    // ---- what is owned
    Ids getDefaultWeapons() const;  // what everybody has from the start
    bool isLocked(int weaponNum) const;
    bool isLocked(const Ids& weaponNums) const;  // one of them
    int countOwned() const { return static_cast<int>(_owned.size()); }
    std::string GetWeaponString() const { return std::to_string(countOwned()); }
    // Both in the order in which players see them; the first without disabled ones.
    Ids getUnlockedWeapoinList(bool isWifi) const;
    Ids getLockedWeaponList() const;

    // ---- how it is won
    void unlock(int weaponNum);
    Event<int> weaponUnlockEvent;
    // So many videos were watched for it. One that is not won by videos is unlocked by the first.
    void unlockEx(int weaponNum, int times);
    void acceptWeapon(int weaponNum);  // a video from a recommendation, which counts for several
    void acceptWeaponInMain(int weaponNum) { unlockEx(weaponNum, 1); }
    Event<int> weaponVideoEvent;  // one more was counted
    void minusWeaponVideoTimes(int weaponNum, int times);
    bool checkCanUnlockWeapon(int weaponNum) const { return getWeaponVideoTimes(weaponNum) == 0; }
    int getWeaponVideoTimes(int weaponNum) const;  // still to watch
    int getWeaponVideoTimesMax(int weaponNum) const;

    // ---- how it is shown
    int getWeaponCostGold(int weaponNum) const;
    int getWeaponQuality(int weaponNum) const;
    UnlockItemSource getWeaponSource(int weaponNum) const;
    Color getWeaponQualityColor(int weaponNum) const;
    std::string getWeaponName(int weaponNum) const;
    std::string getWeaponDesc(int weaponNum) const;
    const Picture* getWeaponSprite(int weaponNum) const;  // its icon; without one, the weapon itself

    // ---- random weapons
    static constexpr int fallbackWeapon = 1;  // where there is nothing to draw from; everybody has it
    int GetRandomWeapon(RandomWeaponType randomWeaponType, bool isForceRandom);
    int getRandomInAllWeapon() const;  // owned or not; for opponents in ranked play
    const Ids& GetRandomList(RandomWeaponType randomWeaponType) const;
    bool CanRandomWeapon(RandomWeaponType randomWeaponType, int weaponID) const;
    // Puts a weapon into a pool or takes it out. The last one stays, and the player is told so.
    bool SetRandomWeapon(RandomWeaponType randomWeaponType, int weaponID, bool addRandom);

    // What was just won comes next where a draw may be forced, the last one first. Who used one removes it.
    void AddForceRandomWeapon(int id);
    void RemoveForceRandomWeapon(int id);
    void ClearForceRandomWeapon() { forceRandomWeaponList.clear(); }
    Ids forceRandomWeaponList;
    int tempRandomID = 0;  // for player 1's next duel for fun, after a recommendation; 0 for none

    // ---- offers
    int GetRandomUnlockGoldWeapon() const { return _prizes.draw(); }
    bool isUnlcokAllGoldWeapon() const { return _prizes.isNothingMissing(); }
    RedDot newGoldWeapon{"NewGoldWeaponKey"};  // a prize was won
    // Opens the offer of weapons that the player has enough gold for. False when there are none, or the last
    // offer is not long ago.
    bool TryRecommendWeapon(std::function<void()> closeCallback);

private:
    void store();
    int drawFirstRandom(RandomWeaponType type);

    const Things _weapons;
    Ids _owned;    // in the order in which they were won
    Ids _unknown;  // owned, but of another version of the game
    RandomPools _pools;
    Prizes _prizes;
    FirstDraws _firstDraws{"FirstRandomListKey", "UseFirstRandomWeaponKey"};
    double _recommendWeaponTime = 0;
};

}  // namespace Weapon
