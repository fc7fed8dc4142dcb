#include "engine/store/Records.h"

#include <gtest/gtest.h>

namespace {

using namespace engine;

enum class Side { left, right, both = 64 };

struct Look {
    int head = 46, color = 6;
    void describe(Fields& f) { f("_head", head)("_color", color); }
};

struct Saved {
    int64_t login = -1;
    int count = 1;
    float volume = 10;
    bool on = true;
    std::string name = "nobody";
    Side side = Side::right;
    Look look{7, 8};
    std::vector<int> passed{3};
    std::vector<Look> looks;
    Dictionary<int, std::vector<int>> byNumber;
    Dictionary<std::string, int> byName;
    void describe(Fields& f) {
        f("_login", login)("count", count)("volume", volume)("on", on)("name", name)("side", side);
        f("look", look)("passed", passed)("looks", looks)("byNumber", byNumber)("byName", byName);
    }
};

const char* const fresh =
    R"({"_login":-1,"count":1,"volume":10.0,"on":true,"name":"nobody","side":1,)"
    R"("look":{"_head":7,"_color":8},"passed":[3],"looks":[],"byNumber":{},"byName":{}})";

TEST(RecordsTest, MembersEntriesAndListsKeepTheirOrderAndTheirValues) {
    Saved saved;
    saved.login = 1735689600123456789;
    saved.volume = 0.1f;
    saved.name = "Ünß \"x\"\n";
    saved.side = Side::both;
    saved.passed = {9, 1, 5};
    saved.looks = {{1, 2}, {}};
    saved.byNumber[12] = {2, 1};
    saved.byNumber[-3] = {};
    saved.byName["zebra"] = 1;
    saved.byName["ant"] = 2;
    const std::string text = toJson(saved);
    EXPECT_EQ(
        text,
        R"({"_login":1735689600123456789,"count":1,"volume":0.1,"on":true,"name":"Ünß \"x\"\n","side":64,)"
        R"("look":{"_head":7,"_color":8},"passed":[9,1,5],"looks":[{"_head":1,"_color":2},{"_head":46,"_color":6}],)"
        R"("byNumber":{"12":[2,1],"-3":[]},"byName":{"zebra":1,"ant":2}})");
    EXPECT_EQ(toJson(fromJson<Saved>(text)), text);
}

TEST(RecordsTest, WhatCannotBeReadKeepsTheConstructorsValue) {
    const std::pair<const char*, bool> cases[] = {
        {R"({})", true},
        {R"({"later":{"a":[1]},"look":{"hat":1}})", true},
        {R"({"_login":null,"count":null,"volume":null,"on":null,"name":null,"side":null,"look":null,"passed":null,"byName":null})",
         true},
        {R"({"_login":1e30,"count":3000000000,"volume":"5","on":1,"name":5,"side":"left","look":[1],"passed":{},"byNumber":[1]})",
         true},
        {R"({"count":1.5,"volume":1e300,"side":99999999999,"byNumber":{"one":[1]}})", true},
        {"", false},
        {"[1]", false},
        {"7", false},
        {"{\"count\":5", false},
        {"{\"count\":5}}", false},
        {"\xff\xfe\x00", false},
    };
    for (const auto& [text, record] : cases) {
        bool readable = !record;
        EXPECT_EQ(toJson(fromJson<Saved>(text, &readable)), fresh) << text;
        EXPECT_EQ(readable, record) << text;
    }
}

}  // namespace
