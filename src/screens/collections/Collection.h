#pragma once
#include "engine/prelude.h"
#include "profile/config/UnlockItemSource.h"

#include <vector>

namespace engine {
class Picture;
}

enum class LevelPassType;

namespace Pack {

enum class PackItemType { Weapon, Skin };

// What boards and dialogs ask of weapons and of suits, in the same words for both. The rules stand with the
// WeaponManager and the SkinManager. Number 0 is the surprise: everybody has it, and what it brings is drawn
// when a duel begins.
class Collection {
public:
    using Ids = std::vector<int>;
    static const Collection& of(PackItemType type);

    virtual std::string name(int id) const = 0;
    virtual std::string description(int id) const = 0;
    virtual std::string credit(int id) const = 0;      // the players who thought of it, between "|"
    virtual const Picture* picture(int id) const = 0;  // nothing for the surprise
    virtual int quality(int id) const = 0;
    virtual Color color(int id) const = 0;  // of its quality, as a paint

    virtual bool isOwned(int id) const = 0;
    // In the order in which players see them, without those that are switched off. A duel over the network
    // takes only some.
    virtual Ids owned(bool isWifi) const = 0;
    virtual Ids locked(bool isWifi) const = 0;

    virtual LevelPassType prize() const = 0;  // what it is among the season pass's rewards
    virtual UnlockItemSource source(int id) const = 0;
    virtual int price(int id) const = 0;
    virtual int videosLeft(int id) const = 0;
    virtual int videos(int id) const = 0;

    virtual void unlock(int id) const = 0;
    virtual void addVideo(int id) const = 0;  // one was watched for it, which may unlock it

    // The pools that surprises are drawn from; which one is a RandomWeaponType or a RandomSkinType.
    virtual bool isInPool(int pool, int id) const = 0;
    virtual bool setInPool(int pool, int id, bool in) const = 0;  // false: it stays as it was

protected:
    ~Collection() = default;
};

}  // namespace Pack
