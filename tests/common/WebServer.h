#pragma once
#include <functional>
#include <mutex>
#include <string>
#include <thread>
#include <vector>

// A real web server on the loopback, for one test. It gives its replies in turn, then the last one only.
class WebServer {
public:
    struct Reply {
        int status = 200;
        std::string body = {};
        enum class Manner { usual, silent, endless, notHttp } manner = Manner::usual;
    };
    enum class Speaks { plainly, withOwnCertificate };

    explicit WebServer(std::vector<Reply> replies, Speaks speaks = Speaks::plainly);
    ~WebServer();

    const std::string& address() const { return _address; }  // "http://127.0.0.1:4711"
    std::vector<std::string> requests() const;               // "POST /path a=1&b=2"

private:
    void serve(std::stop_token stop);
    void reply(int client, const std::stop_token& stop);

    const std::vector<Reply> _replies;
    const Speaks _speaks;
    int _socket;
    std::string _address;
    mutable std::mutex _guard;
    std::vector<std::string> _requests;
    std::jthread _thread;
};

// Runs frames in which the game's time stands still, until that holds. False after twenty real seconds.
bool framesUntil(const std::function<bool()>& condition);
