// Lets computers fight without a window, on all cores. Prints one line of JSON for each round and a summary,
// or compares maps, weapons or the computer's levels; answers 1 when something happened that never must.
#include "common/fights/FightReport.h"
#include "common/fights/SkillWorth.h"
#include "common/running/explain.h"

#include <algorithm>
#include <charconv>
#include <ranges>
#include <sstream>

namespace {

constexpr const char* usage =
    R"(usage: tools/fight [--weapons A,B] [--share A,...] [--skills A,...] [--levels L,L] [--map M] [--fighters N] [--beginners N] [--switches S,...] [--series N] [--rounds N] [--seed S]
  weapons   their ids; 0 for one of all (0,0). "all" prints each weapon's share of wins against all others
  share     the same for these weapons only; each of them fights the given number of rounds
  skills    duels with these weapons, or "all": each once with its skill and once without it, by computers and by people who play to win. Who
            doesn't win more with it fights again, and longer
  levels    of the computers, 1 to 9; 0 only charges (5,5). "all" prints how often the higher ones win
  map       its id; 0 for one of all (0). "all" takes each in turn, and compares them
  fighters  2; 3 or 4 for a team battle; 0 for any of these (2)
  beginners so many of them, 1 or 2, are people at the controls: with thumbs, keys and buttons; "any" for either. All are disarmed and knocked out in the middle of skills (0)
  switches  of a team battle: gravity (off), rebound (on), damage (off); or "any", for each in one scene of six
  series    rounds that follow each other in one scene (1)
  rounds    how many (10)
  seed      of the first scene; the next ones count on (1)
Tables come with the lines of those rounds only that went wrong. A line's seed, with the same other words, plays its scene again.
)";

struct Wish {
    FightSettings fight;
    int rounds = 10;
    bool allLevels = false, allWeapons = false, allMaps = false, allSkills = false, anySwitches = false,
         anyBeginners = false;
    std::vector<int> shares, skills;  // weapons
};

std::vector<std::string> parts(const std::string& text) {
    std::vector<std::string> all;
    std::istringstream whole(text);
    for (std::string part; std::getline(whole, part, ',');) all.push_back(part);
    return all;
}

template <class Number>
bool read(const std::string& text, std::type_identity_t<Number> most, Number& number) {
    const auto [end, mistake] = std::from_chars(text.data(), text.data() + text.size(), number);
    return mistake == std::errc() && end == text.data() + text.size() && std::cmp_greater_equal(number, 0) &&
           number <= most;
}

bool read(const std::string& text, int most, std::vector<int>& numbers) {
    for (const std::string& part : parts(text))
        if (!read(part, most, numbers.emplace_back())) return false;
    return !numbers.empty();
}

bool read(const std::string& text, int most, std::array<int, 4>& eachFighter) {
    std::vector<int> numbers;
    if (!read(text, most, numbers) || numbers.size() < 2 || numbers.size() > eachFighter.size()) return false;
    std::copy(numbers.begin(), numbers.end(), eachFighter.begin());
    return true;
}

bool read(const std::string& text, ComputerDuel::Switches& on) {
    for (const std::string& part : parts(text)) {
        if (part == "gravity") on.noGravity = true;
        else if (part == "rebound") on.rebound = true;
        else if (part == "damage") on.noDamage = true;
        else return false;
    }
    return true;
}

// What the tables have switched on.
struct Content {
    Content() {
        const App app({.assets = "assets"});
        weapons = ComputerDuel::allWeapons();
        maps = ComputerDuel::allMaps();
    }
    std::vector<int> weapons, maps;
};

bool read(const std::string& name, const std::string& value, Wish& wish) {
    static const int lastWeapon = Content().weapons.back();
    FightSettings& fight = wish.fight;
    const bool all = value == "all";
    if (name == "--weapons") return (wish.allWeapons = all) || read(value, lastWeapon, fight.weapons);
    if (name == "--share") return read(value, lastWeapon, wish.shares);
    if (name == "--skills") return (wish.allSkills = all) || read(value, lastWeapon, wish.skills);
    if (name == "--levels") return (wish.allLevels = all) || read(value, 9, fight.levels);
    if (name == "--map") return (wish.allMaps = all) || read(value, 1000, fight.map);
    if (name == "--fighters") return read(value, 4, fight.fighters) && fight.fighters != 1;
    if (name == "--beginners") return (wish.anyBeginners = value == "any") || read(value, 2, fight.beginners);
    if (name == "--switches") return (wish.anySwitches = value == "any") || read(value, fight.switches);
    if (name == "--series") return read(value, 1000, fight.rounds) && fight.rounds > 0;
    if (name == "--rounds") return read(value, 1000000, wish.rounds);
    return name == "--seed" && read(value, uint64_t(1) << 62, fight.seed);
}

// Everything follows from the seed, so that one scene can be played again by itself. What is compared takes
// turns, on both sides alike.
FightSettings scene(const Wish& wish, const Content& content, uint64_t seed) {
    FightSettings fight = wish.fight;
    fight.seed = seed;
    Random dice(seed * 7919);
    const auto inTurn = [](const std::vector<int>& all, uint64_t turn) { return all[turn % all.size()]; };
    const size_t side = seed % 2;
    const uint64_t turn = seed / 2;
    if (fight.fighters == 0) fight.fighters = dice.range(0, 2) ? 2 : static_cast<size_t>(dice.range(3, 5));
    if (wish.anySwitches)
        fight.switches = {dice.range(0, 6) == 0, dice.range(0, 6) == 0, dice.range(0, 6) == 0};
    if (wish.anyBeginners) fight.beginners = static_cast<size_t>(dice.range(1, 3));
    if (wish.allMaps) fight.map = inTurn(content.maps, seed);
    if (!wish.shares.empty()) {
        fight.weapons[side] = inTurn(wish.shares, turn);
        do fight.weapons[1 - side] = inTurn(content.weapons, dice.next());
        while (fight.weapons[0] == fight.weapons[1]);
    }
    if (wish.allLevels) {
        const int lower = inTurn({0, 1, 0}, turn), higher = inTurn({1, 2, 2}, turn);
        fight.levels[side] = 3 * higher + dice.range(1, 4);
        fight.levels[1 - side] = 3 * lower + dice.range(1, 4);
    }
    return fight;
}

// A scene may end early, so more are played until there are rounds enough.
std::vector<FightResult> play(const Wish& wish, const Content& content) {
    std::vector<FightResult> rounds;
    uint64_t seed = wish.fight.seed;
    for (int left = wish.rounds; left > 0; left = wish.rounds - static_cast<int>(rounds.size())) {
        std::vector<FightSettings> scenes;
        for (; left > 0; left -= wish.fight.rounds) {
            scenes.push_back(scene(wish, content, seed++));
            scenes.back().rounds = std::min(left, wish.fight.rounds);
        }
        std::ranges::move(fight(scenes), std::back_inserter(rounds));
    }
    return rounds;
}

}  // namespace

int main(int count, char** arguments) {
    Wish wish;
    bool understood = count % 2 == 1;
    for (int i = 1; understood && i + 1 < count; i += 2)
        understood = read(arguments[i], arguments[i + 1], wish);
    if (!understood) return explain(usage, count, arguments);
    const Content content;
    if (wish.fight.map != 0 && std::ranges::count(content.maps, wish.fight.map) == 0) {
        fmt::print(stderr, "There is no such map, or it is switched off.\n");
        return 2;
    }
    wish.rounds *= std::max(1, static_cast<int>(wish.shares.size()));
    if (wish.allWeapons) wish.shares = content.weapons;

    if (wish.allSkills) wish.skills = content.weapons;
    SkillWorth skills(wish.fight, content.weapons);
    const std::vector<FightResult> rounds =
        wish.skills.empty() ? play(wish, content) : skills.measure(wish.skills, wish.rounds);
    std::string tables;
    if (wish.allMaps) tables += FightReport::byMap(rounds);
    if (!wish.shares.empty()) tables += FightReport::byWeapon(rounds, wish.shares);
    if (!wish.skills.empty()) tables += skills.table();
    if (wish.allLevels) tables += FightReport::byKindOfComputer(rounds);
    for (const FightResult& round : rounds)
        if (tables.empty() || !round.wrong.empty()) fmt::print("{}\n", FightReport::line(round));
    fmt::print("{}{}\n", tables, FightReport::summary(rounds));
    if (!wish.skills.empty()) fmt::print("{}\n", skills.verdict());
    return !FightReport::isSound(rounds) || !skills.isSound();
}
