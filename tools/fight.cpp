// Lets computers fight without a window, on all cores. Prints one line of JSON for each round and a summary; answers 1 when something went
// wrong that must never happen. Or it compares the nine levels.
#include "common/fights/Fight.h"
#include "common/running/onAllCores.h"
#include "engine/base/Log.h"
#include "engine/base/Value.h"

#include <algorithm>
#include <cstring>

using engine::Value;

namespace {

constexpr const char* usage =
    "usage: tools/fight [--weapons A,B] [--levels L,L] [--map M] [--rounds N] [--seed S]\n"
    "  weapons   their ids; 0 for a random one (0,0)\n"
    "  levels    of the computers, 1 to 9; 0 only charges (5,5). \"all\" prints how often the higher ones "
    "win\n"
    "  map       its id; 0 for a random one (0)\n"
    "  rounds    how many (10)\n"
    "  seed      of the first round; the next ones count on (1)\n";

struct Wish {
    FightSettings fight;
    int rounds = 10;
    bool allLevels = false;
};

bool readNumber(const char* text, long most, long& number) {
    char* end = nullptr;
    number = std::strtol(text, &end, 10);
    return end != text && *end == 0 && number >= 0 && number <= most;
}

bool readPair(std::string text, long most, std::array<int, 2>& pair) {
    const size_t comma = text.find(',');
    if (comma == text.npos) return false;
    long first = 0, second = 0;
    if (!readNumber(text.substr(0, comma).c_str(), most, first) ||
        !readNumber(text.substr(comma + 1).c_str(), most, second))
        return false;
    pair = {static_cast<int>(first), static_cast<int>(second)};
    return true;
}

bool read(int count, char** arguments, Wish& wish) {
    for (int i = 1; i + 1 < count; i += 2) {
        const std::string name = arguments[i];
        const char* value = arguments[i + 1];
        long number = 0;
        if (name == "--weapons" && readPair(value, 81, wish.fight.weapons)) continue;
        if (name == "--levels" && std::strcmp(value, "all") == 0) {
            wish.allLevels = true;
            continue;
        }
        if (name == "--levels" && readPair(value, 9, wish.fight.levels)) continue;
        if (name == "--map" && readNumber(value, 1000, number)) wish.fight.map = static_cast<int>(number);
        else if (name == "--rounds" && readNumber(value, 1000000, number))
            wish.rounds = static_cast<int>(number);
        else if (name == "--seed" && readNumber(value, 1L << 62, number))
            wish.fight.seed = static_cast<uint64_t>(number);
        else return false;
    }
    return count % 2 == 1;
}

template <class T> Value pair(const std::array<T, 2>& numbers) {
    return Value::List{numbers[0], numbers[1]};
}

Value line(const FightResult& round, uint64_t seed) {
    Value::List wrong(round.wrong.begin(), round.wrong.end());
    return Value::Record{{"seed", static_cast<int64_t>(seed)}, {"map", round.map},
                         {"weapons", pair(round.weapons)},     {"winner", round.winner},
                         {"seconds", round.seconds},           {"hits", pair(round.hits)},
                         {"damage", pair(round.damage)},       {"wrong", std::move(wrong)}};
}

Value summary(const std::vector<FightResult>& rounds) {
    std::array<int, 3> won{};
    std::vector<float> lengths;
    int wrong = 0;
    float gap = 0;
    for (const FightResult& round : rounds) {
        ++won[static_cast<size_t>(round.winner)];
        lengths.push_back(round.seconds);
        wrong += !round.wrong.empty();
        gap = std::max(gap, round.widestGap);
    }
    std::sort(lengths.begin(), lengths.end());
    const auto part = [&](size_t tenths) {
        return lengths.empty() ? 0 : lengths[(lengths.size() - 1) * tenths / 10];
    };
    return Value::Record{{"rounds", static_cast<int>(rounds.size())},
                         {"won", Value::List{won[1], won[2]}},
                         {"without an end", won[0]},
                         {"seconds", Value::Record{{"10 %", part(1)}, {"half", part(5)}, {"90 %", part(9)}}},
                         {"widest gap", gap},
                         {"rounds that went wrong", wrong}};
}

// On all cores, each round in a game of its own.
std::vector<FightResult> play(const std::vector<FightSettings>& settings) {
    std::vector<FightResult> rounds(settings.size());
    onAllCores(rounds.size(), [&](size_t round) {
        std::vector<std::string> log;
        engine::setLogListener([&](engine::LogLevel level, const std::string& text) {
            if (level != engine::LogLevel::info) log.push_back(text);
        });
        rounds[round] = fight(settings[round]);
        engine::setLogListener({});
        rounds[round].wrong.insert(rounds[round].wrong.end(), log.begin(), log.end());
    });
    return rounds;
}

std::vector<FightSettings> alike(const Wish& wish) {
    std::vector<FightSettings> rounds(static_cast<size_t>(wish.rounds), wish.fight);
    for (size_t i = 0; i < rounds.size(); ++i) rounds[i].seed += i;
    return rounds;
}

bool wentWrong(const std::vector<FightResult>& rounds) {
    return std::any_of(rounds.begin(), rounds.end(), [](const FightResult& r) { return !r.wrong.empty(); });
}

// Players choose between three kinds of computer, each of three levels. Every level of one meets every level of the other, on
// both sides alike.
bool compareKinds(const Wish& wish) {
    constexpr const char* names[] = {"Easy", "Normal", "Hard"};
    fmt::print("| | against | wins | half of the rounds end within | 90 % within |\n|---|---|---|---|---|\n");
    bool wrong = false;
    for (const auto& [higher, lower] : {std::pair(1, 0), std::pair(2, 1), std::pair(2, 0)}) {
        std::vector<FightSettings> settings = alike(wish);
        for (size_t i = 0; i < settings.size(); ++i) {
            const int drawn = static_cast<int>(i / 2 % 9), right = static_cast<int>(i % 2);
            settings[i].levels[static_cast<size_t>(right)] = 1 + 3 * higher + drawn / 3;
            settings[i].levels[static_cast<size_t>(1 - right)] = 1 + 3 * lower + drawn % 3;
        }
        const std::vector<FightResult> rounds = play(settings);
        int won = 0;
        std::vector<float> seconds;
        for (size_t i = 0; i < rounds.size(); ++i) {
            won += rounds[i].winner == 1 + static_cast<int>(i % 2);
            seconds.push_back(rounds[i].seconds);
        }
        std::sort(seconds.begin(), seconds.end());
        fmt::print("| {} | {} | {} % | {:.0f} s | {:.0f} s |\n", names[higher], names[lower],
                   100 * won / std::max(1, wish.rounds), seconds[seconds.size() / 2],
                   seconds[seconds.size() * 9 / 10]);
        wrong |= wentWrong(rounds);
    }
    return wrong;
}

}  // namespace

int main(int count, char** arguments) {
    Wish wish;
    if (!read(count, arguments, wish) || (wish.allLevels && wish.rounds == 0)) {
        fmt::print(stderr, "{}", usage);
        return 2;
    }
    if (wish.allLevels) return compareKinds(wish);
    const std::vector<FightResult> rounds = play(alike(wish));
    for (size_t i = 0; i < rounds.size(); ++i)
        fmt::print("{}\n", line(rounds[i], wish.fight.seed + i).write());
    fmt::print("{}\n", summary(rounds).write());
    return wentWrong(rounds);
}
