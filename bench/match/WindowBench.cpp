#include "app/Services.h"
#include "engine/assets/Resources.h"
#include "engine/draw/MemoryCanvas.h"
#include "engine/object/World.h"
#include "match/controls/ControlModeManger.h"
#include "match/fighter/GamingPlayerManager.h"
#include "match/fighter/PlayerDirection.h"
#include "match/fighter/PlayerRoot.h"
#include "match/round/GameBegin.h"
#include "match/state/GameManager.h"
#include "profile/progression/FunPatternDuelData.h"

#include <algorithm>
#include <benchmark/benchmark.h>
#include <fstream>
#include <thread>

// Whole pages and whole duels as a window shows them, in processor time.
namespace {

constexpr float frameTime = 1 / 60.0f;
constexpr int maps = 32;

// A graphics card whose own work costs nothing. It holds as much memory as a real one.
class IdleCard : public Canvas {
public:
    void begin() override {}
    int width() const override { return 1920; }
    int height() const override { return 1080; }
    int samples() const override { return 1; }
    std::unique_ptr<Texture> texture(const SDL_Surface& pixels) override {
        return std::make_unique<Held>(pixels);
    }
    void clear(Color) override {}
    void piece(const Texture&, const Box&, const Box&, const Affine&, Color) override {}
    void triangles(std::span<const Painter::Corner>) override {}
    void clip(const Box*) override {}
    void present() override {}
    SDL_Surface* copy() override { return nullptr; }

private:
    // The cache's own surface, kept alive.
    struct Held : Texture {
        explicit Held(const SDL_Surface& from)
            : Texture(from.w, from.h), pixels(const_cast<SDL_Surface*>(&from)) {
            ++pixels->refcount;
        }
        ~Held() override { SDL_FreeSurface(pixels); }
        SDL_Surface* pixels;
    };
};

double milliseconds(clockid_t clock) {
    timespec now;
    clock_gettime(clock, &now);
    return static_cast<double>(now.tv_sec) * 1e3 + static_cast<double>(now.tv_nsec) / 1e6;
}

double peakMegabytes() {
    std::ifstream status("/proc/self/status");
    double kilobytes = 0;
    for (std::string word; status >> word;)
        if (word == "VmHWM:") status >> kilobytes;
    return kilobytes / 1024;
}

double middleOf(std::vector<double> times) {
    std::ranges::sort(times);
    return times.at(times.size() / 2);
}

// The game from its home page on.
struct Evening {
    explicit Evening(std::unique_ptr<Canvas> canvas) {
        the<Painter>().useWindow(std::move(canvas));
        startServices();
        Game::ControlModeManger::getInstance().IsShowed(Duel::DuelType::Two);
        the<World>().load("Main");
        for (int i = 0; i < 60; ++i) frame();
    }
    // What it took of the game's thread. The rest of a frame's time belongs to the easel, though here only a little of it.
    double frame() {
        const double start = milliseconds(CLOCK_THREAD_CPUTIME_ID);
        app.frame(frameTime);
        const double taken = milliseconds(CLOCK_THREAD_CPUTIME_ID) - start;
        std::this_thread::sleep_for(std::chrono::milliseconds(1));
        return taken;
    }
    // The frames up to "Go"; answers with the longest of them.
    double enter(int map) {
        GameManager& match = *GameManager::Instance();
        chosen.map = map;
        match.duelType = Duel::DuelType::Two;
        match.duelData = &chosen;
        match.startDuel();
        the<World>().load("duel");
        double longest = frame();
        while (match.IsGameReadying) longest = std::max(longest, frame());
        return longest;
    }
    // Between two computers, from "Go" until the knock-out has been seen.
    std::vector<double> fight() {
        for (const auto& fighter :
             GameBegin::GetInstance()->object().get<GamingPlayerManager>()->playerRoots) {
            if (!fighter->object().isShown()) continue;
            fighter->playerDirection->AI = true;
            fighter->playerDirection->SetAIData(7);
        }
        std::vector<double> times;
        while (!GameManager::Instance()->IsGameEnd && times.size() < 3600) times.push_back(frame());
        for (int i = 0; i < 45; ++i) times.push_back(frame());
        return times;
    }

    Duel::FunPatternDuelData chosen;
    App app{{.assets = assetsOfProgram()}};
};

// The first duel after the start, when no picture is made yet. `worst` is the longest frame after "Go" by the middle one.
void zoomingDuel(benchmark::State& state) {
    for (auto _ : state) {
        Evening game(std::make_unique<IdleCard>());
        the<Random>().seed(static_cast<uint64_t>(state.range(0)));
        state.counters["enter_ms"] = game.enter(static_cast<int>(state.range(0)));
        const double beside = milliseconds(CLOCK_PROCESS_CPUTIME_ID) - milliseconds(CLOCK_THREAD_CPUTIME_ID);
        const std::vector<double> times = game.fight();
        state.counters["easel_ms"] =
            milliseconds(CLOCK_PROCESS_CPUTIME_ID) - milliseconds(CLOCK_THREAD_CPUTIME_ID) - beside;
        state.counters["frames"] = static_cast<double>(times.size());
        state.counters["middle_ms"] = middleOf(times);
        state.counters["longest_ms"] = std::ranges::max(times);
        state.counters["worst"] = std::ranges::max(times) / middleOf(times);
    }
}
BENCHMARK(zoomingDuel)->DenseRange(1, 6)->Iterations(1)->Unit(benchmark::kMillisecond);

// Run it alone: the memory is that of the whole process.
void allMapsInARow(benchmark::State& state) {
    for (auto _ : state) {
        Evening game(std::make_unique<IdleCard>());
        double longest = 0;
        for (int map = 1; map <= maps; ++map) {
            longest = std::max(longest, game.enter(map));
            for (int i = 0; i < 60; ++i) game.frame();
        }
        state.counters["enter_ms"] = longest;
        state.counters["peak_MB"] = peakMegabytes();
    }
}
BENCHMARK(allMapsInARow)->Iterations(1)->Unit(benchmark::kMillisecond);

// Without a graphics card: the middle frame of the home page and of a duel, by the window's height.
void paintedInMemory(benchmark::State& state) {
    const int height = static_cast<int>(state.range(0));
    for (auto _ : state) {
        Evening game(std::make_unique<MemoryCanvas>(height * 16 / 9, height, 1));
        std::vector<double> page(120);
        std::ranges::generate(page, [&] { return game.frame(); });
        state.counters["home_ms"] = middleOf(page);
        game.enter(1);
        state.counters["duel_ms"] = middleOf(game.fight());
    }
}
BENCHMARK(paintedInMemory)->Arg(720)->Arg(1080)->Iterations(1)->Unit(benchmark::kMillisecond);

}  // namespace
