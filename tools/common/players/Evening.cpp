#include "common/players/Evening.h"

#include "engine/object/World.h"
#include "match/fighter/GamingPlayerManager.h"
#include "match/fighter/PlayerRoot.h"
#include "match/fighter/barre.h"
#include "match/round/GameBegin.h"
#include "match/state/GameManager.h"

#include <stdexcept>

namespace {

constexpr int fairAttempts = 2;
constexpr float roundLimit = 40;  // seconds

}  // namespace

void Evening::show(const std::string& page) {
    _thumbs.wait(popped);
    _page(page);
}

bool Evening::isThere(const std::string& path) {
    return the<World>().find(path);
}

void Evening::go(const std::string& button) {
    _thumbs.tap(button);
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

// The next video takes a while to load.
void Evening::watchVideo(const std::string& button) {
    constexpr int tries = 40;
    for (int i = 0; i < tries && !isThere("Film"); ++i) {
        _thumbs.tap(button);
        _thumbs.wait(2);
    }
    _thumbs.tap("Film/safe/take", 20);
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
    if (attempt >= fairAttempts || !_thumbs.fightUntil(roundEnd, roundLimit)) decideRound(true);
    if (isThere(takeListed)) _thumbs.wait(2);  // until the result behind it stands
    tapIfThere("task done", takeListed);
}

void Evening::loseRound() {
    decideRound(false);
}

void Evening::decideRound(bool isWon) {
    const GameManager& match = *GameManager::Instance();
    for (int seconds = 0; seconds < 20; ++seconds) {
        if (!match.IsGameReadying && !match.IsGameEnd) {
            const auto& fighters = GameBegin::GetInstance()->object().get<GamingPlayerManager>()->playerRoots;
            for (const Ref<PlayerRoot>& fighter : fighters)
                if (fighter->object().isShown() && (fighter != fighters.front()) == isWon)
                    fighter->barre->SetHp(0);
        }
        if (_thumbs.sees(roundEnd, 1)) return;
    }
    throw std::runtime_error("a knock-out does not end the round");
}

void Evening::leaveResult() {
    go(goOn);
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
    _thumbs.wait(popped);
    tapIfThere("season pass", views + "LevelPassView/safe/back");
}
