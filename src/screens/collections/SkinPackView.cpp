/*
 * Supplies the board of suits with its data: unlocks and videos from SkinManager, the pool for the
 * duel's mode and side, the suit in the record and the red dot. PackView asks for these while it
 * shows and refreshes its cells.
 */
#include "screens/collections/SkinPackView.h"

#include "profile/config/Suit.h"
#include "profile/economy/SkinManager.h"
#include "profile/progression/IDuelData.h"

using Duel::DuelType;
using Skin::SkinManager;

namespace {
const Registered<Pack::SkinPackView> registered("SkinPackView");
}

namespace Pack {

void SkinPackView::created() {
    PackView::created();
    SkinManager::getInstance().skinUnlockEvent.add(this, &SkinPackView::itemUnlocked);
    SkinManager::getInstance().skinVideoEvent.add(this, &SkinPackView::itemVideo);
}

int SkinPackView::pool() const {
    using enum Skin::RandomSkinType;
    switch (duelType) {
        case DuelType::One: return static_cast<int>(isLeft ? PlayerOneSingle : PlayerOneAI);
        case DuelType::Two: return static_cast<int>(isLeft ? PlayerOneDouble : PlayerTwoDouble);
        case DuelType::Rank: return static_cast<int>(RankModel);
        case DuelType::Level: return static_cast<int>(LevelModel);
        case DuelType::NetworkTwo: return static_cast<int>(Network);
        // teamPlace is added to the first team value, so the team pools must follow each other in
        // the enum; place 2 gives TeamPlayerOne + 2.
        case DuelType::TeamBattle: return static_cast<int>(TeamPlayerOne) + teamPlace();
        default: return -1;
    }
}

// Head and body always wear the same suit; a record where only one of them is set has no pick.
int SkinPackView::stored() const {
    const Suit* worn = isLeft ? duelData()->getPlayer1Suit() : duelData()->getPlayer2Suit();
    // No suit gives -1, and so do indexes that differ: 5 and 5 give 5, but 5 and 2 give -1.
    return worn && worn->avatarIndex == worn->dressIndex ? worn->avatarIndex : -1;
}

RedDot& SkinPackView::redDot() const {
    return SkinManager::getInstance().newHeroSkin;
}

}  // namespace Pack
