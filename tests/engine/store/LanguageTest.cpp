/*
 * Feeds small language files to a test app and checks how texts are parsed, looked up and filled
 * in. A lookup goes from the current language to English and then to the key itself. The other
 * tests cover who is told of a change and which language a device starts with.
 */
#include "engine/store/Language.h"

#include "common/TestApp.h"
#include "engine/device/Device.h"

#include <gtest/gtest.h>

namespace {

const std::vector<TestApp::File> files{
    {"Texts/English.txt", "\xEF\xBB\xBF# UI/Old = no\r\nUI/Tips = Tips\r\n  UI/Of={0} of {1} = \\nall  "
                          "\nUI/Only = Only here\nnonsense\nUI/Tips = again\n"},
    {"Texts/Russian.txt", "UI/Tips = Советы\nUI/Of = {1}: {0}\nUI/Only =\n"}};

TEST(LanguageTest, WhatALanguageLacksIsEnglishAndThenTheKey) {
    const TestApp app(files);
    Language& language = the<Language>();
    EXPECT_EQ(language.text("UI/Tips"), "Tips");
    EXPECT_EQ(language.text("UI/Of", 2, 7), "2 of 7 = \nall");
    language.set("Russian");
    EXPECT_EQ(language.text("UI/Tips"), "Советы");
    EXPECT_EQ(language.text("UI/Of", 2, 7), "7: 2");
    // The empty Russian text counts as lacking.
    EXPECT_EQ(language.text("UI/Only"), "Only here");
    EXPECT_EQ(language.text("UI/None {0}"), "UI/None {0}");
    EXPECT_EQ(language.find("UI/None"), nullptr);
    ASSERT_EQ(app.log.size(), 2u);
    EXPECT_TRUE(app.logged("English.txt:5: \"key = text\" belongs here"));
    EXPECT_TRUE(app.logged("English.txt:6: \"UI/Tips\" has a text already"));
}

TEST(LanguageTest, LabelsHearOfAChangeAndUnknownLanguagesChangeNothing) {
    const TestApp app(files);
    Language& language = the<Language>();
    std::vector<std::string> shown;
    language.changed.add(nullptr, [&] { shown.push_back(language.text("UI/Tips")); });
    // Two of the five calls change something: the repeated name and the two unknown ones stay
    // without effect.
    for (const char* name : {"Russian", "Russian", "Martian", "", "English"}) language.set(name);
    EXPECT_EQ(shown, (std::vector<std::string>{"Советы", "Tips"}));
}

TEST(LanguageTest, BeginsInTheDevicesLanguage) {
    const std::pair<const char*, const char*> cases[] = {
        {"pt_BR", "Portuguese"}, {"zh_CN", "Chinese"}, {"zh_TW", "Traditional"}, {"ja", "Japanese"},
        {"fr_FR", "English"},    {"enm", "English"},   {"", "English"}};
    for (const auto& [device, name] : cases) {
        const TestApp app;
        // Has to come before the<Language>() is asked for the current language.
        the<Device>().language = device;
        EXPECT_EQ(the<Language>().current(), name) << device;
        EXPECT_EQ(the<Language>().all().size(), 10u);
    }
}

}  // namespace
