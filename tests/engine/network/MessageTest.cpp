#include "engine/network/TestMatch.h"

#include <limits>

namespace {

template <class T> T there(const T& value) {
    MessageWriter out;
    out(value);
    MessageReader in(out.bytes);
    const T back = in.take<T>();
    EXPECT_TRUE(in.good());
    EXPECT_EQ(in.left(), 0u);
    return back;
}

struct Letter {
    TestSuit suit;
    TestMood mood = TestMood::calm;
    std::vector<std::string> lines;
    std::array<float, 2> sizes{};
    Vec3 place;
    Rotation turn;
    bool isNew = false;
    void pack(auto& message) { message(suit)(mood)(lines)(sizes)(place)(turn)(isNew); }
    bool operator==(const Letter&) const = default;
};

TEST(MessageTest, EverythingIsTheSameThere) {
    for (const int64_t n : {std::numeric_limits<int64_t>::min(), int64_t{-65}, int64_t{-1}, int64_t{0},
                            int64_t{63}, std::numeric_limits<int64_t>::max()})
        EXPECT_EQ(there(n), n);
    EXPECT_EQ(there(std::numeric_limits<int>::min()), std::numeric_limits<int>::min());
    const Letter letter{{-7, "Ente 🦆"}, TestMood::angry,      {"", "two"}, {1.5f, -1e30f},
                        {1, 2, 3},       Rotation::aboutZ(30), true};
    EXPECT_EQ(there(letter), letter);
    const Value values = Value::List{Value(), true, -5, 0.5f, "text", Value::List{Value::List{}}};
    EXPECT_EQ(there(values).write(), values.write());
    EXPECT_EQ(there(std::string(999, 'a') + "ä"), std::string(999, 'a')) << "cut between letters";
}

TEST(MessageTest, BrokenMessagesReadAsNothing) {
    const auto isRefused = []<class T>(const std::string& bytes, T) {
        MessageReader in(bytes);
        in.take<T>();
        return !in.good();
    };
    MessageWriter nan, half, giant, vast;
    nan(std::numeric_limits<float>::quiet_NaN());
    vast(Value(3e38f));
    half(std::string("word"));
    giant(std::numeric_limits<int>::max());
    EXPECT_TRUE(isRefused(nan.bytes, 0.0f));
    EXPECT_TRUE(isRefused(vast.bytes, Value())) << "as a direction, it would make an infinite speed";
    EXPECT_TRUE(isRefused(half.bytes.substr(0, 3), std::string()));
    EXPECT_TRUE(isRefused(giant.bytes, std::vector<int>()));
    EXPECT_TRUE(isRefused(giant.bytes, int16_t{}));
    EXPECT_TRUE(isRefused("\x02", true));
    EXPECT_TRUE(isRefused(std::string("\x02\xC3\x28"), std::string())) << "no letter";
    EXPECT_TRUE(isRefused(std::string(11, '\xFF'), 0));
    EXPECT_TRUE(isRefused(std::string(16, '\0'), Rotation())) << "no turn";
    EXPECT_TRUE(isRefused(std::string(20, '\x06') + std::string(20, '\x01'), Value())) << "lists without end";
}

TEST(MessageTest, AddressesAreReadFromTexts) {
    const std::optional<Uri> uri = Uri::parse("enet://192.168.0.7:7777/room");
    ASSERT_TRUE(uri);
    EXPECT_EQ(uri->host, "192.168.0.7");
    EXPECT_EQ(uri->text(), "enet://192.168.0.7:7777/room");
    for (const char* wrong : {"", "enet://", "enet://:7777", "enet://host", "enet://host:0",
                              "enet://host:77777", "enet://a b:1", "://a:1"})
        EXPECT_FALSE(Uri::parse(wrong)) << wrong;
}

}  // namespace
