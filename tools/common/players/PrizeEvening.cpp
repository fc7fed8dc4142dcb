#include "common/players/PrizeEvening.h"

#include "engine/object/World.h"
#include "engine/store/Preferences.h"
#include "neighbours/Neighbours.h"
#include "profile/config/ConfigsManager.h"
#include "profile/config/SystemConfig.h"
#include "profile/economy/GoldManager.h"
#include "profile/progression/DailyTaskManager.h"
#include "profile/progression/PlayerGradeManager.h"
#include "profile/store/UserDataManager.h"

#include <stdexcept>

namespace {

constexpr int tries = 40, bat = 8;
constexpr int given = 2;  // the attempt at which a round is his

// As if he had drawn a task for what he fights with, and had won its first round before.
void nearlyFinishTask() {
    constexpr int twoWinsWithTheBat = 3;
    DailyTaskManager::GetInstance().curTaskID = twoWinsWithTheBat;
    DailyTaskManager::GetInstance().curTaskFinishCount = 1;
}

}  // namespace

void PrizeEvening::play() {
    the<Preferences>().setInt("PlayerGrade_Level", 4);
    Game::PlayerGradeManager::GetInstance().Refresh();
    UserDataManager::GetInstance().Guide = 1;
    the<World>().load("Main");
    _thumbs.wait(popped);
    adverts().init();
    takePassRewards();
    spinWheel();
    buyFromShowcase();
    fight();
    declineOffer();
}

void PrizeEvening::takePassRewards() {
    show("season pass");
    const bool wasFree = takeFromPass(false);
    for (int i = 0; i < 2; ++i) watchForPass();
    show("advanced track");
    if (!wasFree || !takeFromPass(true)) throw std::runtime_error("a track of the pass gives nothing");
    go(pass + "back");
    show("home");
}

bool PrizeEvening::takeFromPass(bool isAdvanced) {
    const Object* take = firstUsable(pass + "lanes/scroll/content", isAdvanced ? "take advanced" : "take");
    if (!take) return false;
    _thumbs.rollTo(*take);
    _thumbs.tapTwice(*take);
    show(isAdvanced ? "advanced reward" : "free reward");
    claim(takeListed);
    return true;
}

// The last one of a level tells what it has opened.
void PrizeEvening::watchForPass() {
    watchVideo(pass + "lanes/advanced/watch");
    tapIfThere("advanced track opens", takeListed);
}

void PrizeEvening::spinWheel() {
    go(home + "wheel");
    show("prize wheel");
    go(wheel + "odds");
    show("odds");
    go(views + "ProbabilityShowView/panel/close");
    go(wheel + "spins/gold");
    show("too little gold");
    watchVideo(toast + "GoldVideoView/panel/watch");
    go(takeListed);
    spin("free");
    spin("video");
    Gold::GoldManager::getInstance().addGold(5000);  // he has saved up meanwhile
    spin("gold");
    show("wheel again");
    go(wheel + "back");
}

void PrizeEvening::spin(const std::string& way) {
    if (way == "video") watchVideo(wheel + "spins/video");
    else claim(wheel + "spins/" + way);
    show("turning");
    _thumbs.wait(8);
    show("stopped");
    if (!_thumbs.sees(takeListed)) throw std::runtime_error("the wheel gives nothing");
    claim(takeListed);
}

// There is another offer whenever he comes back.
void PrizeEvening::buyFromShowcase() {
    const std::string buy = home + "offer/ways/weapon";
    for (int i = 0; i < tries && !isThere(buy); ++i) {
        go(home + "wheel");
        go(wheel + "back");
    }
    show("offer");
    claim(buy);
    go(views + "GetItemDialog/panel/take");
}

void PrizeEvening::fight() {
    const std::string page = "Canvas/FunPatternPage/safe/";
    UserDataManager::GetInstance().settingSaveData->funDuelData.player1Weapon = bat;  // chosen, not drawn
    go(home + "left/solo");
    go(page + "task/another");
    show("daily task");
    nearlyFinishTask();
    _thumbs.tap(page + "start");
    awaitFight();
    fightRound(given);
    if (!DailyTaskManager::GetInstance().taskFinsh) throw std::runtime_error("the task is not done");
    _thumbs.sees(goOn);
    _thumbs.wait(1);
    go(goOn);
    show("recommendation");
    claim("Canvas/WeaponRecommendView/panel/scroll/content/card/buy");
    go("Canvas/GetItemDialog/panel/take");
    if (isThere(goOn)) throw std::runtime_error("the match does not go on");
    show("next round");
}

void PrizeEvening::declineOffer() {
    loseRound();
    _thumbs.wait(static_cast<float>(ConfigsManager::getInstance().GetSystemConfig().recommendWeaponTime));
    go(goOn);
    show("recommendation again");
    go("Canvas/WeaponRecommendView/panel/close");
    if (isThere(goOn)) throw std::runtime_error("the match does not go on");
}
