#pragma once
#include "engine/prelude.h"

#include <vector>

// How a fighter looks: the skins of its head and body, which always belong to the same suit, and its colour. A suit is stored
// inside the records of the profile and handed on to the match. Drawing another one keeps the colour.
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

    // A suit from the list that the other fighter does not wear, if there is one.
    void RandomSkinInList(const std::vector<int>& skinList, const Suit* suit = nullptr);

    bool operator==(const Suit&) const = default;
    void describe(Fields& f) {
        f("_avatarIndex", avatarIndex)("_dressIndex", dressIndex)("_skinIndex", skinIndex);
    }
};
