#include "engine/assets/Table.h"

#include "common/TestApp.h"

#include <gmock/gmock.h>

namespace {

using testing::ElementsAre;

enum class Taste { sweet, sour };

struct Fruit {
    std::string name = "nameless";
    int price = 3;
    bool isRipe = true;
    Taste taste = Taste::sweet;
    std::vector<int> months;
    std::vector<std::string> colors;
    std::vector<Vec2> spots;
    void describe(Fields& f) {
        f("name", name)("price", price)("isRipe", isRipe)("taste", taste)("months", months);
        f("colors", colors)("spots", spots);
    }
};

struct Basket {
    std::string owner;
    std::vector<Fruit> fruits;
    void describe(Fields& f) { f("owner", owner); }
};

struct TableTest : testing::Test {
    void has(const std::string& content) {
        game = std::make_unique<TestApp>(std::vector<TestApp::File>{{"Configs/Table.tsv", content}});
    }
    std::unique_ptr<TestApp> game;
};

TEST_F(TableTest, ACellIsReadAsItsFieldWantsIt) {
    has("# Two fruits\n\n"
        "name\t#note\tprice\tisRipe\ttaste\tmonths\tcolors\tspots\r\n"
        "7\tan odd name\t7\t0\t1\t7\tred\t0.5,2\r\n"
        "\t\n"
        "\"the \"\"Grape\"\"\"\t\t\t\t\t9 10\tgreen blue\t1,2 3,4");
    const std::vector<Fruit> fruits = readTable<Fruit>("Configs/Table");
    ASSERT_EQ(fruits.size(), 2);
    EXPECT_EQ(fruits[0].name, "7");
    EXPECT_EQ(fruits[0].price, 7);
    EXPECT_FALSE(fruits[0].isRipe);
    EXPECT_EQ(fruits[0].taste, Taste::sour);
    EXPECT_THAT(fruits[0].months, ElementsAre(7));
    EXPECT_THAT(fruits[0].spots, ElementsAre(Vec2(0.5f, 2)));
    EXPECT_EQ(fruits[1].name, "the \"Grape\"");
    EXPECT_EQ(fruits[1].price, 3) << "an empty cell keeps what the field is at first";
    EXPECT_TRUE(fruits[1].isRipe);
    EXPECT_THAT(fruits[1].months, ElementsAre(9, 10));
    EXPECT_THAT(fruits[1].colors, ElementsAre("green", "blue"));
    EXPECT_THAT(fruits[1].spots, ElementsAre(Vec2(1, 2), Vec2(3, 4)));
    EXPECT_THAT(game->log, testing::IsEmpty());
}

TEST_F(TableTest, RowsWithoutACellOfTheRecordGoOnWithTheOneAbove) {
    has("owner\tname\tprice\nAnna\tpear\t1\n\tplum\t2\nBen\nCleo\tfig\t");
    const std::vector<Basket> baskets = readTable("Configs/Table", &Basket::fruits);
    ASSERT_EQ(baskets.size(), 3);
    ASSERT_EQ(baskets[0].fruits.size(), 2);
    EXPECT_EQ(baskets[0].fruits[1].name, "plum");
    EXPECT_TRUE(baskets[1].fruits.empty());
    EXPECT_EQ(baskets[2].owner, "Cleo");
}

TEST_F(TableTest, MistakesAreNamedWithTheirPlaceAndHarmNothingElse) {
    has("name\tprice\tcolour\nfig\tmuch\nplum\t5\t\tone more\npear\t4");
    EXPECT_EQ(readTable<Fruit>("Configs/Table")[0].price, 3);
    ASSERT_EQ(game->log.size(), 3);
    EXPECT_THAT(game->log[0],
                testing::EndsWith("Table.tsv:3: the row has more cells than there are columns"));
    EXPECT_THAT(game->log[1], testing::EndsWith("Table.tsv: there is no field \"colour\""));
    EXPECT_THAT(game->log[2],
                testing::EndsWith("Table.tsv:2: price: a whole number belongs here, not a text"));
    EXPECT_TRUE(readTable<Fruit>("Configs/Nothing").empty());
    EXPECT_TRUE(game->logged("there is no table \"Configs/Nothing\""));
}

TEST_F(TableTest, ASingleRecordStandsUpright) {
    has("field\tvalue\t#what\nname\tfig\tits name\nprise\t5\nmonths\t1 2");
    const Fruit fruit = readUprightTable<Fruit>("Configs/Table");
    EXPECT_EQ(fruit.name, "fig");
    EXPECT_THAT(fruit.months, ElementsAre(1, 2));
    EXPECT_TRUE(game->logged("Table.tsv:3: there is no field \"prise\""));
}

}  // namespace
