// What ./play shows where there is no display: one round between two computers, as pictures.
#include "common/running/Film.h"
#include "common/running/explain.h"
#include "engine/assets/Resources.h"
#include "engine/object/World.h"
#include "match/fighter/PlayerDirection.h"
#include "match/fighter/PlayerRoot.h"
#include "match/fighter/barre.h"
#include "match/state/GameManager.h"

#include <random>

namespace {

constexpr int level = 7;              // of 9, for both
constexpr float longest = 120;        // seconds
constexpr float betweenPictures = 2;  // of one hit and the next, at least

float health(const std::vector<PlayerRoot*>& fighters) {
    float sum = 0;
    for (const PlayerRoot* fighter : fighters) sum += fighter->barre->Hp;
    return sum;
}

// Takes a picture whenever somebody was hit, and one at the end.
void watch(App& app, const std::vector<PlayerRoot*>& fighters, Film& film) {
    const GameManager& match = *GameManager::Instance();
    const Clock& clock = the<Clock>();
    double next = 0;
    for (float before = health(fighters); !match.IsGameEnd && clock.seconds() < longest;) {
        app.step();
        const float now = health(fighters);
        if (now < before && clock.seconds() >= next) {
            film.take();
            next = clock.seconds() + betweenPictures;
        }
        before = now;
    }
    film.take();
}

}  // namespace

int main(int count, char** arguments) {
    if (count != 2 || arguments[1][0] == '-')
        return explain("usage: tools/duel FILE.png\n", count, arguments);
    App app({.assets = assetsOfProgram(), .seed = std::random_device()()});
    the<World>().load("Playground");
    Film film(1280, 720);
    app.step();
    std::vector<PlayerRoot*> fighters;
    for (const Object* object : the<World>().roots())
        for (PlayerRoot* fighter : object->allBelow<PlayerRoot>()) {
            fighter->playerDirection->letComputerSteer(level);
            fighters.push_back(fighter);
        }
    watch(app, fighters, film);
    if (!film.save(arguments[1])) return 1;

    const GameManager& match = *GameManager::Instance();
    fmt::print("{} after {:.0f} seconds. Pictures of the fight: {}\n",
               !match.IsGameEnd  ? "Nobody won"
               : match.isLeftWin ? "The left fighter won"
                                 : "The right fighter won",
               the<Clock>().seconds(), arguments[1]);
}
