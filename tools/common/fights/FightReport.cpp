#include "common/fights/FightReport.h"

#include "engine/base/Value.h"

#include <algorithm>
#include <map>

namespace FightReport {

namespace {

constexpr size_t roundsForAHinge = 500;

template <class T> Value list(const std::vector<T>& all) {
    return Value::List(all.begin(), all.end());
}

template <class Is> int count(Rounds rounds, Is is) {
    return static_cast<int>(std::count_if(rounds.begin(), rounds.end(), is));
}

template <class Is> std::vector<FightResult> those(Rounds rounds, Is is) {
    std::vector<FightResult> found;
    std::copy_if(rounds.begin(), rounds.end(), std::back_inserter(found), is);
    return found;
}

template <class Is> int percent(Rounds rounds, Is is) {
    return static_cast<int>(
        std::lround(100.0 * count(rounds, is) / std::max<double>(1, static_cast<double>(rounds.size()))));
}

// The time within which so many tenths of them were over.
float seconds(Rounds rounds, size_t tenths) {
    std::vector<float> all;
    for (const FightResult& round : rounds) all.push_back(round.seconds);
    std::sort(all.begin(), all.end());
    return all.empty() ? 0 : all[(all.size() - 1) * tenths / 10];
}

auto wonBy(int side) {
    return [side](const FightResult& round) { return round.winner == side; };
}
bool wentWrong(const FightResult& round) {
    return !round.wrong.empty();
}
bool onlyHinges(const FightResult& round) {
    return wentWrong(round) && round.wrong.size() == round.aboutHinges;
}
Handling handling(Rounds rounds) {
    Handling all;
    for (const FightResult& round : rounds) all += round.handling;
    return all;
}
Value misread(const Handling& hands) {
    Value::Record all;
    for (size_t i = 0; i < Handling::deeds; ++i)
        if (const int count = hands.shares[i].all - hands.shares[i].asMeant; count > 0)
            all.emplace_back(Handling::rules[i].name, count);
    return all;
}
bool fell(const FightResult& round) {
    return round.ended && round.byFall;
}
bool hasNoEnd(const FightResult& round) {
    return !round.ended && !round.settings.switches.noDamage;
}

// Of all fighters together, and the longest of all.
MapWatch::Held held(Rounds rounds) {
    MapWatch::Held all;
    for (const FightResult& round : rounds)
        for (const MapWatch::Held& one : round.held) {
            all.steps += one.steps;
            all.of += one.of;
            all.longest = std::max(all.longest, one.longest);
        }
    return all;
}

int kindOf(const FightResult& round, size_t fighter) {
    return (round.settings.levels[fighter] - 1) / 3;
}

Value switchesOf(const ComputerDuel::Switches& on) {
    Value::List names;
    if (on.noGravity) names.emplace_back("gravity");
    if (on.rebound) names.emplace_back("rebound");
    if (on.noDamage) names.emplace_back("damage");
    return names;
}

}  // namespace

std::string line(const FightResult& round) {
    return Value(Value::Record{{"seed", static_cast<int64_t>(round.settings.seed)},
                               {"round", round.round},
                               {"map", round.map},
                               {"weapons", list(round.weapons)},
                               {"switches", switchesOf(round.settings.switches)},
                               {"winner", round.winner},
                               {"fall", fell(round)},
                               {"seconds", round.seconds},
                               {"hits", list(round.hits)},
                               {"damage", list(round.damage)},
                               {"not as meant", misread(round.handling)},
                               {"wrong", list(round.wrong)}})
        .write();
}

std::string summary(Rounds rounds) {
    float gap = 0;
    int flights = 0;
    std::map<int, int> maps, weapons;
    for (const FightResult& round : rounds) {
        flights += round.flights;
        gap = std::max(gap, round.widestGap);
        ++maps[round.map];
        for (const int weapon : round.weapons) ++weapons[weapon];
    }
    const Value::Record lengths{
        {"10 %", seconds(rounds, 1)}, {"half", seconds(rounds, 5)}, {"90 %", seconds(rounds, 9)}};
    const Handling hands = handling(rounds);
    Value::Record asMeant;
    for (size_t i = 0; i < Handling::deeds; ++i)
        asMeant.emplace_back(Handling::rules[i].name,
                             fmt::format("{} of {}", hands.shares[i].asMeant, hands.shares[i].all));
    return Value(Value::Record{{"rounds", static_cast<int>(rounds.size())},
                               {"maps", static_cast<int>(maps.size())},
                               {"weapons", static_cast<int>(weapons.size())},
                               {"won", Value::List{count(rounds, wonBy(1)), count(rounds, wonBy(2))}},
                               {"by a fall", count(rounds, fell)},
                               {"without an end", count(rounds, hasNoEnd)},
                               {"seconds", lengths},
                               {"widest gap", gap},
                               {"played by thumb, mouse, keys, and with buttons",
                                Value::List(hands.played.begin(), hands.played.end())},
                               {"as meant", asMeant},
                               {"flung themselves up", flights},
                               {"rounds that went wrong", count(rounds, wentWrong)},
                               {"by a hinge alone", count(rounds, onlyHinges)}})
        .write();
}

std::string byMap(Rounds rounds) {
    std::map<int, std::vector<FightResult>> maps;
    for (const FightResult& round : rounds) maps[round.map].push_back(round);
    std::string table = "| map | rounds | middle round | the first side wins | by a fall | held by the map | "
                        "on end | went wrong "
                        "|\n|---|---|---|---|---|---|---|---|\n";
    for (const auto& [map, there] : maps) {
        const MapWatch::Held byMap = held(there);
        table += fmt::format("| {} | {} | {:.0f} s | {} % | {} % | {:.0f} % | {:.1f} s | {} |\n", map,
                             there.size(), seconds(there, 5), percent(there, wonBy(1)), percent(there, fell),
                             100 * byMap.share(), static_cast<float>(byMap.longest) * Clock::step,
                             count(there, wentWrong));
    }
    return table;
}

std::string byWeapon(Rounds rounds, const std::vector<int>& weapons) {
    std::string table = "| weapon | rounds | wins | middle round | went wrong |\n|---|---|---|---|---|\n";
    for (const int weapon : weapons) {
        const auto own = those(rounds, [&](const FightResult& r) {
            return (r.weapons[0] == weapon) != (r.weapons[1] == weapon);
        });
        const auto won = [&](const FightResult& r) { return r.winner == (r.weapons[0] == weapon ? 1 : 2); };
        table += fmt::format("| {} | {} | {} % | {:.0f} s | {} |\n", weapon, own.size(), percent(own, won),
                             seconds(own, 5), count(own, wentWrong));
    }
    return table;
}

std::string byKindOfComputer(Rounds rounds) {
    constexpr const char* names[] = {"Easy", "Normal", "Hard"};
    std::string table =
        "| | against | wins | half of the rounds end within | 90 % within |\n|---|---|---|---|---|\n";
    for (const std::pair<int, int>& kinds : {std::pair(0, 1), std::pair(1, 2), std::pair(0, 2)}) {
        const auto met = those(rounds, [&](const FightResult& r) {
            return std::min(kindOf(r, 0), kindOf(r, 1)) == kinds.first &&
                   std::max(kindOf(r, 0), kindOf(r, 1)) == kinds.second;
        });
        const auto higherWon = [&](const FightResult& r) {
            return r.winner == (kindOf(r, 0) == kinds.second ? 1 : 2);
        };
        table += fmt::format("| {} | {} | {} % | {:.0f} s | {:.0f} s |\n", names[kinds.second],
                             names[kinds.first], percent(met, higherWon), seconds(met, 5), seconds(met, 9));
    }
    return table;
}

bool isSound(Rounds rounds) {
    const int hinges = count(rounds, [](const FightResult& round) { return round.aboutHinges > 0; });
    return count(rounds, wentWrong) == count(rounds, onlyHinges) &&
           static_cast<size_t>(hinges) <= rounds.size() / roundsForAHinge && handling(rounds).isSound();
}

}  // namespace FightReport
