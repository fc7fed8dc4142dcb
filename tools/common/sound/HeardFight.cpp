#include "common/sound/HeardFight.h"

#include "match/fighter/PlayerRoot.h"
#include "match/fighter/barre.h"

#include <algorithm>
#include <cmath>

namespace {

constexpr int longest = 120 * 50, untilTold = 100;  // steps
constexpr float heavy = 0.05f;                      // a blow that must be heard
constexpr int together = 8;                         // steps: the blow may be part of one that was heard
constexpr int aSecond = 50;
constexpr size_t mostInASecond = 10;  // of one sound
constexpr float mostOver = 6;         // dB

struct Blow {
    long step;
    float loss;
};

float inSeconds(long steps) {
    return static_cast<float>(steps) * Clock::step;
}

// What all fighters have lost since the last step.
float lost(const ComputerDuel& duel, std::vector<float>& health) {
    float most = 0;
    for (size_t i = 0; i < health.size(); ++i) {
        const float now = duel.fighter(i).barre->Hp, before = std::exchange(health[i], now);
        most = std::max(most, before - now);
    }
    return most;
}

void findSilentBlows(HeardFight& fight, const std::vector<Blow>& blows) {
    for (const Blow& blow : blows)
        if (std::ranges::none_of(fight.asked, [&](const Soundtrack::Asked& one) {
                const bool isLast = one.sound == "knocked_out";
                const bool isBlow = isLast || one.sound.starts_with("hit_");
                return one.isHeard && isBlow && std::abs(one.step - blow.step) <= together;
            }))
            fight.wrong.push_back(fmt::format("a blow that costs {:.0f} % is silent at {:.1f} s",
                                              blow.loss * 100, inSeconds(blow.step)));
}

// A touch and the blow that it becomes are one to the ear.
void findRattling(HeardFight& fight) {
    std::map<std::string, std::deque<long>> lately;
    for (const Soundtrack::Asked& one : fight.asked) {
        if (!one.isHeard) continue;
        std::deque<long>& steps = lately[one.sound];
        if (steps.empty() || steps.back() != one.step) steps.push_back(one.step);
        while (steps.front() <= one.step - aSecond) steps.pop_front();
        if (steps.size() <= mostInASecond) continue;
        fight.wrong.push_back(fmt::format("{} comes {} times in the second before {:.1f} s", one.sound,
                                          steps.size(), inSeconds(one.step)));
        steps.clear();
    }
}

}  // namespace

HeardFight listen(const ComputerDuel::Settings& settings, const std::string& file) {
    ComputerDuel duel(settings);
    HeardFight fight;
    fight.seed = settings.seed;
    fight.map = duel.match().map;
    for (size_t i = 0; i < settings.fighters; ++i) fight.weapons.push_back(duel.weapon(i));
    Soundtrack track;
    std::vector<float> health(settings.fighters, 1);
    std::vector<Blow> blows;
    long steps = 0;
    for (int told = 0; told < untilTold && steps < longest; told += duel.match().IsGameEnd) {
        duel.step();
        track.step();
        ++steps;
        if (const float loss = lost(duel, health); loss >= heavy) blows.push_back({steps, loss});
    }
    fight.seconds = inSeconds(steps);
    fight.loudness = track.loudness.whole();
    fight.loudest = track.loudness.loudest();
    fight.over = std::max(0.0f, 20 * std::log10(track.loudest));
    if (fight.over > mostOver) fight.wrong.push_back(fmt::format("it goes {:.0f} dB too far", fight.over));
    if (!file.empty() && !track.save(file)) fight.wrong.push_back(file + " can't be written");
    fight.asked = std::move(track.asked);
    findSilentBlows(fight, blows);
    findRattling(fight);
    return fight;
}
