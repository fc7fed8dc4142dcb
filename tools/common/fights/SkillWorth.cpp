#include "common/fights/SkillWorth.h"

#include <algorithm>
#include <cmath>
#include <set>

namespace {

constexpr int again = 6;  // times as many duels for those in doubt
// Standard errors; beyond them are 6 of 1,000 weapons whose skill is worth nothing.
constexpr double chance = 2.5;
// Of a full bar, by a single use; one of ten may take more. So much does rounding add.
constexpr float most = 0.7f, rounding = 0.005f;

// Whose own rules give damage that adds up to more.
const std::set<int> mayTakeMore{
    8,   // blows of 0.1 for 4 s
    17,  // 0.1 for each part of a body on its way
    27,  // 0.05 times its size, with every touch while it sticks
    38,  // blows of 0.07 for as long as it is open
    52,  // 0.3 for each touch of the giant
    58,  // 0.1 every 0.1 s for 6 s
    75,  // 0.02 for each touch of a candy that stays for 4 s
    78,  // 0.005 in every step for 4 s
};

// Their own skill costs its bearer health, or makes him lose more or less than what hits him.
const std::set<int> changeLosses{18, 23, 52};

template <class Weapon> std::string list(const std::vector<Weapon>& weapons) {
    return weapons.empty() ? "none" : fmt::format("{}", fmt::join(weapons, ", "));
}

float taken(const std::vector<float>& uses, size_t tenths) {
    return uses.empty() ? 0 : uses[(uses.size() - 1) * tenths / 10];
}

}  // namespace

std::vector<FightResult> SkillWorth::measure(const std::vector<int>& weapons, int duels) {
    std::vector<FightResult> rounds = play(weapons, duels);
    const std::vector<int> doubtful = those([](const Weapon& weapon) {
        return std::ranges::any_of(weapon.wins, [](const Wins& wins) { return wins.with <= wins.without; });
    });
    if (!doubtful.empty()) std::ranges::move(play(doubtful, again * duels), std::back_inserter(rounds));
    return rounds;
}

std::vector<FightResult> SkillWorth::play(const std::vector<int>& weapons, int duels) {
    std::vector<FightSettings> all;
    for (const int weapon : weapons) std::ranges::copy(scenes(weapon, duels), std::back_inserter(all));
    std::vector<FightResult> rounds = fight(all);
    const size_t each = rounds.size() / weapons.size();
    for (size_t i = 0; i < weapons.size(); ++i) count(weapons[i], std::span(rounds).subspan(i * each, each));
    _common.seed += static_cast<uint64_t>(duels);
    return rounds;
}

// By computers and by people, and each of them with his skill and without it.
std::vector<FightSettings> SkillWorth::scenes(int weapon, int duels) const {
    std::vector<FightSettings> all;
    for (int i = 0; i < duels; ++i) {
        FightSettings duel = _common;
        duel.seed += static_cast<uint64_t>(i);
        Random dice(duel.seed * 7919 + static_cast<uint64_t>(weapon));
        int foe = weapon;
        while (foe == weapon) foe = _all[static_cast<size_t>(dice.range(0, static_cast<int>(_all.size())))];
        for (const bool isPerson : {false, true}) {
            const size_t side = isPerson ? 0 : duel.seed % 2;
            duel.hasContender = isPerson;
            duel.weapons[side] = weapon;
            duel.weapons[1 - side] = foe;
            for (const bool keeps : {false, true}) {
                duel.keepsSkill = {};
                duel.keepsSkill[side] = keeps;
                all.push_back(duel);
            }
        }
    }
    return all;
}

void SkillWorth::count(int weapon, std::span<const FightResult> rounds) {
    Weapon counted;
    for (size_t i = 0; i + 1 < rounds.size(); i += 2) {
        const FightResult &with = rounds[i], &without = rounds[i + 1];
        const size_t side = with.weapons[0] == weapon ? 0 : 1;
        const int his = static_cast<int>(side) + 1;
        counted.wins[with.settings.hasContender].count(with.winner == his, without.winner == his);
        if (!changeLosses.contains(with.weapons[1 - side]))
            counted.uses.insert(counted.uses.end(), with.uses[side].begin(), with.uses[side].end());
        counted.wasKept &= without.uses[side].empty();
    }
    std::ranges::sort(counted.uses);
    _weapons[weapon] = std::move(counted);
}

void SkillWorth::Wins::count(bool won, bool wonWithout) {
    ++duels;
    with += won;
    without += wonWithout;
    changed += won != wonWithout;
}

// Both fought the same duels, so only those that ended differently tell anything.
bool SkillWorth::Wins::isLess() const {
    return without - with > chance * std::sqrt(changed);
}

std::vector<int> SkillWorth::those(bool (*is)(const Weapon&)) const {
    std::vector<int> found;
    for (const auto& [id, weapon] : _weapons)
        if (is(weapon)) found.push_back(id);
    return found;
}

std::vector<int> SkillWorth::losers() const {
    return those([](const Weapon& weapon) { return std::ranges::any_of(weapon.wins, &Wins::isLess); });
}

std::vector<int> SkillWorth::misjudged() const {
    return those([](const Weapon& weapon) { return weapon.uses.empty() || !weapon.wasKept; });
}

std::vector<int> SkillWorth::greedy() const {
    std::vector<int> found =
        those([](const Weapon& weapon) { return taken(weapon.uses, 9) > most + rounding; });
    std::erase_if(found, [](int id) { return mayTakeMore.contains(id); });
    return found;
}

std::string SkillWorth::table() const {
    std::string text =
        "| weapon | duels | computers win with it | without | people with it | without |"
        " half of the uses take up to | 9 of 10 | all |\n|---|---|---|---|---|---|---|---|---|\n";
    for (const auto& [id, weapon] : _weapons) {
        text += fmt::format("| {} | {} |", id, weapon.wins[0].duels);
        for (const Wins& wins : weapon.wins)
            for (const int won : {wins.with, wins.without})
                text += fmt::format(" {} % |", (100 * won + wins.duels / 2) / wins.duels);
        for (const size_t tenths : {5, 9, 10}) text += fmt::format(" {:.2f} |", taken(weapon.uses, tenths));
        text += "\n";
    }
    return text;
}

std::string SkillWorth::verdict() const {
    return fmt::format(
        "Win less with their skill than without it: {}. Never used with it, or used without it: {}. "
        "Take more than {} of a bar in more than one use of ten: {}.",
        list(losers()), list(misjudged()), most, list(greedy()));
}
