#pragma once
#include "engine/object/Object.h"

#include <array>
#include <bit>
#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

// What travels, as bytes. A writer takes values one after the other, a reader gives them back in the same
// order:
//
//     message(playerIndex)(playerName);
//
// A type can travel when there is a `Packed` for it. Here: bool, whole numbers, float, double, enumerations
// (as whole numbers, unchecked), texts, vectors, turns, colours, lists, arrays, Refs to networked objects and
// their components, and records that say
//
//     void pack(auto& message) { message(playerIndex)(playerName); }
//
// The reader trusts nobody: sizes are checked before anything is made, numbers are finite, texts are texts.
// From the first thing on that is wrong, `good` answers false, everything reads as zero, and the message must
// not count.
namespace engine {

class Networked;
// Has static write(MessageWriter&, const T&), read(MessageReader&, T&) and name().
template <class T> struct Packed;

class MessageWriter {
public:
    template <class T> MessageWriter& operator()(const T& value) {
        Packed<T>::write(*this, value);
        return *this;
    }
    void byte(uint8_t value) { bytes += static_cast<char>(value); }
    void whole(uint64_t value);  // in as few bytes as it needs
    void fixed(uint64_t value, int size);

    std::string bytes;
};

class MessageReader {
public:
    static constexpr size_t longestText = 1000;  // bytes

    explicit MessageReader(std::string_view bytes) : _left(bytes) {}
    template <class T> MessageReader& operator()(T& value) {
        Packed<T>::read(*this, value);
        return *this;
    }
    template <class T> T take() {
        T value{};
        (*this)(value);
        return value;
    }
    uint8_t byte() { return static_cast<uint8_t>(fixed(1)); }
    uint64_t whole();
    uint64_t fixed(int size);
    std::string_view raw(size_t size);

    bool good() const { return _good; }
    void fail() { _good = false, _left = {}; }
    size_t left() const { return _left.size(); }

private:
    std::string_view _left;
    bool _good = true;
};

// Of a type, as the identity of a call names it: "System.Int32", "Game.GiantKillerState".
std::string wireName(const std::type_info& type);
// A short stand-in for a text that both sides have.
uint32_t textNumber(std::string_view text);

// ---- what can travel

template <> struct Packed<bool> {
    static std::string name() { return "System.Boolean"; }
    static void write(MessageWriter& m, bool v) { m.byte(v); }
    static void read(MessageReader& m, bool& v) {
        const uint8_t byte = m.byte();
        if (byte > 1) m.fail();
        v = byte == 1;
    }
};

template <class T> requires(std::is_integral_v<T> && !std::is_same_v<T, bool>) struct Packed<T> {
    static std::string name() { return wireName(typeid(T)); }
    // Small numbers are short, also those below zero.
    static void write(MessageWriter& m, T v) {
        if constexpr (std::is_signed_v<T>) {
            const auto wide = static_cast<int64_t>(v);
            m.whole(static_cast<uint64_t>(wide) << 1 ^ static_cast<uint64_t>(wide >> 63));
        } else m.whole(v);
    }
    static void read(MessageReader& m, T& v) {
        const uint64_t raw = m.whole();
        bool fits = false;
        if constexpr (std::is_signed_v<T>) {
            const auto wide = static_cast<int64_t>(raw >> 1 ^ (~(raw & 1) + 1));
            fits = std::in_range<T>(wide);
            v = fits ? static_cast<T>(wide) : T{};
        } else {
            fits = std::in_range<T>(raw);
            v = fits ? static_cast<T>(raw) : T{};
        }
        if (!fits) m.fail();
    }
};

template <class T> requires std::is_enum_v<T> struct Packed<T> {
    static std::string name() { return wireName(typeid(T)); }
    static void write(MessageWriter& m, T v) { m(static_cast<int32_t>(v)); }
    static void read(MessageReader& m, T& v) { v = static_cast<T>(m.take<int32_t>()); }
};

template <class T> requires std::is_floating_point_v<T> struct Packed<T> {
    using Bits = std::conditional_t<sizeof(T) == 4, uint32_t, uint64_t>;
    static std::string name() { return wireName(typeid(T)); }
    static void write(MessageWriter& m, T v) { m.fixed(std::bit_cast<Bits>(v), sizeof(T)); }
    static void read(MessageReader& m, T& v) {
        v = std::bit_cast<T>(static_cast<Bits>(m.fixed(sizeof(T))));
        if (std::isfinite(v)) return;
        v = 0;
        m.fail();
    }
};

template <> struct Packed<std::string> {
    static std::string name() { return "System.String"; }
    static void write(MessageWriter& m, const std::string& v);  // what is too long is cut
    static void read(MessageReader& m, std::string& v);
};

template <> struct Packed<Vec2> {
    static std::string name() { return "Vec2"; }
    static void write(MessageWriter& m, Vec2 v) { m(v.x)(v.y); }
    static void read(MessageReader& m, Vec2& v) { m(v.x)(v.y); }
};
template <> struct Packed<Vec3> {
    static std::string name() { return "Vec3"; }
    static void write(MessageWriter& m, Vec3 v) { m(v.x)(v.y)(v.z); }
    static void read(MessageReader& m, Vec3& v) { m(v.x)(v.y)(v.z); }
};
template <> struct Packed<Rotation> {
    static std::string name() { return "Rotation"; }
    static void write(MessageWriter& m, const Rotation& v) { m(v.x)(v.y)(v.z)(v.w); }
    static void read(MessageReader& m, Rotation& v);  // only real turns
};
template <> struct Packed<Color> {
    static std::string name() { return "Color"; }
    static void write(MessageWriter& m, const Color& v) { m(v.r)(v.g)(v.b)(v.a); }
    static void read(MessageReader& m, Color& v) { m(v.r)(v.g)(v.b)(v.a); }
};

// The number of elements, then each of them. -1 stands for no list at all, and reads as an empty one.
template <class T> struct Packed<std::vector<T>> {
    static std::string name() { return "List<" + Packed<T>::name() + ">"; }
    static void write(MessageWriter& m, const std::vector<T>& v) {
        m(static_cast<int32_t>(v.size()));
        for (const auto& one : v) m(static_cast<const T&>(one));
    }
    static void read(MessageReader& m, std::vector<T>& v) {
        v.clear();
        const auto count = m.take<int32_t>();
        // Each has a byte at least.
        if (count < -1 || count > static_cast<int64_t>(m.left())) return m.fail();
        for (int32_t i = 0; i < count && m.good(); ++i) v.push_back(m.take<T>());
    }
};
template <class T, size_t size> struct Packed<std::array<T, size>> {
    static std::string name() { return Packed<T>::name() + "[]"; }
    static void write(MessageWriter& m, const std::array<T, size>& v) {
        m(static_cast<int32_t>(size));
        for (const T& one : v) m(one);
    }
    static void read(MessageReader& m, std::array<T, size>& v) {
        if (m.take<int32_t>() != static_cast<int32_t>(size)) return m.fail();
        for (T& one : v) m(one);
    }
};

template <class T> requires requires(T& t, MessageWriter& m) { t.pack(m); } struct Packed<T> {
    static std::string name() { return wireName(typeid(T)); }
    static void write(MessageWriter& m, const T& v) { const_cast<T&>(v).pack(m); }
    static void read(MessageReader& m, T& v) { v.pack(m); }
};

// Something on the network, by its number there; nothing when the object has none of its own, or is unknown
// where it arrives.
template <> struct Packed<Ref<Object>> {
    static std::string name() { return "Object"; }
    static void write(MessageWriter& m, const Ref<Object>& v);
    static void read(MessageReader& m, Ref<Object>& v);
};
template <> struct Packed<Ref<Networked>> {
    static std::string name() { return "Networked"; }
    static void write(MessageWriter& m, const Ref<Networked>& v);
    static void read(MessageReader& m, Ref<Networked>& v);
};
template <class T> struct Packed<Ref<T>> {
    static std::string name() { return wireName(typeid(T)); }
    static void write(MessageWriter& m, const Ref<T>& v) {
        m(Ref<Networked>(dynamic_cast<Networked*>(v.get())));
    }
    static void read(MessageReader& m, Ref<T>& v) { v = dynamic_cast<T*>(m.take<Ref<Networked>>().get()); }
};

// Any value, with its kind before it: what operations that are called by name take. Records don't travel.
template <> struct Packed<Value> {
    static std::string name() { return "Value"; }
    static void write(MessageWriter& m, const Value& v);
    static void read(MessageReader& m, Value& v);
};

}  // namespace engine
