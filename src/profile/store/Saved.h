#pragma once
#include "profile/store/StoredAs.h"

#include <algorithm>
#include <functional>
#include <limits>

// One value of the player, and the key that it outlasts the game under. It is read when it is made, and
// assigning stores it at once, so that the store always matches. Lists and records can also be changed in
// place; then `save` them.
//
//     Saved<int> gold{"USER_GOLD_KEY", 15};
//     gold += 5;                      // stored; whole numbers stop at the largest there is
//     unlockMapList->push_back(7);
//     unlockMapList.save();
template <class T> class Saved {
public:
    explicit Saved(std::string key, T fallback = T())
        : _key(std::move(key)), _fallback(std::move(fallback)), _value(StoredAs<T>::read(_key, _fallback)) {}
    Saved(const Saved&) = delete;
    Saved& operator=(const Saved&) = delete;

    operator const T&() const { return _value; }
    const T& operator*() const { return _value; }
    const T* operator->() const { return &_value; }
    T& operator*() requires(!std::is_scalar_v<T>) { return _value; }
    T* operator->() requires(!std::is_scalar_v<T>) { return &_value; }

    Saved& operator=(T value) {
        _value = std::move(value);
        save();
        if (assigned) assigned();
        return *this;
    }
    Saved& operator+=(int64_t more) requires std::is_same_v<T, int> {
        constexpr int64_t least = std::numeric_limits<int>::min(), most = std::numeric_limits<int>::max();
        return *this = static_cast<int>(std::clamp(_value + more, least, most));
    }
    Saved& operator-=(int64_t less) requires std::is_same_v<T, int> { return *this += -less; }
    Saved& operator++() requires std::is_same_v<T, int> { return *this += 1; }
    Saved& operator--() requires std::is_same_v<T, int> { return *this += -1; }

    void save() { StoredAs<T>::write(_key, _value); }
    void load() { _value = StoredAs<T>::read(_key, _fallback); }  // after somebody else wrote the key

    const std::string& key() const { return _key; }

    std::function<void()> assigned;  // what else happens when a new value was stored

private:
    const std::string _key;
    const T _fallback;
    T _value;
};

// One more, up to the largest number there is; for counters inside records.
inline int countUp(int& count) {
    return count < std::numeric_limits<int>::max() ? ++count : count;
}
