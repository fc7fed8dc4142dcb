// Films a duel between two devices, without a display.
#include "common/network/NetworkFight.h"
#include "common/running/Film.h"
#include "common/running/explain.h"
#include "engine/assets/Resources.h"

#include <cstdlib>
#include <optional>

namespace {

constexpr const char* usage =
    R"(usage: tools/together WEAPON,WEAPON MAP DELAY FILE.png SECONDS ...

Lets two computers fight over a line with so many milliseconds from one device to the other, and takes pictures after each of these seconds: what the
host sees on the left, what the joiner sees at the same moment on the right.
)";

constexpr float frameTime = 1 / 60.0f;

}  // namespace

int main(int count, char** arguments) {
    NetworkFight::Settings settings{.levels = {7, 7}, .hasButtons = false};  // computers press none
    if (count < 6 || std::sscanf(arguments[1], "%d,%d", &settings.weapons[0], &settings.weapons[1]) != 2)
        return explain(usage, count, arguments);
    settings.map = std::atoi(arguments[2]);
    settings.line.delay = std::atof(arguments[3]) / 1000;
    NetworkFight fight(settings);
    std::optional<Film> left, right;
    fight.games.host([&] { left.emplace(1280, 720).start = the<Clock>().seconds(); });
    fight.games.joiner([&] { right.emplace(1280, 720); });
    left->columns = count > 8 ? 4 : 2;
    double seconds = 0;
    for (int i = 5; i < count; ++i) {
        for (; seconds < std::atof(arguments[i]); seconds += frameTime) fight.games.frames(1, frameTime);
        fight.games.host([&] { left->take(); });
        fight.games.joiner([&] { right->take(); });
        left->takeFrom(*right);
    }
    return fight.games.host([&] { return left->save(arguments[4]); }) ? 0 : 1;
}
