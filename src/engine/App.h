#pragma once
#include <deque>
#include <functional>
#include <memory>
#include <stdexcept>
#include <string>
#include <vector>

// The running game, and the way to everything there is one of. `the<Random>()`, `the<Physics>()` or, in the
// game's own rooms, `the<GoldManager>()` gives the one object of that class; it is made on first use, then
// its `load()` runs, if it has one, while others can already reach it. All of them end with the App, so a
// test that makes a second App over the same stored values sees what a second start of the game would see.
// One thread has at most one App at a time, and several threads can each run their own.
namespace engine {

// Where things that live outside of objects take part in a frame, in this order; see docs/architecture.md.
enum class Stage {
    input,       // touches, messages from the network and from other threads
    beforeStep,  // in each fixed step, before the step callbacks
    simulate,    // in each fixed step, after the removal of what was destroyed
    contacts,    // in each fixed step, after the simulation
    afterStep,   // in each fixed step, at its end
    delayed,     // delayed calls
    tweens,
    routines,
    clips,
    layout,
    draw,
    end,   // after drawing
    save,  // the last of all, after the removal of what was destroyed: what changed goes to the disk
    count
};

struct AppSettings {
    std::string assets = "assets";  // the folder that everything is loaded from
    std::string store = {};         // the file of saved values; empty: kept in memory only
    uint64_t seed = 1;
    // Goes by the device's clock, language and network. Without it they are the same in every run, and tests
    // set them: the<WallClock>().set(...), the<Device>().reachability = ..., as the<Random>().seed(...) does
    // for chance.
    bool live = false;
};

class App {
public:
    explicit App(AppSettings settings = {});
    App(const App&) = delete;
    App& operator=(const App&) = delete;
    ~App();

    static App& current();  // throws when this thread has none
    static bool running();
    const AppSettings& settings() const { return _settings; }

    // One picture of the game: input, the fixed steps that are due, callbacks, layout, drawing, removal.
    void frame(float seconds);
    // The same with exactly one fixed step in it. Tests and tools move time by hand with it.
    void step();

    void at(Stage stage, std::function<void()> run);

    bool quitting = false;

    template <class T> T& part() {
        const size_t i = slotOf<T>();
        if (i >= _parts.size()) _parts.resize(i + 1);
        if (_parts[i]) return *static_cast<T*>(_parts[i].get());
        auto made = std::make_shared<T>();
        T& it = *made;
        _parts[i] = made;
        _order.push_back(std::move(made));
        if constexpr (requires { it.load(); }) it.load();
        return it;
    }
    template <class T> bool has() const {
        const size_t i = slotOf<T>();
        return i < _parts.size() && _parts[i];
    }

private:
    static size_t newSlot();
    template <class T> static size_t slotOf() {
        static const size_t slot = newSlot();
        return slot;
    }
    void run(Stage stage);
    void fixedStep();
    void frame(float seconds, int steps);

    AppSettings _settings;
    std::vector<std::shared_ptr<void>> _parts, _order;
    std::deque<std::function<void()>> _stages[static_cast<size_t>(Stage::count)];
};

template <class T> T& the() {
    return App::current().part<T>();
}

}  // namespace engine
