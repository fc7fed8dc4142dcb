#include "engine/base/Value.h"

#include <ctime>
#include <fmt/format.h>
#include <gtest/gtest.h>

using engine::Value;

namespace {

TEST(ValueTest, ValuesKnowTheirLine) {
    const Value v = Value::parse("{\"a\": 1,\n\"b\": 2\n,\"c\": [\n3.5\n, {\n\"d\": true\n}\n]\n}");
    EXPECT_EQ(v["a"].line, 1);
    EXPECT_EQ(v["b"].line, 2);
    EXPECT_EQ(v["c"].line, 3);
    EXPECT_EQ(v["c"].asList()[0].line, 4);
    EXPECT_EQ(v["c"].asList()[1].line, 5);
    EXPECT_EQ(v["c"].asList()[1]["d"].line, 6);
}

TEST(ValueTest, MistakesAreNamedWithTheirPlace) {
    std::string mistake;
    EXPECT_TRUE(Value::parse("{\n\"a\": }", &mistake, "book.json").isNothing());
    EXPECT_EQ(mistake.substr(0, 33), "book.json:2: syntax error while p");
    const Value doubled = Value::parse("{\"a\": 1,\n\"b\": {\"a\": 0},\n\"a\": 2}", &mistake);
    EXPECT_EQ(mistake, "line 3: \"a\" stands twice in one record");
    EXPECT_EQ(doubled["a"].asWhole(), 2);
    Value::parse("{} // fine", &mistake);
    EXPECT_EQ(mistake, "");
    EXPECT_TRUE(Value::parse(std::string(100000, '['), &mistake).isNothing());
    EXPECT_EQ(mistake, "line 1: nested too deeply");
}

// As the web may send it, while the game waits.
TEST(ValueTest, ARecordWithVeryManyMembersIsReadSoon) {
    std::string members;
    for (int i = 0; i < 100'000; ++i) members += fmt::format("\"{}\": {},", i % 99'999, i);
    const std::clock_t began = std::clock();
    const Value read = Value::parse("{" + members + "\"last\": true}");
    EXPECT_LT(std::clock() - began, CLOCKS_PER_SEC);
    EXPECT_EQ(read.asRecord().size(), 100'000u);
    EXPECT_EQ(read["0"].asWhole(), 99'999);
}

TEST(ValueTest, PartsOutliveAValueThatWasOnlyReturned) {
    int sum = 0;
    for (const Value& v : Value::parse("{\"list\": [1, 2, 3]}")["list"].asList())
        sum += static_cast<int>(v.asWhole());
    EXPECT_EQ(sum, 6);
}

}  // namespace
