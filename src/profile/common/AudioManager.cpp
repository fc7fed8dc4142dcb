#include "profile/common/AudioManager.h"

#include "engine/sound/Sounds.h"
#include "profile/store/UserDataManager.h"

namespace Audio {

void AudioManager::load() {
    const Common::SettingSaveData& settings = *UserDataManager::GetInstance().settingSaveData;
    SetAudioVolume(settings.audioVolume);
    SetBgmVolume(settings.bgmVolume);
}

void AudioManager::PlayBGAudio(const std::string& audioName) {
    the<Sounds>().playMusic(
        resources().get<Sound>("Audio/" + (audioName.empty() ? "BattleSong" : audioName)));
}

void AudioManager::PlayAudioEffect(const Sound* clip, float volumeScale) {
    the<Sounds>().play(clip, volumeScale);
}

void AudioManager::PlayAudioEffect(const std::string& audioEffectName) {
    PlayAudioEffect(resources().get<Sound>("Audio/Effect/" + audioEffectName));
}

void AudioManager::SetAudioVolume(float value) {
    the<Sounds>().setEffectVolume(value / 10);
}

void AudioManager::SetBgmVolume(float value) {
    the<Sounds>().setMusicVolume(value / 10);
}

float AudioManager::GetAudioVolume() const {
    return the<Sounds>().effectVolume();
}

void AudioManager::SetAudioMute(bool mute) {
    the<Sounds>().muteEffects(mute);
}

void AudioManager::SetBgmMute(bool mute) {
    the<Sounds>().muteMusic(mute);
}

}  // namespace Audio
