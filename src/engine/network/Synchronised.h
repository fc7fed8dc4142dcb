#pragma once
#include "engine/network/Message.h"

namespace engine {

// What the network does with any synchronised field, whatever its type.
class SynchronisedField {
public:
    SynchronisedField() = default;
    SynchronisedField(const SynchronisedField&) = delete;
    SynchronisedField& operator=(const SynchronisedField&) = delete;
    virtual ~SynchronisedField() = default;
    virtual void write(MessageWriter& message) const = 0;
    virtual void receive(MessageReader& message) = 0;  // stores it, and tells the hook of a change

protected:
    void changed(const void* old, const void* now);         // by the game's code
    void received(const void* old, const void* now) const;  // by a message

private:
    friend class Networked;
    Networked* _of = nullptr;  // from the moment on when its object is on the network
    size_t _number = 0;
};

// A value that is the same on every device. It is read like the value and assigned on the host; a component
// names it in `wire`. An assignment that changes it is on its way before the next statement runs, and so is
// its hook, with the old and the new value. Others get both when the message arrives, in order with all
// calls. What a joiner assigns stays his own until the host changes the value again. Before its object is on
// the network it is a plain value, which then belongs to what everybody learns of the object first.
template <class T> class Synchronised : public SynchronisedField {
public:
    Synchronised(T first = {}) : _value(std::move(first)) {}

    const T& get() const { return _value; }
    operator const T&() const { return _value; }
    static constexpr bool isRef = requires(const T& t) { t.operator->(); };
    const T& operator->() const requires isRef { return _value; }
    explicit operator bool() const requires isRef { return _value; }

    Synchronised& operator=(T value) {
        if (value == _value) return *this;
        const T old = std::exchange(_value, value);
        changed(&old, &value);
        return *this;
    }
    Synchronised& operator=(const Synchronised& other) { return *this = other._value; }

    void write(MessageWriter& message) const override { message(_value); }
    void receive(MessageReader& message) override {
        T value = message.take<T>();
        if (!message.good() || value == _value) return;
        const T old = std::exchange(_value, value);
        received(&old, &value);
    }

private:
    T _value;
};

// Templates may set where it starts.
template <class T> struct FieldOf<Synchronised<T>> {
    using S = Synchronised<T>;
    static std::string name() { return FieldOf<T>::name(); }
    static void read(S& f, const Value& v, Reader& r) {
        T value = f.get();
        FieldOf<T>::read(value, v, r);
        f = value;
    }
    static Value write(const S& f) { return FieldOf<T>::write(f.get()); }
    static void copy(S& to, const S& from, Copier& c) {
        T value{};
        FieldOf<T>::copy(value, from.get(), c);
        to = value;
    }
};

}  // namespace engine
