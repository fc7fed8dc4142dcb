#include "profile/economy/WeaponManager.h"

#include "engine/store/Preferences.h"

#include <benchmark/benchmark.h>

#include <chrono>
#include <filesystem>
#include <thread>

namespace {

const std::filesystem::path folder = std::filesystem::temp_directory_path() / "game-bench-weapons";

// A player wins a weapon he didn't have: about a dozen keys change, and must be safe when the frame ends. A
// frame has 16 ms.
void unlockingAWeapon(benchmark::State& state) {
    std::unique_ptr<App> game;
    std::vector<int> locked;
    double slowest = 0;
    for (auto _ : state) {
        if (locked.empty()) {  // a new player
            game.reset();
            std::filesystem::remove_all(folder);
            game = std::make_unique<App>(AppSettings{.store = folder / "saved"});
            locked = Weapon::WeaponManager::getInstance().getLockedWeaponList();
            std::erase(locked, 0);
            the<Preferences>().flush();
        }
        std::this_thread::sleep_for(std::chrono::milliseconds(5));
        const auto start = std::chrono::steady_clock::now();
        Weapon::WeaponManager::getInstance().unlock(locked.back());
        the<Preferences>().flush();
        const std::chrono::duration<double> took = std::chrono::steady_clock::now() - start;
        locked.pop_back();
        state.SetIterationTime(took.count());
        slowest = std::max(slowest, took.count());
    }
    state.counters["slowest_ms"] = slowest * 1000;
}
BENCHMARK(unlockingAWeapon)->UseManualTime()->Iterations(1000)->Unit(benchmark::kMicrosecond);

}  // namespace
