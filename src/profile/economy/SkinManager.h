#pragma once
#include "engine/prelude.h"

#include <vector>

namespace Skin {

// Who a random skin is for. Each has a pool that the player can change.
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

// Which skins the player owns. The list itself is the profile's `UnlockSkins`.
class SkinManager {
public:
    static SkinManager& getInstance() { return the<SkinManager>(); }
    void load();

    bool checkSkinIsUnlock(int index) const;
    void unlockNewSkin(int index);
    // Both in the order in which players see them; the first without the plain skin and disabled ones.
    std::vector<int> getUnlockSkinList() const;
    std::vector<int> getLockSkinList() const;

    // What a random skin is drawn from.
    std::vector<int> GetRandomSkin(RandomSkinType randomSkinType) const;

    Event<int> skinUnlockEvent;
};

}  // namespace Skin
