#include "common/TestApp.h"

#include "engine/draw/Camera.h"
#include "engine/sound/SoundSource.h"
#include "engine/sound/Sounds.h"

#include <SDL2/SDL.h>
#include <SDL2/SDL_mixer.h>
#include <gtest/gtest.h>
#include <set>

namespace {

const Sound* effect(const std::string& name) {
    return resources().get<Sound>("Audio/Effect/" + name);
}
const Sound* tune(const std::string& name) {
    return resources().get<Sound>("Audio/" + name);
}

struct SoundsTest : testing::Test {
    std::vector<std::string> heard() const {
        std::vector<std::string> names;
        for (const Sounds::Played& p : sounds.played()) names.push_back(p.sound->name());
        return names;
    }
    TestApp app;
    Sounds& sounds = the<Sounds>();
};

TEST_F(SoundsTest, TakesChangeEveryTimeAndAllAreHeard) {
    for (const char* name : {"hit_soft", "zap", "ice"}) {
        const Sound* sound = effect(name);
        std::set<size_t> takes;
        size_t last = sound->takes().size();
        for (int i = 0; i < 30; ++i) {
            app.steps(2);
            sounds.play(sound);
            const size_t take = sounds.played().back().take;
            EXPECT_TRUE(take != last || sound->takes().size() == 1) << name;
            takes.insert(last = take);
        }
        EXPECT_EQ(takes.size(), sound->takes().size()) << name;
    }
}

TEST_F(SoundsTest, TheSameSoundIsNotHeardTwiceWithin40Milliseconds) {
    the<Clock>().setStopped(true);
    for (int step = 0; step < 4; ++step) {
        sounds.play(effect("hit_soft"));
        sounds.play(effect("hit_soft"));
        if (step == 1) sounds.play(effect("hit_big"));
        app.steps(1);
    }
    EXPECT_EQ(heard(), (std::vector<std::string>{"hit_soft", "hit_big", "hit_soft"}));
}

TEST_F(SoundsTest, WhatIsMissingIsSilenceAndChangesNoTune) {
    sounds.playMusic(tune("battle"));
    sounds.play(effect("no such sound"));
    sounds.playMusic(tune("no such tune"));
    EXPECT_EQ(sounds.music(), tune("battle"));
    EXPECT_TRUE(sounds.played().empty());
    EXPECT_TRUE(app.log.empty());
}

TEST_F(SoundsTest, WhatHappensAtTheSideIsHeardALittleFromThere) {
    Object& eye = Object::make("eye");
    eye.setPosition(Vec2(10, 0));
    const float half = eye.add<Camera>().view().size().x / 2;
    const std::pair<float, float> table[] = {
        {0, 0}, {half / 2, 1 / 6.0f}, {half, 1 / 3.0f}, {-5 * half, -1 / 3.0f}};
    for (const auto& [side, pan] : table) {
        app.steps(2);
        sounds.play(effect("pop"), Vec2(10 + side, 3));
        EXPECT_NEAR(sounds.played().back().pan, pan, 1e-5);
    }
}

TEST_F(SoundsTest, VolumesAreReadAsTheyWereSetAlsoWhileMuted) {
    EXPECT_EQ(sounds.effectVolume(), 1);
    sounds.setEffectVolume(0.5f);
    sounds.setMusicVolume(7);
    sounds.muteEffects(true);
    EXPECT_EQ(sounds.effectVolume(), 0.5f);
    EXPECT_EQ(sounds.musicVolume(), 1);
}

TEST_F(SoundsTest, EverySoundOfTheMixHasAFile) {
    const Value settings = readData("Settings/sound");
    for (const auto& [name, level] : settings["levels"].asRecord())
        EXPECT_TRUE(effect(name) || tune(name)) << name;
}

// Plays into SDL's dummy device, which takes its time like a real one.
struct SoundDeviceTest : SoundsTest {
    SoundDeviceTest() {
        SDL_setenv("SDL_AUDIODRIVER", "dummy", 1);
        ready = sounds.useDevice();
        // The library takes a pause in its first millisecond for none.
        while (SDL_GetTicks() == 0) SDL_Delay(1);
    }
    template <class Condition> bool soon(Condition condition) {
        for (int i = 0; i < 300 && !condition(); ++i) {
            SDL_Delay(10);
            app.steps(1);
        }
        return condition();
    }
    static int playing() { return Mix_Playing(-1); }
    bool ready;
};

TEST_F(SoundDeviceTest, ShotsOverlapAndTheOldestGivesWay) {
    ASSERT_TRUE(ready);
    for (const auto& file : std::filesystem::directory_iterator("assets/Audio/Effect")) {
        sounds.play(effect(file.path().stem()));
        Mix_Pause(-1);  // so that none ends before the last one has come
    }
    EXPECT_EQ(playing(), 24);
    EXPECT_GT(heard().size(), 24u);
    EXPECT_TRUE(app.log.empty());
    Mix_Resume(-1);
    EXPECT_TRUE(soon([] { return playing() == 0; }));
}

TEST_F(SoundDeviceTest, ASourceSoundsAsLongAsItsObjectIsShown) {
    ASSERT_TRUE(ready);
    Object& fire = Object::make("fire");
    SoundSource& source = fire.add<SoundSource>();
    source.sound = effect("fire_loop");
    source.loop = true;
    source.play();
    source.play();
    EXPECT_TRUE(soon([] { return playing() == 1; })) << "from the start again, not twice";
    SoundSource& second = fire.add<SoundSource>();
    second.sound = effect("ice");
    second.play();
    sounds.pause();
    sounds.play(effect("zap"));
    EXPECT_EQ(playing(), 2);
    EXPECT_EQ(Mix_Paused(-1), 2);
    sounds.resume();
    EXPECT_EQ(Mix_Paused(-1), 0);
    fire.hide();
    EXPECT_TRUE(soon([] { return playing() == 0; }));
    source.play();
    EXPECT_EQ(playing(), 0);
}

TEST_F(SoundDeviceTest, TunesFollowEachOtherAndTheSameGoesOn) {
    ASSERT_TRUE(ready);
    sounds.playMusic(tune("battle"));
    EXPECT_TRUE(Mix_PlayingMusic());
    sounds.playMusic(tune("battle"));
    EXPECT_EQ(Mix_FadingMusic(), MIX_NO_FADING);
    sounds.playMusic(tune("night"));
    EXPECT_TRUE(Mix_FadingMusic() == MIX_FADING_OUT || !Mix_PlayingMusic());
    EXPECT_EQ(sounds.music(), tune("night"));
    EXPECT_TRUE(soon([] { return Mix_PlayingMusic() && Mix_FadingMusic() == MIX_NO_FADING; }));
}

}  // namespace
