#include "engine/base/Texts.h"

#include <gtest/gtest.h>

#include <clocale>

namespace {

using namespace engine;

TEST(TextsTest, PlacesAreFilledAndWrongOnesStay) {
    const std::vector<Value> values{5, 0.25f, "six"};
    const std::pair<const char*, const char*> cases[] = {
        {"{0} of {1}, {2}, {0}", "5 of 0.25, six, 5"},
        {"{0:00}:{0:D2}:{0:000}", "05:05:005"},
        {"{1:0.0} {1:F1} {1:F2} {0:F1}", "0.2 0.2 0.25 5.0"},
        {"{{0}} {{ }}", "{0} { }"},
        {"{3} {} {-1} {x} {0", "{3} {} {-1} {x} {0"},
        {"{0:} {0:X} {0:F} {0:F99} {0:0.0.0}", "5 {0:X} {0:F} {0:F99} {0:0.0.0}"},
        {"} {99999999999999999999} {0}", "} {99999999999999999999} 5"},
        {"", ""},
    };
    for (const auto& [text, filled] : cases) EXPECT_EQ(formatText(text, values), filled);
}

TEST(TextsTest, HalvesGoToTheEvenDigitAndNothingIsNegativeZero) {
    const std::pair<double, const char*> cases[] = {
        {0.25, "0.2"}, {0.75, "0.8"}, {-0.25, "-0.2"}, {-0.04, "0.0"}, {99.95, "100.0"}};
    for (const auto& [number, text] : cases) EXPECT_EQ(formatText("{0:F1}", number), text);
    EXPECT_EQ(formatText("{0:00} {1:00}", 2.5, -3), "02 -03");
}

TEST(TextsTest, FloatsParseBack) {
    for (const float number : {0.1f, -5.0f, 1e-20f, 16777216.0f, 3.4028235e38f, 0.33333334f})
        EXPECT_EQ(parseNumber<float>(formatText("{0}", number)), number);
    EXPECT_EQ(formatText("{0}@{1}", 12.5f, -3.0f), "12.5@-3");
}

TEST(TextsTest, AnotherDecimalSignOnTheDeviceChangesNothing) {
    if (!std::setlocale(LC_ALL, "de_DE.UTF-8")) GTEST_SKIP() << "this machine has no German settings";
    EXPECT_EQ(formatText("{0} {0:F1} {0:0.00}", 0.5f), "0.5 0.5 0.50");
    EXPECT_EQ(parseNumber<float>("0.5"), 0.5f);
    EXPECT_EQ(Value::parse("[0.5]").write(), "[0.5]");
    std::setlocale(LC_ALL, "C");
}

TEST(TextsTest, OnlyAWholeNumberIsANumber) {
    EXPECT_EQ(parseNumber<int>("-12"), -12);
    EXPECT_EQ(parseNumber<int64_t>("638400000000000000"), 638400000000000000);
    for (const char* wrong : {"", " 1", "1 ", "1.0", "2147483648", "x", "+1"})
        EXPECT_FALSE(parseNumber<int>(wrong)) << wrong;
    for (const char* wrong : {"", "nan", "inf", "1,5", "1e99"})
        EXPECT_FALSE(parseNumber<float>(wrong)) << wrong;
}

TEST(TextsTest, ListsSplitAsTheyWereJoined) {
    EXPECT_EQ(joinNumbers({3, 7, 12}, '@'), "3@7@12");
    EXPECT_EQ(joinNumbers({}, '@'), "");
    EXPECT_EQ(splitNumbers("3@x@@12@", '@'), (std::vector<int>{3, 12}));
    EXPECT_EQ(splitText("", '@'), std::vector<std::string>());
    EXPECT_EQ(splitText("a@1@", '@'), (std::vector<std::string>{"a", "1", ""}));
}

}  // namespace
