#pragma once
#include "engine/time/Routine.h"

#include <chrono>
#include <list>
#include <memory>
#include <string>
#include <vector>

namespace engine {

struct HttpAnswer {
    enum class Outcome {
        noConnection,  // also silence beyond the time-out, an untrusted certificate, an endless body
        httpError,     // any status but 2xx
        body
    } outcome = Outcome::noConnection;
    int status = 0;  // 0 where the server gave none
    std::string body = {}, error = {};
};

// Posts forms to web services. Each request has a thread of its own, so no frame waits for it, and the game's
// end breaks it off.
//
//     HttpAnswer answer;
//     co_await the<Http>().post(address, form, answer);
//
// Only this device itself is spoken to without TLS, and only a game that somebody plays reaches any other.
class Http {
public:
    using Form = std::vector<std::pair<std::string, std::string>>;
    static constexpr size_t longestBody = 1 << 20;  // bytes

    Http();
    ~Http();

    Routine post(std::string address, Form form, HttpAnswer& answer);
    bool isBusy() const;  // a routine waits for an answer

    std::chrono::milliseconds timeOut{10'000};  // for all of a request, in real time

private:
    class Request;
    std::list<std::shared_ptr<Request>> _requests;
};

}  // namespace engine
