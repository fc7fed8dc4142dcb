#pragma once
#include "engine/prelude.h"

#include <functional>
#include <memory>
#include <vector>

namespace Common {

// Keeps objects that are needed often but briefly. Whoever is done with one releases it, and the next `Get`
// hands out the one released last, as it was left. The pool owns them all; `onGet` and `onRelease` prepare
// and tidy them.
template <class T> class ObjectPool {
public:
    using Action = std::function<void(T&)>;
    explicit ObjectPool(Action onGet = {}, Action onRelease = {})
        : _onGet(std::move(onGet)), _onRelease(std::move(onRelease)) {}

    T* Get() {
        if (_free.empty()) _free.push_back(_all.emplace_back(std::make_unique<T>()).get());
        T* const object = _free.back();
        _free.pop_back();
        if (_onGet) _onGet(*object);
        return object;
    }
    // Releasing the same one twice in a row counts once.
    void Release(T* object) {
        if (!_free.empty() && _free.back() == object)
            logError("Trying to release obj that is already released to pool");
        else _free.push_back(object);
        if (_onRelease) _onRelease(*object);
    }
    int CountAll() const { return static_cast<int>(_all.size()); }  // ever made

private:
    std::vector<std::unique_ptr<T>> _all;
    std::vector<T*> _free;
    const Action _onGet, _onRelease;
};

}  // namespace Common
