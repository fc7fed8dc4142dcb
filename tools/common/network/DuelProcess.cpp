#include "common/network/DuelProcess.h"

#include "app/Services.h"
#include "common/network/TransportAround.h"
#include "engine/assets/Resources.h"
#include "engine/network/Network.h"

#include <algorithm>
#include <csignal>
#include <poll.h>
#include <unistd.h>

using std::chrono::duration;
using std::chrono::steady_clock;

namespace {

constexpr auto frameTime = std::chrono::microseconds(16667);

// Leads the joiner to his bad line instead of the host, and tells what comes from there in order.
class Detour : public TransportAround {
public:
    using Lead = std::function<Uri(const Uri&)>;
    Detour(std::unique_ptr<Transport> line, Lead lead, std::function<void()> hear)
        : TransportAround(std::move(line)), _lead(std::move(lead)), _hear(std::move(hear)) {}
    bool connect(const Uri& host) override { return TransportAround::connect(_lead(host)); }
    bool receive(Event& next) override {
        if (!TransportAround::receive(next)) return false;
        if (next.kind == Event::message && next.channel == Channel::ordered) _hear();
        return true;
    }

private:
    Lead _lead;
    std::function<void()> _hear;
};

}  // namespace

DuelProcess::DuelProcess(const Settings& settings)
    : _settings(settings), _app({.assets = assetsOfProgram(), .store = {}, .seed = settings.seed}),
      _last(steady_clock::now()), _chance(static_cast<uint32_t>(settings.seed)) {
    setLogListener([this](LogLevel level, const std::string& text) {
        if (level != LogLevel::info) tell("log " + text);
    });
    if (!settings.pictures.empty()) _film.emplace(1280, 720);
    if (!settings.player.isHost) the<Network>().makeTransport = [this] { return lineToHost(); };
}

std::unique_ptr<Transport> DuelProcess::lineToHost() {
    const auto lead = [this](Uri host) {
        _line = std::make_unique<BadLine>(0, host.port, _settings.line, host.host);
        host.host = "127.0.0.1";
        host.port = _line->port();
        return host;
    };
    return std::make_unique<Detour>(Transport::onEnet(), lead, [this] { hearOrdered(); });
}

void DuelProcess::run() {
    startServices();
    Duellist player(_settings.player, {.frame = [this] { frame(); },
                                       .tell = [this](const std::string& line) { tell(line); },
                                       .vanish = [] { kill(getpid(), SIGKILL); },
                                       .cut =
                                           [this] {
                                               if (_line) _line->cut();
                                           }});
    try {
        player.play();
    } catch (const Over&) {
    } catch (const std::exception& problem) {
        tell(std::string("stuck ") + problem.what());
        if (!_film) return;
        Film place(1280, 720);
        place.take();
        place.save(_settings.pictures + ".stuck.png");
    }
}

void DuelProcess::frame() {
    const auto now = steady_clock::now();
    _app.frame(duration<float>(now - std::exchange(_last, now)).count());
    interruptLine();
    obey();
    std::this_thread::sleep_until(now + frameTime);
}

void DuelProcess::obey() {
    pollfd open{_settings.orders, POLLIN, 0};
    char order = over;
    if (poll(&open, 1, 0) <= 0) return;
    if (read(_settings.orders, &order, 1) <= 0 || order == over) throw Over();
    if (!_film) return;
    if (order == picture) _film->take();
    if (order != save) return;
    _film->columns = 1;
    _film->save(_settings.pictures);
    tell("saved");
}

void DuelProcess::tell(const std::string& told) {
    if (told == "go") {
        countTraffic(true);
        _silentFrom = steady_clock::now() + std::chrono::milliseconds(3000 + _chance() % 3000);
    } else if (told == "end") {
        countTraffic(false);
        _silentFrom = {};
    }
    std::string line = told + "\n";
    std::replace(line.begin(), line.end() - 1, '\n', ' ');
    [[maybe_unused]] const ssize_t written = write(_settings.report, line.data(), line.size());
}

// The line is dead once in each fight, both ways or only one, at any moment after the sticks were measured.
void DuelProcess::interruptLine() {
    const auto now = steady_clock::now();
    const bool isSilent =
        now >= _silentFrom && now < _silentFrom + duration<double>(_settings.player.silence);
    if (!_line || isSilent == std::exchange(_isSilent, isSilent)) return;
    if (isSilent) {
        const auto way = static_cast<BadLine::Direction>(1 + _chance() % BadLine::both);
        _line->cut(way);
        _hearsNothing = way & BadLine::fromHost;
    } else {
        _line->mend();
        if (std::exchange(_hearsNothing, false)) _backSince = now;
    }
}

void DuelProcess::hearOrdered() {
    if (_backSince == steady_clock::time_point()) return;
    const duration<double, std::milli> late = steady_clock::now() - std::exchange(_backSince, {});
    tell(fmt::format("back {:.0f}", late.count()));
}

void DuelProcess::countTraffic(bool isStart) {
    if (!_line) return;
    const uint64_t toHost = _line->bytesToHost() - std::exchange(_toHost, _line->bytesToHost()),
                   fromHost = _line->bytesFromHost() - std::exchange(_fromHost, _line->bytesFromHost());
    const auto now = steady_clock::now();
    const double took = duration<double>(now - std::exchange(_countedSince, now)).count();
    if (!isStart)
        tell(fmt::format("traffic {:.0f} {:.0f}", static_cast<double>(toHost) / took,
                         static_cast<double>(fromHost) / took));
}
