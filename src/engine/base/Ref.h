#pragma once
#include <stdexcept>
#include <type_traits>

// `Ref<T>` is how everything that can be destroyed is remembered. Once its target is gone it reads as
// nothing, whoever holds it and however long. Using a Ref that reads as nothing throws `NothingThere`; the
// engine logs that with the callback it happened in and goes on with the next one. T may be an interface, as
// long as what stands behind it is `Referable`.
namespace engine {

struct NothingThere : std::runtime_error {
    NothingThere() : std::runtime_error("something that is gone, or was never set, was used") {}
};

// Tells the Refs to an object whether it is still there. Belongs to one thread.
class Life {
public:
    void hold() { ++_holders; }
    void release() {
        if (--_holders == 0) delete this;
    }
    void end() {
        _there = false;
        release();
    }
    bool there() const { return _there; }

private:
    bool _there = true;
    unsigned _holders = 1;  // the living object itself is one
};

class Referable {
public:
    Referable() = default;
    Referable(const Referable&) = delete;
    Referable& operator=(const Referable&) = delete;
    virtual ~Referable() { endLife(); }

    // What the Refs to it share.
    Life* tie() const {
        if (!_life) _life = new Life;
        return _life;
    }

protected:
    // From here on every Ref reads as nothing, though the memory may stay a while.
    void endLife() {
        if (_life) _life->end();
        _life = nullptr;
    }

private:
    mutable Life* _life = nullptr;
};

template <class T> class Ref {
public:
    Ref() = default;
    Ref(std::nullptr_t) {}
    Ref(T* target) : _target(target), _life(lifeOf(target)) {
        if (_life) _life->hold();
    }
    template <class Other> requires(std::is_convertible_v<Other*, T*> && !std::is_same_v<Other, T>)
    Ref(const Ref<Other>& other) : Ref(static_cast<T*>(other.get())) {}
    Ref(const Ref& other) : _target(other._target), _life(other._life) {
        if (_life) _life->hold();
    }
    Ref(Ref&& other) noexcept : _target(other._target), _life(other._life) {
        other._target = nullptr;
        other._life = nullptr;
    }
    Ref& operator=(Ref other) noexcept {
        std::swap(_target, other._target);
        std::swap(_life, other._life);
        return *this;
    }
    ~Ref() {
        if (_life) _life->release();
    }

    T* get() const { return _life && _life->there() ? _target : nullptr; }
    operator T*() const { return get(); }
    T* operator->() const { return &**this; }
    T& operator*() const {
        T* target = get();
        if (!target) throw NothingThere();
        return *target;
    }

private:
    static Life* lifeOf(T* target) {
        if (!target) return nullptr;
        if constexpr (std::is_base_of_v<Referable, T>) return target->tie();
        else {
            auto* referable = dynamic_cast<const Referable*>(target);
            return referable ? referable->tie() : nullptr;
        }
    }

    T* _target = nullptr;
    Life* _life = nullptr;
};

}  // namespace engine
