#pragma once
#include <algorithm>
#include <map>
#include <string>

namespace engine {

// Makes guessing slow. After its first wrong answer an address waits for a second until another one counts,
// then twice as long each time, at most a minute.
class WrongAnswers {
public:
    bool mustWait(const std::string& address, double now) const {
        const auto known = _known.find(address);
        return known != _known.end() && now < known->second.until;
    }
    void add(const std::string& address, double now) {
        Known& known = _known[address];
        known.wait = known.wait == 0 ? 1 : std::min(2 * known.wait, 60.0);
        known.until = now + known.wait;
    }

    void forget(const std::string& address) { _known.erase(address); }

private:
    struct Known {
        double wait = 0, until = 0;  // seconds
    };
    std::map<std::string, Known> _known;
};

}  // namespace engine
