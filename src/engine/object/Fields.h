#pragma once
#include "engine/base/Dictionary.h"
#include "engine/base/MethodId.h"
#include "engine/base/Ref.h"
#include "engine/base/Rotation.h"
#include "engine/base/Texts.h"

#include <functional>
#include <map>
#include <optional>
#include <span>
#include <string>
#include <typeinfo>
#include <vector>

// One description of a class's fields and operations serves templates, scenes, saved records, the asset
// check, clips and everything that is called by name. A component or a record describes itself once:
//
//     void Barrier::describe(Fields& f) {
//         f("_openTime", _openTime)("_lamp", _lamp);
//         f.operation("Open", &Barrier::Open);
//     }
//
// Fields must be plain members: the description is taken from one instance and serves them all.
// A type can be a field when there is a `FieldOf` for it. Here: numbers, bool, texts, enumerations (as
// numbers, or by name with `EnumNames`), vectors, colours, turns, lists, maps by text or whole number,
// records with a `describe` of their own, and Refs to objects and components. Assets add their own.
namespace engine {

class Object;
class Component;
class Fields;

// Reads values of one file into fields, and names what is wrong with them.
class Reader {
public:
    virtual ~Reader() = default;
    // The value is unusable; the field keeps what it had.
    virtual void mistake(const Value& at, const std::string& what) { (void)at, (void)what; }
    // Finds what a path like "arm/hand" or "arm/hand#Hinge 2" names, once the whole tree stands. `connect`
    // answers whether it could use it. "" or "." is the object itself, ".." its parent.
    // "template:Prefabs/Spark" names a template.
    virtual void link(const Value& path, std::function<bool(Object&, Component*)> connect) {
        (void)path, (void)connect;
    }
};

// Finds, while a tree is copied, what stands in the copy for something in the original.
class Copier {
public:
    virtual ~Copier() = default;
    virtual Object* counterpart(Object* original) { return original; }
    virtual Component* counterpart(Component* original) { return original; }
};

// static: read(T&, const Value&, Reader&), write(const T&), copy(T&, const T&, Copier&), name()
template <class T> struct FieldOf;

template <class T> struct PlainField {
    static void copy(T& to, const T& from, Copier&) { to = from; }
};

struct FieldType {
    std::string name;  // as the docs say it: "number", "text" ...
    const std::type_info* type;
    void (*read)(void* field, const Value& value, Reader& reader);
    Value (*write)(const void* field);
    void (*copy)(void* to, const void* from, Copier& copier);
};

template <class T> const FieldType& fieldType() {
    static const FieldType type{
        FieldOf<T>::name(), &typeid(T),
        [](void* f, const Value& v, Reader& r) { FieldOf<T>::read(*static_cast<T*>(f), v, r); },
        [](const void* f) { return FieldOf<T>::write(*static_cast<const T*>(f)); },
        [](void* to, const void* from, Copier& c) {
            FieldOf<T>::copy(*static_cast<T*>(to), *static_cast<const T*>(from), c);
        }};
    return type;
}

struct Field {
    std::string name;
    std::ptrdiff_t offset;  // from the start of the described object
    const FieldType* type;

    void* in(void* object) const { return static_cast<char*>(object) + offset; }
    const void* in(const void* object) const { return static_cast<const char*>(object) + offset; }
};

// Something that widgets, delayed calls and data can call by name. Missing arguments are passed as their
// type's zero.
struct Operation {
    std::string name;
    std::vector<const FieldType*> takes;  // the types of its arguments
    std::function<void(void* object, std::span<const Value> arguments)> call;
    MethodId method;
};

class Fields {
public:
    explicit Fields(const void* described) : _start(static_cast<const char*>(described)) {}

    template <class T> Fields& operator()(const char* name, T& member) {
        fields.push_back({name, reinterpret_cast<const char*>(&member) - _start, &fieldType<T>()});
        return *this;
    }
    template <class C, class Result, class... Taken>
    Fields& operation(const char* name, Result (C::*method)(Taken...)) {
        operations.push_back({name,
                              {&fieldType<std::decay_t<Taken>>()...},
                              [method](void* object, std::span<const Value> given) {
                                  call(*as<C>(object), method, given, std::index_sequence_for<Taken...>());
                              },
                              idOf(method)});
        return *this;
    }

    std::vector<Field> fields;
    std::vector<Operation> operations;

    const Field* find(std::string_view name) const;
    const Operation* findOperation(std::string_view name) const;
    const Operation* findOperation(const MethodId& method) const;

private:
    // Components are handed round as Component*, records as themselves.
    template <class C> static C* as(void* object) {
        if constexpr (std::is_base_of_v<Component, C>)
            return static_cast<C*>(static_cast<Component*>(object));
        else return static_cast<C*>(object);
    }
    template <class C, class Result, class... Taken, size_t... I>
    static void call(C& target, Result (C::*method)(Taken...), [[maybe_unused]] std::span<const Value> given,
                     std::index_sequence<I...>) {
        (target.*method)(argument<std::decay_t<Taken>>(given, I)...);
    }
    template <class T> static T argument(std::span<const Value> given, size_t i) {
        T value{};
        Reader lenient;
        if (i < given.size()) FieldOf<T>::read(value, given[i], lenient);
        return value;
    }

    const char* _start;
};

// The description of a plain record, taken from a fresh one.
template <class T> const Fields& fieldsOf() {
    static const Fields fields = [] {
        static T fresh{};
        Fields f(&fresh);
        fresh.describe(f);
        return f;
    }();
    return fields;
}

// Shared by components and records: unknown members are a mistake in an asset, and ignored in a stored
// record, as the reader decides.
void readFields(const Fields& fields, void* object, const Value& record, Reader& reader);
Value writeFields(const Fields& fields, const void* object);

// ---- what can be a field

template <> struct FieldOf<bool> : PlainField<bool> {
    static std::string name() { return "yes or no"; }
    static void read(bool& f, const Value& v, Reader& r) {
        if (v.isBool()) f = v.asBool();
        else r.mistake(v, std::string("true or false belongs here, not ") + v.kind());
    }
    static Value write(bool f) { return f; }
};

template <class T> requires(std::is_integral_v<T> && !std::is_same_v<T, bool>)
struct FieldOf<T> : PlainField<T> {
    static std::string name() { return "whole number"; }
    static void read(T& f, const Value& v, Reader& r) {
        const int64_t whole = v.asWhole();
        if (!v.isNumber() || static_cast<double>(whole) != v.asNumber() || !std::in_range<T>(whole))
            r.mistake(v, std::string("a whole number belongs here, not ") +
                             (v.isNumber() ? v.write() : v.kind()));
        else f = static_cast<T>(whole);
    }
    static Value write(T f) { return static_cast<int64_t>(f); }
};

template <class T> requires std::is_floating_point_v<T> struct FieldOf<T> : PlainField<T> {
    static std::string name() { return "number"; }
    static void read(T& f, const Value& v, Reader& r) {
        const T number = static_cast<T>(v.asNumber());
        if (v.isNumber() && std::isfinite(number)) f = number;
        else r.mistake(v, std::string("a number belongs here, not ") + v.kind());
    }
    static Value write(T f) { return f; }
};

template <> struct FieldOf<std::string> : PlainField<std::string> {
    static std::string name() { return "text"; }
    static void read(std::string& f, const Value& v, Reader& r) {
        if (v.isText()) f = v.asText();
        else r.mistake(v, std::string("a text belongs here, not ") + v.kind());
    }
    static Value write(const std::string& f) { return f; }
};

// Any data, kept as it stands.
template <> struct FieldOf<Value> : PlainField<Value> {
    static std::string name() { return "any value"; }
    static void read(Value& f, const Value& v, Reader&) { f = v; }
    static Value write(const Value& f) { return f; }
};

// Specialise with `static constexpr std::pair<const char*, E> all[]` to let assets name an enum's values.
template <class E> struct EnumNames;

template <class T> requires std::is_enum_v<T> struct FieldOf<T> : PlainField<T> {
    static constexpr bool named = requires { EnumNames<T>::all; };
    static std::string name() {
        std::string text = "one of";
        if constexpr (named)
            for (const auto& [n, value] : EnumNames<T>::all) text += std::string(" ") + n;
        else text = "number of a kind";
        return text;
    }
    static void read(T& f, const Value& v, Reader& r) {
        bool fits = false;
        const auto take = [&](T value) { fits = true, f = value; };
        if constexpr (named) {
            for (const auto& [n, value] : EnumNames<T>::all)
                if (v.isText() ? v.asText() == n : v.isWhole() && v.asWhole() == static_cast<int64_t>(value))
                    take(value);
        } else if (v.isWhole() && std::in_range<std::underlying_type_t<T>>(v.asWhole()))
            take(static_cast<T>(v.asWhole()));
        if (!fits)
            r.mistake(v, name() + " belongs here, not " + (v.isText() ? '"' + v.asText() + '"' : v.kind()));
    }
    static Value write(T f) { return static_cast<int64_t>(f); }
};

void readNumbers(float* numbers, size_t least, size_t most, const Value& value, Reader& reader);

template <> struct FieldOf<Vec2> : PlainField<Vec2> {
    static std::string name() { return "[x, y]"; }
    static void read(Vec2& f, const Value& v, Reader& r) { readNumbers(&f.x, 2, 2, v, r); }
    static Value write(Vec2 f) { return Value::List{f.x, f.y}; }
};
template <> struct FieldOf<Vec3> : PlainField<Vec3> {
    static std::string name() { return "[x, y] or [x, y, z]"; }
    static void read(Vec3& f, const Value& v, Reader& r) { readNumbers(&f.x, 2, 3, v, r); }
    static Value write(Vec3 f) { return Value::List{f.x, f.y, f.z}; }
};
template <> struct FieldOf<Rotation> : PlainField<Rotation> {
    static std::string name() { return "degrees, or [x, y, z] degrees"; }
    static void read(Rotation& f, const Value& v, Reader& r);
    static Value write(const Rotation& f);
};
template <> struct FieldOf<Color> : PlainField<Color> {
    static std::string name() {
        return "\"#RRGGBB\", \"#RRGGBBAA\", a colour's name from the style sheet, or [r, g, b, a] from 0 to "
               "1";
    }
    static void read(Color& f, const Value& v, Reader& r);
    static Value write(const Color& f) { return Value::List{f.r, f.g, f.b, f.a}; }
};

template <class T> struct FieldOf<std::vector<T>> {
    static std::string name() { return "list of " + FieldOf<T>::name(); }
    static void read(std::vector<T>& f, const Value& v, Reader& r) {
        if (!v.isList()) return r.mistake(v, std::string("a list belongs here, not ") + v.kind());
        f.clear();
        f.resize(v.asList().size());
        for (size_t i = 0; i < f.size(); ++i) {
            if constexpr (std::is_same_v<T, bool>) {
                bool one = false;
                FieldOf<bool>::read(one, v.asList()[i], r);
                f[i] = one;
            } else FieldOf<T>::read(f[i], v.asList()[i], r);
        }
    }
    static Value write(const std::vector<T>& f) {
        Value::List list;
        for (const auto& one : f) list.push_back(FieldOf<T>::write(one));
        return list;
    }
    static void copy(std::vector<T>& to, const std::vector<T>& from, Copier& c) {
        if constexpr (std::is_base_of_v<PlainField<T>, FieldOf<T>>) to = from;
        else {
            to.clear();
            to.resize(from.size());
            for (size_t i = 0; i < to.size(); ++i) FieldOf<T>::copy(to[i], from[i], c);
        }
    }
};

// What may be left out; null is nothing as well.
template <class T> struct FieldOf<std::optional<T>> : PlainField<std::optional<T>> {
    static std::string name() { return FieldOf<T>::name(); }
    static void read(std::optional<T>& f, const Value& v, Reader& r) {
        if (v.isNothing()) return f.reset();
        T value = f.value_or(T{});
        FieldOf<T>::read(value, v, r);
        f = std::move(value);
    }
    static Value write(const std::optional<T>& f) { return f ? FieldOf<T>::write(*f) : Value(); }
};

// Keys are texts or whole numbers.
template <class Map> struct MapField : PlainField<Map> {
    using Key = typename Map::key_type;
    using Mapped = typename Map::mapped_type;

    static std::string name() { return "record of " + FieldOf<Mapped>::name(); }
    static void read(Map& f, const Value& v, Reader& r) {
        if (!v.isRecord()) return r.mistake(v, std::string("a record belongs here, not ") + v.kind());
        f.clear();
        for (const auto& [name, value] : v.asRecord()) {
            if constexpr (std::is_integral_v<Key>) {
                const std::optional<Key> key = parseNumber<Key>(name);
                if (key) FieldOf<Mapped>::read(f[*key], value, r);
                else r.mistake(value, "a whole number belongs here, not \"" + name + '"');
            } else FieldOf<Mapped>::read(f[name], value, r);
        }
    }
    static Value write(const Map& f) {
        Value::Record record;
        for (const auto& [key, value] : f) {
            if constexpr (std::is_integral_v<Key>)
                record.emplace_back(std::to_string(key), FieldOf<Mapped>::write(value));
            else record.emplace_back(key, FieldOf<Mapped>::write(value));
        }
        return record;
    }
};
template <class Key, class Mapped> struct FieldOf<std::map<Key, Mapped>> : MapField<std::map<Key, Mapped>> {};
template <class Key, class Mapped>
struct FieldOf<Dictionary<Key, Mapped>> : MapField<Dictionary<Key, Mapped>> {};

template <class T> requires requires(T& t, Fields& f) { t.describe(f); } struct FieldOf<T> {
    static std::string name() {
        std::string text = "{";
        for (const Field& f : fieldsOf<T>().fields) text += (text.size() > 1 ? ", " : "") + f.name;
        return text + "}";
    }
    static void read(T& f, const Value& v, Reader& r) { readFields(fieldsOf<T>(), &f, v, r); }
    static Value write(const T& f) { return writeFields(fieldsOf<T>(), &f); }
    static void copy(T& to, const T& from, Copier& c) {
        for (const Field& f : fieldsOf<T>().fields) f.type->copy(f.in(&to), f.in(&from), c);
    }
};

void connectReference(const Value& path, Reader& reader, std::function<bool(Object&, Component*)> connect);

template <> struct FieldOf<Ref<Object>> {
    static std::string name() { return "path of an object, or \"template:\" and the path of a template"; }
    static void read(Ref<Object>& f, const Value& v, Reader& r);
    static Value write(const Ref<Object>&);
    static void copy(Ref<Object>& to, const Ref<Object>& from, Copier& c);
};

// A component, or an interface that components implement.
template <class T> struct FieldOf<Ref<T>> {
    static std::string name() { return "path of an object with the component"; }
    static void read(Ref<T>& f, const Value& v, Reader& r);  // defined in Object.h
    static Value write(const Ref<T>&) { return {}; }
    static void copy(Ref<T>& to, const Ref<T>& from, Copier& c);
};

}  // namespace engine
