#pragma once
#include "engine/network/Message.h"

#include <optional>

namespace engine {

struct Endpoint {
    std::string address;  // "192.168.0.7"
    uint16_t port = 0;
    bool operator==(const Endpoint&) const = default;
};

// Finds hosts on the local network without an address. Who looks for them asks on every network interface,
// again and again; a host answers whoever asked, on the interface that he asked on. It runs while the clock
// stands still, and closes when the component is disabled or hidden. `Discovery<Request, Response>` below is
// what games derive from.
class DiscoverySockets : public Component {
public:
    void describe(Fields& f) override;
    void frame() override;
    void disabled() override;

    bool advertise();                             // begins to answer; false when the port is taken
    void startDiscovery();                        // begins to ask; anew, when it runs already
    void stopDiscovery();                         // ends both
    int questions() const { return _questions; }  // asked so far

    ~DiscoverySockets() override;

protected:
    virtual void writeRequest(MessageWriter& message) = 0;
    virtual bool answer(MessageReader& request, const Endpoint& from, MessageWriter& response) = 0;
    virtual void found(MessageReader& response, const Endpoint& from) = 0;

    int port = 47777;
    bool repeat = true;     // the question
    float interval = 3;     // seconds between two
    int64_t handshake = 0;  // leads every message; others are not heard

private:
    void ask();
    void hearQuestions();
    void hearAnswers();

    int _answering = -1, _asking = -1;  // sockets
    double _askAgain = 0;               // seconds
    int _questions = 0;
};

template <class Request, class Response> class Discovery : public DiscoverySockets {
protected:
    virtual Request request() { return {}; }
    // On the host; without an answer the question is ignored.
    virtual std::optional<Response> respond(const Request& request, const Endpoint& from) = 0;
    virtual void found(const Response& response, const Endpoint& from) = 0;

private:
    void writeRequest(MessageWriter& message) final { message(request()); }
    bool answer(MessageReader& message, const Endpoint& from, MessageWriter& response) final {
        const Request asked = message.take<Request>();
        const std::optional<Response> answer = message.good() ? respond(asked, from) : std::nullopt;
        if (answer) response(*answer);
        return answer.has_value();
    }
    void found(MessageReader& message, const Endpoint& from) final {
        const Response response = message.take<Response>();
        if (message.good()) found(response, from);
    }
};

}  // namespace engine
