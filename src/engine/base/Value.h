#pragma once
#include <cstdint>
#include <string>
#include <string_view>
#include <utility>
#include <variant>
#include <vector>

namespace engine {

// Data without a fixed shape: what a JSON file or a stored record holds, and the arguments of operations that
// are called by name. Records keep the order of their members. Asking for another type than the one inside
// gives the fallback, never an error. Values that came from a file know their line in it.
class Value {
public:
    using List = std::vector<Value>;
    using Record = std::vector<std::pair<std::string, Value>>;

    Value() = default;
    Value(bool v) : _data(v) {}
    Value(int v) : _data(static_cast<int64_t>(v)) {}
    template <class Whole> requires(std::is_integral_v<Whole> && !std::is_same_v<Whole, bool>)
    Value(Whole v) : _data(static_cast<int64_t>(v)) {}
    Value(float v);  // written with as few digits as tell it from other floats
    Value(double v) : _data(v) {}
    Value(const char* v) : _data(std::string(v)) {}
    Value(std::string v) : _data(std::move(v)) {}
    Value(List v) : _data(std::move(v)) {}
    Value(Record v) : _data(std::move(v)) {}

    bool isNothing() const { return std::holds_alternative<std::monostate>(_data); }
    bool isBool() const { return std::holds_alternative<bool>(_data); }
    bool isWhole() const { return std::holds_alternative<int64_t>(_data); }
    bool isNumber() const { return isWhole() || std::holds_alternative<double>(_data); }
    bool isText() const { return std::holds_alternative<std::string>(_data); }
    bool isList() const { return std::holds_alternative<List>(_data); }
    bool isRecord() const { return std::holds_alternative<Record>(_data); }
    const char* kind() const;  // "a number", "a text" ... for messages

    bool asBool(bool fallback = false) const;
    // A number with a fraction is cut; one out of range gives the fallback.
    int64_t asWhole(int64_t fallback = 0) const;
    double asNumber(double fallback = 0) const;
    const std::string& asText() const&;  // empty for everything that is no text
    const List& asList() const&;         // empty for everything that is no list
    const Record& asRecord() const&;     // empty for everything that is no record
    // Out of a value that is about to go, so that loops over what a function returns are safe.
    std::string asText() && { return std::as_const(*this).asText(); }
    List asList() && { return std::as_const(*this).asList(); }
    Record asRecord() && { return std::as_const(*this).asRecord(); }
    List& list();      // turns itself into a list first
    Record& record();  // turns itself into a record first

    const Value* find(std::string_view member) const;         // nothing when absent
    const Value& operator[](std::string_view member) const&;  // an empty value when absent
    Value operator[](std::string_view member) && { return std::as_const(*this)[member]; }
    Value& member(const std::string& name);  // added when absent

    int line = 0;
    const char* file = nullptr;  // where it was read from; the text lives as long as the program

    // JSON, with // comments allowed. `mistake` gets the place and the reason when the text can't be read,
    // and the result is an empty value then; or when a record names a member twice: the last one counts.
    static Value parse(std::string_view text, std::string* mistake = nullptr, const char* file = nullptr);
    // On one line, or with `indent` spaces a level.
    std::string write(int indent = -1) const;

private:
    std::variant<std::monostate, bool, int64_t, double, std::string, List, Record> _data;
};

}  // namespace engine
