#include "screens/framework/LoadingPage.h"

#include "engine/object/World.h"
#include "match/state/GameManager.h"
#include "profile/progression/IDuelData.h"
#include "screens/showcase/PlayerSpine.h"

namespace {
const Registered<UI::LoadingPage> registered("LoadingPage");
constexpr float ready = 0.9f;  // where a scene's progress waits until it may start
}  // namespace

namespace UI {

void LoadingPage::created() {
    showFighters();
    if (!_scene.empty()) startRoutine(*this, load());
}

void LoadingPage::showFighters() {
    Duel::IDuelData* duel = GameManager::Instance() ? GameManager::Instance()->duelData : nullptr;
    const Suit* suits[] = {duel ? duel->getPlayer1Suit() : nullptr, duel ? duel->getPlayer2Suit() : nullptr};
    const int weapons[] = {duel ? duel->getPlayer1Weapon() : 0, duel ? duel->getPlayer2Weapon() : 0};
    for (size_t i = 0; i < _fighters.size() && i < std::size(suits); ++i) {
        _fighters[i]->object().show(suits[i]);
        if (suits[i]) _fighters[i]->wear(*suits[i], weapons[i]);
    }
}

Routine LoadingPage::load() {
    World& world = the<World>();
    world.prepare(_scene);
    while (world.progress() < ready) co_await endOfFrame();
    co_await endOfFrame();
    world.allowStart();
}

}  // namespace UI
