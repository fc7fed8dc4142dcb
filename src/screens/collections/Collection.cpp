/*
 * Answers the same questions for weapons and for suits by passing them on to the WeaponManager and
 * the SkinManager. Callers get one of two shared objects from Collection::of and work with ids
 * from then on. The objects hold no data of their own, so an unlock or a change to a pool goes
 * through a const method into the manager. What the managers leave open is settled here: lists are
 * filtered, quality colours become paints and the surprise gets its own description.
 */
#include "screens/collections/Collection.h"

#include "engine/store/Language.h"
#include "match/state/paint.h"
#include "profile/config/AvatarConfig.h"
#include "profile/config/ConfigsManager.h"
#include "profile/config/LevelPassType.h"
#include "profile/config/WeaponConfig.h"
#include "profile/economy/SkinManager.h"
#include "profile/economy/WeaponManager.h"

namespace Pack {

namespace {

// Keeps the order of what remains. From 0, 3, 5, 8, where 5 is disabled and 8 isn't for wifi, a
// wifi duel gets 3, and otherwise 3 and 8 stay. The test for 0 comes first, so no row is looked up
// for the surprise.
template <class Row> void dropUnfit(Collection::Ids& ids, bool isWifi, Row row) {
    std::erase_if(ids, [&](int id) { return id == 0 || row(id).isDisable || (isWifi && !row(id).isWifi); });
}

// Stateless, so one object serves all callers. The row lookup is static, which lets it be passed
// to dropUnfit as a plain function.
class Weapons final : public Collection {
    static Weapon::WeaponManager& manager() { return Weapon::WeaponManager::getInstance(); }
    static const WeaponConfig::Weapon& row(int id) {
        return ConfigsManager::getInstance().GetWeaponConfig().getWeapon(id);
    }

public:
    std::string name(int id) const override { return manager().getWeaponName(id); }
    std::string description(int id) const override {
        // Number 0 takes its text from the language table and doesn't reach the manager here,
        // unlike in name.
        return id == 0 ? the<Language>().text("UI/RandomWeapon") : manager().getWeaponDesc(id);
    }
    std::string credit(int id) const override { return row(id).discordName; }
    const Picture* picture(int id) const override { return manager().getWeaponSprite(id); }
    int quality(int id) const override { return manager().getWeaponQuality(id); }
    Color color(int id) const override { return paintOf(manager().getWeaponQualityColor(id)); }
    // The manager answers whether a weapon is locked, hence the negation; the SkinManager is asked
    // the other way round.
    bool isOwned(int id) const override { return !manager().isLocked(id); }
    // The manager takes isWifi itself, so dropUnfit isn't applied. A change to the rules in
    // dropUnfit therefore doesn't reach this list.
    Ids owned(bool isWifi) const override { return manager().getUnlockedWeapoinList(isWifi); }
    Ids locked(bool isWifi) const override {
        // This list is fetched without regard to wifi, so the filter has to follow.
        Ids ids = manager().getLockedWeaponList();
        dropUnfit(ids, isWifi, row);
        return ids;
    }
    LevelPassType prize() const override { return LevelPassType::Weapon; }
    UnlockItemSource source(int id) const override { return manager().getWeaponSource(id); }
    int price(int id) const override { return manager().getWeaponCostGold(id); }
    int videosLeft(int id) const override { return manager().getWeaponVideoTimes(id); }
    int videos(int id) const override { return manager().getWeaponVideoTimesMax(id); }
    void unlock(int id) const override { manager().unlock(id); }
    // Reports one watched video. Whether that is enough to unlock the weapon is for the manager to
    // decide.
    void addVideo(int id) const override { manager().unlockEx(id, 1); }
    bool isInPool(int pool, int id) const override {
        // The number is cast unchecked, so it must come from a RandomWeaponType. Skins reads the
        // same parameter as a RandomSkinType, and the two must not be mixed.
        return manager().CanRandomWeapon(static_cast<Weapon::RandomWeaponType>(pool), id);
    }
    bool setInPool(int pool, int id, bool in) const override {
        return manager().SetRandomWeapon(static_cast<Weapon::RandomWeaponType>(pool), id, in);
    }
};

// The counterpart of Weapons. Both of its lists pass through dropUnfit, as neither call to the
// manager takes isWifi.
class Skins final : public Collection {
    static Skin::SkinManager& manager() { return Skin::SkinManager::getInstance(); }
    static const AvatarConfig::Avatar& row(int id) {
        return ConfigsManager::getInstance().GetAvatarConfig().getAvatar(id);
    }

public:
    std::string name(int id) const override { return manager().getSkinName(id); }
    std::string description(int id) const override {
        return id == 0 ? the<Language>().text("UI/RandomSkin") : manager().getSkinDesc(id);
    }
    // Suits name no players, so the answer is empty for any id.
    std::string credit(int) const override { return {}; }
    const Picture* picture(int id) const override { return manager().getSkinIconSprite(id); }
    int quality(int id) const override { return manager().getSkinQuality(id); }
    Color color(int id) const override { return paintOf(manager().getSkinQualityColor(id)); }
    bool isOwned(int id) const override { return manager().checkSkinIsUnlock(id); }
    Ids owned(bool isWifi) const override {
        Ids ids = manager().getUnlockSkinList();
        // Also takes out the surprise, so a board that wants to show number 0 must add it itself.
        dropUnfit(ids, isWifi, row);
        return ids;
    }
    Ids locked(bool isWifi) const override {
        Ids ids = manager().getLockSkinList();
        dropUnfit(ids, isWifi, row);
        return ids;
    }
    LevelPassType prize() const override { return LevelPassType::Skin; }
    UnlockItemSource source(int id) const override { return manager().getSkinSource(id); }
    int price(int id) const override { return manager().getSkinPrice(id); }
    int videosLeft(int id) const override { return manager().getSkinVideoTimes(id); }
    int videos(int id) const override { return manager().getskinVideoTimesMax(id); }
    void unlock(int id) const override { manager().unlockNewSkin(id); }
    void addVideo(int id) const override { manager().OnVedioUnlockSkin(id, 1); }
    bool isInPool(int pool, int id) const override {
        return manager().CanRandomSkin(static_cast<Skin::RandomSkinType>(pool), id);
    }
    bool setInPool(int pool, int id, bool in) const override {
        return manager().SetRandomSkin(static_cast<Skin::RandomSkinType>(pool), id, in);
    }
};

}  // namespace

// Both objects are made on the first call and live until the program ends, so callers may keep the
// reference. Any type other than Weapon gets the suits.
const Collection& Collection::of(PackItemType type) {
    static const Weapons weapons;
    static const Skins skins;
    if (type == PackItemType::Weapon) return weapons;
    return skins;
}

}  // namespace Pack
