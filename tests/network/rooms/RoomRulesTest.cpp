/*
 * Checks the rules that sift numbers and names before a room uses them. Numbers are tried at the
 * edges of int and of the tables, and names with control characters, broken UTF-8 and too great a
 * length.
 */
#include "network/rooms/RoomRules.h"
#include "common/TestApp.h"
#include "weapons/AllWeapons.h"

#include <gmock/gmock.h>
#include <limits>

using testing::ElementsAre;

namespace {
struct RoomRulesTest : TestApp, testing::Test {};
constexpr int least = std::numeric_limits<int>::min(), most = std::numeric_limits<int>::max();
}  // namespace

TEST_F(RoomRulesTest, OnlyWhatTheTablesHaveIsFit) {
    for (const int id : {least, -1, beyondWeapons(), 1000000, most}) {
        EXPECT_FALSE(RoomRules::isWeapon(id)) << id;
        EXPECT_FALSE(RoomRules::isSkin(id)) << id;
        EXPECT_FALSE(RoomRules::isMap(id)) << id;
        EXPECT_FALSE(RoomRules::isColor(id)) << id;
    }
    EXPECT_TRUE(RoomRules::isWeapon(0) && RoomRules::isWeapon(8) && RoomRules::isMap(0) &&
                RoomRules::isMap(1));
    EXPECT_TRUE(RoomRules::isColor(0) && RoomRules::isColor(15) && !RoomRules::isColor(16));
    // 0 is dropped here although isWeapon accepts it. -5 and 900 go as well, while order and
    // duplicates stay.
    EXPECT_THAT(RoomRules::weaponsOf({8, 0, -5, 8, 900, 2}), ElementsAre(8, 8, 2));
    EXPECT_THAT(RoomRules::skinsOf({0, 46, most}), ElementsAre(46));
}

TEST_F(RoomRulesTest, NamesAreTextsThatFitOnAPage) {
    EXPECT_EQ(RoomRules::nameFor("Jürgen Möß 小明 🦆"), "Jürgen Möß 小明 🦆");
    EXPECT_EQ(RoomRules::nameFor("two\nlines\t\x7f\x01"), "twolines");
    // Bytes that are no valid UTF-8 vanish without a substitute, also the two that begin a
    // character of three bytes. The spaces around them stay.
    EXPECT_EQ(RoomRules::nameFor("no \xff\xc3 text \xe5\x90"), "no  text ");
    std::string ducks, forty;
    for (int i = 0; i < 500; ++i) ducks += "🦆";
    for (int i = 0; i < 40; ++i) forty += "🦆";
    // The limit counts characters, not bytes: 40 ducks of four bytes each are 160 bytes.
    EXPECT_EQ(RoomRules::nameFor(ducks), forty);
}
