#pragma once
#include "engine/prelude.h"
#include "profile/config/UnlockItemSource.h"

// All skins, each at the place of its id. 0 is the plain one, and stands for a random one too. Their names
// are the texts "Hero/Hero1" and "AVATAR/Desc/Head1". Rules for who owns what are with the SkinManager.
struct AvatarConfig {
    struct Avatar {
        int id = 0;
        std::string icon;  // path of its picture on boards and in lists
        int quality = 0;   // 0 to 5
        int gold = 0;      // price
        UnlockItemSource source = UnlockItemSource::DEFAULT;
        int index = 0;           // place in lists that players see
        int pos = 0;             // 1 head, 2 body, 3 and 4 a whole suit
        int vTimes = 0;          // videos that unlock it
        bool isWifi = true;      // fit for duels over the network
        bool isDisable = false;  // neither drawn nor offered nor listed

        // Nothing in the game goes by these: a suit's name and what fighters wear of it are found by its id.
        std::string name, pic, skinName;
        bool needDefaultHead = false;

        int position() const { return static_cast<int>(source); }  // how pages offer it
        bool GetIsDisable() const { return isDisable; }
        void describe(Fields& f) {
            f("id", id)("name", name)("icon", icon)("pic", pic)("quality", quality)("gold", gold);
            f("source", source)("index", index)("pos", pos)("vTimes", vTimes);
            f("skinName", skinName)("needDefaultHead", needDefaultHead)("isWifi", isWifi);
            f("isDisable", isDisable);
        }
    };
    std::vector<Avatar> avatars;

    // A skin of another version of the game reads as a disabled one.
    const Avatar& getAvatar(int index) const;
    // Whether players see `a` after `b`.
    bool compare(int a, int b) const { return getAvatar(a).index > getAvatar(b).index; }
    bool compareQuality(int a, int b) const;  // the same where the better ones come last

    int getAvatarCount() const { return count(1); }
    int getDressCount() const { return count(2); }
    int getHeroSuitCount() const { return count(3); }

private:
    int count(int pos) const;
};
