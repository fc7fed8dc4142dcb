#include "common/players/PrizeEvening.h"

#include "engine/object/World.h"
#include "engine/store/Preferences.h"
#include "neighbours/Neighbours.h"
#include "profile/economy/GoldManager.h"
#include "profile/progression/PlayerGradeManager.h"
#include "profile/store/UserDataManager.h"

#include <stdexcept>

namespace {

constexpr float popped = 0.7f;  // seconds until the pieces of a page have come to rest
constexpr int tries = 40;
const std::string home = "Canvas/HomePage/safe/", views = "Canvas/MidUI/", toast = "Canvas/ToastUI/";
const std::string pass = views + "LevelPassView/safe/", wheel = views + "TurnTableMainView/safe/",
                  takeListed = views + "LevelPassRewardView/panel/take";

bool isThere(const std::string& path) {
    return the<World>().find(path);
}

const Object& firstOnCards(const char* button) {
    for (const Object* card : the<World>().find(pass + "lanes/scroll/content")->children())
        if (const Object* take = card->find(button); take && take->isShown()) return *take;
    throw std::runtime_error(std::string("no card has ") + button);
}

}  // namespace

void PrizeEvening::show(const std::string& page) {
    _thumbs.wait(popped);
    _page(page);
}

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
}

void PrizeEvening::takePassRewards() {
    show("season pass");
    _thumbs.tap(firstOnCards("take"));
    show("free reward");
    go(takeListed);
    for (int i = 0; i < 2; ++i) watchVideo(pass + "lanes/advanced/watch");
    go(takeListed);
    show("advanced track");
    _thumbs.tap(firstOnCards("take advanced"));
    go(takeListed);
    go(pass + "back");
    show("home");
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
    go(wheel + "spins/free");
    show("turning");
    takePrize();
    watchVideo(wheel + "spins/video");
    takePrize();
    Gold::GoldManager::getInstance().addGold(5000);  // he has saved up meanwhile
    go(wheel + "spins/gold");
    _thumbs.wait(9);
    show("stopped");
    takePrize();
    show("wheel again");
    go(wheel + "back");
}

void PrizeEvening::takePrize() {
    if (!_thumbs.sees(takeListed, 12)) throw std::runtime_error("the wheel gives nothing");
    go(takeListed);
}

// There is another offer whenever he comes back.
void PrizeEvening::buyFromShowcase() {
    const std::string buy = home + "offer/ways/weapon";
    for (int i = 0; i < tries && !isThere(buy); ++i) {
        go(home + "wheel");
        go(wheel + "back");
    }
    show("offer");
    go(buy);
    go(views + "GetItemDialog/panel/take");
}

void PrizeEvening::fight() {
    const std::string page = "Canvas/FunPatternPage/safe/", goOn = "Canvas/Center/EndMessage/page/continue";
    go(home + "left/solo");
    go(page + "task/another");
    show("daily task");
    _thumbs.tap(page + "start");
    if (!_thumbs.sees("Canvas/controls", 10)) throw std::runtime_error("no fight begins");
    const std::string answer = toast + "ControlModeDialog/root/panel/choices/left";
    if (_thumbs.sees(answer, 1)) _thumbs.tap(answer);
    _thumbs.fightUntil(goOn);
    _thumbs.wait(1);
    go(goOn);
    show("recommendation");
    go("Canvas/WeaponRecommendView/panel/scroll/content/card/buy");
    go("Canvas/GetItemDialog/panel/take");
    if (isThere(goOn)) throw std::runtime_error("the match does not go on");
    show("next round");
}

// An advert may come after it.
void PrizeEvening::go(const std::string& button) {
    _thumbs.tap(button);
    _thumbs.wait(popped);
    for (const char* poster : {"Pan", "Plunger", "Duck"})
        if (const std::string close = poster + std::string("/safe/close"); isThere(close)) go(close);
}

void PrizeEvening::watchVideo(const std::string& button) {
    for (int i = 0; i < tries && !isThere("Film"); ++i) {
        _thumbs.tap(button);
        _thumbs.wait(2);
    }
    _thumbs.tap("Film/safe/take", 20);
    _thumbs.wait(popped);
}
