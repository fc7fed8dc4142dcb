// Films a weapon at work, without a display.
#include "common/running/Film.h"
#include "engine/assets/Resources.h"
#include "engine/object/World.h"
#include "engine/widgets/Input.h"
#include "match/round/DuelStarter.h"
#include "match/state/GameManager.h"
#include "match/weapons/NewWeaponManager.h"

#include <cstdio>
#include <cstdlib>

namespace {

constexpr const char* usage =
    R"(usage: tools/weapon ID FILE.png SECONDS ...

Gives the weapon of this id to player 1 in a duel and takes a picture after each of these seconds. He pushes his stick to the right, where his
enemy stands still with a bat, and lets it go for a moment at 2.2, 4.4, 6.6 ... seconds, which uses the skill when it is ready.
)";

constexpr int bat = 8;
constexpr float frameTime = 1 / 60.0f;
constexpr double useEvery = 2.2, letGoFor = 0.1;  // seconds

void prepareDuel(App& app) {
    the<World>().load("Main");
    app.frame(0);
    startDuel(Duel::DuelType::Two);
    app.frame(0);
    while (GameManager::Instance()->IsGameReadying) app.frame(frameTime);
}

std::string pushes(double seconds) {
    std::string script = "0 press D\n";
    for (double use = useEvery; use < seconds; use += useEvery)
        script += fmt::format("{} release D\n{} press D\n", use, use + letGoFor);
    return script;
}

}  // namespace

int main(int count, char** arguments) {
    const int weapon = count > 3 ? std::atoi(arguments[1]) : 0;
    if (Game::NewWeaponManager::templateOf(weapon).empty()) {
        fmt::print(stderr, "{}", usage);
        return 2;
    }
    App app({.assets = assetsOfProgram()});
    Film film(1280, 720);
    prepareDuel(app);
    for (const int player : {1, 2})
        Game::NewWeaponManager::instance().ActivePlayerWeapon1(player == 1 ? weapon : bat, player, {});
    the<Input>().play(pushes(std::atof(arguments[count - 1])));
    const double start = the<Clock>().seconds();
    for (int i = 3; i < count; ++i) {
        while (the<Clock>().seconds() < start + std::atof(arguments[i])) app.frame(frameTime);
        film.take();
    }
    return film.save(arguments[2]) ? 0 : 1;
}
