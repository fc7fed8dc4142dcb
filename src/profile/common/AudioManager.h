#pragma once
#include "engine/prelude.h"
#include "engine/sound/Sound.h"

namespace Audio {

// The game's music and effects by name, as loud as the player has set them. Volumes run from 0 to 10 here, as
// in the settings record; whoever moves a slider stores the value there and calls this too. What has no clip
// is silence.
class AudioManager {
public:
    static AudioManager& Instance() { return the<AudioManager>(); }
    void load();

    // The tune of that name, or the battle's. The one that plays already goes on.
    void PlayBGAudio(const std::string& audioName = {});
    void PlayAudioEffect(const Sound* clip, float volumeScale = 1);
    void PlayAudioEffect(const std::string& audioEffectName);  // "click"

    void SetAudioVolume(float value);
    void SetBgmVolume(float value);
    float GetAudioVolume() const;  // of effects as they are played: 0 to 1
    // Silence that keeps the volume for later.
    void SetAudioMute(bool mute);
    void SetBgmMute(bool mute);
};

}  // namespace Audio
