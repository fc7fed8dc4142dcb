// A fight between two computers or four where it is thickest, or its last blow, as a film strip of ten
// pictures a second.
#include "common/fights/ComputerDuel.h"
#include "common/running/Film.h"
#include "common/running/explain.h"
#include "match/fighter/PlayerRoot.h"
#include "match/fighter/barre.h"

#include <cstdio>
#include <deque>

namespace {

constexpr const char* usage =
    R"(usage: tools/scuffle MAP FIGHTERS SEED FILE.png [PICTURES [last]]

Chance draws the weapons, by the seed. Does one see who is hit, by whom, and who is out?
)";

constexpr int longest = 3000, window = 40, apart = 5, lead = 15;  // steps
constexpr float close = 5;                                        // units

float health(const ComputerDuel& duel, size_t fighters) {
    float sum = 0;
    for (size_t i = 0; i < fighters; ++i) sum += std::max(0.0f, duel.fighter(i).barre->Hp);
    return sum;
}

float width(const ComputerDuel& duel, size_t fighters) {
    float least = 1e9f, most = -1e9f;
    for (size_t i = 0; i < fighters; ++i) {
        if (duel.fighter(i).barre->Hp <= 0) continue;
        const float x = duel.fighter(i).tranBodyUpper->position().x;
        least = std::min(least, x), most = std::max(most, x);
    }
    return most - least;
}

struct Moments {
    int thickest = 0, last = 0;  // steps
};

// It is thickest when the most health is lost within a window by fighters who stand close together.
Moments momentsOf(const ComputerDuel::Settings& settings) {
    ComputerDuel duel(settings);
    std::deque<float> before;
    Moments found;
    float most = 0;
    for (; found.last < longest && !duel.match().IsGameEnd; ++found.last) {
        duel.step();
        before.push_back(health(duel, settings.fighters));
        if (before.size() > window) before.pop_front();
        const float lost = (before.front() - before.back()) / (close + width(duel, settings.fighters));
        if (lost > most) most = lost, found.thickest = found.last - window / 2;
    }
    return found;
}

}  // namespace

int main(int count, char** arguments) {
    ComputerDuel::Settings settings{.levels = {7, 7, 7, 7}};
    int pictures = 9;
    unsigned seed = 1;
    if (count < 5 || std::sscanf(arguments[1], "%d", &settings.map) != 1 ||
        std::sscanf(arguments[2], "%zu", &settings.fighters) != 1 ||
        std::sscanf(arguments[3], "%u", &seed) != 1 ||
        (count > 5 && std::sscanf(arguments[5], "%d", &pictures) != 1) || settings.fighters < 2 ||
        settings.fighters > 4)
        return explain(usage, count, arguments);
    settings.seed = seed;
    const Moments moments = momentsOf(settings);
    ComputerDuel again(settings);
    for (int step = (count > 6 ? moments.last : moments.thickest) - lead; step > 0; --step) again.step();
    Film film(1280, 720);
    film.columns = 3;
    for (int i = 0; i < pictures; ++i) {
        film.take();
        for (int step = 0; step < apart; ++step) again.step();
    }
    return film.save(arguments[4]) ? 0 : 1;
}
