#include "../BareWorld.h"
#include "../timed.h"
#include "common/fights/ComputerDuel.h"

#include <benchmark/benchmark.h>

namespace {

// A step of a duel between two computers with all that belongs to it, and beside it the bare simulation of
// the same bodies. Both start anew now and then, before they drift apart. `ratio` is what counts. It takes
// many duels, since they differ: 50 read 1.15 and others 1.26.
void duelStep(benchmark::State& state) {
    constexpr int stretch = 100;
    double whole = 0, bare = 0;
    uint64_t seed = 0;
    while (state.KeepRunningBatch(stretch)) {
        state.PauseTiming();
        ComputerDuel duel({.seed = ++seed, .map = 1});
        for (int i = 0; i < 150; ++i) duel.step();
        BareWorld same(the<Physics>());
        state.ResumeTiming();
        for (int i = 0; i < stretch; ++i) {
            whole += timedByProcessor([&] { duel.step(); });
            bare += timedByProcessor([&] { same.step(); });
        }
    }
    const double steps = static_cast<double>(state.iterations());
    state.counters["duel_us"] = whole / steps * 1e6;
    state.counters["bare_us"] = bare / steps * 1e6;
    state.counters["ratio"] = whole / bare;
}
BENCHMARK(duelStep)->Iterations(40000);

}  // namespace
