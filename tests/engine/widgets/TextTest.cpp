#include "engine/widgets/Text.h"

#include "common/TestApp.h"
#include "engine/store/Language.h"

#include <gtest/gtest.h>

using namespace engine;

TEST(TextTest, WordsFollowTheLanguage) {
    TestApp app(std::vector<TestApp::File>{{"Texts/English.txt", "UI/Cat = cat\nUI/Of = {0} of {1}"},
                                           {"Texts/Russian.txt", "UI/Cat = кот\nUI/Of = {0} из {1}"}});
    Text& text = Object::make("label").add<Text>();
    const struct {
        std::function<void()> write;
        const char *english, *russian;
    } cases[] = {{[&] { text.set("UI/Cat"); }, "UI/Cat", "UI/Cat"},
                 {[&] { text.setKey("UI/Cat"); }, "cat", "кот"},
                 {[&] { text.follow([] { return the<Language>().text("UI/Cat") + "!"; }); }, "cat!", "кот!"},
                 {[&] { text.setKey("UI/Of", 2, 3); }, "2 of 3", "2 из 3"},
                 {[&] { text.setKey("UI/Dog"); }, "UI/Dog", "UI/Dog"},
                 {[&] { text.set("2 : 1"); }, "2 : 1", "2 : 1"}};
    for (const auto& c : cases) {
        the<Language>().set("English");
        c.write();
        EXPECT_EQ(text.shown(), c.english);
        the<Language>().set("Russian");
        EXPECT_EQ(text.shown(), c.russian);
    }
}
