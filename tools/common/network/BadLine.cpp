#include "common/network/BadLine.h"

#include <arpa/inet.h>
#include <array>
#include <poll.h>
#include <stdexcept>
#include <sys/socket.h>
#include <unistd.h>

namespace {

constexpr uint64_t headSize = 28;  // bytes that IP and UDP put before each packet

sockaddr_in addressOf(const std::string& device, uint16_t port) {
    sockaddr_in address{};
    address.sin_family = AF_INET;
    address.sin_port = htons(port);
    address.sin_addr.s_addr = inet_addr(device.c_str());
    return address;
}

int openSocket(uint16_t port) {
    const int opened = socket(AF_INET, SOCK_DGRAM | SOCK_CLOEXEC, 0);
    const sockaddr_in address = addressOf("0.0.0.0", port);
    if (bind(opened, reinterpret_cast<const sockaddr*>(&address), sizeof address) != 0)
        throw std::runtime_error("port " + std::to_string(port) + " is taken");
    return opened;
}

}  // namespace

BadLine::BadLine(uint16_t listenAt, uint16_t host, Quality quality, const std::string& hostAddress)
    : _front(openSocket(listenAt)), _host(addressOf(hostAddress, host)), _quality(quality),
      _thread([this] { work(); }) {}

uint16_t BadLine::port() const {
    sockaddr_in address{};
    socklen_t length = sizeof address;
    getsockname(_front, reinterpret_cast<sockaddr*>(&address), &length);
    return ntohs(address.sin_port);
}

BadLine::~BadLine() {
    _isOver = true;
    _thread.join();
    close(_front);
    for (const Way& way : _ways) close(way.socket);
}

void BadLine::work() {
    while (!_isOver) {
        std::vector<pollfd> open{{_front, POLLIN, 0}};
        for (const Way& way : _ways) open.push_back({way.socket, POLLIN, 0});
        poll(open.data(), open.size(), 1);
        for (size_t i = 0; i < open.size(); ++i)
            if (open[i].revents & POLLIN) take(open[i].fd, i ? &_ways[i - 1] : nullptr);
        leave();
    }
}

int BadLine::socketFor(uint16_t joiner) {
    for (const Way& way : _ways)
        if (way.joiner == joiner) return way.socket;
    return _ways.emplace_back(Way{joiner, openSocket(0)}).socket;
}

void BadLine::take(int socket, const Way* from) {
    std::array<char, 4096> data;
    sockaddr_in sender{};
    socklen_t length = sizeof sender;
    const ssize_t size =
        recvfrom(socket, data.data(), data.size(), 0, reinterpret_cast<sockaddr*>(&sender), &length);
    std::uniform_real_distribution<double> part;
    if (size < 0 || _cut & (from ? fromHost : toHost)) return;
    (from ? _fromHost : _toHost) += static_cast<uint64_t>(size) + headSize;
    if (part(_chance) < _quality.loss) return;
    const std::chrono::duration<double> late(_quality.delay + _quality.jitter * part(_chance));
    const Time due =
        std::chrono::steady_clock::now() + std::chrono::duration_cast<std::chrono::nanoseconds>(late);
    const int out = from ? _front : socketFor(ntohs(sender.sin_port));
    _under.push({due, out, from ? from->joiner : uint16_t{0}, {data.begin(), data.begin() + size}});
}

void BadLine::leave() {
    for (const Time now = std::chrono::steady_clock::now(); !_under.empty() && _under.top().due <= now;
         _under.pop()) {
        const Packet& packet = _under.top();
        const sockaddr_in to = packet.port ? addressOf("127.0.0.1", packet.port) : _host;
        sendto(packet.socket, packet.data.data(), packet.data.size(), 0,
               reinterpret_cast<const sockaddr*>(&to), sizeof to);
    }
}
