#include "app/Services.h"
#include "engine/assets/Resources.h"
#include "engine/draw/MemoryCanvas.h"
#include "engine/object/World.h"
#include "engine/sound/Sounds.h"
#include "match/controls/ControlModeManger.h"
#include "match/fighter/GamingPlayerManager.h"
#include "match/fighter/PlayerDirection.h"
#include "match/fighter/PlayerRoot.h"
#include "match/round/GameBegin.h"
#include "match/state/GameManager.h"
#include "profile/progression/FunPatternDuelData.h"

#include <SDL2/SDL_stdinc.h>

#include <algorithm>
#include <benchmark/benchmark.h>
#include <fstream>
#include <thread>

// Whole pages and whole duels as a window shows them, in processor time.
namespace {

constexpr float frameTime = 1 / 60.0f;
constexpr int maps = 32, weapons = 81;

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
        SDL_setenv("SDL_AUDIODRIVER", "dummy", 1);
        the<Sounds>().useDevice();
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
        for (int i = 0; i < 50; ++i) times.push_back(frame());
        return times;
    }

    Duel::FunPatternDuelData chosen;
    App app{{.assets = assetsOfProgram()}};
};

struct Duelled {
    double entering, result;  // the longest frame up to "Go", and while the result page opens
    std::vector<double> frames;
};

// The first duel after the start, when no picture is made yet. The numbers go through all maps and all weapons.
Duelled firstDuel(int number) {
    Evening game(std::make_unique<IdleCard>());
    the<Random>().seed(static_cast<uint64_t>(number));
    game.chosen.player1Weapon = number;
    game.chosen.player2Weapon = weapons + 1 - number;
    Duelled duel{.entering = game.enter((number - 1) % maps + 1), .result = 0, .frames = game.fight()};
    for (int i = 0; i < 45; ++i) duel.result = std::max(duel.result, game.frame());
    return duel;
}

// `worst` is the longest frame after "Go" by the middle one. A busy machine makes any frame slow now and then, but hardly the same one
// again; so the same duel is played three times from the start, and each frame counts with its least time. `once` is the same ratio
// of the first time alone.
void zoomingDuel(benchmark::State& state) {
    const int number = static_cast<int>(state.range(0));
    const auto least = [](double a, double b) { return std::min(a, b); };
    for (auto _ : state) {
        Duelled duel = firstDuel(number);
        state.counters["once"] = std::ranges::max(duel.frames) / middleOf(duel.frames);
        for (int i = 0; i < 2; ++i) {
            const Duelled again = firstDuel(number);
            if (again.frames.size() != duel.frames.size())
                return state.SkipWithError("the duel went another way");
            std::ranges::transform(duel.frames, again.frames, duel.frames.begin(), least);
            duel.result = least(duel.result, again.result);
        }
        state.counters["enter_ms"] = duel.entering;
        state.counters["result_ms"] = duel.result;
        state.counters["middle_ms"] = middleOf(duel.frames);
        state.counters["longest_ms"] = std::ranges::max(duel.frames);
        state.counters["worst"] = std::ranges::max(duel.frames) / middleOf(duel.frames);
    }
}
BENCHMARK(zoomingDuel)->DenseRange(1, (weapons + 1) / 2)->Iterations(1)->Unit(benchmark::kMillisecond);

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
