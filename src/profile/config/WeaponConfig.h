#pragma once
#include "engine/prelude.h"
#include "profile/config/UnlockItemSource.h"

// All weapons, each at the place of its id. 0 stands for a random one. Who owns what is the WeaponManager's.
struct WeaponConfig {
    struct Weapon {
        int id = 0;
        std::string name;    // key of its text, "Weapon/W1"; what it does is told by "Weapon/Desc/W1"
        std::string prefab;  // its template
        std::string icon, pic;
        int quality = 0;  // 0 to 5
        int gold = 0;     // price
        int position = 0;
        UnlockItemSource source = UnlockItemSource::DEFAULT;
        int index = 0;                 // place in lists that players see
        int vTimes = 0;                // videos that unlock it
        int vTrial = 0;                // how many of them one from a recommendation counts for
        std::string SkillPath;         // its picture
        std::string SpineAnimation;    // how a fighter on a page holds it; empty: at his side
        bool isWifi = false;           // fit for duels over the network
        bool isFirstRandom = false;    // among the first that a new player draws
        bool notForOpponents = false;  // ranked ones never draw it
        bool isDisable = false;        // neither drawn nor offered nor listed
        std::string discordName;       // who thought of it, names joined by "|"

        bool GetIsDisable() const { return isDisable; }
        void describe(Fields& f) {
            f("id", id)("name", name)("prefab", prefab)("icon", icon)("pic", pic)("quality", quality);
            f("gold", gold);
            f("position", position)("source", source)("index", index)("vTimes", vTimes)("vTrial", vTrial);
            f("SkillPath", SkillPath)("SpineAnimation", SpineAnimation)("isWifi", isWifi);
            f("isFirstRandom", isFirstRandom)("notForOpponents", notForOpponents);
            f("isDisable", isDisable)("discordName", discordName);
        }
    };
    std::vector<Weapon> weapons;

    // A weapon of another version of the game reads as a disabled one.
    const Weapon& getWeapon(int index) const;
    // By the places in which players see them: 1, -1 or 0.
    int CompareTo(int a, int b) const;
};
