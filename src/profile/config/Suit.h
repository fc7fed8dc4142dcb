#pragma once
#include "engine/prelude.h"
#include "profile/config/ChapterConfig.h"

#include <vector>

namespace Skin {
enum class RandomSkinType;
}

// How a fighter looks: the skins of its head and body, which always belong to the same suit, and its colour.
// A suit is stored inside the records of the profile and handed on to the match. Drawing another one keeps
// the colour.
struct Suit {
    int avatarIndex = 0, dressIndex = 0;  // 0: plain
    int skinIndex = 0;                    // into the suit colours; in a team battle, the team

    static Suit player1Default();
    static Suit player2Default();

    Color getSkinColor() const { return GetSkinColor(skinIndex); }
    static Color GetSkinColor(int skinIndex);
    Color GetTeamBattleSkin() const;

    void SetAvatarAndDressIndex(int id) { avatarIndex = dressIndex = id; }
    void ResetTempSuit() { SetAvatarAndDressIndex(0); }

    // From a pool of suits that the player owns. What is drawn joins `exclude`, so that fighters who are
    // drawn one after another differ.
    void RandomSuitInUnlock(std::vector<int>& exclude, Skin::RandomSkinType randomSkin);
    void RandomSuitInUnlock(Skin::RandomSkinType randomSkinType, const Suit* suit = nullptr);
    void RandomSuitByChapter(const ChapterConfig::Chapter& chapter);
    // One that the other fighter does not wear. Where the lists leave no choice, a fighter rather looks like
    // another than not at all.
    void RandomSkinInList(const std::vector<int>& skinList, const Suit* suit = nullptr);

    bool operator==(const Suit&) const = default;
    void describe(Fields& f) {
        f("_avatarIndex", avatarIndex)("_dressIndex", dressIndex)("_skinIndex", skinIndex);
    }

private:
    // An empty list stands for all suits that the player owns.
    void draw(const std::vector<int>& list, const std::vector<int>& exclude);
};
