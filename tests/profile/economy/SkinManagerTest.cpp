/*
 * Follows the skins of a player: which are owned, how others are won by videos, and which may come
 * up in a random draw. Unlocking writes the store first and tells the listeners afterwards, and it
 * also puts the skin into the pools that accept it. Restarts show which of this is kept, and the
 * expected lists follow from the AvatarConfig rows of EconomyTest.
 */
#include "profile/economy/SkinManager.h"

#include "common/neighbours/Unanswered.h"
#include "neighbours/Neighbours.h"
#include "profile/economy/EconomyTest.h"
#include "profile/store/UserDataManager.h"

namespace {

using Skin::RandomSkinType;
using testing::ElementsAre;
using testing::IsEmpty;

struct SkinManagerTest : EconomyTest {
    static Skin::SkinManager& skins() { return Skin::SkinManager::getInstance(); }
    static Ids pool(RandomSkinType type) { return skins().GetRandomSkin(type); }
};

TEST_F(SkinManagerTest, ANewPlayerOwnsThePlainOneAndWhatEverybodyHas) {
    EXPECT_TRUE(skins().checkSkinIsUnlock(Ids{0, 1, 2}));
    EXPECT_TRUE(skins().checkSkinIsUnlock(Ids{}));
    EXPECT_FALSE(skins().checkSkinIsUnlock(Ids{1, 3}));
    // Skin 2 has index 2 and skin 1 has index 3, so 2 comes first. The pools stored below are in
    // the order of the ids instead.
    EXPECT_THAT(skins().getUnlockSkinList(), ElementsAre(2, 1)) << "in the order of the boards";
    EXPECT_THAT(skins().getLockSkinList(), ElementsAre(3, 4, 5, 6));
    // The number of owned skins as text; the plain skin 0 is counted too.
    EXPECT_EQ(skins().GetUnlockSkinString(), "3");
    EXPECT_EQ(stored().getText("BanSkinKeyLevelModel"), "1,2");
    // Skin 2 is missing because its isWifi is 0.
    EXPECT_EQ(stored().getText("BanSkinKeyNetwork"), "1");
    // One number for each row from 0 to 6, the videos still to watch: 3 for skin 4 and 2 for skin
    // 5.
    EXPECT_EQ(stored().getText("USER_SKIN_VIDEO_TIMES_KEY"), "0@0@0@0@3@2@0");

    stored().setText("USER_UNLOCK_SKINS_KEY", "4");
    startAgain();
    EXPECT_TRUE(skins().checkSkinIsUnlock(Ids{0, 1, 2, 4})) << "whatever an old profile lists";
}

TEST_F(SkinManagerTest, AWonSkinIsStoredAndMayBeDrawn) {
    std::string heard;
    // Reads the store inside the handler, which proves that the skin is already saved when the
    // event comes. Unlocking 4 a second time is not heard.
    listen(skins().skinUnlockEvent,
           [&](int id) { heard += fmt::format("{}: {};", id, stored().getText("USER_UNLOCK_SKINS_KEY")); });
    skins().unlockNewSkin(4);
    skins().unlockNewSkin(4);
    skins().unlockNewSkin(6);
    EXPECT_EQ(heard, "4: 0@1@2@4;6: 0@1@2@4@6;");
    EXPECT_EQ(the<Unanswered>().last("OnAutoSaveEvent")->details[1].asText(), "3");
    startAgain();
    EXPECT_THAT(pool(RandomSkinType::PlayerOneAI), ElementsAre(1, 2, 4)) << "6 is disabled";
    EXPECT_THAT(pool(RandomSkinType::Network), ElementsAre(1));
}

TEST_F(SkinManagerTest, AnEmptyPoolStaysEmptyUntilTheNextStart) {
    const RandomSkinType type = RandomSkinType::RankModel;
    EXPECT_TRUE(skins().SetRandomSkin(type, 1, false));
    EXPECT_TRUE(skins().SetRandomSkin(type, 2, false));
    // Skin 2 is already out of the pool, and false says that nothing changed.
    EXPECT_FALSE(skins().SetRandomSkin(type, 2, false));
    EXPECT_THAT(pool(type), IsEmpty());
    EXPECT_THAT(pool(RandomSkinType::None), ElementsAre(2, 1)) << "without a pool it is all that is owned";
    EXPECT_FALSE(skins().SetRandomSkin(RandomSkinType::None, 3, true));
    startAgain();
    EXPECT_THAT(pool(type), ElementsAre(1, 2));
}

TEST_F(SkinManagerTest, VideosMakeASkinCheaper) {
    EXPECT_EQ(skins().getSkinPrice(4), 100);
    // One of three videos takes a third off the price: 100 becomes 66, then 33, rounded down. The
    // third video unlocks the skin. The restart in between shows that the count is stored.
    EXPECT_FALSE(skins().OnVedioUnlockSkin(4, 1));
    EXPECT_EQ(skins().getSkinPrice(4), 66);
    startAgain();
    EXPECT_FALSE(skins().OnVedioUnlockSkin(4, 1));
    EXPECT_EQ(skins().getSkinPrice(4), 33);
    EXPECT_TRUE(skins().OnVedioUnlockSkin(4, 1));
    EXPECT_TRUE(skins().checkSkinIsUnlock(4));
    EXPECT_EQ(skins().getSkinPrice(4), 0);

    EXPECT_FALSE(skins().OnVedioUnlockSkin(5, 1));
    EXPECT_EQ(skins().getskinVideoTimesMax(5), 2);
    EXPECT_EQ(skins().getSkinPrice(3), 80);
    EXPECT_TRUE(skins().OnVedioUnlockSkin(3, 1)) << "one that is sold for gold comes at once";
}

TEST_F(SkinManagerTest, PagesTemptWithSuitsThatAreMissing) {
    const auto tempting = [] { return drawn([] { return skins().GetRandomUnlockHeroSkin(); }); };
    // The suits here are the rows with 3 in pos: 1, 3, 4 and the disabled 6. Skin 1 is owned
    // already, so 3 and 4 are left.
    EXPECT_EQ(tempting(), std::set({3, 4}));
    skins().unlockNewSkin(5);
    EXPECT_FALSE(skins().newHeroSkin) << "that is no suit";
    skins().unlockNewSkin(3);
    EXPECT_TRUE(skins().newHeroSkin);
    skins().unlockNewSkin(4);
    EXPECT_TRUE(skins().isUnlockAllHeroSkin());
    // With no suit missing, the draw falls back to the owned ones. The disabled 6 neither holds
    // this up nor is drawn.
    EXPECT_EQ(tempting(), std::set({1, 3, 4}));
}

TEST_F(SkinManagerTest, UnknownSkinsChangeNothing) {
    // Covers numbers below, just past and far beyond the table, down to both ends of int.
    for (const int id : unknownIds) {
        EXPECT_FALSE(skins().checkSkinIsUnlock(id));
        skins().unlockNewSkin(id);
        EXPECT_FALSE(skins().OnVedioUnlockSkin(id, 1));
        EXPECT_FALSE(skins().SetRandomSkin(RandomSkinType::Network, id, true));
        EXPECT_EQ(skins().getSkinPrice(id) + skins().getSkinQuality(id) + skins().getskinVideoTimesMax(id),
                  0);
    }
    EXPECT_EQ(skins().GetUnlockSkinString(), "3");
}

TEST_F(SkinManagerTest, NoTwoFightersOnAPageNeedTheSameColour) {
    skins().useSkinColor(3);
    EXPECT_TRUE(skins().isSkinColorUsed(3));
    // Tells whether the colour was marked as used, so a second call returns false.
    EXPECT_TRUE(skins().unuseSkinColor(3));
    EXPECT_FALSE(skins().unuseSkinColor(3));
    EXPECT_FALSE(skins().isSkinColorUsed(3));
}

}  // namespace
