#include "profile/config/Suit.h"

#include "profile/common/RandomUtil.h"
#include "profile/common/contains.h"
#include "profile/config/Global.h"
#include "profile/economy/SkinManager.h"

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

void Suit::draw(const std::vector<int>& list, const std::vector<int>& exclude) {
    const std::vector<int> from = list.empty() ? Skin::SkinManager::getInstance().getUnlockSkinList() : list;
    const int drawn = RandomUtil::RandomIntList(exclude, from);
    SetAvatarAndDressIndex(from.empty() ? Global::player1DefaultSuit : drawn);
}

void Suit::RandomSuitInUnlock(std::vector<int>& exclude, Skin::RandomSkinType randomSkin) {
    draw(Skin::SkinManager::getInstance().GetRandomSkin(randomSkin), exclude);
    if (!contains(exclude, avatarIndex)) exclude.push_back(avatarIndex);
}

void Suit::RandomSuitInUnlock(Skin::RandomSkinType randomSkinType, const Suit* suit) {
    RandomSkinInList(Skin::SkinManager::getInstance().GetRandomSkin(randomSkinType), suit);
}

void Suit::RandomSkinInList(const std::vector<int>& skinList, const Suit* suit) {
    std::vector<int> exclude;
    if (suit && suit->avatarIndex != 0) exclude.push_back(suit->avatarIndex);
    draw(skinList, exclude);
}

void Suit::RandomSuitByChapter(const ChapterConfig::Chapter& chapter) {
    draw(chapter.heroSuitIDsAI, {});
}
