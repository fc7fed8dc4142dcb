#pragma once
#include "engine/prelude.h"
#include "profile/economy/Prizes.h"
#include "profile/economy/RandomPools.h"

#include <set>

namespace engine {
class Picture;
}

namespace Skin {

// Who a random skin is for. Each has a pool of its own, except None, who takes any that the player owns.
enum class RandomSkinType {
    PlayerOneSingle,
    PlayerOneDouble,
    PlayerTwoDouble,
    LevelModel,
    RankModel,
    TeamPlayerOne,
    TeamPlayerTwo,
    TeamPlayerThree,
    TeamPlayerFour,
    PlayerOneAI,
    Network,
    None
};

// Which skins the player owns, how others are won, and what a random one is drawn from. The owned ones are
// the profile's `UnlockSkins`. Skin 0 is the plain one, which everybody owns and nobody draws. An id from
// another version of the game reads as a disabled skin.
class SkinManager {
public:
    using Ids = std::vector<int>;
    static SkinManager& getInstance() { return the<SkinManager>(); }
    SkinManager();
    void load();
    void RefreshUnlockSkin() { load(); }  // after a profile from another device was stored

    // ---- what is owned
    bool checkSkinIsUnlock(int index) const;
    bool checkSkinIsUnlock(const Ids& skinList) const;  // all of them
    std::string GetUnlockSkinString() const;            // how many
    // Both in the order in which players see them; the first without the plain skin and disabled ones.
    Ids getUnlockSkinList() const;
    Ids getLockSkinList() const;

    // ---- how it is won
    void unlockNewSkin(int index);
    Event<int> skinUnlockEvent;
    // So many videos were watched for it. Answers whether it was unlocked; one that is not won by videos is
    // at once.
    bool OnVedioUnlockSkin(int skinID, int times);
    Event<int> skinVideoEvent;  // one more was counted
    void minusSkinVideoTimes(int skinID, int times);
    bool CheckSkinVedioFinish(int skinID) const { return getSkinVideoTimes(skinID) == 0; }
    int getSkinVideoTimes(int skinID) const;  // still to watch
    int getskinVideoTimesMax(int skinID) const;
    int getSkinPrice(int skinId) const;  // videos that were watched make it cheaper

    // ---- how it is shown
    int getSkinQuality(int skinId) const;
    UnlockItemSource getSkinSource(int skinNum) const;
    Color getSkinQualityColor(int skinId) const;
    std::string getSkinName(int skinIndex) const;
    std::string getSkinDesc(int skinIndex) const;
    // Nothing for skin 0, and a bare head for one of another version of the game.
    const Picture* getSkinIconSprite(int skinId) const;
    void OnShowGetSkinDialog(Object* parent, int avatarIndex, int skinNum, std::function<void()> onAccepted);

    // ---- random skins
    Ids GetRandomSkin(RandomSkinType randomSkinType) const;  // what one is drawn from; may be empty
    bool CanRandomSkin(RandomSkinType randomSkinType, int skinID) const;
    // Into a pool, or out of it.
    bool SetRandomSkin(RandomSkinType randomSkinType, int skinID, bool addRandom);

    // ---- offers of whole suits
    int GetRandomUnlockHeroSkin() const { return _prizes.draw(); }
    bool isUnlockAllHeroSkin() const { return _prizes.isNothingMissing(); }
    RedDot newHeroSkin{"NewSkinKey"};  // a suit was won

    // The colours that fighters on the open page wear, once for each of them, so that no two look the same.
    bool isSkinColorUsed(int skinColorIndex) const { return _usedColors.contains(skinColorIndex); }
    void useSkinColor(int skinColorIndex) { _usedColors.insert(skinColorIndex); }
    bool unuseSkinColor(int skinColorIndex) { return !_usedColors.extract(skinColorIndex).empty(); }

private:
    Ids suits() const;

    const Things _skins;
    RandomPools _pools;
    Prizes _prizes;
    std::multiset<int> _usedColors;
};

}  // namespace Skin
