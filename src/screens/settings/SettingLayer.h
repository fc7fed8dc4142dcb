#pragma once
#include "engine/prelude.h"

#include "engine/widgets/Slider.h"
#include "engine/widgets/Text.h"
#include "engine/widgets/Toggle.h"

namespace engine {
class Sound;
}
enum class ControllerType;

// The settings: how loud it is, the language, and how the player steers. Each change counts and is stored at
// once, also for a match that waits behind. A new language shows everywhere at once too, but the player is
// asked to begin anew with it, and gets the old one back if he doesn't want to.
class SettingLayer : public Component {
public:
    static constexpr int languages = 10, ways = 3;  // to steer

    static SettingLayer* Show();  // whoever opens it stops the match

    void describe(Fields& f) override;
    void created() override;

    void OnClickTab(int index);
    void toggleADS(bool isOn);
    void btnSave();   // the way back
    void btnClose();  // closes it in any case
    void leave();     // closes it for him; a restart is nothing to ask now, so he keeps his language

private:
    void setUpVolumes();
    void setUpLanguages();
    void setUpControls();

    void toggleBGM(float value);
    void toggleAudio(float value);
    static void toggleLanguage(const std::string& language);
    void refreshLanguage(const std::string& language);
    void askForRestart();
    void restart();

    Ref<Slider> bgm, audioToggle;
    Ref<Text> bgmText, audioText;
    Ref<Toggle> _languages[languages], _ways[ways];
    std::vector<Ref<Object>> _objTabPages;
    std::vector<Ref<Object>> _objBtnTabs;  // for each tab its chosen face and the tab itself
    std::vector<const Sound*> _audioclip;  // to hear how loud effects are
    std::string tmpLanguage;               // when it was opened
};
