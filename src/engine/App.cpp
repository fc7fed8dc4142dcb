#include "engine/App.h"

#include "engine/assets/Resources.h"
#include "engine/base/Log.h"
#include "engine/base/Random.h"
#include "engine/object/World.h"
#include "engine/time/Calls.h"
#include "engine/time/Clock.h"
#include "engine/time/Turns.h"

#include <algorithm>
#include <atomic>
#include <utility>

namespace engine {

namespace {
thread_local App* running_ = nullptr;
constexpr float longestFrame = 0.25f;  // after a longer pause the game goes on where it was
constexpr Stage timed[] = {Stage::delayed, Stage::tweens, Stage::routines, Stage::clips};
}  // namespace

App::App(AppSettings settings) : _settings(std::move(settings)) {
    if (running_) throw std::logic_error("this thread already runs an App");
    running_ = this;
    part<Clock>();
    part<Random>().seed(_settings.seed);
    part<Resources>();
    part<World>();
    part<Calls>();
}

App::~App() {
    part<World>().unload();
    while (!_order.empty()) {
        const std::shared_ptr<void> last = std::move(_order.back());
        _order.pop_back();
        std::replace(_parts.begin(), _parts.end(), last, std::shared_ptr<void>());
    }
    running_ = nullptr;
}

App& App::current() {
    if (!running_) throw std::logic_error("no App runs on this thread");
    return *running_;
}

bool App::running() {
    return running_;
}

size_t App::newSlot() {
    static std::atomic<size_t> next{0};
    return next++;
}

void App::at(Stage stage, std::function<void()> run) {
    _stages[static_cast<size_t>(stage)].push_back(std::move(run));
}

void App::run(Stage stage) {
    const auto& all = _stages[static_cast<size_t>(stage)];
    for (size_t i = 0; i < all.size(); ++i) {
        try {
            all[i]();
        } catch (...) {
            logFailure("a part of the frame");
        }
    }
}

void App::fixedStep() {
    Clock& clock = part<Clock>();
    World& world = part<World>();
    clock._inStep = true;
    ++clock._steps;
    run(Stage::beforeStep);
    world.runSteps();
    world.removeMarked();
    run(Stage::simulate);
    run(Stage::contacts);
    run(Stage::afterStep);
    // On a slow device what is shorter than its frames would be leapt over.
    if (clock._stepsDue > 0 && world._next.empty()) {
        const float whole = std::exchange(clock._unscaledFrame, Clock::step);
        for (const Stage stage : timed) {
            run(stage);
            clock._inStep = !clock._stopped;
        }
        clock._unscaledFrame = whole;
        world.removeMarked();
        ++part<Turns>().now;
    }
    if (!world._next.empty()) clock._stepsDue = 0;  // the scene is over
    clock._inStep = false;
}

void App::frame(float seconds) {
    Clock& clock = part<Clock>();
    seconds = std::clamp(seconds, 0.0f, longestFrame);
    int steps = 0;
    if (!clock._stopped) {
        clock._due += seconds;
        steps = static_cast<int>(clock._due / Clock::step + 1e-4);
        clock._due = std::max(0.0, clock._due - steps * static_cast<double>(Clock::step));
    }
    frame(seconds, steps);
}

void App::step() {
    frame(Clock::step, part<Clock>()._stopped ? 0 : 1);
}

void App::frame(float seconds, int steps) {
    Clock& clock = part<Clock>();
    World& world = part<World>();
    const long turn = ++part<Turns>().now;
    ++clock._frames;
    clock._unscaledFrame = seconds;
    clock._frame = seconds;
    clock._unscaledSeconds += seconds;
    clock._stepsDue = steps;

    world.beginFrame();
    run(Stage::input);
    for (; clock._stepsDue > 0; fixedStep()) --clock._stepsDue;
    world.runFrames();
    const auto had = static_cast<float>(part<Turns>().now - turn) * Clock::step;
    clock._frame = clock._unscaledFrame = std::max(0.0f, seconds - had);
    for (const Stage stage : timed) run(stage);
    clock._frame = clock._unscaledFrame = seconds;
    world.runLateFrames();
    run(Stage::layout);
    run(Stage::draw);
    run(Stage::end);
    world.removeMarked();
    run(Stage::save);
}

}  // namespace engine
