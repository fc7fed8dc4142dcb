/*
 * Draws suits with the chooser under test and compares what came out with what the small avatar
 * table allows. Because the choice is random, drawn() repeats it and collects the results in a
 * set. The last two tests look at the fallbacks: an avatar table without rows, and colour numbers
 * beyond the end of their table.
 */
#include "profile/config/Suit.h"

#include "common/TestApp.h"
#include "profile/config/Global.h"
#include "profile/config/QualityColorConfig.h"
#include "profile/economy/SkinManager.h"
#include "profile/store/UserDataManager.h"

#include <gmock/gmock.h>

#include <set>

namespace {

using testing::UnorderedElementsAre;

// Everybody owns the suits 1 to 4; 5 is disabled.
struct SuitTest : testing::Test {
    TestApp game{
        std::vector<TestApp::File>{{"Configs/AvatarConfig.tsv", "id\tisDisable\n0\n1\n2\n3\n4\n5\t1"}}};

    static std::set<int> drawn(const std::function<void(Suit&)>& draw) {
        std::set<int> heads;
        for (int i = 0; i < 100; ++i) {
            // The colour 9 is a marker: a draw may change head and dress, which must match, but
            // has to leave the third number alone.
            Suit suit{0, 0, 9};
            draw(suit);
            EXPECT_EQ(suit.avatarIndex, suit.dressIndex);
            EXPECT_EQ(suit.skinIndex, 9) << "the colour stays";
            heads.insert(suit.avatarIndex);
        }
        return heads;
    }
};

TEST_F(SuitTest, FightersDrawnOneAfterAnotherDiffer) {
    std::vector<int> taken;
    for (int i = 0; i < 4; ++i) Suit().RandomSuitInUnlock(taken, Skin::RandomSkinType::TeamPlayerOne);
    EXPECT_THAT(taken, UnorderedElementsAre(1, 2, 3, 4));
    Suit fifth;
    // All four suits are in the list by now. One of them is worn a second time and is not added
    // again, so the list stays at four.
    fifth.RandomSuitInUnlock(taken, Skin::RandomSkinType::TeamPlayerOne);
    EXPECT_NE(fifth.avatarIndex, 0) << "nothing is left to choose, but it must wear something";
    EXPECT_EQ(taken.size(), 4);
}

TEST_F(SuitTest, ADrawNeverEndsWithoutASuit) {
    const Suit worn{2, 2, 0}, plain{0, 0, 0};
    const auto fromList = [](std::vector<int> list, const Suit* other) {
        return drawn([=](Suit& suit) { suit.RandomSkinInList(list, other); });
    };
    // The other fighter wears 2, which leaves 7. That 7 has no row in the table shows that a given
    // list is taken as it is.
    EXPECT_EQ(fromList({2, 7}, &worn), std::set({7}));
    EXPECT_EQ(fromList({0, 7}, &plain), std::set({0, 7})) << "plain fighters may look the same";
    // Taking out the other's suit would leave nothing, so the same suit is worn twice.
    EXPECT_EQ(fromList({2}, &worn), std::set({2}));
    // An empty list means the owned suits 1 to 4, less the 2 that the other one wears.
    EXPECT_EQ(fromList({}, &worn), std::set({1, 3, 4}));
    ChapterConfig::Chapter chapter;
    chapter.heroSuitIDsAI = {8, 9};
    EXPECT_EQ(drawn([&](Suit& suit) { suit.RandomSuitByChapter(chapter); }), std::set({8, 9}));
}

TEST(SuitTableTest, WithoutAnySuitTheDefaultOneIsWorn) {
    TestApp game(std::vector<TestApp::File>{{"Configs/AvatarConfig.tsv", "id"}});
    Suit suit;
    suit.RandomSkinInList({});
    EXPECT_EQ(suit.avatarIndex, 46);
}

TEST(SuitTableTest, ANumberOutsideOfAColourTableGivesItsFirst) {
    EXPECT_EQ(Suit::player1Default().getSkinColor(), Color(1, 0, 0));
    EXPECT_EQ(Suit::GetSkinColor(15), Color(0.1176471f, 0.2156863f, 0.6196079f));
    // 15 is still inside the table; 16 is the first number past its end and falls back to entry 0.
    EXPECT_EQ(Suit::GetSkinColor(16), Suit::GetSkinColor(0));
    EXPECT_EQ((Suit{0, 0, -1}).GetTeamBattleSkin(), Color(1, 1, 0));
    for (int quality : {6, -1})
        EXPECT_EQ(QualityColorConfig::GetQualityColor(quality), QualityColorConfig::GetQualityColor(0));
    EXPECT_NE(QualityColorConfig::GetQualityColor(1), Global::ColorConfig::qualityColors[1]);
}

}  // namespace
