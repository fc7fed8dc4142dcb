#include "common/network/SimulatedLine.h"

#include "engine/App.h"
#include "engine/time/Clock.h"

#include <algorithm>
#include <vector>

namespace {

double now() {
    return the<Clock>().unscaledSeconds();
}

}  // namespace

class SimulatedLine::End final : public Transport {
public:
    explicit End(SimulatedLine& line) : _line(line) {}

    ~End() override {
        for (size_t i = 0; i < _peers.size(); ++i) close(static_cast<int>(i), true);
        const std::lock_guard lock(_line._mutex);
        std::erase_if(_line._listening, [this](const auto& l) { return l.second == this; });
        for (const auto& way : _coming) way->to = nullptr;
    }

    bool listen(uint16_t port, int peers) override {
        const std::lock_guard lock(_line._mutex);
        _most = static_cast<size_t>(peers);
        _port = port;
        _isHost = true;
        return _line._listening.emplace(port, this).second;
    }

    bool connect(const Uri& host) override {
        const std::lock_guard lock(_line._mutex);
        const auto at = _line._listening.find(host.port);
        End* other = at == _line._listening.end() || at->second->isFull() ? nullptr : at->second;
        const auto there = std::make_shared<Way>(), back = std::make_shared<Way>();
        *back = {this, 0, {}, 0, 0};
        _coming.push_back(back);
        _peers.push_back(there);
        if (!other) {
            _line.put(*back, {Event::closed, 0, Channel::ordered, {}}, now());
            return true;
        }
        *there = {other, static_cast<int>(other->_peers.size()), {}, 0, 0};
        other->_peers.push_back(back);
        other->_coming.push_back(there);
        _line.put(*there, {Event::opened, 0, Channel::ordered, {}}, now());
        _line.put(*back, {Event::opened, 0, Channel::ordered, {}}, now());
        return true;
    }

    void send(int peer, Channel channel, std::string_view data) override {
        const std::lock_guard lock(_line._mutex);
        Counted& counted = _isHost ? _line._fromHost : _line._toHost;
        counted.bytes += data.size();
        ++counted.packets;
        if (const auto& way = _peers[static_cast<size_t>(peer)])
            _line.put(*way, {Event::message, 0, channel, std::string(data)}, now());
    }

    void flush() override {}

    bool receive(Event& next) override {
        const std::lock_guard lock(_line._mutex);
        for (const auto& way : _coming) {
            if (way->under.empty() || way->under.front().arrives > now()) continue;
            next = std::move(way->under.front().event);
            way->under.erase(way->under.begin());
            next.peer = way->peer;
            if (next.kind == Event::closed) _peers[static_cast<size_t>(way->peer)] = nullptr;
            return true;
        }
        return false;
    }

    void close(int peer, bool isOnPurpose) override {
        const std::lock_guard lock(_line._mutex);
        const std::shared_ptr<Way> way = std::exchange(_peers[static_cast<size_t>(peer)], nullptr);
        if (way) _line.put(*way, {Event::closed, 0, Channel::ordered, {}, isOnPurpose}, now());
    }

    Uri address() const override { return {"simulated", "host", _port, {}}; }
    double seconds() const override { return now(); }
    std::string nameOf(int peer) const override { return "device " + std::to_string(peer); }

private:
    bool isFull() const {
        const auto there = [](const std::shared_ptr<Way>& way) { return way && way->to; };
        return static_cast<size_t>(std::count_if(_peers.begin(), _peers.end(), there)) >= _most;
    }

    SimulatedLine& _line;
    std::vector<std::shared_ptr<Way>> _peers, _coming;  // to others, by their numbers here; and from them
    size_t _most = 0;
    uint16_t _port = 0;
    bool _isHost = false;
};

void SimulatedLine::put(Way& way, Transport::Event event, double now) {
    if (!way.to || _isCut) return;
    std::uniform_real_distribution<double> part;
    const bool isOrdered = event.channel == Channel::ordered;
    const double late = _quality.delay + _quality.jitter * part(_chance);
    double leaves = now;
    while (part(_chance) < _quality.loss || leaves < _silentUntil) {
        if (!isOrdered) return;
        leaves += 2 * _quality.delay + 0.03;
    }
    double arrives = leaves + late;
    double& last = isOrdered ? way.lastOrdered : way.lastLatest;
    if (arrives < last && !isOrdered) return;  // overtaken
    last = arrives = std::max(arrives, last);
    const auto at = std::upper_bound(way.under.begin(), way.under.end(), arrives,
                                     [](double time, const Packet& p) { return time < p.arrives; });
    way.under.insert(at, {std::move(event), arrives});
}

void SimulatedLine::set(Quality quality) {
    const std::lock_guard lock(_mutex);
    _quality = quality;
}

void SimulatedLine::cut() {
    const std::lock_guard lock(_mutex);
    _isCut = true;
}

void SimulatedLine::fallSilent(double seconds) {
    const std::lock_guard lock(_mutex);
    _silentUntil = now() + seconds;
}

std::unique_ptr<Transport> SimulatedLine::end() {
    return std::make_unique<End>(*this);
}

SimulatedLine::Counted SimulatedLine::toHost() const {
    const std::lock_guard lock(_mutex);
    return _toHost;
}
SimulatedLine::Counted SimulatedLine::fromHost() const {
    const std::lock_guard lock(_mutex);
    return _fromHost;
}
