#include "engine/network/Message.h"

#include <cxxabi.h>

namespace engine {

namespace {

constexpr int deepest = 8;  // lists within lists

enum class ValueKind : uint8_t { nothing, no, yes, whole, number, text, list };

bool isUtf8(std::string_view text) {
    for (size_t i = 0; i < text.size();) {
        const auto first = static_cast<uint8_t>(text[i]);
        const size_t more = first < 0x80                    ? 0
                            : first >= 0xC2 && first < 0xE0 ? 1
                            : first >= 0xE0 && first < 0xF0 ? 2
                            : first >= 0xF0 && first < 0xF5 ? 3
                                                            : 9;
        if (more >= text.size() - i) return false;
        for (size_t k = 1; k <= more; ++k)
            if ((static_cast<uint8_t>(text[i + k]) & 0xC0) != 0x80) return false;
        i += more + 1;
    }
    return true;
}

void writeValue(MessageWriter& m, const Value& v) {
    const auto kind = [&](ValueKind k) { m.byte(static_cast<uint8_t>(k)); };
    if (v.isBool()) kind(v.asBool() ? ValueKind::yes : ValueKind::no);
    else if (v.isWhole()) kind(ValueKind::whole), m(v.asWhole());
    else if (v.isNumber()) kind(ValueKind::number), m(static_cast<float>(v.asNumber()));
    else if (v.isText()) kind(ValueKind::text), m(v.asText());
    else if (v.isList()) {
        kind(ValueKind::list);
        m.whole(v.asList().size());
        for (const Value& one : v.asList()) writeValue(m, one);
    } else kind(ValueKind::nothing);
}

// Far more than any place, speed or time of a match, yet products of such numbers are still numbers.
constexpr float largestNumber = 1e6f;

Value readValue(MessageReader& m, int depth) {
    switch (static_cast<ValueKind>(m.byte())) {
        case ValueKind::nothing: return {};
        case ValueKind::no: return false;
        case ValueKind::yes: return true;
        case ValueKind::whole: return m.take<int64_t>();
        case ValueKind::number: {
            const float number = m.take<float>();
            if (std::abs(number) > largestNumber) break;
            return number;
        }
        case ValueKind::text: return m.take<std::string>();
        case ValueKind::list: {
            Value::List list;
            const uint64_t count = m.whole();
            if (count > m.left() || depth == deepest) break;
            for (uint64_t i = 0; i < count && m.good(); ++i) list.push_back(readValue(m, depth + 1));
            return list;
        }
    }
    m.fail();
    return {};
}

}  // namespace

void MessageWriter::whole(uint64_t value) {
    for (; value >= 0x80; value >>= 7) byte(static_cast<uint8_t>(value | 0x80));
    byte(static_cast<uint8_t>(value));
}

void MessageWriter::fixed(uint64_t value, int size) {
    for (int i = 0; i < size; ++i) byte(static_cast<uint8_t>(value >> (8 * i)));
}

uint64_t MessageReader::whole() {
    uint64_t value = 0;
    for (int shift = 0; shift < 64; shift += 7) {
        const uint8_t next = byte();
        value |= static_cast<uint64_t>(next & 0x7F) << shift;
        if (next < 0x80) return value;
    }
    fail();
    return 0;
}

uint64_t MessageReader::fixed(int size) {
    const std::string_view bytes = raw(static_cast<size_t>(size));
    uint64_t value = 0;
    for (size_t i = 0; i < bytes.size(); ++i)
        value |= static_cast<uint64_t>(static_cast<uint8_t>(bytes[i])) << (8 * i);
    return value;
}

std::string_view MessageReader::raw(size_t size) {
    if (size > _left.size()) {
        fail();
        return {};
    }
    const std::string_view taken = _left.substr(0, size);
    _left.remove_prefix(size);
    return taken;
}

void Packed<std::string>::write(MessageWriter& m, const std::string& v) {
    size_t size = std::min(v.size(), MessageReader::longestText);
    // Only whole letters.
    while (size < v.size() && size > 0 && (static_cast<uint8_t>(v[size]) & 0xC0) == 0x80) --size;
    m.whole(size);
    m.bytes.append(v, 0, size);
}

void Packed<std::string>::read(MessageReader& m, std::string& v) {
    const uint64_t size = m.whole();
    v.clear();
    if (size > MessageReader::longestText || size > m.left()) return m.fail();
    const std::string_view text = m.raw(size);
    if (isUtf8(text)) v = text;
    else m.fail();
}

void Packed<Rotation>::read(MessageReader& m, Rotation& v) {
    m(v.x)(v.y)(v.z)(v.w);
    const float length = v.x * v.x + v.y * v.y + v.z * v.z + v.w * v.w;
    if (std::fabs(length - 1) < 0.01f) return;
    v = {};
    m.fail();
}

void Packed<Value>::write(MessageWriter& m, const Value& v) {
    writeValue(m, v);
}

void Packed<Value>::read(MessageReader& m, Value& v) {
    v = readValue(m, 0);
}

uint32_t textNumber(std::string_view text) {
    uint32_t number = 2166136261u;
    for (const char c : text) number = (number ^ static_cast<uint8_t>(c)) * 16777619u;
    return number;
}

std::string wireName(const std::type_info& type) {
    if (type == typeid(int32_t)) return "System.Int32";
    if (type == typeid(float)) return "System.Single";
    if (type == typeid(bool)) return "System.Boolean";
    if (type == typeid(std::string)) return "System.String";
    char* readable = abi::__cxa_demangle(type.name(), nullptr, nullptr, nullptr);
    std::string name = readable ? readable : type.name();
    std::free(readable);
    if (name.starts_with("engine::")) name.erase(0, 8);
    for (size_t at; (at = name.find("::")) != name.npos;) name.replace(at, 2, ".");
    return name;
}

}  // namespace engine
