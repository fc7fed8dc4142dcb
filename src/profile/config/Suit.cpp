#include "profile/config/Suit.h"

#include "profile/common/RandomUtil.h"
#include "profile/config/Global.h"

Suit Suit::player1Default() {
    return {Global::player1DefaultSuit, Global::player1DefaultSuit, Global::player1DefaultColor};
}

Suit Suit::player2Default() {
    return {Global::player2DefaultSuit, Global::player2DefaultSuit, Global::player2DefaultColor};
}

Color Suit::GetSkinColor(int skinIndex) {
    return colorOf(Global::ColorConfig::skinColors, skinIndex);
}

Color Suit::GetTeamBattleSkin() const {
    return colorOf(Global::ColorConfig::teamBattleColors, skinIndex);
}

void Suit::RandomSkinInList(const std::vector<int>& skinList, const Suit* suit) {
    std::vector<int> exclude;
    if (suit && suit->avatarIndex != 0) exclude.push_back(suit->avatarIndex);
    SetAvatarAndDressIndex(RandomUtil::RandomIntList(exclude, skinList));
}
