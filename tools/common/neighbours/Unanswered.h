#pragma once
#include "engine/prelude.h"

#include <string>
#include <vector>

// The calls to neighbours that nobody answered, in order, for tests to read. In tests and tools the classes
// beside this one stand in for all neighbours until `startServices` brings the real ones; the players' game
// has none of them.
class Unanswered {
public:
    struct Call {
        std::string name;
        std::vector<Value> details;
    };
    void note(std::string name, std::vector<Value> details = {}) {
        if (calls.size() >= most) calls.erase(calls.begin(), calls.begin() + most / 2);
        calls.push_back({std::move(name), std::move(details)});
    }
    size_t count(std::string_view name) const {
        size_t n = 0;
        for (const Call& c : calls) n += c.name == name;
        return n;
    }
    // The last call of that name, or nothing.
    const Call* last(std::string_view name) const {
        for (auto c = calls.rbegin(); c != calls.rend(); ++c)
            if (c->name == name) return &*c;
        return nullptr;
    }
    std::vector<Call> calls;

private:
    static constexpr size_t most = 1000;
};

// What those classes have in common.
struct NotesCalls {
    static void note(std::string name, std::vector<Value> details = {}) {
        the<Unanswered>().note(std::move(name), std::move(details));
    }
};
