// What fighters cost: a step beside the bare physics of the same bodies, and a picture drawn in software.
#include "BareWorld.h"
#include "common/fights/Ring.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Display.h"
#include "timed.h"

#include <benchmark/benchmark.h>

namespace {

Ring::Settings armed(int64_t fighters) {
    return {.fighters = std::vector<std::string>(static_cast<size_t>(fighters), "Prefabs/Fighter/Armed"),
            .halfWidth = 14,
            .apart = 6};
}

// They walk into each other and apart again, each to his own rhythm.
void steer(Ring& ring, int step) {
    for (size_t i = 0; i < ring.settings().fighters.size(); ++i)
        ring.stick(i).pushed = {(step / (60 + 10 * static_cast<int>(i))) % 2 ? 1.0f : -1.0f, 0};
}

// Nobody steers the bodies in the bare world, so it is set up anew before they have fallen down.
// `ratio` is of a frame with one step, `step_ratio` of that step alone.
void fighterStep(benchmark::State& state) {
    constexpr int together = 20;
    Ring ring(armed(state.range(0)));
    ring.steps(100);
    double game = 0, bare = 0, stepless = 0, timing = 0;
    int steps = 0;
    while (state.KeepRunningBatch(together)) {
        BareWorld same(the<Physics>());
        same.step();
        for (int i = 0; i < together; ++i) {
            steer(ring, steps++);
            game += timedByProcessor([&] { ring.steps(1); });
            bare += timedByProcessor([&] { same.step(); });
            stepless += timedByProcessor([&] { ring.app().frame(0); });
            timing += timedByProcessor([] {});
        }
    }
    state.counters["game_us"] = game / steps * 1e6;
    state.counters["bare_us"] = bare / steps * 1e6;
    state.counters["ratio"] = game / bare;
    state.counters["step_ratio"] = (game - stepless) / (bare - timing);
}
BENCHMARK(fighterStep)->Arg(2)->Arg(4);

void fighterPicture(benchmark::State& state) {
    Ring ring(armed(4));
    Object& camera = Object::make("camera");
    camera.setPosition(Vec2(0, 5));
    camera.add<Camera>();
    the<Painter>().useImage(1280, 720);
    int steps = 0;
    for (auto _ : state) {
        state.PauseTiming();
        steer(ring, steps++);
        ring.steps(1);
        state.ResumeTiming();
        the<Display>().draw();
    }
}
BENCHMARK(fighterPicture)->Unit(benchmark::kMillisecond);

}  // namespace
