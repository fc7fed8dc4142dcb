#include "../inNewProcess.h"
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
constexpr int framesOfResult = 240;  // the knock-out, the page, and all that counts up on it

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
    // What it took of the game's thread. The rest of a frame's time belongs to the easel, though here only a
    // little of it.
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
    // Between two computers, from "Go" until the knock-out.
    std::vector<double> fight() {
        for (const auto& fighter :
             GameBegin::GetInstance()->object().get<GamingPlayerManager>()->playerRoots) {
            if (!fighter->object().isShown()) continue;
            fighter->playerDirection->letComputerSteer(7);
        }
        std::vector<double> times;
        while (!GameManager::Instance()->IsGameEnd && times.size() < 3600) times.push_back(frame());
        return times;
    }

    Duel::FunPatternDuelData chosen;
    App app{{.assets = assetsOfProgram()}};
};

// The first duel after the start, when no picture is made yet. The numbers go through all maps and all
// weapons. Answers with the longest frame up to "Go", and then with each frame until the result page has come
// to rest.
std::vector<double> firstDuel(int number) {
    Evening game(std::make_unique<IdleCard>());
    the<Random>().seed(static_cast<uint64_t>(number));
    game.chosen.player1Weapon = number;
    game.chosen.player2Weapon = weapons + 1 - number;
    std::vector<double> times{game.enter((number - 1) % maps + 1)};
    std::ranges::copy(game.fight(), std::back_inserter(times));
    for (int i = 0; i < framesOfResult; ++i) times.push_back(game.frame());
    return times;
}

// `worst` is the longest frame after "Go" by the middle one of the fight. A busy machine makes any frame slow
// now and then, but hardly the same one again; so the same duel is played three times, and each frame counts
// with its least time. Each play has a new process, or what a process does only once would be missing in two
// of them. `once` is the same ratio of the first play alone.
void zoomingDuel(benchmark::State& state) {
    const auto play = [&] {
        return inNewProcess([&] { return firstDuel(static_cast<int>(state.range(0))); });
    };
    const auto longest = [](const std::vector<double>& times) {
        return *std::max_element(times.begin() + 1, times.end());
    };
    const auto middle = [](const std::vector<double>& times) {
        return middleOf({times.begin() + 1, times.end() - framesOfResult});
    };
    for (auto _ : state) {
        std::vector<double> times = play();
        state.counters["once"] = longest(times) / middle(times);
        for (int i = 0; i < 2; ++i) {
            const std::vector<double> again = play();
            if (again.size() != times.size()) return state.SkipWithError("the duel went another way");
            std::ranges::transform(times, again, times.begin(),
                                   [](double a, double b) { return std::min(a, b); });
        }
        state.counters["enter_ms"] = times.front();
        state.counters["result_ms"] = *std::max_element(times.end() - framesOfResult, times.end());
        state.counters["middle_ms"] = middle(times);
        state.counters["longest_ms"] = longest(times);
        state.counters["worst"] = longest(times) / middle(times);
    }
}
BENCHMARK(zoomingDuel)->DenseRange(1, (weapons + 1) / 2)->Iterations(1)->Unit(benchmark::kMillisecond);

// Answers with the longest frame of entering any of them, and with the most memory that the process has held.
std::vector<double> allMaps() {
    Evening game(std::make_unique<IdleCard>());
    double longest = 0;
    for (int map = 1; map <= maps; ++map) {
        longest = std::max(longest, game.enter(map));
        for (int i = 0; i < 60; ++i) game.frame();
    }
    return {longest, peakMegabytes()};
}

void allMapsInARow(benchmark::State& state) {
    for (auto _ : state) {
        const std::vector<double> measured = inNewProcess(allMaps);
        state.counters["enter_ms"] = measured[0];
        state.counters["peak_MB"] = measured[1];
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
