#include "screens/settings/SettingLayer.h"

#include "engine/device/Device.h"
#include "engine/object/World.h"
#include "engine/sound/Sound.h"
#include "engine/store/Language.h"
#include "match/controls/ControlModeCtrl.h"
#include "match/round/AdManagerExtend.h"
#include "match/round/GameBegin.h"
#include "match/state/GameManager.h"
#include "match/state/INetworkDuel.h"
#include "match/state/TeamBattleManager.h"
#include "platform/analytics/StatUtilEvent.h"
#include "profile/common/AudioManager.h"
#include "profile/store/UserDataManager.h"
#include "screens/framework/AlertDialog.h"
#include "screens/framework/UIHandler.h"

using Ad::AdManagerExtend;
using Audio::AudioManager;
using Duel::DuelType;

namespace {

const Registered<SettingLayer> registered("SettingLayer");

struct LanguageToggle {
    const char *field, *language;
};
constexpr LanguageToggle languageToggles[SettingLayer::languages] = {
    {"ch", "Chinese"}, {"td", "Traditional"}, {"en", "English"}, {"jp", "Japanese"},   {"po", "Portuguese"},
    {"kr", "Korean"},  {"bm", "Malaysian"},   {"ru", "Russian"}, {"id", "Indonesian"}, {"vn", "Vietnamese"}};
constexpr const char* wayToggles[SettingLayer::ways] = {"left", "right", "twohand"};  // by ControllerType

Saved<Common::SettingSaveData>& settings() {
    return UserDataManager::GetInstance().settingSaveData;
}

void showVolume(Text& label, float value) {
    label.set(formatText("{0:0}%", value * 10));
}

// With two humans on one device each has his own stick, and there is nothing to choose.
bool canChooseControls() {
    const Ref<GameManager>& match = GameManager::Instance();
    if (!match || the<World>().scene() == "Main") return true;
    if (match->duelType == DuelType::TeamBattle) return TeamBattleManager::GetInstance().OnlyOnePlayer();
    return match->duelType != DuelType::Two;
}

}  // namespace

SettingLayer* SettingLayer::Show() {
    return UIHandler::open<SettingLayer>("Prefabs/UI/Setting Layer", UIHandler::toast());
}

void SettingLayer::describe(Fields& f) {
    f("bgm", bgm)("audioToggle", audioToggle)("bgmText", bgmText)("audioText", audioText);
    for (int i = 0; i < languages; ++i) f(languageToggles[i].field, _languages[i]);
    for (int i = 0; i < ways; ++i) f(wayToggles[i], _ways[i]);
    f("_objTabPages", _objTabPages)("_objBtnTabs", _objBtnTabs)("_audioclip", _audioclip);
    f.operation("OnClickTab", &SettingLayer::OnClickTab).operation("toggleADS", &SettingLayer::toggleADS);
    f.operation("btnSave", &SettingLayer::btnSave).operation("btnClose", &SettingLayer::btnClose);
}

void SettingLayer::created() {
    setUpVolumes();
    setUpLanguages();
    setUpControls();
    OnClickTab(0);
}

void SettingLayer::OnClickTab(int index) {
    for (size_t i = 0; i < _objTabPages.size(); ++i) {
        const bool chosen = static_cast<int>(i) == index;
        _objTabPages[i]->show(chosen);
        _objBtnTabs.at(2 * i)->show(chosen);
    }
}

// ---- volumes, from 0 to 10

void SettingLayer::setUpVolumes() {
    bgm->setValue(settings()->bgmVolume);
    audioToggle->setValue(settings()->audioVolume);
    showVolume(*bgmText, bgm->value());
    showVolume(*audioText, audioToggle->value());
    bgm->changed.add(this, &SettingLayer::toggleBGM);
    audioToggle->changed.add(this, &SettingLayer::toggleAudio);
}

void SettingLayer::toggleBGM(float value) {
    showVolume(*bgmText, value);
    AudioManager::Instance().SetBgmVolume(value);
    settings()->bgmVolume = value;
    settings().save();
}

void SettingLayer::toggleAudio(float value) {
    showVolume(*audioText, value);
    AudioManager::Instance().SetAudioVolume(value);
    settings()->audioVolume = value;
    settings().save();
    const int clip = the<Random>().range(0, static_cast<int>(_audioclip.size()));
    AudioManager::Instance().PlayAudioEffect(_audioclip.at(static_cast<size_t>(clip)));
}

// ---- language

void SettingLayer::setUpLanguages() {
    tmpLanguage = the<Language>().current();
    refreshLanguage(tmpLanguage);
    for (int i = 0; i < languages; ++i)
        _languages[i]->changed.add(this, [name = languageToggles[i].language](bool on) {
            if (on) toggleLanguage(name);
        });
}

void SettingLayer::refreshLanguage(const std::string& language) {
    for (int i = 0; i < languages; ++i)
        if (languageToggles[i].language == language) _languages[i]->setOn(true);
}

void SettingLayer::toggleLanguage(const std::string& language) {
    the<Language>().set(language);
    settings()->language = language;
    settings().save();
}

// ---- controls

void SettingLayer::setUpControls() {
    _ways[static_cast<size_t>(settings()->controllerType)]->setOn(true);
    for (int i = 0; i < ways; ++i)
        _ways[i]->changed.add(this, [way = static_cast<ControllerType>(i)](bool on) {
            if (on) UI::ControlModeCtrl::SelectControllerType(way);
        });
    if (!canChooseControls()) _objBtnTabs.back()->hide();
}

// Nothing in the game goes by it.
void SettingLayer::toggleADS(bool isOn) {
    settings()->adsOn = isOn;
    settings().save();
}

// ---- the way back

void SettingLayer::btnSave() {
    AdManagerExtend::ShowBanner(AdManagerExtend::BannerIndex::SettingView, false);
    if (the<Language>().current() != tmpLanguage) return askForRestart();
    btnClose();
}

void SettingLayer::leave() {
    if (object().isMarked()) return;  // a restart has closed it, and keeps the new language
    refreshLanguage(tmpLanguage);
    btnClose();
}

void SettingLayer::btnClose() {
    StatUtilEvent::OnCloseSoundSet("Sound_set", formatText("{0},{1}", audioToggle->value(), bgm->value()));
    object().destroy();
}

void SettingLayer::askForRestart() {
    AlertDialog* question = AlertDialog::Load();
    question->init("UI/Tips", "UI/RestartText", "UI/RestartGame", "UI/Cancel");
    question->alertEvent.add(this, [this](AlertDialog::AlertSelect answer) {
        if (answer == AlertDialog::AlertSelect::Yes) restart();
        else refreshLanguage(tmpLanguage);
    });
}

void SettingLayer::restart() {
    StatUtilEvent::report("language_type", {{"language_id", "L_" + the<Language>().current()},
                                            {"enter_type", the<Device>().language}});
    btnClose();
    if (INetworkDuel* network = the<NetworkDuels>().chosen()) network->OnRoomBackHome();
    if (GameBegin* match = GameBegin::GetInstance()) match->LeaveDuel();
    else the<World>().load("Main");
}
