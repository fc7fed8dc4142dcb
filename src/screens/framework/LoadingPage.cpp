#include "screens/framework/LoadingPage.h"

#include "engine/object/World.h"

namespace {
const Registered<UI::LoadingPage> registered("LoadingPage");
constexpr float ready = 0.9f;  // where a scene's progress waits until it may start
}  // namespace

namespace UI {

void LoadingPage::created() {
    startRoutine(*this, load());
}

Routine LoadingPage::load() {
    World& world = the<World>();
    world.prepare("duel");
    while (world.progress() < ready) co_await endOfFrame();
    co_await endOfFrame();
    world.allowStart();
}

}  // namespace UI
