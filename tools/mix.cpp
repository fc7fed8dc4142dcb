// Listens to fights between computers, without a loudspeaker.
#include "common/running/explain.h"
#include "common/running/onAllCores.h"
#include "common/sound/HeardFight.h"

#include <algorithm>
#include <filesystem>
#include <fstream>

namespace {

constexpr const char* usage =
    R"(usage: tools/mix [--fights 20] [--fighters 2] [--seed 1] [--keep FOLDER]

Tells what is asked for in fights with all weapons and maps, how often it came too soon after itself and was swallowed, how loud each fight is, and
how far it goes beyond what a speaker can do. Answers 1 when a heavy blow is silent, when a sound rattles, or when a fight goes much too far.

  --keep     also leaves each fight there: seed.wav as it is heard, seed.txt with what was asked for, when and how loud
)";

struct Wishes {
    size_t fights = 20, fighters = 2;
    uint64_t seed = 1;
    std::string folder;
};

std::optional<Wishes> read(int count, char** arguments) {
    Wishes wishes;
    for (int i = 1; i < count; i += 2) {
        const std::string option = arguments[i], value = i + 1 < count ? arguments[i + 1] : "";
        const auto number = std::strtoull(value.c_str(), nullptr, 10);
        if (option == "--keep" && !value.empty()) wishes.folder = value + "/";
        else if (number == 0) return {};
        else if (option == "--fights") wishes.fights = number;
        else if (option == "--seed") wishes.seed = number;
        else if (option == "--fighters" && number >= 2 && number <= 4) wishes.fighters = number;
        else return {};
    }
    return wishes;
}

void keepList(const HeardFight& fight, const std::string& file) {
    std::string list;
    for (const Soundtrack::Asked& one : fight.asked)
        list += fmt::format("{:7.2f} s  {:4.2f}  {}{}\n", static_cast<float>(one.step) * Clock::step,
                            one.loud, one.sound, one.isHeard ? "" : "  too soon");
    std::ofstream(file) << list;
}

struct Heard {
    int asked = 0, heard = 0;
    float loudest = 0;
};

void tellSounds(const std::vector<HeardFight>& fights) {
    std::map<std::string, Heard> sounds;
    float minutes = 0;
    for (const HeardFight& fight : fights) {
        minutes += fight.seconds / 60;
        for (const Soundtrack::Asked& one : fight.asked) {
            Heard& sound = sounds[one.sound];
            ++sound.asked;
            sound.heard += one.isHeard;
            sound.loudest = std::max(sound.loudest, one.loud);
        }
    }
    std::vector<std::pair<std::string, Heard>> all(sounds.begin(), sounds.end());
    std::ranges::stable_sort(all, std::greater(), [](const auto& sound) { return sound.second.heard; });
    fmt::print("| Sound | heard a minute | too soon | loudest |\n|---|---|---|---|\n");
    for (const auto& [name, sound] : all)
        fmt::print("| {} | {:.1f} | {:.0f} % | {:.2f} |\n", name, static_cast<float>(sound.heard) / minutes,
                   100.0 * (sound.asked - sound.heard) / sound.asked, sound.loudest);
}

void tellFights(const std::vector<HeardFight>& fights) {
    fmt::print(
        "\n| Seed | map | weapons | seconds | LUFS | loudest | too far |\n|---|---|---|---|---|---|---|\n");
    for (const HeardFight& fight : fights)
        fmt::print("| {} | {} | {} | {:.0f} | {:.1f} | {:.1f} | {:.1f} dB |\n", fight.seed, fight.map,
                   fmt::join(fight.weapons, ", "), fight.seconds, fight.loudness, fight.loudest, fight.over);
}

}  // namespace

int main(int count, char** arguments) {
    const std::optional<Wishes> wishes = read(count, arguments);
    if (!wishes) return explain(usage, count, arguments);
    if (!wishes->folder.empty()) std::filesystem::create_directories(wishes->folder);
    std::vector<HeardFight> fights(wishes->fights);
    onAllCores(fights.size(), [&](size_t i) {
        const uint64_t seed = wishes->seed + i;
        const std::string file = wishes->folder.empty() ? "" : fmt::format("{}{}", wishes->folder, seed);
        fights[i] = listen({.seed = seed, .fighters = wishes->fighters}, file.empty() ? "" : file + ".wav");
        if (!file.empty()) keepList(fights[i], file + ".txt");
    });
    tellSounds(fights);
    tellFights(fights);
    int wrong = 0;
    for (const HeardFight& fight : fights)
        for (const std::string& fault : fight.wrong) {
            ++wrong;
            fmt::print("Seed {}, weapons {}: {}\n", fight.seed, fmt::join(fight.weapons, ", "), fault);
        }
    fmt::print("{} fights, {} faults\n", fights.size(), wrong);
    return wrong > 0;
}
