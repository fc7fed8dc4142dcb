#include "screens/settings/SettingLayer.h"

#include "engine/store/Language.h"
#include "engine/store/Preferences.h"
#include "engine/time/Standstill.h"
#include "match/state/GameManager.h"
#include "match/state/INetworkDuel.h"
#include "profile/store/UserDataManager.h"
#include "screens/ScreenTest.h"

using Duel::DuelType;

namespace {

struct SettingLayerTest : testing::Test, ScreenTest {
    const std::string panel = "Canvas/ToastUI/SettingLayer/panel/";
    Common::SettingSaveData& stored = *UserDataManager::GetInstance().settingSaveData;

    SettingLayerTest() {
        page("Prefabs/UI/PageToolbar").find("title")->get<Text>()->setKey("Label/Home");
        seconds(0.1f);
    }
    void open(const char* tab = "sound") {
        tap("Canvas/toolbar/setting");
        seconds(0.3f);
        tap(panel + "tabs/" + tab);
    }
    void close() { tap(panel + "close"); }
    static std::string text(const std::string& path) { return find(path)->get<Text>()->shown(); }
};

TEST_F(SettingLayerTest, TheGameStandsStillWhileItIsOpenAndNothingChangesByItself) {
    const std::string key = "USER_SETTING_SAVE_DATA_KEY";
    const std::string before = the<Preferences>().getText(key);
    open();
    EXPECT_TRUE(the<Clock>().stopped());
    EXPECT_EQ(text(panel + "pages/sound/music/value"), "100%");
    for (const char* tab : {"language", "controls", "sound"}) {
        tap(panel + "tabs/" + tab);
        for (const char* other : {"language", "controls", "sound"})
            EXPECT_EQ(sees(panel + "pages/" + other), std::string(other) == tab);
    }
    close();
    EXPECT_FALSE(sees("Canvas/ToastUI/SettingLayer"));
    EXPECT_FALSE(the<Clock>().stopped());
    EXPECT_EQ(the<Preferences>().getText(key), before);
}

TEST_F(SettingLayerTest, VolumesAreHeardAndStoredAtOnce) {
    open();
    find(panel + "pages/sound/music/slider")->get<Slider>()->setValue(3);
    find(panel + "pages/sound/effects/slider")->get<Slider>()->setValue(0);
    EXPECT_EQ(text(panel + "pages/sound/music/value"), "30%");
    EXPECT_EQ(text(panel + "pages/sound/effects/value"), "0%");
    EXPECT_FLOAT_EQ(stored.bgmVolume, 3);
    EXPECT_FLOAT_EQ(stored.audioVolume, 0);
    close();
    open();
    EXPECT_EQ(text(panel + "pages/sound/music/value"), "30%");
}

TEST_F(SettingLayerTest, ALanguageShowsAtOnceAndStaysOnlyAfterARestart) {
    const std::string question = "Canvas/ToastUI/AlertDialog/panel/answers/";
    open("language");
    tap(panel + "pages/language/ru");
    EXPECT_EQ(text("Canvas/toolbar/title"), the<Language>().texts("Russian").at("Label/Home"));
    EXPECT_EQ(stored.language, "Russian");

    close();
    tap(question + "no");
    EXPECT_EQ(the<Language>().current(), "English");
    EXPECT_EQ(stored.language, "English");
    EXPECT_TRUE(find(panel + "pages/language/en")->get<Toggle>()->isOn());
    EXPECT_TRUE(the<Clock>().stopped()) << "the settings are still open";

    tap(panel + "pages/language/jp");
    close();
    tap(question + "yes");
    EXPECT_EQ(the<World>().scene(), "Main");
    EXPECT_EQ(the<Language>().current(), "Japanese");
    EXPECT_FALSE(the<Clock>().stopped());
}

TEST_F(SettingLayerTest, AGuestWhoRestartsInALanguageKeepsIt) {
    struct Host : Referable, SharedClock {
        void askFor(bool standstill) override {
            if (standstill) the<Standstill>().stand(true);
            else the<Standstill>().goOn();
        }
    } host;
    struct Guest : Referable, INetworkDuel {
        bool NetworkPlayerIsReady(bool) const override { return false; }
        bool isHost() const override { return false; }
        // As the shared clock ends with the line.
        void OnRoomBackHome() override { the<Standstill>().goOn(); }
    } guest;
    Object::make("GameManager").add<GameManager>().duelType = DuelType::NetworkTwo;
    the<NetworkDuels>().running = &guest;
    the<Standstill>().share(&host);
    open("language");
    tap(panel + "pages/language/ru");
    close();
    tap("Canvas/ToastUI/AlertDialog/panel/answers/yes");
    EXPECT_EQ(stored.language, "Russian");
}

TEST_F(SettingLayerTest, TheWayOfSteeringCanOnlyBeChosenByOneHuman) {
    GameManager& match = Object::make("GameManager").add<GameManager>();
    for (const DuelType type : {DuelType::One, DuelType::Two, DuelType::Rank, DuelType::Level}) {
        match.duelType = type;
        open("sound");
        EXPECT_EQ(sees(panel + "tabs/controls"), type != DuelType::Two);
        close();
    }
    match.duelType = DuelType::One;
    open("controls");
    tap(panel + "pages/controls/right");
    EXPECT_EQ(stored.controllerType, ControllerType::RightHand);
    EXPECT_FALSE(stored.isLeftCtrl);
    tap(panel + "pages/controls/right");
    EXPECT_TRUE(find(panel + "pages/controls/right")->get<Toggle>()->isOn())
        << "one of them is always chosen";
}

// How to jump, shield and strike: there is no other place that tells two players on one keyboard.
TEST_F(SettingLayerTest, WhatAStickDoesStandsInThreeUnbrokenLines) {
    open("controls");
    const Object* const places[] = {
        find(panel + "pages/controls/left/tip"),
        page("Prefabs/UI/Dialog/ControlModeDialog").find("root/panel/choices/left/tip"),
        page("Prefabs/UI/TwoPlayerControllerView").find("panel/screen/tip")};
    for (const std::string& language : the<Language>().all()) {
        the<Language>().set(language);
        seconds(0.1f);
        for (const Object* place : places) {
            const Text& tip = *place->get<Text>();
            const std::vector<std::string> lines = splitText(tip.shown(), '\n');
            EXPECT_EQ(lines.size(), 3u) << tip.shown();
            for (const std::string& line : lines)
                EXPECT_LE(tip.widthOf(line), Rect::boxOf(*place).size().x) << line;
        }
    }
}

}  // namespace
