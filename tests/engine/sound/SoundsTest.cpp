/*
 * Steps a test app through time and checks which sounds are started, how they are mixed and what
 * reaches an audio device. The simple tests read the list of played sounds. The mix tests put a
 * tape in place of the device and draw the samples of each step themselves, so loudness can be
 * measured. The device tests let SDL run in real time and poll for results, and the last one
 * records the output into a file and looks for jumps in it. A step of the app is a fiftieth of a
 * second.
 */
#include "common/TestApp.h"

#include "engine/draw/Camera.h"
#include "engine/sound/SoundSource.h"
#include "engine/sound/Sounds.h"

#include <SDL2/SDL.h>
#include <SDL2/SDL_mixer.h>
#include <cstring>
#include <gtest/gtest.h>
#include <set>
#include <unistd.h>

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
    // Declared above sounds because members are initialised in this order, and the<Sounds>() needs
    // the app.
    TestApp app;
    Sounds& sounds = the<Sounds>();
};

TEST_F(SoundsTest, TakesChangeEveryTimeAndAllAreHeard) {
    for (const char* name : {"hit_soft", "zap", "ice"}) {
        const Sound* sound = effect(name);
        std::set<size_t> takes;
        // No take has this number, so the first round passes with whichever take it gets.
        size_t last = sound->takes().size();
        for (int i = 0; i < 30; ++i) {
            // The same sound is dropped if it comes again too soon, and back() would then be the
            // previous entry, whose take equals last.
            app.steps(10);
            sounds.play(sound);
            const size_t take = sounds.played().back().take;
            EXPECT_TRUE(take != last || sound->takes().size() == 1) << name;
            takes.insert(last = take);
        }
        EXPECT_EQ(takes.size(), sound->takes().size()) << name;
    }
}

// A blow in each step of two seconds.
TEST_F(SoundsTest, TheSameSoundRestsUnlessItIsMuchLouder) {
    // Each case asks 200 times in 100 steps. At a constant volume 50 means every second step, and
    // 14 to 20 means about every fifth to seventh. hit_big doubles with each step, so it is heard
    // in each, but the second request of a step is no louder than the first and is dropped.
    const struct {
        const char* name;
        float risesBy;  // in each step
        size_t least, most;
    } cases[] = {{"pop", 1, 50, 50}, {"hit_soft", 1, 14, 20}, {"land", 1, 13, 20}, {"hit_big", 2, 100, 100}};
    the<Clock>().setStopped(true);  // it goes by real time
    for (const auto& c : cases) {
        const size_t before = heard().size();
        float volume = 1;
        for (int step = 0; step < 100; ++step, volume *= c.risesBy) {
            sounds.play(effect(c.name), volume);
            sounds.play(effect(c.name), volume);
            app.steps(1);
        }
        const size_t times = static_cast<size_t>(std::ranges::count(heard(), c.name));
        EXPECT_GE(times, c.least) << c.name << before;
        EXPECT_LE(times, c.most) << c.name;
    }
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
    // The pan grows with the distance from the middle of the view and reaches a third at its edge,
    // so half the way gives 1/2 * 1/3 = 1/6. Farther out it stays there: five half widths to the
    // left give -1/3, not -5/3.
    const std::pair<float, float> table[] = {
        {0, 0}, {half / 2, 1 / 6.0f}, {half, 1 / 3.0f}, {-5 * half, -1 / 3.0f}};
    for (const auto& [side, pan] : table) {
        // After two steps pop can be heard again; sooner, back() would still be the sound of the
        // previous row.
        app.steps(2);
        sounds.play(effect("pop"), Vec2(10 + side, 3));
        EXPECT_NEAR(sounds.played().back().pan, pan, 1e-5);
    }
}

TEST_F(SoundsTest, VolumesAreReadAsTheyWereSetAlsoWhileMuted) {
    EXPECT_EQ(sounds.effectVolume(), 1);
    sounds.setEffectVolume(0.5f);
    // Cut to 1, as the last check shows.
    sounds.setMusicVolume(7);
    sounds.muteEffects(true);
    EXPECT_EQ(sounds.effectVolume(), 0.5f);
    EXPECT_EQ(sounds.musicVolume(), 1);
}

TEST_F(SoundsTest, EverySoundOfTheMixHasAFile) {
    const Value settings = readData("Settings/sound");
    for (const auto& [name, level] : settings["levels"].asRecord())
        EXPECT_TRUE(name == "others" || effect(name) || tune(name)) << name;
    const std::filesystem::directory_iterator files("assets/Audio/Effect");
    // A directory iterator can be walked once, but the search below goes through the files for
    // each kind.
    const std::vector<std::filesystem::path> all(begin(files), end(files));
    for (const auto& [kind, rest] : settings["rests"].asRecord())
        EXPECT_TRUE(kind == "others" ||
                    std::ranges::any_of(all,
                                        [&](const std::filesystem::path& file) {
                                            // With the underscores a kind matches whole words from
                                            // the start: "hit" fits hit_soft and hit itself, but
                                            // not hitter.
                                            return (file.stem().string() + "_").starts_with(kind + "_");
                                        }))
            << kind;
}

// Hears what would come out of the speakers.
struct MixTest : SoundsTest {
    // mix is initialised before this body runs, so these steps already go with the tape in place.
    MixTest() { app.steps(10); }

    // How loud the next steps are, as the mean of their squares.
    double loudness(int steps = 1) {
        double sum = 0;
        for (int step = 0; step < steps; ++step) {
            // addTo adds to what is there, so each step begins with zeros.
            std::vector<float> samples(2 * Mix::rate / 50);
            mix.addTo(samples);
            for (const float sample : samples) sum += sample * sample / static_cast<double>(samples.size());
            // Taken before the limit, so it may exceed 1; afterwards each sample must lie between
            // -1 and 1.
            loudest = std::max(loudest, *std::ranges::max_element(samples));
            Mix::limit(samples);
            for (const float sample : samples) EXPECT_LE(std::abs(sample), 1);
            // The samples are drawn before the app steps, so a sound played just before the call
            // is in the first step measured.
            app.steps(1);
        }
        // A steady 0.5 gives 0.25, so tests that compare amplitudes take the root. With no steps
        // this would be 0 / 0.
        return sum / steps;
    }
    SoundSource& source(const char* name, bool loop) {
        SoundSource& made = Object::make(name).add<SoundSource>();
        made.sound = effect(name);
        made.loop = loop;
        return made;
    }
    Mix& mix = sounds.useTape();
    float loudest = 0;
};

TEST_F(MixTest, ShotsOverlapAndTheOldestGivesWay) {
    for (const auto& file : std::filesystem::directory_iterator("assets/Audio/Effect"))
        sounds.play(effect(file.path().stem()));
    // heard() also has the sounds that had to give way, while playing() counts those still in the
    // mix.
    EXPECT_GT(heard().size(), Mix::most);
    EXPECT_EQ(mix.playing(), Mix::most);
    loudness(300);
    EXPECT_GT(loudest, 1) << "or the limit has not been tried";
    EXPECT_EQ(mix.playing(), 0);
    EXPECT_TRUE(app.log.empty());
}

TEST_F(MixTest, ASourceThatBeginsAnewAtOnceIsHeard) {
    SoundSource& splat = source("splat", false);
    // With 0 the first play is cut off before a sample was drawn, with 1 or 2 it was already
    // sounding. In each case the second play must be the one voice left.
    for (const int stepsBetween : {0, 1, 2}) {
        splat.play();
        if (stepsBetween > 0) loudness(stepsBetween);
        splat.object().hide();
        splat.object().show();
        splat.play();
        EXPECT_EQ(mix.playing(), 1);
        EXPECT_GT(loudness(5), 1e-4) << stepsBetween;
        loudness(100);
    }
}

TEST_F(MixTest, ALoopBeginsSoftlyAndEndsWithItsObject) {
    SoundSource& beam = source("laser_beam_loop", true);
    beam.play();
    const double first = loudness();
    loudness(10);
    const double full = loudness(10);
    // These are squares, so the first step stays below about 0.22 of the full amplitude.
    EXPECT_LT(first, full / 20);
    beam.object().hide();
    loudness(3);
    EXPECT_EQ(loudness(), 0);
    beam.play();
    EXPECT_EQ(mix.playing(), 0) << "hidden things are silent";
}

TEST_F(MixTest, SourcesStandStillWithTheClockAndClicksAreHeard) {
    source("fire_loop", true).play();
    source("vacuum", false).play();
    loudness(20);
    the<Clock>().setStopped(true);
    loudness(5);
    EXPECT_EQ(loudness(250), 0) << "longer than the vacuum cleaner needs";
    sounds.play(effect("click"));
    EXPECT_GT(loudness(5), 0);
    // Gives the click time to end, so that it is not counted below.
    loudness(50);
    the<Clock>().setStopped(false);
    loudness(1);
    // The vacuum would have ended during the 250 silent steps, so two voices show that the sources
    // were held and did not run on unheard.
    EXPECT_EQ(mix.playing(), 2);
    EXPECT_GT(loudness(10), 0);
}

TEST_F(MixTest, WhatBeginsBetweenTwoPausesStandsStillToo) {
    the<Clock>().setStopped(true);
    loudness(5);
    the<Clock>().setStopped(false);
    // No step runs between the two stops of the clock, so the app gets no step in which it is
    // going. The source must be held all the same.
    source("record_loop", true).play();
    the<Clock>().setStopped(true);
    loudness(10);
    EXPECT_EQ(loudness(50), 0);
}

TEST_F(MixTest, AThirdOfTheFightIsHeardUntilTheLastPageIsGone) {
    const auto fight = [&] {
        // Two seconds let the last piano and any change of volume go by before the next
        // measurement.
        loudness(100);
        sounds.play(effect("piano"), Vec2());
        return std::sqrt(loudness(20));
    };
    const auto open = [] { return Ref<Object>(instantiate(resources().prefab("Prefabs/UI/Dialog/Veil"))); };
    const double whole = fight();
    const Ref<Object> first = open(), second = open();
    // Two open pages lower the fight to a third once, not to a ninth.
    EXPECT_NEAR(fight() / whole, 1 / 3.0, 0.01);
    loudness(100);
    // Without a position the sound does not belong to the fight and keeps its full volume.
    sounds.play(effect("piano"));
    EXPECT_NEAR(std::sqrt(loudness(20)) / whole, 1, 0.01) << "the page itself";
    // One page left is enough to keep the fight low. Below, hiding a page counts as closing it and
    // showing it as opening it.
    first->destroy();
    EXPECT_NEAR(fight() / whole, 1 / 3.0, 0.01);
    second->hide();
    EXPECT_NEAR(fight() / whole, 1, 0.01);
    second->show();
    EXPECT_NEAR(fight() / whole, 1 / 3.0, 0.01);
    the<World>().load("WidgetGallery");
    EXPECT_NEAR(fight() / whole, 1, 0.01) << "a new scene";
}

TEST_F(MixTest, NothingIsHeardOfAHiddenWindowOrBehindAnAdvert) {
    const auto isHeard = [&] {
        loudness(20);
        sounds.play(effect("click"));
        return mix.playing() == 1;
    };
    // Hidden and paused are separate reasons for silence, and lifting one must not lift the other.
    // The calls below lift them in both orders.
    sounds.setHidden(true);
    EXPECT_FALSE(isHeard());
    sounds.pause();
    sounds.setHidden(false);
    EXPECT_FALSE(isHeard()) << "the advert is still there";
    sounds.setHidden(true);
    sounds.resume();
    EXPECT_FALSE(isHeard()) << "the window is still hidden";
    sounds.setHidden(false);
    EXPECT_TRUE(isHeard());
}

TEST_F(MixTest, TheSliderIsHeardAlongItsWholeWay) {
    const auto at = [&](float volume) {
        sounds.setEffectVolume(volume);
        loudness(100);
        sounds.play(effect("piano"));
        return std::sqrt(loudness(20));
    };
    const double full = at(1);
    // The amplitude goes with the square of the volume: 0.5 gives 0.25 and 0.1 gives 0.01.
    EXPECT_NEAR(at(0.5f) / full, 0.25, 0.01);
    EXPECT_NEAR(at(0.1f) / full, 0.01, 0.001);
    EXPECT_EQ(at(0), 0);
}

// Plays into SDL's dummy device, which takes its time like a real one.
struct SoundDeviceTest : SoundsTest {
    SoundDeviceTest() {
        // SDL reads this when the audio is opened, so it has to be set before useDevice().
        SDL_setenv("SDL_AUDIODRIVER", "dummy", 1);
        // A fatal assertion cannot be used in a constructor, so the tests check ready themselves.
        ready = sounds.useDevice();
        // The library takes a pause in its first millisecond for none.
        while (SDL_GetTicks() == 0) SDL_Delay(1);
    }
    // The device runs beside the test in real time, so results are awaited. After 300 rounds of 10
    // ms, about three seconds, the condition is asked one last time.
    template <class Condition> bool soon(Condition condition) {
        for (int i = 0; i < 300 && !condition(); ++i) {
            SDL_Delay(10);
            app.steps(1);
        }
        return condition();
    }
    bool ready;
};

TEST_F(SoundDeviceTest, TheDeviceTakesWhatIsPlayedUnlessItIsPaused) {
    ASSERT_TRUE(ready);
    const Mix& mix = sounds.useTape();
    sounds.play(effect("click"));
    sounds.pause();
    sounds.play(effect("zap"));
    SDL_Delay(300);
    EXPECT_EQ(mix.playing(), 1) << "the click waits, the zap is lost";
    sounds.resume();
    // Nothing here draws samples from the mix, so the count falls to 0 because the device takes
    // them.
    EXPECT_TRUE(soon([&] { return mix.playing() == 0; }));
}

TEST_F(SoundDeviceTest, TunesFollowEachOtherAndGoOnWhereTheyWereLeft) {
    ASSERT_TRUE(ready);
    const auto isHeard = [&] { return Mix_PlayingMusic() && Mix_FadingMusic() == MIX_NO_FADING; };
    const auto place = [] { return Mix_GetMusicPosition(nullptr); };
    sounds.playMusic(tune("battle"));
    EXPECT_TRUE(Mix_PlayingMusic());
    EXPECT_TRUE(soon([&] { return isHeard() && place() > 1; }));
    const double left = place();
    sounds.playMusic(tune("battle"));
    EXPECT_EQ(Mix_FadingMusic(), MIX_NO_FADING) << "the same one goes on";
    sounds.playMusic(tune("night"));
    // The fade may already be over when this is asked, so both states are right.
    EXPECT_TRUE(Mix_FadingMusic() == MIX_FADING_OUT || !Mix_PlayingMusic());
    EXPECT_EQ(sounds.music(), tune("night"));
    // A position before left tells the new tune from the old one, which was already past it.
    EXPECT_TRUE(soon([&] { return isHeard() && place() < left; }));
    sounds.playMusic(tune("battle"));
    EXPECT_TRUE(soon([&] { return isHeard() && place() >= left; }));
    EXPECT_TRUE(app.log.empty());
}

// A tune of one level: whatever jumps in what is heard of it is the mixer's doing.
std::string levelTune(float level, uint32_t seconds) {
    const uint32_t rate = Mix::rate, size = 2 * rate * seconds;
    // The 44 bytes at the start of a WAV file, copied out as they lie in memory. The members
    // follow each other without gaps, so their order and sizes must stay, and the machine must be
    // little-endian. rest counts what follows it: 36 more bytes of head and the samples.
    const struct {
        std::array<char, 4> riff{'R', 'I', 'F', 'F'};
        uint32_t rest;
        std::array<char, 8> wave{'W', 'A', 'V', 'E', 'f', 'm', 't', ' '};
        uint32_t length = 16;
        uint16_t kind = 1, channels = 1;
        uint32_t rate, bytesInSecond;
        uint16_t bytes = 2, bits = 16;
        std::array<char, 4> data{'d', 'a', 't', 'a'};
        uint32_t size;
    } head{.rest = size + 36, .rate = rate, .bytesInSecond = 2 * rate, .size = size};
    // A level of 0.5 becomes 16384. It must stay below 1, for 32768 does not fit into 16 bits.
    const std::vector<int16_t> samples(size / 2, static_cast<int16_t>(level * 32768));
    return std::string(reinterpret_cast<const char*>(&head), sizeof head) +
           std::string(reinterpret_cast<const char*>(samples.data()), size);
}

TEST(SoundRecordingTest, APauseFadesOutAndIn) {
    const std::string file = std::filesystem::temp_directory_path() / fmt::format("sound-{}", getpid());
    SDL_setenv("SDL_AUDIODRIVER", "disk", 1);
    SDL_setenv("SDL_DISKAUDIOFILE", file.c_str(), 1);
    {
        TestApp app(std::vector<TestApp::File>{{"Audio/level.wav", levelTune(0.5f, 20)}});
        Sounds& sounds = the<Sounds>();
        ASSERT_TRUE(sounds.useDevice());
        const auto wait = [&](auto condition) {
            for (int i = 0; i < 1000 && !condition(); ++i) {
                SDL_Delay(10);
                app.steps(1);
            }
            EXPECT_TRUE(condition());
        };
        sounds.playMusic(tune("level"));
        wait([] { return Mix_FadingMusic() == MIX_NO_FADING; });
        for (int advert = 0; advert < 2; ++advert) {
            // Changes nothing in the first round; in the second it ends the pause and the tune
            // fades in again.
            sounds.resume();
            const double from = Mix_GetMusicPosition(nullptr);
            wait([&] { return Mix_GetMusicPosition(nullptr) > from + 0.1; });
            sounds.pause();
            wait([] { return Mix_PausedMusic() == 1; });
        }
    }
    std::ifstream in(file, std::ios::binary);
    const std::string bytes(std::istreambuf_iterator<char>(in), {});
    std::filesystem::remove(file);
    std::vector<float> heard(bytes.size() / sizeof(float));
    std::memcpy(heard.data(), bytes.data(), heard.size() * sizeof(float));

    const auto full = std::ranges::find_if(heard, [](float sample) { return sample > 0.499f; });
    const auto silence = std::find_if(full, heard.end(), [](float sample) { return sample < 0.001f; });
    // Also catches a recording that did not get loud: both iterators are then the end, and the
    // lines below would read beyond it.
    ASSERT_NE(silence, heard.end());
    EXPECT_GT(*std::max_element(silence, heard.end()), 0.499f);
    float jump = 0;
    for (auto at = full; at + 1 != heard.end(); ++at) jump = std::max(jump, std::abs(at[1] - at[0]));
    // A cut without a fade would jump by about 0.5.
    EXPECT_LT(jump, 0.01f);
}

}  // namespace
