/*
 * Checks that AudioManager carries the saved volumes over to the sound engine and finds songs and
 * effects by name. The tests ask Sounds what is really playing, and the volume test restarts the
 * game in between to go through the stored settings.
 */
#include "profile/common/AudioManager.h"

#include "engine/sound/Sounds.h"
#include "profile/ProfileTest.h"
#include "profile/store/UserDataManager.h"

namespace {

using Audio::AudioManager;

class AudioManagerTest : public ProfileTest {
protected:
    static std::string music() { return the<Sounds>().music() ? the<Sounds>().music()->name() : ""; }
};

TEST_F(AudioManagerTest, StartsAsLoudAsThePlayerLeftIt) {
    UserDataManager::GetInstance().settingSaveData->audioVolume = 5;
    UserDataManager::GetInstance().settingSaveData->bgmVolume = 0;
    // Must come before the restart, as the new game knows only what was stored.
    UserDataManager::GetInstance().SaveSettingSaveData();
    startAgain();
    AudioManager::Instance();
    // Saved volumes run from 0 to 10 and the engine's from 0 to 1, so 5 becomes 0.5.
    EXPECT_FLOAT_EQ(AudioManager::Instance().GetAudioVolume(), 0.5f);
    EXPECT_FLOAT_EQ(the<Sounds>().musicVolume(), 0);
    AudioManager::Instance().SetBgmVolume(10);
    EXPECT_FLOAT_EQ(the<Sounds>().musicVolume(), 1);
}

TEST_F(AudioManagerTest, MusicGoesOnUntilThereIsOther) {
    AudioManager& audio = AudioManager::Instance();
    audio.PlayBGAudio();
    EXPECT_EQ(music(), "BattleSong");
    // An unknown name must not stop the song that is playing.
    audio.PlayBGAudio("NoSuchSong");
    EXPECT_EQ(music(), "BattleSong");
    audio.PlayBGAudio("MainBackgroundSong");
    EXPECT_EQ(music(), "MainBackgroundSong");
}

TEST_F(AudioManagerTest, EffectsPlayByNameAndMissingOnesAreSilent) {
    AudioManager& audio = AudioManager::Instance();
    audio.PlayAudioEffect("NoSuchEffect");
    audio.PlayAudioEffect(nullptr);
    EXPECT_TRUE(the<Sounds>().played().empty());
    audio.PlayAudioEffect("click");
    ASSERT_EQ(the<Sounds>().played().size(), 1);
    EXPECT_EQ(the<Sounds>().played().front().sound->name(), "click");
}

}  // namespace
