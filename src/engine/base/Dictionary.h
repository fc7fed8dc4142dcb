#pragma once
#include <algorithm>
#include <utility>
#include <vector>

namespace engine {

// A small map that keeps its entries in the order they came, which shows in saved texts. Finding takes as
// long as the map is big.
template <class Key, class Mapped> class Dictionary {
public:
    using key_type = Key;
    using mapped_type = Mapped;
    using value_type = std::pair<Key, Mapped>;

    Dictionary() = default;
    Dictionary(std::initializer_list<value_type> entries) {
        for (const value_type& entry : entries) (*this)[entry.first] = entry.second;
    }

    Mapped* find(const Key& key) {  // nothing when absent
        const auto at = place(key);
        return at == _entries.end() ? nullptr : &at->second;
    }
    const Mapped* find(const Key& key) const { return const_cast<Dictionary*>(this)->find(key); }
    bool contains(const Key& key) const { return find(key); }
    Mapped& operator[](const Key& key) {  // added at the end when absent
        if (Mapped* known = find(key)) return *known;
        return _entries.emplace_back(key, Mapped()).second;
    }
    void erase(const Key& key) {
        const auto at = place(key);
        if (at != _entries.end()) _entries.erase(at);
    }
    void clear() { _entries.clear(); }
    bool empty() const { return _entries.empty(); }
    size_t size() const { return _entries.size(); }

    auto begin() { return _entries.begin(); }
    auto end() { return _entries.end(); }
    auto begin() const { return _entries.begin(); }
    auto end() const { return _entries.end(); }
    bool operator==(const Dictionary&) const = default;

private:
    auto place(const Key& key) {
        return std::find_if(_entries.begin(), _entries.end(),
                            [&](const value_type& entry) { return entry.first == key; });
    }
    std::vector<value_type> _entries;
};

}  // namespace engine
