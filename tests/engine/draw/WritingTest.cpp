#include "Shown.h"

#include "engine/draw/Writing.h"
#include "engine/store/Language.h"

#include <ctime>

namespace {

struct WritingTest : Shown {
    using Shown::Shown;
    int inkOf(const std::string& text, TextLook look = {}) {
        pixelsOf(text, look);
        int ink = 0;
        for (const uint8_t p : pixels) ink += p < 128;
        return ink;
    }
    const std::vector<uint8_t>& pixelsOf(const std::string& text, TextLook look = {}) {
        painter.clear({});
        painter.setView({}, 200, 1);
        look.color = {0, 0, 0, 1};
        writing.write(painter, text, look, {{-90, -90}, {90, 90}});
        picture.reset(painter.copy());
        pixels.clear();
        for (int y = 0; y < 200; ++y)
            for (int x = 0; x < 200; ++x)
                pixels.push_back(static_cast<const uint8_t*>(picture->pixels)[y * picture->pitch + x * 4]);
        return pixels;
    }
    Writing& writing = the<Writing>();
    Painter& painter = the<Painter>();
    std::vector<uint8_t> pixels;
};

TEST_F(WritingTest, EveryLanguageHasItsLetters) {
    // Letters that a face lacks all look the same.
    for (const auto& [one, other] : {std::pair("a", "g"),
                                     {"ạ", "ẫ"},
                                     {"ж", "ї"},
                                     {"选", "择"},
                                     {"選", "擇"},
                                     {"ぶ", "を"},
                                     {"무", "골"}}) {
        const std::vector<uint8_t> first = pixelsOf(one, {.size = 40});
        EXPECT_GT(inkOf(one, {.size = 40}), 100) << one;
        EXPECT_NE(first, pixelsOf(other, {.size = 40})) << one << other;
    }
    the<Language>().set("Japanese");
    const std::vector<uint8_t> japanese = pixelsOf("直", {.size = 80});
    the<Language>().set("Chinese");
    EXPECT_NE(japanese, pixelsOf("直", {.size = 80}));
}

TEST_F(WritingTest, BreaksBetweenWordsOrLettersAndFitsItsMeasure) {
    struct Case {
        const char* text;
        float width;
        int lines;
    };
    for (const Case& c :
         {Case{"one two three", 0, 1}, Case{"one two three", 80, 2}, Case{"one\n\nthree", 0, 3},
          Case{"ぶきをえらぼう、", 80, 2}, Case{"新しいスキル", 80, 2}, Case{"その他スキル", 100, 2},
          Case{"unbreakable", 50, 3}, Case{"", 50, 1}, Case{"x", 1, 1}}) {
        const Vec2 size = writing.measure(c.text, {.size = 20}, c.width);
        EXPECT_FLOAT_EQ(size.y, static_cast<float>(c.lines) * 25) << c.text;
        EXPECT_TRUE(c.width <= 1 || size.x <= c.width) << c.text;
    }
    const float size = writing.fittingSize("one two three", {.size = 40}, {100, 60}, 10);
    EXPECT_GT(size, 10);
    EXPECT_LT(size, 40);
    EXPECT_LE(writing.measure("one two three", {.size = size}, 100).y, 60);
    for (const char* word : {"unbreakable", "グレードアップ！"})
        EXPECT_LE(writing.measure(word, {.size = writing.fittingSize(word, {.size = 40}, {120, 200}, 10)}).x,
                  121)
            << "a word gets smaller before it breaks";
}

TEST_F(WritingTest, CapitalsStandInTheMiddleOfTheirLineInEveryFace) {
    for (const char* text : {"H", "Ж", "王"}) {
        pixelsOf(text, {.size = 100});
        int top = 200, bottom = 0;
        for (int y = 0; y < 200; ++y)
            for (int x = 0; x < 200; ++x)
                if (pixels[static_cast<size_t>(y * 200 + x)] < 128) {
                    top = std::min(top, y);
                    bottom = std::max(bottom, y + 1);
                }
        EXPECT_NEAR((top + bottom) / 2, 10 + 62, 4) << text;
    }
}

TEST_F(WritingTest, MarksColorWhatTheyEnclose) {
    painter.clear({});
    painter.setView({}, 200, 1);
    const std::string marked = "<color=#FF0000>III</color>III<color=0x0000FF>III";
    writing.write(painter, marked, {.size = 60, .color = {0, 1, 0, 1}}, {{-90, -90}, {90, 90}});
    picture.reset(painter.copy());
    std::string seen;
    for (float x = -90; x < 90; x += 0.5f) {
        const char c = nameOf(colorAt(Vec2(x, 50) / 20));
        if (c != '?' && c != 'w' && (seen.empty() || seen.back() != c)) seen += c;
    }
    EXPECT_EQ(seen, "rgb");
    EXPECT_EQ(writing.measure(marked, {}), writing.measure("IIIIIIIII", {}));
}

// A text from the web may have any number of them.
TEST_F(WritingTest, MarksThatAreNeverClosedCostNoTime) {
    std::string many;
    for (int i = 0; i < 60'000; ++i) many += "<color=#FF0000>I";
    const std::clock_t before = std::clock();
    EXPECT_GT(writing.measure(many, {}).x, 0);
    EXPECT_LT(static_cast<double>(std::clock() - before) / CLOCKS_PER_SEC, 0.5);
}

struct OtherFacesTest : WritingTest {
    OtherFacesTest()
        : WritingTest({{"Settings/style.json",
                        R"({"fonts": [{"package": "fonts-nowhere", "face": "Nowhere Bold"}]})"}}) {}
};

TEST_F(OtherFacesTest, StandInForAMissingOne) {
    EXPECT_GT(inkOf("Ab", {.size = 60}), 300);
    EXPECT_GT(inkOf("選", {.size = 60}), 300);
    EXPECT_TRUE(app.logged("fonts-nowhere"));
}

}  // namespace
