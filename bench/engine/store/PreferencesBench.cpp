#include "engine/store/Preferences.h"

#include "engine/App.h"

#include <benchmark/benchmark.h>

#include <algorithm>
#include <chrono>
#include <filesystem>
#include <thread>

namespace {

using namespace engine;

const std::filesystem::path folder = std::filesystem::temp_directory_path() / "game-bench-preferences";

void fillProfile() {
    for (int i = 0; i < 120; ++i)
        the<Preferences>().setText("key " + std::to_string(i), std::string(20 + i * 5, 'x'));
}

// What unlocking a weapon saves: a dozen keys, among them lists of all weapons, in one frame of a running game.
void unlockingAWeapon(benchmark::State& state) {
    std::filesystem::remove_all(folder);
    App app(AppSettings{.store = folder / "saved"});
    fillProfile();
    the<Preferences>().flush();
    double slowest = 0;
    int n = 0;
    for (auto _ : state) {
        std::this_thread::sleep_for(std::chrono::milliseconds(5));
        ++n;
        const auto start = std::chrono::steady_clock::now();
        for (int key = 0; key < 12; ++key)
            the<Preferences>().setText("key " + std::to_string(key * 10),
                                       std::to_string(n) + std::string(key * 40, 'x'));
        the<Preferences>().flush();
        const std::chrono::duration<double> took = std::chrono::steady_clock::now() - start;
        state.SetIterationTime(took.count());
        slowest = std::max(slowest, took.count());
    }
    state.counters["slowest_ms"] = slowest * 1000;
}
BENCHMARK(unlockingAWeapon)->UseManualTime()->Iterations(1000)->Unit(benchmark::kMicrosecond);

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
        state.SetIterationTime(
            std::chrono::duration<double>(std::chrono::steady_clock::now() - start).count());
    }
}
BENCHMARK(startingWithAProfile)->UseManualTime()->Iterations(50)->Unit(benchmark::kMicrosecond);

}  // namespace
