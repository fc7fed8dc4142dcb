#include "BareWorld.h"
#include "common/Ragdoll.h"
#include "timed.h"

#include <benchmark/benchmark.h>

namespace {

// A fixed step with ragdolls that tumble about, and beside it the library alone with the same bodies. Both
// worlds are set up anew now and then, before they drift apart. `ratio` is what counts.
void ragdollStep(benchmark::State& state) {
    double layer = 0, bare = 0;
    while (state.KeepRunningBatch(100)) {
        state.PauseTiming();
        App app;
        floorAt(0);
        std::vector<Ragdoll> dolls;
        for (int i = 0; i < state.range(0); ++i) dolls.emplace_back(Vec2(static_cast<float>(i), 0.5f));
        for (int i = 0; i < 20; ++i) app.step();
        BareWorld same(the<Physics>());
        state.ResumeTiming();
        for (int i = 0; i < 100; ++i) {
            layer += timedByProcessor([&] { app.step(); });
            bare += timedByProcessor([&] { same.step(); });
        }
    }
    const double steps = static_cast<double>(state.iterations());
    state.counters["layer_us"] = layer / steps * 1e6;
    state.counters["bare_us"] = bare / steps * 1e6;
    state.counters["ratio"] = layer / bare;
}
BENCHMARK(ragdollStep)->Arg(1)->Arg(4);

// What lies about in a map: fixed colliders, triggers, and objects around them.
void restingObjects(benchmark::State& state) {
    App app;
    for (int i = 0; i < state.range(0); ++i) {
        const Vec2 at(static_cast<float>(i % 50) * 3, static_cast<float>(i / 50) * 3);
        build("thing", at,
              i % 10 ? R"({"BoxCollider": {}})" : R"({"CircleCollider": {"trigger": true, "radius": 2}})");
    }
    for (int i = 0; i < 5; ++i) app.step();
    for (auto _ : state) app.step();
}
BENCHMARK(restingObjects)->Arg(0)->Arg(1000);

}  // namespace
