#include "common/players/Evening.h"

#include "engine/object/World.h"
#include "engine/widgets/Control.h"
#include "match/fighter/GamingPlayerManager.h"
#include "match/fighter/PlayerRoot.h"
#include "match/fighter/barre.h"
#include "match/round/GameBegin.h"
#include "match/state/GameManager.h"

#include <stdexcept>

namespace {

constexpr int fairAttempts = 2;

}  // namespace

void Evening::show(const std::string& page) {
    _thumbs.wait(popped);
    _page(page);
}

bool Evening::isThere(const std::string& path) {
    return the<World>().find(path);
}

const Object* Evening::firstUsable(const std::string& list, const std::string& button) {
    if (!isThere(list)) throw std::runtime_error("there is no " + list);
    for (const Object* card : the<World>().find(list)->children())
        if (const Object* it = card->find(button); it && it->isShown() && it->get<Control>()->isUsable())
            return it;
    return nullptr;
}

void Evening::go(const std::string& button) {
    _thumbs.tap(button);
    _thumbs.wait(popped);
    closeAdvert();
}

void Evening::claim(const std::string& button) {
    _thumbs.tapTwice(button);
    _thumbs.wait(popped);
    closeAdvert();
}

void Evening::closeAdvert() {
    for (const char* poster : {"Pan", "Plunger", "Duck"})
        tapIfThere("advert", poster + std::string("/safe/close"));
}

void Evening::tapIfThere(const std::string& page, const std::string& button) {
    if (!isThere(button)) return;
    show(page);
    _thumbs.tap(button);
    _thumbs.wait(popped);
}

void Evening::pick(const std::string& menu, size_t option, const std::string& page) {
    _thumbs.tap(menu);
    show(page);
    const auto& items = the<World>().find(menu + "/list/items")->children();
    _thumbs.tap(*items.at(option + 1));  // after the hidden pattern
}

// The next video takes a while to load.
void Evening::watchVideo(const std::string& button) {
    constexpr int tries = 40;
    for (int i = 0; i < tries && !isThere("Film"); ++i) {
        _thumbs.tapTwice(button);
        _thumbs.wait(2);
    }
    _page("video");
    _thumbs.tapTwice("Film/safe/take", 20);
    _thumbs.wait(popped);
}

// ---- fights

void Evening::awaitFight() {
    if (!_thumbs.sees("Canvas/controls", 10)) throw std::runtime_error("no fight begins");
    _thumbs.wait(popped);
    tapIfThere("how to steer?", toast + "ControlModeDialog/root/panel/choices/left");
    tapIfThere("how two steer", toast + "TwoPlayerControllerView/panel/start");
}

void Evening::fightRound(int attempt) {
    if (attempt >= fairAttempts || !_thumbs.fightUntil(roundEnd, _roundLimit)) decideRound(true);
    if (isThere(takeListed)) _thumbs.wait(2);  // until the result behind it stands
    tapIfThere("task done", takeListed);
}

void Evening::loseRound() {
    decideRound(false);
}

void Evening::playRound(bool isLost) {
    if (isLost) loseRound();
    else fightRound();
}

void Evening::knockOut(bool isWon) {
    const GameManager& match = *GameManager::Instance();
    const GameBegin* scene = GameBegin::GetInstance();
    if (!scene || match.IsGameReadying || match.IsGameEnd) return;
    const auto& fighters = scene->object().get<GamingPlayerManager>()->playerRoots;
    for (const Ref<PlayerRoot>& fighter : fighters)
        if (fighter->object().isShown() && (fighter != fighters.front()) == isWon) fighter->barre->SetHp(0);
}

void Evening::decideRound(bool isWon) {
    for (int seconds = 0; seconds < 20; ++seconds) {
        knockOut(isWon);
        if (_thumbs.sees(roundEnd, 1)) return;
    }
    throw std::runtime_error("a knock-out does not end the round");
}

void Evening::leaveResult() {
    claim(goOn);
    tapIfThere("recommendation", "Canvas/WeaponRecommendView/panel/close");
    closeAdvert();
}

void Evening::leaveMatch() {
    const std::string toolbar = "Canvas/top/safe/toolbar/";
    if (isThere(toolbar + "pause")) {
        _thumbs.tap(toolbar + "pause");
        show("paused");
    }
    go(toolbar + "home");
    tapIfThere("leave?", toast + "AlertDialog/panel/answers/no");
    awaitHome();
}

void Evening::awaitHome() {
    if (!_thumbs.sees(home + "left/solo", 10)) throw std::runtime_error("there is no way home");
    closePass();
}

void Evening::closePass() {
    _thumbs.wait(popped);
    tapIfThere("season pass", views + "LevelPassView/safe/back");
}
