#include "match/state/GameManager.h"

#include "engine/device/Device.h"
#include "engine/object/World.h"
#include "engine/store/Language.h"
#include "engine/store/Preferences.h"
#include "match/state/RoundPreparation.h"
#include "neighbours/Neighbours.h"
#include "profile/common/AudioManager.h"
#include "profile/common/PreloadResManager.h"
#include "profile/config/ConfigsManager.h"
#include "profile/config/MapConfig.h"
#include "profile/maps/MapManager.h"
#include "profile/progression/DuelManager.h"
#include "profile/store/UserDataManager.h"

#include <cmath>

namespace {
const Registered<GameManager> registered("GameManager");

struct Blackboard {
    Ref<GameManager> ofThisRun;
};

void reportLanguage() {
    analytics().onEvent("language_type", {{"language_id", "L_" + the<Language>().current()},
                                          {"enter_type", the<Device>().language}});
}
}  // namespace

const Ref<GameManager>& GameManager::Instance() {
    return the<Blackboard>().ofThisRun;
}

void GameManager::describe(Fields& f) {
    f("duelType", duelType)("isOnePlayer", isOnePlayer)("TwoPlayerSurvival", TwoPlayerSurvival);
    f("LeftUser", LeftUser)("AiLevel", AiLevel)("player1Suit", player1Suit)("player2Suit", player2Suit);
}

void GameManager::created() {
    Ref<GameManager>& instance = the<Blackboard>().ofThisRun;
    if (instance) return;
    instance = this;
    if (!object().parent()) object().survive();
}

void GameManager::OnInit() {
    const UserDataManager& profile = UserDataManager::GetInstance();
    if (!profile.settingSaveData->language.empty()) the<Language>().set(profile.settingSaveData->language);
    if (analytics().firstLauch) {
        the<Preferences>().setInt("first_open", 1);
        isFirstLaunch = true;
    }
    PreloadResManager::Instance().AddPreloadRes(Map::MapManager::GetInstance());
    PreloadResManager::Instance().OnLoad();
    analytics().OnInit();
    reportLanguage();
    analytics().onEvent("gt_5_loadingclose");
    player1Suit = {0, 0, 4};
    player2Suit = {0, 0, 6};
    if (profile.Guide == 0) return the<World>().load("Guide");
    analytics().onEvent("gt_7_homepagefinish");
    AcceptTerms();
    the<World>().load("Main");
}

void GameManager::AcceptTerms() {
    gameCentre().OnUserAgreed();
    gameCentre().OnStartLogin();
    adverts().init();
}

void GameManager::startDuel() {
    GaucheVictory = DroiteVictory = round = 0;
    isRevival = false;
    Duel::DuelManager::getInstance().startDuel(duelType);
}

void GameManager::startRound() {
    RoundPreparation(*this).prepare();
    Audio::AudioManager::Instance().PlayBGAudio(ConfigsManager::getInstance().GetMapConfig().GetMap(map).BGM);
}

void GameManager::rankSet() {
    RoundPreparation(*this).rankSet();
}

// Halves go to the even neighbour. Whole milliseconds first, or the steps' last digits would decide what a
// half is.
int GameManager::GetGameTime() const {
    const double milliseconds = std::nearbyint((the<Clock>().seconds() - gameStartTime) * 1000);
    return static_cast<int>(std::nearbyint(milliseconds / 1000));
}
