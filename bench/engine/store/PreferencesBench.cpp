/*
 * Times how long an App takes to start on a store that already holds a profile, up to the first
 * answer from Preferences. The profile is written once, by an App that has ended before the first
 * timed one begins.
 */
#include "engine/store/Preferences.h"

#include "engine/App.h"

#include <benchmark/benchmark.h>

#include <chrono>
#include <filesystem>

namespace {

using namespace engine;

const std::filesystem::path folder = std::filesystem::temp_directory_path() / "game-bench-preferences";

void fillProfile() {
    for (int i = 0; i < 120; ++i)
        the<Preferences>().setText("key " + std::to_string(i), std::string(20 + i * 5, 'x'));
}

void startingWithAProfile(benchmark::State& state) {
    std::filesystem::remove_all(folder);
    {
        App app(AppSettings{.store = folder / "saved"});
        fillProfile();
    }
    for (auto _ : state) {
        const auto start = std::chrono::steady_clock::now();
        App app(AppSettings{.store = folder / "saved"});
        benchmark::DoNotOptimize(the<Preferences>().has("key 1"));
        // Read while the App still lives, so that ending it isn't counted.
        state.SetIterationTime(
            std::chrono::duration<double>(std::chrono::steady_clock::now() - start).count());
    }
}
BENCHMARK(startingWithAProfile)->UseManualTime()->Iterations(50)->Unit(benchmark::kMicrosecond);

}  // namespace
