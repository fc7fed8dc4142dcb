#include "common/players/NetworkEvening.h"

#include "app/Services.h"
#include "common/network/Duellist.h"
#include "common/network/ownPort.h"
#include "common/players/Evening.h"
#include "engine/network/Network.h"

#include <optional>
#include <stdexcept>

namespace {
constexpr float standingStill = 3;  // seconds in which both only try their sticks
}

NetworkEvening::NetworkEvening(const AppSettings& own, bool isHost, float roundLimit, Around around)
    : _isHost(isHost), _roundLimit(roundLimit), _around(std::move(around)), _own(own),
      _friend({.assets = own.assets, .seed = own.seed + 1}) {
    _line.set({.delay = 0.03, .jitter = 0.01, .loss = 0.01});
}

InStep::Troubles NetworkEvening::play() {
    auto [troubles, others] = _step.play(_own, _friend, [this](size_t i) { playPart(i == 0); });
    _own.run(_around.ending);
    for (const std::string& trouble : others) troubles.push_back("his friend: " + trouble);
    return troubles;
}

void NetworkEvening::playPart(bool isHe) {
    const bool hosts = isHe == _isHost;
    the<Network>().makeTransport = [this] { return _line.end(); };
    startServices();
    if (isHe) _around.started();
    std::optional<double> deadline;
    const auto frame = [&] {
        _step.frame();
        if (hosts && deadline && the<Clock>().unscaledSeconds() > *deadline) Evening::knockOut(_isHost);
    };
    const auto tell = [&](const std::string& told) {
        if (told == "go") deadline = the<Clock>().unscaledSeconds() + standingStill + _roundLimit;
        if (told.starts_with("log")) throw std::runtime_error(told);
        if (told.starts_with("free") && ++_free == 2) _step.end();
    };
    const Duellist::Settings settings{.isHost = hosts,
                                      .port = ownPort(2),
                                      .leaving = {Duellist::Moment::result, Duellist::Way::button, true},
                                      .hasProfile = isHe};
    Duellist(settings, {.frame = frame, .tell = tell, .vanish = {}, .cut = {}}).play();
}
