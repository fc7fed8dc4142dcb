// The best moment of a round between two computers, as a picture: the best blow short of the knock-out.
#include "common/fights/ComputerDuel.h"
#include "common/running/Film.h"
#include "common/running/explain.h"
#include "match/fighter/PlayerRoot.h"
#include "match/fighter/barre.h"

#include <cstdio>
#include <utility>

namespace {

constexpr int untilHeReels = 7, longest = 3000;  // steps

struct Blow {
    int step = 0;
    float worth = 0;
};

float distance(const ComputerDuel& duel) {
    return std::abs(duel.fighter(0).tranBodyUpper->position().x -
                    duel.fighter(1).tranBodyUpper->position().x);
}

// Hard, and from afar: close by, the two are one heap.
Blow bestBlow(const ComputerDuel::Settings& settings) {
    // Plays the fight once and keeps the highest worth so far, together with the best that it
    // replaced.
    ComputerDuel duel(settings);
    const auto lead = [&] { return duel.fighter(0).barre->Hp - duel.fighter(1).barre->Hp; };
    Blow best, beforeTheLast;
    for (int step = 1; step <= longest && !duel.match().IsGameEnd; ++step) {
        const float before = lead();
        duel.step();
        // The root dampens the damage, so distance can outweigh it: 100 lost at 2 units is worth
        // 20, 25 lost at 5 units is worth 25. If both lose the same in one step, the lead stays
        // and the step is worth nothing.
        const float worth = std::sqrt(std::abs(lead() - before)) * distance(duel);
        if (worth > best.worth) beforeTheLast = std::exchange(best, {step, worth});
        // The picture is taken 7 steps after the blow, so the fight must last longer than that.
        // With the best blow at step 500 and the end at 507, the best before it is returned, or an
        // empty one if there was none.
        if (duel.match().IsGameEnd && step <= best.step + untilHeReels) return beforeTheLast;
    }
    return best;
}

}  // namespace

int main(int count, char** arguments) {
    ComputerDuel::Settings settings{.levels = {7, 7}};
    unsigned seed = 0;
    if (count != 6 || std::sscanf(arguments[1], "%d,%d", &settings.weapons[0], &settings.weapons[1]) != 2 ||
        std::sscanf(arguments[2], "%d,%d", &settings.suits[0], &settings.suits[1]) != 2 ||
        std::sscanf(arguments[3], "%d", &settings.map) != 1 || std::sscanf(arguments[4], "%u", &seed) != 1)
        return explain("usage: tools/moment WEAPON,WEAPON SUIT,SUIT MAP SEED FILE.png\n", count, arguments);
    settings.seed = seed;
    const Blow blow = bestBlow(settings);
    if (blow.step == 0) {
        fmt::print(stderr, "Nobody was hit. Try another seed.\n");
        return 1;
    }
    // The same settings, seed included, must lead to the same fight again, since only the step
    // number is used from the first one. For a blow at step 500 it plays 507 steps.
    ComputerDuel again(settings);
    Film picture(1280, 720);
    for (int step = 0; step < blow.step + untilHeReels; ++step) again.step();
    picture.take();
    return picture.save(arguments[5]) ? 0 : 1;
}
