#include "engine/base/Value.h"

#include "engine/base/Texts.h"

#include <algorithm>
#include <cmath>
#include <cstdlib>
#include <fmt/format.h>
#include <nlohmann/json.hpp>
#include <set>
#include <tuple>

namespace engine {

namespace {

// How far the parser has read, so that each value learns its line.
struct Place {
    int line = 1;
    char last = 0;
};

class LineCounter {
public:
    using difference_type = std::ptrdiff_t;
    using value_type = char;
    using pointer = const char*;
    using reference = const char&;
    using iterator_category = std::input_iterator_tag;

    LineCounter(const char* at, Place* place) : _at(at), _place(place) {}
    reference operator*() const { return *_at; }
    LineCounter& operator++() {
        if (*_at == '\n') ++_place->line;
        _place->last = *_at++;
        return *this;
    }
    LineCounter operator++(int) {
        LineCounter old = *this;
        ++*this;
        return old;
    }
    bool operator==(const LineCounter& o) const { return _at == o._at; }
    bool operator!=(const LineCounter& o) const { return _at != o._at; }

private:
    const char* _at;
    Place* _place;
};

class Builder : public nlohmann::json_sax<nlohmann::json> {
public:
    Builder(const Place& place, const char* file) : _place(place), _file(file) {}

    bool null() override { return put(Value()); }
    bool boolean(bool v) override { return put(Value(v)); }
    bool number_integer(number_integer_t v) override { return number(Value(static_cast<int64_t>(v))); }
    bool number_unsigned(number_unsigned_t v) override {
        return v <= static_cast<uint64_t>(INT64_MAX) ? number(Value(static_cast<int64_t>(v)))
                                                     : number(Value(static_cast<double>(v)));
    }
    bool number_float(number_float_t v, const string_t&) override { return number(Value(v)); }
    bool string(string_t& v) override { return put(Value(std::move(v))); }
    bool binary(binary_t&) override { return false; }
    bool start_object(std::size_t) override { return open(Value(Value::Record())); }
    bool key(string_t& v) override {
        _keys.back() = std::move(v);
        return true;
    }
    bool end_object() override {
        dropReplaced(_open.back().record());
        return close();
    }
    bool start_array(std::size_t) override { return open(Value(Value::List())); }
    bool end_array() override { return close(); }
    bool parse_error(std::size_t, const std::string&, const nlohmann::detail::exception& e) override {
        const std::string text = e.what();  // after a code and a place of its own
        const size_t place = text.find("column ");
        note(_place.line, place == text.npos ? text : text.substr(text.find(": ", place) + 2));
        return false;
    }

    Value result;
    std::string mistake;

private:
    void note(int line, const std::string& what) {
        if (mistake.empty())
            mistake = fmt::format("{}{}: {}", _file ? fmt::format("{}:", _file) : "line ", line, what);
    }
    // The end of a number is known only after the character that follows it.
    bool number(Value v) { return put(std::move(v), _place.line - (_place.last == '\n')); }
    bool put(Value v) { return put(std::move(v), _place.line); }
    bool put(Value v, int line) {
        v.line = line;
        v.file = _file;
        if (_open.empty()) result = std::move(v);
        else if (_open.back().isList()) _open.back().list().push_back(std::move(v));
        else _open.back().record().emplace_back(std::move(_keys.back()), std::move(v));
        return true;
    }
    // The last one of a name counts. They are compared when the record is whole: to look for each among those
    // before it would stop the game for a text from the web with 100,000 of them.
    void dropReplaced(Value::Record& members) {
        using Member = Value::Record::value_type;
        std::vector<const Member*> byName;
        for (const Member& m : members) byName.push_back(&m);
        std::ranges::sort(byName, [](const Member* a, const Member* b) {
            return std::tie(a->first, a) < std::tie(b->first, b);
        });
        std::set<const Member*> replaced;
        for (size_t i = 1; i < byName.size(); ++i) {
            if (byName[i - 1]->first != byName[i]->first) continue;
            note(byName[i]->second.line, "\"" + byName[i]->first + "\" stands twice in one record");
            replaced.insert(byName[i - 1]);
        }
        std::erase_if(members, [&](const Member& m) { return replaced.contains(&m); });
    }
    bool open(Value v) {
        if (_open.size() >= 200) {
            note(_place.line, "nested too deeply");
            return false;
        }
        v.line = _place.line;
        _open.push_back(std::move(v));
        _keys.emplace_back();
        return true;
    }
    bool close() {
        Value v = std::move(_open.back());
        _open.pop_back();
        _keys.pop_back();
        const int line = v.line;
        return put(std::move(v), line);
    }

    const Place& _place;
    const char* _file;
    std::vector<Value> _open;
    std::vector<std::string> _keys;
};

void writeText(std::string& out, const std::string& text) {
    out += nlohmann::json(text).dump(-1, ' ', false, nlohmann::json::error_handler_t::replace);
}

void writeNumber(std::string& out, double v) {
    if (!std::isfinite(v)) v = 0;
    std::string text = fmt::format("{}", v);
    if (text.find_first_of(".e") == std::string::npos) text += ".0";
    out += text;
}

void writeValue(std::string& out, const Value& v, int indent, int depth) {
    const auto newLine = [&](int d) {
        if (indent < 0) return;
        out += '\n';
        out.append(static_cast<size_t>(indent) * d, ' ');
    };
    const auto members = [&](const auto& all, char open, char close, const auto& one) {
        out += open;
        bool first = true;
        for (const auto& m : all) {
            if (!first) out += ',';
            first = false;
            newLine(depth + 1);
            one(m);
        }
        if (!first) newLine(depth);
        out += close;
    };
    if (v.isNothing()) out += "null";
    else if (v.isBool()) out += v.asBool() ? "true" : "false";
    else if (v.isWhole()) out += std::to_string(v.asWhole());
    else if (v.isNumber()) writeNumber(out, v.asNumber());
    else if (v.isText()) writeText(out, v.asText());
    else if (v.isList())
        members(v.asList(), '[', ']', [&](const Value& m) { writeValue(out, m, indent, depth + 1); });
    else
        members(v.asRecord(), '{', '}', [&](const auto& m) {
            writeText(out, m.first);
            out += indent < 0 ? ":" : ": ";
            writeValue(out, m.second, indent, depth + 1);
        });
}

}  // namespace

Value::Value(float v) : _data(parseNumber<double>(fmt::format("{}", v)).value_or(0)) {}

const char* Value::kind() const {
    static const char* const names[] = {"nothing", "yes or no", "a whole number", "a number",
                                        "a text",  "a list",    "a record"};
    return names[_data.index()];
}

bool Value::asBool(bool fallback) const {
    const bool* v = std::get_if<bool>(&_data);
    return v ? *v : fallback;
}

int64_t Value::asWhole(int64_t fallback) const {
    if (const int64_t* v = std::get_if<int64_t>(&_data)) return *v;
    const double* v = std::get_if<double>(&_data);
    return v && std::fabs(*v) < 9e18 ? static_cast<int64_t>(*v) : fallback;
}

double Value::asNumber(double fallback) const {
    if (const int64_t* v = std::get_if<int64_t>(&_data)) return static_cast<double>(*v);
    const double* v = std::get_if<double>(&_data);
    return v ? *v : fallback;
}

const std::string& Value::asText() const& {
    static const std::string none;
    const std::string* v = std::get_if<std::string>(&_data);
    return v ? *v : none;
}

const Value::List& Value::asList() const& {
    static const List none;
    const List* v = std::get_if<List>(&_data);
    return v ? *v : none;
}

const Value::Record& Value::asRecord() const& {
    static const Record none;
    const Record* v = std::get_if<Record>(&_data);
    return v ? *v : none;
}

Value::List& Value::list() {
    if (!isList()) _data = List();
    return std::get<List>(_data);
}

Value::Record& Value::record() {
    if (!isRecord()) _data = Record();
    return std::get<Record>(_data);
}

const Value* Value::find(std::string_view member) const {
    for (const auto& [name, value] : asRecord())
        if (name == member) return &value;
    return nullptr;
}

const Value& Value::operator[](std::string_view member) const& {
    static const Value none;
    const Value* v = find(member);
    return v ? *v : none;
}

Value& Value::member(const std::string& name) {
    for (auto& [known, value] : record())
        if (known == name) return value;
    return record().emplace_back(name, Value()).second;
}

Value Value::parse(std::string_view text, std::string* mistake, const char* file) {
    Place place;
    Builder builder(place, file);
    const LineCounter begin(text.data(), &place), end(text.data() + text.size(), &place);
    const bool ok =
        nlohmann::json::sax_parse(begin, end, &builder, nlohmann::json::input_format_t::json, true, true);
    if (mistake) *mistake = std::move(builder.mistake);
    return ok ? std::move(builder.result) : Value();
}

std::string Value::write(int indent) const {
    std::string out;
    writeValue(out, *this, indent, 0);
    return out;
}

}  // namespace engine
