#pragma once
#include "profile/economy/Things.h"

#include <string>

// Which of their things players let chance choose from. There is a pool for each purpose, such as the
// computer's weapon in a duel, and the boards have a tick for every thing in it. What is newly won joins all
// of them. Each pool is stored as soon as it changes, under a key that ends with the name of its purpose.
class RandomPools {
public:
    using Ids = Things::Ids;
    // The last purpose is the duel over the network, which takes only what is fit for it.
    RandomPools(const Things& things, std::string key, std::vector<const char*> purposes);

    void load(const Ids& owned);  // what is stored; a pool without anything gets all that is owned

    // For purposes, as their place; one without a pool reads as nothing.
    const Ids* find(int purpose) const;
    bool holds(int purpose, int id) const;
    bool set(int purpose, int id, bool in);  // false when that changes nothing
    void join(int id);

private:
    struct Pool {
        std::string key;
        Ids ids, unusable;  // those wait for a version of the game that has them
    };
    void store(const Pool& pool) const;
    bool takes(size_t purpose, int id) const {
        return _things.has(id) && (purpose + 1 < _purposes.size() || _things.isWifi(id));
    }

    const Things& _things;
    const std::string _key;
    const std::vector<const char*> _purposes;
    std::vector<Pool> _pools;
};
