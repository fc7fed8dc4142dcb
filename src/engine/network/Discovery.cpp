#include "engine/network/Discovery.h"

#include "engine/App.h"
#include "engine/object/Guarded.h"
#include "engine/time/Clock.h"

#include <arpa/inet.h>
#include <array>
#include <ifaddrs.h>
#include <net/if.h>
#include <netinet/in.h>
#include <sys/socket.h>
#include <unistd.h>

namespace engine {

namespace {

constexpr size_t longest = 1400;  // bytes of a message
constexpr int mostAtOnce = 50;    // messages in a frame

// One message, and the network interface that it comes from or leaves by.
struct Datagram {
    std::string data;
    sockaddr_in other{};
    in_pktinfo through{};

    Endpoint from() const {
        std::array<char, INET_ADDRSTRLEN> text{};
        inet_ntop(AF_INET, &other.sin_addr, text.data(), text.size());
        return {text.data(), ntohs(other.sin_port)};
    }

    bool receive(int socket) {
        data.resize(longest);
        return transfer([&](msghdr& m) {
            const ssize_t size = recvmsg(socket, &m, MSG_DONTWAIT);
            for (cmsghdr* c = size < 0 ? nullptr : CMSG_FIRSTHDR(&m); c; c = CMSG_NXTHDR(&m, c))
                if (c->cmsg_level == IPPROTO_IP && c->cmsg_type == IP_PKTINFO)
                    std::memcpy(&through, CMSG_DATA(c), sizeof through);
            data.resize(size < 0 ? 0 : static_cast<size_t>(size));
            return size >= 0;
        });
    }

    bool send(int socket) {
        return transfer([&](msghdr& m) {
            cmsghdr* c = CMSG_FIRSTHDR(&m);
            c->cmsg_level = IPPROTO_IP;
            c->cmsg_type = IP_PKTINFO;
            c->cmsg_len = CMSG_LEN(sizeof through);
            std::memcpy(CMSG_DATA(c), &through, sizeof through);
            return sendmsg(socket, &m, MSG_DONTWAIT) >= 0;
        });
    }

private:
    template <class Do> bool transfer(Do run) {
        alignas(cmsghdr) std::array<char, CMSG_SPACE(sizeof(in_pktinfo))> control{};
        iovec bytes{data.data(), data.size()};
        msghdr m{};
        m.msg_name = &other;
        m.msg_namelen = sizeof other;
        m.msg_iov = &bytes;
        m.msg_iovlen = 1;
        m.msg_control = control.data();
        m.msg_controllen = control.size();
        return run(m);
    }
};

int openSocket(uint16_t port) {
    const int opened = socket(AF_INET, SOCK_DGRAM | SOCK_CLOEXEC, 0);
    const int yes = 1;
    sockaddr_in address{};
    address.sin_family = AF_INET;
    address.sin_port = htons(port);
    // Two games on one device are both found. Who asks has a port of his own, or answers would go astray.
    if (port != 0) setsockopt(opened, SOL_SOCKET, SO_REUSEADDR, &yes, sizeof yes);
    setsockopt(opened, SOL_SOCKET, SO_BROADCAST, &yes, sizeof yes);
    setsockopt(opened, IPPROTO_IP, IP_PKTINFO, &yes, sizeof yes);
    if (opened < 0 || bind(opened, reinterpret_cast<sockaddr*>(&address), sizeof address) == 0) return opened;
    close(opened);
    return -1;
}

void closeSocket(int& socket) {
    if (socket >= 0) close(socket);
    socket = -1;
}

std::string headOf(int64_t handshake) {
    MessageWriter head;
    head.fixed(static_cast<uint64_t>(handshake), 8);
    return head.bytes;
}

// Where everybody on one interface can be reached. Devices that are connected by nothing else hear it at the
// far end.
std::optional<sockaddr_in> everybodyOn(const ifaddrs& i) {
    const bool isActive = i.ifa_flags & IFF_UP && i.ifa_flags & IFF_RUNNING;
    if (!isActive || !i.ifa_addr || i.ifa_addr->sa_family != AF_INET) return {};
    sockaddr_in to{};
    if (i.ifa_flags & IFF_LOOPBACK) {
        to.sin_family = AF_INET;
        to.sin_addr.s_addr = htonl(0x7FFFFFFF);
    } else if (i.ifa_flags & (IFF_BROADCAST | IFF_POINTOPOINT) && i.ifa_broadaddr)
        std::memcpy(&to, i.ifa_broadaddr, sizeof to);
    else return {};
    return to;
}

}  // namespace

DiscoverySockets::~DiscoverySockets() {
    stopDiscovery();
}

void DiscoverySockets::describe(Fields& f) {
    f("port", port)("repeat", repeat)("interval", interval)("handshake", handshake);
}

bool DiscoverySockets::advertise() {
    closeSocket(_answering);
    _answering = openSocket(static_cast<uint16_t>(port));
    return _answering >= 0;
}

void DiscoverySockets::startDiscovery() {
    if (_asking < 0) _asking = openSocket(0);
    ask();
}

void DiscoverySockets::stopDiscovery() {
    closeSocket(_answering);
    closeSocket(_asking);
}

void DiscoverySockets::disabled() {
    stopDiscovery();
}

void DiscoverySockets::frame() {
    if (_answering >= 0) hearQuestions();
    if (_asking >= 0) hearAnswers();
    if (_asking >= 0 && repeat && the<Clock>().unscaledSeconds() >= _askAgain) ask();
}

// Interfaces come and go, so they are looked up each time.
void DiscoverySockets::ask() {
    ++_questions;
    _askAgain = the<Clock>().unscaledSeconds() + static_cast<double>(interval);
    MessageWriter message;
    message.bytes = headOf(handshake);
    writeRequest(message);
    ifaddrs* interfaces = nullptr;
    if (getifaddrs(&interfaces) != 0) return;
    for (const ifaddrs* i = interfaces; i; i = i->ifa_next) {
        const std::optional<sockaddr_in> everybody = everybodyOn(*i);
        if (!everybody) continue;
        Datagram question{message.bytes, *everybody};
        question.other.sin_port = htons(static_cast<uint16_t>(port));
        question.through.ipi_ifindex = static_cast<int>(if_nametoindex(i->ifa_name));
        question.send(_asking);
    }
    freeifaddrs(interfaces);
}

void DiscoverySockets::hearQuestions() {
    const std::string head = headOf(handshake);
    Datagram question;
    for (int i = 0; i < mostAtOnce && _answering >= 0 && question.receive(_answering); ++i) {
        if (!question.data.starts_with(head)) continue;
        MessageReader request(std::string_view(question.data).substr(head.size()));
        MessageWriter response;
        response.bytes = head;
        bool isAnswered = false;
        guarded(*this, "an answer", [&] { isAnswered = answer(request, question.from(), response); });
        if (!isAnswered || _answering < 0) continue;
        Datagram reply{response.bytes, question.other};
        reply.through.ipi_ifindex = question.through.ipi_ifindex;
        reply.send(_answering);
    }
}

void DiscoverySockets::hearAnswers() {
    const std::string head = headOf(handshake);
    Datagram response;
    for (int i = 0; i < mostAtOnce && _asking >= 0 && response.receive(_asking); ++i) {
        if (!response.data.starts_with(head)) continue;
        MessageReader message(std::string_view(response.data).substr(head.size()));
        guarded(*this, "a found host", [&] { found(message, response.from()); });
    }
}

}  // namespace engine
