#include "common/network/InStep.h"

#include <stdexcept>

std::array<InStep::Troubles, 2> InStep::play(GameThread& first, GameThread& second,
                                             const std::function<void(size_t)>& player) {
    std::array<Troubles, 2> troubles;
    std::thread other([&] { troubles[1] = play(second, [&] { player(1); }); });
    troubles[0] = play(first, [&] { player(0); });
    other.join();
    return troubles;
}

InStep::Troubles InStep::play(GameThread& game, const std::function<void()>& player) {
    Troubles troubles;
    try {
        game.run(player);
    } catch (const Over&) {
    } catch (const std::exception& problem) {
        troubles.push_back(problem.what());
        end();
    }
    _next.arrive_and_drop();
    troubles.insert(troubles.end(), game.log.begin(), game.log.end());
    return troubles;
}

void InStep::frame() {
    constexpr double longest = 600;  // seconds
    _next.arrive_and_wait();
    if (_isOver) throw Over();
    if (the<Clock>().unscaledSeconds() > longest) throw std::runtime_error("it never ends");
    App::current().frame(1 / 60.0f);
}
